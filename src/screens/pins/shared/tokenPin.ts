import { changeTokenPin, isDenied, resetTokenPin, wrongToken } from '../../../bank/tokens.ts';
import { fillField } from '../../../kit/field/values.ts';
import { checkSecrets, type SecretField } from '../../../kit/rules/secrets.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { typedIn } from '../../../runtime/page/text.ts';
import { type CallOptions, callBank } from '../../../shell/callBank.ts';
import { tellMaybeChanged } from '../../../shell/credentials/maybeChanged.ts';
import { tell } from '../../../shell/question.ts';
import { returnTo } from '../../../shell/screens.ts';

/** The screens for a hardware token's PIN always return to the settings. */
export const leaveForSettings = (): void => returnTo('Settings');

const fields = ['oldrsaPin', 'rsaPasscode', 'newrsaPin', 'confrsaPin'];

const emptyFields = () => {
  for (const id of fields) fillField(id);
};

/** Sends the new PIN from the page, with the token's code and, for a change, the old PIN. */
export async function sendTokenPin(kind: 'reset' | 'change'): Promise<void> {
  const { mpin, raspasscode } = QzrPattern;
  const asked: SecretField[] = [
    ['rsaPasscode', 'RSA passcode', raspasscode],
    ['newrsaPin', 'new RSA PIN', mpin],
    ['confrsaPin', 'confirm RSA PIN', mpin],
  ];
  if (!checkSecrets(kind === 'change' ? [['oldrsaPin', 'old RSA PIN', mpin], ...asked] : asked)) return;
  const [oldPin, passcode, newPin, again] = fields.map(typedIn);
  emptyFields();
  const objection =
    oldPin === newPin
      ? 'Old RSA PIN and new RSA PIN are same. Please choose different RSA PIN.'
      : newPin !== again && 'New RSA PIN and Confirm RSA PIN are not same.';
  if (objection) {
    await tell('PLQ-ERROR-001', objection);
    return;
  }
  const request = {
    'rsa:useridStr': Qzr.custDetails.custId,
    'rsa:passcodeStr': oldPin + passcode,
    'rsa:newPinStr': newPin,
  };
  const hasLeft = watchScreen();
  const result = await (kind === 'reset' ? reset(request) : change(request));
  if (!result || hasLeft()) return;
  if (isDenied(result)) {
    await tell('PLQ-ERROR', wrongToken);
    return;
  }
  const done = kind === 'reset' ? 'set successfully' : 'changed successfully.';
  await tell('PLQ-INFORMATION', `Your RSA PIN has been ${done}`);
  leaveForSettings();
}

interface NewPin {
  'rsa:useridStr': string;
  'rsa:passcodeStr': string;
  'rsa:newPinStr': string;
}

const options: CallOptions = {
  paint: true,
  // If the token can't be used, the customer leaves the page. If the network is down, they can try again here.
  afterFailure: (code) => code === 'PLQ-ERROR' && leaveForSettings(),
};

/** A reset needs no old PIN, so the customer can simply try again. */
async function reset(request: NewPin) {
  const body = { 'rsa:processResetPIN': { 'rsa:reqConstStr': 'RESET_PIN_USER_MODE', ...request } } as const;
  const reply = await callBank(resetTokenPin, body, options);
  return reply?.processResetPINResponse;
}

async function change(request: NewPin) {
  const body = { 'rsa:processChangePIN': { 'rsa:reqConstStr': 'CHANGE_PIN_MODE', ...request } } as const;
  const reply = await callBank(changeTokenPin, body, { ...options, lost: tellMaybeChanged });
  return reply?.processChangePINResponse;
}
