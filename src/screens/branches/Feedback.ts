/*
 * Makes sure that the feedback questions are there when the screen appears, and returns to the
 * menu if they can't be had.
 */
import { wayBack } from '../../kit/views/wayBack';
import { leaveTo } from '../../kit/views/wayOut';
import { fernlight } from '../../runtime/namespace';
import { endBusy, startBusy } from '../../shell/busy';
import { watchScreen } from '../../shell/page';
import { tell } from '../../shell/question';

const menu = { screen: 'Utilities' };

export const leave = (): void => leaveTo(menu);
export const backPressed = wayBack(menu);

export async function Feedback_Shown(): Promise<void> {
  fernlight.app.appUtilitiesInit();
  endBusy();
  if (Qzr.rateUs) return;
  // The questions may not have arrived at the login.
  const hasLeft = watchScreen();
  startBusy();
  await fernlight.app.Rate_us.Customer_feedback();
  endBusy();
  // The wait may outlast the visit: a customer who has left gets no message and isn't moved to the
  // menu.
  if (Qzr.rateUs || hasLeft()) return;
  await tell('QZR-LOGIN-TECH');
  leave();
}
