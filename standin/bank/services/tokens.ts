/*
 * Answers the passcode check, the PIN reset and the PIN change for the hardware token of a phone.
 * They share one token object for each phone, so a PIN that was reset or changed is what the next
 * check expects. A wrong passcode leaves the PIN alone and shows only in the inner result: the
 * outer status is 'success' either way.
 */
import { changeTokenPin, checkToken, resetTokenPin } from '../../../src/bank/tokens.ts';
import { perPhone } from '../phone.ts';
import { answers, type Services } from '../service.ts';

/** The customer's hardware token: its PIN, and the one code that it always shows. */
const token = perPhone(() => ({ pin: '1357', code: '654321' }));

const denied = 'STATE_ACCESS_DENIED';

export const services: Services = {
  PLRSAAuthenticate: answers(checkToken, ({ 'rsa:process': request }, phone) => {
    const { pin, code } = token(phone);
    // The passcode is the PIN directly followed by the code: at first '1357' + '654321', which is
    // '1357654321'.
    const isRight = request['rsa:passcodeStr'] === pin + code;
    return { status: 'success', processResponse: { result: isRight ? 'STATE_ACCESS_OK' : denied } };
  }),
  RSAResetPIN: answers(resetTokenPin, ({ 'rsa:processResetPIN': request }, phone) => {
    // A reset asks for the code alone, so it also works for a customer who no longer knows the
    // PIN.
    const isRight = request['rsa:passcodeStr'] === token(phone).code;
    if (isRight) token(phone).pin = request['rsa:newPinStr'];
    return {
      status: 'success',
      processResetPINResponse: { result: isRight ? 'STATE_RESET_PIN_OK' : denied },
    };
  }),
  RSAChangePIN: answers(changeTokenPin, ({ 'rsa:processChangePIN': request }, phone) => {
    const { pin, code } = token(phone);
    const isRight = request['rsa:passcodeStr'] === pin + code;
    // The passcode was compared with the old PIN above; only then is the new one stored.
    if (isRight) token(phone).pin = request['rsa:newPinStr'];
    return {
      status: 'success',
      processChangePINResponse: { result: isRight ? 'STATE_CHANGE_PIN_OK' : denied },
    };
  }),
};
