import { perPhone } from '../phone.ts';
import type { Services } from '../service.ts';

/** The customer's hardware token: its PIN, and the one code that it always shows. */
const token = perPhone(() => ({ pin: '1357', code: '654321' }));

interface TokenRequest {
  'rsa:passcodeStr': string;
  'rsa:newPinStr': string;
}

const denied = 'STATE_ACCESS_DENIED';

export const services: Services = {
  PLRSAAuthenticate: ({ 'rsa:process': request }: { 'rsa:process': TokenRequest }, phone) => {
    const { pin, code } = token(phone);
    const isRight = request['rsa:passcodeStr'] === pin + code;
    return { status: 'success', processResponse: { result: isRight ? 'STATE_ACCESS_OK' : denied } };
  },
  RSAResetPIN: ({ 'rsa:processResetPIN': request }: { 'rsa:processResetPIN': TokenRequest }, phone) => {
    const isRight = request['rsa:passcodeStr'] === token(phone).code;
    if (isRight) token(phone).pin = request['rsa:newPinStr'];
    return {
      status: 'success',
      processResetPINResponse: { result: isRight ? 'STATE_RESET_PIN_OK' : denied },
    };
  },
  RSAChangePIN: ({ 'rsa:processChangePIN': request }: { 'rsa:processChangePIN': TokenRequest }, phone) => {
    const { pin, code } = token(phone);
    const isRight = request['rsa:passcodeStr'] === pin + code;
    if (isRight) token(phone).pin = request['rsa:newPinStr'];
    return {
      status: 'success',
      processChangePINResponse: { result: isRight ? 'STATE_CHANGE_PIN_OK' : denied },
    };
  },
};
