import { fernlight } from '../../runtime/namespace.ts';
import { nextOnWayBack, openerOf } from '../way.ts';

/** Back to the profile from whatever it has led to; for who has come another way, where that began. */
export function returnToProfile(): void {
  fernlight.util.launchScreen(nextOnWayBack('ChangeDisplayName'), 10);
}

/** Who has changed one of his details is done with them, and goes on with what had led him there. */
export function leaveUpdate(): void {
  fernlight.util.launchScreen(openerOf('UpdatePersonalDetails_Dashboard'), 10);
}

/** Some ways to log in are the phone's first user's alone. */
export function isFirstUser(): boolean {
  return Qzr.addUser.UserList[0]?.custId === Qzr.custDetails.userId;
}
