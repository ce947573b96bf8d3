import { checkNickname, type PassengerKind } from '../../../bank/trains.ts';
import { checkField } from '../../../kit/rules/rules.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { typedIn } from '../../../runtime/page/text.ts';
import { callBank } from '../../../shell/requests/callBank.ts';

/** A passenger's nickname is the key in the customer's list, so no two passengers can share one. */
export const nicknameFields: Record<PassengerKind, ElementId> = {
  Adult: 'Enter_nickName',
  Infant: 'InfantNickName',
};

const verifyButton = (fieldId: string) => document.getElementById(`${fieldId}_verify`);
const isVerified = (fieldId: string) => verifyButton(fieldId)?.getAttribute('aria-disabled') === 'true';

/** What the railway has accepted in a field, by the button beside it. */
const accepted = new WeakMap<Element, string>();

/** Shows beside a field whether the railway has accepted its text. */
export function markVerified(fieldId: ElementId, isAccepted: boolean): void {
  const button = verifyButton(fieldId);
  if (!button) return;
  accepted.set(button, isAccepted ? typedIn(fieldId) : '');
  mark(button, isAccepted);
}

function mark(button: Element, isAccepted: boolean): void {
  button.setAttribute('aria-disabled', String(isAccepted));
  button.textContent = isAccepted ? 'Verified' : 'Verify';
}

/**
 * A nickname that is typed again unchanged stays verified: asked again, the railway would call it taken, by this
 * passenger.
 */
export function nicknameTyped(kind: PassengerKind): void {
  const id = nicknameFields[kind];
  const button = verifyButton(id);
  if (button) mark(button, typedIn(id) !== '' && typedIn(id) === accepted.get(button));
}

export function isNicknameRight(kind: PassengerKind, isNeeded: boolean): boolean {
  const id = nicknameFields[kind];
  const isLongEnough = (text: string) => text.length >= 3 || (text === '' && !isNeeded);
  const text =
    fernlight.data.scrid === 'IRCTC_Search'
      ? 'Nick name should be above 3 characters.'
      : 'Nick Name should be above 3 Characters.';
  return checkField(id, [isLongEnough, text]);
}

/** Returns whether the railway accepts the nickname, after telling the customer if it doesn't. */
export async function verifyNickname(kind: PassengerKind, isNeeded = true): Promise<boolean> {
  const id = nicknameFields[kind];
  if (!isNicknameRight(kind, isNeeded)) return false;
  const NickName = typedIn(id);
  if (NickName === '' || isVerified(id)) return true;
  const request = { NickNameVerifyReq: { NickName, Type: kind } };
  const isAccepted = (await callBank(checkNickname, request, { callId: kind })) !== undefined;
  if (isAccepted && typedIn(id) === NickName) markVerified(id, true);
  return isAccepted;
}
