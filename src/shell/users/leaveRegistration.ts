import { fernlight } from '../../runtime/namespace.ts';
import { returnTo } from '../navigation/screens.ts';
import { ask } from '../question.ts';

/** Gives a registration up and goes back to where it began. */
export function leaveRegistration(): void {
  const { regn, addUser } = Qzr;
  const isAnotherUser = fernlight.data.scrid === 'RegisterNewType' && addUser.UserList.length > 0;
  returnTo(regn.isReset || isAnotherUser ? 'Login' : 'RegisterNew');
}

/** What the back key does on the screens of a registration. */
export async function askToLeave(): Promise<void> {
  if (await ask('Do you want to cancel the Operation?', undefined, 'PLQ-CONF-001')) leaveRegistration();
}
