import { returnTo } from '../screens.ts';
import { nextOnWayBack, openerOf } from '../way.ts';

/** Returns to the profile if the customer came through it, otherwise to the previous page. */
export function returnToProfile(): void {
  returnTo(nextOnWayBack('ChangeDisplayName'));
}

/** Leaves the customer's details after a change, and returns to what had led there. */
export function leaveUpdate(): void {
  returnTo(openerOf('UpdatePersonalDetails_Dashboard'));
}

/** Some ways to log in are only for the phone's first user. */
export function isFirstUser(): boolean {
  return Qzr.addUser.UserList[0]?.custId === Qzr.custDetails.userId;
}
