import { store } from '../../../runtime/store.ts';
import { endBusy } from '../../../shell/busy.ts';
import { forgetNewPins } from '../../../shell/credentials/userRegistration.ts';
import { tell } from '../../../shell/question.ts';
import { keepRegisteredUser, openForUsers } from '../../../shell/users/registration.ts';

/** The bank knows the new customer: now this phone learns to know him. */
export async function finishRegistration(): Promise<void> {
  forgetNewPins();
  await keepRegisteredUser('Now experience the mobile banking application.');
}

/** The bank has taken a new PIN in the place of a forgotten one. */
export async function finishReset(text: string): Promise<void> {
  forgetNewPins();
  store('ISFORGETPWD', false);
  endBusy();
  await tell('PLQ-INFORMATION', text);
  await openForUsers();
}
