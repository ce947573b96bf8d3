import { store } from '../../../runtime/store';
import { endBusy } from '../../../shell/busy';
import { forgetNewPins } from '../../../shell/credentials/userRegistration';
import { tell } from '../../../shell/question';
import { keepRegisteredUser, openForUsers } from '../../../shell/users/registration';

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
