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

/** Each request has a member of its own for the result. */
interface TokenReply {
  status: string;
  processResponse?: Result;
  processResetPINResponse?: Result;
  processChangePINResponse?: Result;
}

const resultOf = (reply: TokenReply): string =>
  asText((reply.processResponse ?? reply.processResetPINResponse ?? reply.processChangePINResponse)?.result);

/** The service's answer to a wrong PIN or code. The caller tells the customer how to continue. */
const denied = 'STATE_ACCESS_DENIED';
export const wrongToken = 'Invalid RSA PIN/PASSCODE.';
export const isDenied = (reply: TokenReply): boolean => resultOf(reply) === denied;

function readResult(reply: TokenReply, done: string): Said {
  const result = resultOf(reply);
  if (reply.status === 'success' && [done, denied].includes(result)) return { verdict: 'success' };
  const reasons: Record<string, string> = {
    [denied]: wrongToken,
    STATE_TOKEN_DISABLED: 'RSA token disabled.',
  };
  return { verdict: 'failure', notice: ['PLQ-ERROR', reasons[result] ?? result] };
}

export const checkToken: Service<{ 'rsa:process': TokenRequest<'NORMAL_AUTH_MODE'> }, TokenReply> = {
  name: 'PLRSAAuthenticate_Req',
  callId: 'PLRSAAuthenticate',
  says: (reply) => readResult(reply, 'STATE_ACCESS_OK'),
};

export const resetTokenPin: ChangeService<
  { 'rsa:processResetPIN': NewPin<'RESET_PIN_USER_MODE'> },
  TokenReply
> = {
  name: 'RSAResetPIN_Req',
  callId: 'RSAResetPIN',
  changes: [],
  says: (reply) => readResult(reply, 'STATE_RESET_PIN_OK'),
};

export const changeTokenPin: ChangeService<
  { 'rsa:processChangePIN': NewPin<'CHANGE_PIN_MODE'> },
  TokenReply
> = {
  name: 'RSAChangePIN_Req',
  callId: 'RSAChangePIN',
  changes: [],
  says: (reply) => readResult(reply, 'STATE_CHANGE_PIN_OK'),
};
