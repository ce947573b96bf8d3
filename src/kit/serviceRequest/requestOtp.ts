import { numberOtp, requestOtp } from '../../bank/serviceRequests.ts';
import { askWorkflow } from '../../shell/documents/serviceRequests.ts';
import { knownDemographics } from '../../shell/users/demographics.ts';
import { defineWorkflowOtp } from './workflowOtp.ts';

/**
 * What an OTP is for: a "request", a number that the profile shows, or the Aadhaar number in a renewal of the KYC.
 */
type OtpKind = 'request' | 'profileNumber' | 'reKycNumber';

/** The bank's names for what an OTP confirms, by service. Other services have none. */
const aliases: Record<string, string> = {
  NAME_UPDATE: 'UPDATE_PERSONAL_DETAILS_NAME',
  COMM_ADDR_UPDATE: 'UPDATE_PERSONAL_DETAILS_ADDRESS',
  PERM_ADDR_UPDATE: 'UPDATE_PERSONAL_DETAILS_ADDRESS',
  PAN_UPDATE: 'UPDATE_PERSONAL_DETAILS_PAN',
  AADHAAR_UPDATE: 'UPDATE_PERSONAL_DETAILS_AADHAAR',
  MOB_NUM_UPDATE: 'UPDATE_PERSONAL_DETAILS_MOBILE_NUMBER',
  EMAIL_UPDATE: 'UPDATE_PERSONAL_DETAILS_EMAIL_ID',
  DOB_UPDATE: 'UPDATE_PERSONAL_DETAILS_DOB',
  BRANCH_PORTING: 'SERVICE_REQUEST_BRANCH_PORTING',
  Physical_Statement: 'SERVICE_REQUEST_ACCOUNT_STATEMENT_REQUEST',
  CKYC: 'CKYC',
  AADHARDISPLAY: 'AADHARDISPLAY',
};

function aliasOf(service: string): string | undefined {
  if (service !== 'NOMINEE_UPDATE') return aliases[service];
  const { TYPE: change } = Qzr.Nominee;
  if (change === 'add') return 'DEPOSITS_ADD_NOMINEE';
  return /^[uU]pdate$/.test(change) ? 'DEPOSITS_UPDATE_NOMINEE' : 'DEPOSITS_DELETE_NOMINEE';
}

/**
 * The OTP to the customer's registered number that comes before a service request. A screen with an `OtpSheet`
 * makes one at every opening. Each time it asks it names the service, and which of several things that is about. Answers
 * whether an OTP was accepted; `judged` hears of every one that the bank has looked at.
 */
export function defineRequestOtp(
  kind: OtpKind = 'request',
  judged?: (isAccepted: boolean) => void,
): (service?: string, thing?: string) => Promise<boolean> {
  let service = '';
  let about = '';
  const steps = kind === 'request' ? requestOtp : numberOtp;

  function bodyOf(OTP_Service: string, typed: object = {}, beside: object = {}) {
    const phone = String(Qzr.custDemographics.CUST_MOB_PHONE ?? '');
    const mobileNo = phone && `+${phone.slice(0, 2)} ${phone.slice(2)}`;
    return {
      Request: { OTP_Service, mobileNo, ...typed, ...(service && { ServiceName: service }) },
      newapp: 'Y' as const,
      TXN_Module_Alias: aliasOf(service),
      ...(kind === 'profileNumber' && { AadharDisplay: 'Y' as const }),
      ...beside,
    };
  }

  const otp = defineWorkflowOtp({
    about: () => about,
    send: async () =>
      (await knownDemographics()) ? askWorkflow(steps.send, bodyOf('Generation')) : undefined,
    check: (GenerateOTP, sent) => askWorkflow(steps.check, bodyOf('Authentication', { GenerateOTP }, sent)),
    prompt: 'Please enter the OTP sent to your registered mobile number',
    hasOneTry: kind === 'profileNumber',
    judged,
  });
  return (name = '', thing = '') => {
    service = name;
    about = `${kind} ${name} ${thing}`;
    return otp.ask();
  };
}
