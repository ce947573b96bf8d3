import type { OtpSteps } from '../../../bank/serviceRequests.ts';
import type { Otp } from '../../../kit/otpSheet/otp.ts';
import { defineWorkflowOtp } from '../../../kit/serviceRequest/workflowOtp.ts';
import { askWorkflow } from '../../../shell/documents/serviceRequests.ts';

/** One of the two requests for an OTP to a new address or number. */
interface Part {
  OTP_Service: string;
  /** The bank's name for what the OTP confirms. */
  alias: string;
}

interface Contact {
  ServiceName: string;
  steps: OtpSteps;
  send: Part;
  check: Part;
  /** The new address or number, as the bank wants it. */
  contact(): { emailId: string } | { mobileNo: string };
  prompt: string;
}

/** The OTP that proves that a new address or number belongs to the customer. */
export function defineContactOtp({ ServiceName, steps, send, check, contact, prompt }: Contact): Otp {
  const bodyOf = ({ OTP_Service, alias }: Part, typed: object = {}, beside: object = {}) => ({
    Request: { OTP_Service, ...contact(), ServiceName, ...typed },
    newapp: 'Y' as const,
    TXN_Module_Alias: alias,
    ...beside,
  });
  return defineWorkflowOtp({
    about: () => JSON.stringify(contact()),
    send: () => askWorkflow(steps.send, bodyOf(send)),
    check: (GenerateOTP, sent) => askWorkflow(steps.check, bodyOf(check, { GenerateOTP }, sent)),
    prompt,
  });
}
