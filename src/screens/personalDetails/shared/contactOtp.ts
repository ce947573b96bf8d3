import type { Otp } from '../../../kit/otpSheet/otp.ts';
import { defineWorkflowOtp } from '../../../kit/serviceRequest/workflowOtp.ts';
import { askWorkflow } from '../../../shell/documents/serviceRequests.ts';

/** One of the two requests for an OTP to a new address or number. */
interface Part {
  step: string;
  OTP_Service: string;
  /** The bank's name for what the OTP confirms. */
  alias: string;
}

interface Contact {
  ServiceName: string;
  send: Part;
  check: Part;
  /** The new address or number, as the bank wants it. */
  contact(): object;
  prompt: string;
}

/** The OTP with which a customer shows that a new address or number is his. */
export function defineContactOtp({ ServiceName, send, check, contact, prompt }: Contact): Otp {
  const ask = ({ step, OTP_Service, alias }: Part, typed: object = {}, beside: object = {}) =>
    askWorkflow(step, {
      Request: { OTP_Service, ...contact(), ServiceName, ...typed },
      newapp: 'Y',
      TXN_Module_Alias: alias,
      ...beside,
    });
  return defineWorkflowOtp({
    about: () => JSON.stringify(contact()),
    send: () => ask(send),
    check: (GenerateOTP, sent) => ask(check, { GenerateOTP }, sent),
    prompt,
  });
}
