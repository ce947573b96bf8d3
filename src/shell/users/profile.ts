import { screenWith } from '../navigation/given.ts';
import { returnTo } from '../navigation/screens.ts';
import { nextOnWayBack } from '../navigation/way.ts';

/** Opened with what a reminder asks for: to renew the KYC, or to add an e-mail address. */
export const personalDetails = screenWith<'renewal' | 'email' | undefined>('UpdatePersonalDetails_Dashboard');

/** Returns to the profile if the customer came through it, otherwise to the previous page. */
export function returnToProfile(): void {
  returnTo(nextOnWayBack('ChangeDisplayName'));
}

/** Some ways to log in are only for the phone's first user. */
export function isFirstUser(): boolean {
  return Qzr.addUser.UserList[0]?.custId === Qzr.custDetails.userId;
}
