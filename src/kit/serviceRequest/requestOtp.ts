import { numberOtp, requestOtp } from '../../bank/serviceRequests.ts';
import { askWorkflow } from '../../shell/documents/serviceRequests.ts';
import { customer } from '../../shell/users/demographics.ts';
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

/**
 * The OTP to the customer's registered number that comes before a service request. A screen with an `OtpSheet` makes
 * one at every opening. Each time it asks, it names the service, which of several things that is about, and the
 * bank's name for it if the service has several. Returns whether an OTP was accepted. `judged` runs for every OTP
 * that the bank has checked.
 */
export function defineRequestOtp(
  kind: OtpKind = 'request',
  judged?: (isAccepted: boolean) => void,
): (service?: string, thing?: string, alias?: string) => Promise<boolean> {
  let service = '';
  let alias: string | undefined;
  let about = '';
  const steps = kind === 'request' ? requestOtp : numberOtp;

  function bodyOf(OTP_Service: string, typed: object = {}, beside: object = {}) {
    const phone = Qzr.custDemographics.CUST_MOB_PHONE ?? '';
    const mobileNo = phone && `+${phone.slice(0, 2)} ${phone.slice(2)}`;
    return {
      Request: { OTP_Service, mobileNo, ...typed, ...(service && { ServiceName: service }) },
      newapp: 'Y' as const,
      TXN_Module_Alias: alias,
      ...(kind === 'profileNumber' && { AadharDisplay: 'Y' as const }),
      ...beside,
    };
  }

  const otp = defineWorkflowOtp({
    about: () => about,
    send: async () => ((await customer.latest()) ? askWorkflow(steps.send, bodyOf('Generation')) : undefined),
    check: (GenerateOTP, sent) => askWorkflow(steps.check, bodyOf('Authentication', { GenerateOTP }, sent)),
    prompt: 'Please enter the OTP sent to your registered mobile number',
    hasOneTry: kind === 'profileNumber',
    judged,
  });
  return (name = '', thing = '', itsAlias = aliases[name]) => {
    service = name;
    alias = itsAlias;
    about = `${kind} ${name} ${thing}`;
    return otp.ask();
  };
}
