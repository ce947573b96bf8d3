/*
 * Fetches the rating questions if the feedback screen opens without them, and leaves for the menu
 * if they can't be had.
 */
import { fetchRating, ratingState } from '../../kit/rating/rating.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo, type WayOut } from '../../kit/views/wayOut.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { busyWhile } from '../../shell/busy.ts';
import { tell } from '../../shell/question.ts';

const menu: WayOut = { screen: 'Utilities' };

export const leave = (): void => leaveTo(menu);
export const backPressed = wayBack(menu);

export async function Feedback_Shown(): Promise<void> {
  if (ratingState.rateUs) return;
  // The questions may not have arrived at login.
  const hasLeft = watchScreen();
  // The watch starts before this wait, so that it notices a customer who leaves meanwhile.
  await busyWhile(fetchRating());
  // Without hasLeft, the message would appear on another screen and leave would take the customer
  // away from it.
  if (ratingState.rateUs || hasLeft()) return;
  await tell('QZR-LOGIN-TECH');
  leave();
}
