import { fernlight } from '../../runtime/namespace.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { nextOnWayBack } from '../throughMenu.ts';

/** Back to the profile from a screen that it opens. Who has come another way goes on to the dashboard from there. */
export function returnToProfile(): void {
  if (!retrieve('PROFILEBACK')) store('PROFILEBACK', 'LandingPage');
  fernlight.util.launchScreen(nextOnWayBack(fernlight.data.scrid, 'ChangeDisplayName'), 10);
}

/** Opens the updates of personal details. From there the customer comes back to `opener`. */
export function updateDetails(opener: string): void {
  store('REKYCUPDATE', opener);
  fernlight.util.launchScreen('UpdatePersonalDetails_Dashboard', 9);
}

/** Whoever has changed a detail on his way through an order goes on with that; all others come back to the profile. */
export function leaveUpdate(): void {
  const opener = retrieve('REKYCUPDATE');
  if (!opener || opener === 'LandingPage') {
    returnToProfile();
    return;
  }
  store('REKYCUPDATE', '');
  fernlight.util.launchScreen(opener, 10);
}

/** Some ways to log in are the phone's first user's alone. */
export function isFirstUser(): boolean {
  return Qzr.addUser.UserList[0]?.custId === Qzr.custDetails.userId;
}
