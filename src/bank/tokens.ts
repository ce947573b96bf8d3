import { asText } from '../runtime/values.ts';
import type { ChangeService, Said, Service } from './service.ts';

/* The PINs of the hardware tokens that some customers have instead of OTPs. */

interface TokenRequest<Mode extends string> {
  'rsa:reqConstStr': Mode;
  'rsa:useridStr': string;
  /** The token's PIN and the code that it shows; for a PIN that is reset the code alone. */
  'rsa:passcodeStr': string;
}

interface NewPin<Mode extends string> extends TokenRequest<Mode> {
  'rsa:newPinStr': string;
}

interface Result {
  result?: string;
}

/** The service's answer to a wrong PIN or code. The caller tells the customer how to continue. */
const denied = 'STATE_ACCESS_DENIED';
export const wrongToken = 'Invalid RSA PIN/PASSCODE.';
export const isDenied = (answer: Result | undefined): boolean => answer?.result === denied;

function answered(status: string, answer: Result | undefined, done: string): Said {
  const result = asText(answer?.result);
  if (status === 'success' && [done, denied].includes(result)) return { verdict: 'success' };
  const reasons: Record<string, string> = {
    [denied]: wrongToken,
    STATE_TOKEN_DISABLED: 'RSA token disabled.',
  };
  return { verdict: 'failure', notice: ['PLQ-ERROR', reasons[result] ?? result] };
}

export const checkToken: Service<
  { 'rsa:process': TokenRequest<'NORMAL_AUTH_MODE'> },
  { status: string; processResponse?: Result }
> = {
  name: 'PLRSAAuthenticate_Req',
  callId: 'PLRSAAuthenticate',
  says: ({ status, processResponse: answer }) => answered(status, answer, 'STATE_ACCESS_OK'),
};

export const resetTokenPin: ChangeService<
  { 'rsa:processResetPIN': NewPin<'RESET_PIN_USER_MODE'> },
  { status: string; processResetPINResponse?: Result }
> = {
  name: 'RSAResetPIN_Req',
  callId: 'RSAResetPIN',
  changes: [],
  says: ({ status, processResetPINResponse: answer }) => answered(status, answer, 'STATE_RESET_PIN_OK'),
};

export const changeTokenPin: ChangeService<
  { 'rsa:processChangePIN': NewPin<'CHANGE_PIN_MODE'> },
  { status: string; processChangePINResponse?: Result }
> = {
  name: 'RSAChangePIN_Req',
  callId: 'RSAChangePIN',
  changes: [],
  says: ({ status, processChangePINResponse: answer }) => answered(status, answer, 'STATE_CHANGE_PIN_OK'),
};
