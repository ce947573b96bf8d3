import { changeTokenPin, isDenied, resetTokenPin, wrongToken } from '../../../bank/tokens.ts';
import { sendOnce } from '../../../kit/authorise/sendOnce.ts';
import { clearFields } from '../../../kit/field/values.ts';
import { readFields } from '../../../kit/rules/rules.ts';
import { secretField } from '../../../kit/rules/secrets.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { returnTo } from '../../../shell/navigation/screens.ts';
import { tell } from '../../../shell/question.ts';
import type { CallOptions } from '../../../shell/requests/callBank.ts';
import { tellMaybeChanged } from './maybeChanged.ts';

/** The screens for a hardware token's PIN always return to the settings. */
export const leaveForSettings = (): void => returnTo('Settings');

const fields: ElementId[] = ['oldrsaPin', 'rsaPasscode', 'newrsaPin', 'confrsaPin'];

const options: CallOptions = {
  // A token that can't be used is no reason to stay; a network that is away is.
  afterFailure: (cause) => cause === 'refused' && leaveForSettings(),
};

/**
 * Reads the new PIN with the token's code and, for a change, the old PIN. Returns undefined after telling the customer
 * what is wrong.
 */
async function readTokenPin(kind: 'reset' | 'change') {
  const { mpin, raspasscode } = QzrPattern;
  const old =
    kind === 'change' ? readFields({ pin: secretField('oldrsaPin', 'old RSA PIN', mpin) }) : { pin: '' };
  const typed = readFields({
    passcode: secretField('rsaPasscode', 'RSA passcode', raspasscode),
    newPin: secretField('newrsaPin', 'new RSA PIN', mpin),
    again: secretField('confrsaPin', 'confirm RSA PIN', mpin),
  });
  if (!old || !typed) return undefined;
  clearFields(...fields);
  const objection =
    old.pin === typed.newPin
      ? 'Old RSA PIN and new RSA PIN are same. Please choose different RSA PIN.'
      : typed.newPin !== typed.again && 'New RSA PIN and Confirm RSA PIN are not same.';
  if (objection) {
    await tell('PLQ-ERROR-001', objection);
    return undefined;
  }
  return {
    'rsa:useridStr': Qzr.custDetails.custId,
    'rsa:passcodeStr': old.pin + typed.passcode,
    'rsa:newPinStr': typed.newPin,
  };
}

export async function sendTokenPin(kind: 'reset' | 'change'): Promise<void> {
  const request = await readTokenPin(kind);
  if (!request) return;
  const hasLeft = watchScreen();
  const sending =
    kind === 'reset'
      ? sendOnce(
          resetTokenPin,
          { 'rsa:processResetPIN': { 'rsa:reqConstStr': 'RESET_PIN_USER_MODE', ...request } },
          options,
        )
      : sendOnce(
          changeTokenPin,
          { 'rsa:processChangePIN': { 'rsa:reqConstStr': 'CHANGE_PIN_MODE', ...request } },
          options,
        );
  const done = `Your RSA PIN has been ${kind === 'reset' ? 'set successfully' : 'changed successfully.'}`;
  // Not awaited: a waiting function keeps its variables, and the customer may leave the answer unread.
  return sending.then((sent) => {
    if (sent?.reply && isDenied(sent.reply)) return tell('PLQ-ERROR', wrongToken);
    return sent && tellNewPin(sent.reply && done, hasLeft);
  });
}

/** Tells that a PIN has changed, wherever the customer is. If the answer is lost, they can try once more. */
export async function tellNewPin(done: string | undefined, hasLeft: () => boolean): Promise<void> {
  if (!done) return tellMaybeChanged();
  await tell('PLQ-INFORMATION', done);
  if (!hasLeft()) leaveForSettings();
}
