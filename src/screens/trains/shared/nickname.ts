import { checkNickname, type PassengerKind } from '../../../bank/trains.ts';
import { checkField } from '../../../kit/rules/rules.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { typedIn } from '../../../runtime/page/text.ts';
import { callBank } from '../../../shell/callBank.ts';

/** The nickname of a passenger is his key in the customer's list, so no two can have the same. */
export const nicknameFields: Record<PassengerKind, string> = {
  Adult: 'Enter_nickName',
  Infant: 'InfantNickName',
};

const verifyButton = (fieldId: string) => document.getElementById(`${fieldId}_verify`);
const isVerified = (fieldId: string) => verifyButton(fieldId)?.getAttribute('aria-disabled') === 'true';

/** What the railway has accepted in a field, by the button beside it. */
const accepted = new WeakMap<Element, string>();

/** Says beside a field whether the railway has accepted what it holds. */
export function markVerified(fieldId: string, isAccepted: boolean): void {
  const button = verifyButton(fieldId);
  if (!button) return;
  accepted.set(button, isAccepted ? typedIn(fieldId) : '');
  mark(button, isAccepted);
}

function mark(button: Element, isAccepted: boolean): void {
  button.setAttribute('aria-disabled', String(isAccepted));
  button.textContent = isAccepted ? 'Verified' : 'Verify';
}

/** Typed again as it was, it stays verified: asked once more, the railway would call the passenger's own nickname taken. */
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
  return checkField(id, typedIn(id), [[isLongEnough, text]]);
}

/** Whether the railway takes the nickname. Otherwise the customer knows why not. */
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
