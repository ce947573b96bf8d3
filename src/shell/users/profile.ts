import { returnTo } from '../screens.ts';
import { nextOnWayBack, openerOf } from '../way.ts';

/** Back to the profile from whatever it has led to; for who has come another way, where that began. */
export function returnToProfile(): void {
  returnTo(nextOnWayBack('ChangeDisplayName'));
}

/** Who has changed one of his details is done with them, and goes on with what had led him there. */
export function leaveUpdate(): void {
  returnTo(openerOf('UpdatePersonalDetails_Dashboard'));
}

/** Some ways to log in are the phone's first user's alone. */
export function isFirstUser(): boolean {
  return Qzr.addUser.UserList[0]?.custId === Qzr.custDetails.userId;
}
