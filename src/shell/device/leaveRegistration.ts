import { fernlight } from '../../runtime/namespace.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { ask } from '../question.ts';
import { returnTo } from '../screens.ts';
import { forgetRegistrationPath } from '../users/registration.ts';

/** Gives a registration up and goes back to where it began. */
export function leaveRegistration(): void {
  forgetRegistrationPath();
  store('ISREGN_NEWUSER_AADHAAR', '');
  returnTo(origin());
}

/** What the back key does on the screens of a registration. */
export async function askToLeave(): Promise<void> {
  if (await ask('Do you want to cancel the Operation?', undefined, 'PLQ-CONF-001')) leaveRegistration();
}

function origin(): string {
  if (fernlight.data.scrid === 'RegisterNewType') {
    return Qzr.addUser.UserList.length > 0 ? 'Login' : 'RegisterNew';
  }
  const began = retrieve('AADHARBACK') || retrieve('CLICKBACKFROMACC');
  if (began === 'Login') store('REGNNEWTYPEBACK', '');
  return began || 'RegisterNew';
}
