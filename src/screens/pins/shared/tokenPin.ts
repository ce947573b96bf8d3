import { fillField } from '../../../kit/field/values.ts';
import { checkSecrets, type SecretField } from '../../../kit/rules/secrets.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { typedIn } from '../../../runtime/page/text.ts';
import { callBank } from '../../../shell/callBank.ts';
import { tellMaybeChanged } from '../../../shell/credentials/maybeChanged.ts';
import { tell } from '../../../shell/question.ts';

/** The screens for the PIN of a hardware token lead back here, however they end. */
export const leaveForSettings = (): void => fernlight.util.launchScreen('Settings', 10);

/** What the token service is asked for, and what it says when it has done so. */
const requests = {
  reset: {
    service: 'RSAResetPIN',
    node: 'processResetPIN',
    mode: 'RESET_PIN_USER_MODE',
    done: 'STATE_RESET_PIN_OK',
    text: 'Your RSA PIN has been set successfully',
  },
  change: {
    service: 'RSAChangePIN',
    node: 'processChangePIN',
    mode: 'CHANGE_PIN_MODE',
    done: 'STATE_CHANGE_PIN_OK',
    text: 'Your RSA PIN has been changed successfully.',
  },
};

const fields = ['oldrsaPin', 'rsaPasscode', 'newrsaPin', 'confrsaPin'];

const emptyFields = () => {
  for (const id of fields) fillField(id);
};

/** Sends the new PIN that stands in the page, with the token's code and, for a change, the old PIN. */
export async function sendTokenPin(kind: keyof typeof requests): Promise<void> {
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
  const { service, node, mode, done, text } = requests[kind];
  const body = {
    [`rsa:${node}`]: {
      'rsa:reqConstStr': mode,
      'rsa:useridStr': Qzr.custDetails.custId,
      'rsa:passcodeStr': oldPin + passcode,
      'rsa:newPinStr': newPin,
    },
  };
  const hasLeft = watchScreen();
  const reply = await callBank(`${service}_Req`, body, {
    callId: service,
    paint: true,
    // A reset needs no old PIN, so it can simply be tried again.
    lost: kind === 'change' ? tellMaybeChanged : undefined,
  });
  if (!reply || hasLeft()) return;
  const result: string = reply[`${node}Response`]?.result ?? '';
  const isDenied = reply.status === 'success' && result === 'STATE_ACCESS_DENIED';
  if (reply.status === 'success' && result === done) await tell('PLQ-INFORMATION', text);
  else if (isDenied) await tell('PLQ-ERROR', 'Invalid RSA PIN/PASSCODE.');
  else await tell('PLQ-ERROR', result === 'STATE_TOKEN_DISABLED' ? 'RSA token disabled.' : result);
  if (!isDenied) leaveForSettings();
}
