import { fillField } from '../../../kit/field/values.ts';
import { readFields, showFault } from '../../../kit/rules/rules.ts';
import { closeSheet, openSheet } from '../../../kit/sheet/sheet.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { setText } from '../../../runtime/page/text.ts';
import { tell } from '../../../shell/question.ts';
import { readUsers, renameUser } from '../../../shell/users/userStore.ts';
import { nickname, nicknameField, nicknameSheet } from './ids.ts';

export async function paintNickname(): Promise<void> {
  const users = await readUsers();
  const user = users?.find(({ custId }) => custId === Qzr.custDetails.userId);
  setText(nickname, user?.nickName ?? '');
}

export function changeNickName(): void {
  fillField(nicknameField);
  openSheet(nicknameSheet);
}

/** Saves the nickname if no other user of this phone has it. */
export async function saveNickName(): Promise<void> {
  const typed = readFields({
    name: [
      nicknameField,
      [Boolean, 'Please enter the Nickname.'],
      [QzrPattern.alphaNumeric, 'Please enter the valid Nickname.'],
      [({ length }) => length >= 2, 'Please enter the valid Nickname.'],
    ],
  });
  if (!typed) return;
  const { name } = typed;
  const users = await readUsers();
  if (users?.some(({ nickName }) => nickName.toLowerCase() === name.toLowerCase())) {
    const text = 'Nick name is already registered with other existing user.';
    showFault(nicknameField, text);
    await tell('PLQ-INFORMATION', text);
    return;
  }
  const isKept = users !== undefined && (await renameUser(Qzr.custDetails.userId, name));
  closeSheet(nicknameSheet);
  if (isKept) await paintNickname();
  else await tell('PLQ-INFORMATION', 'Nick name update failed');
}

publish(fernlight.app, { ChangeDisplayName: { changeNickName, saveNickName } });
