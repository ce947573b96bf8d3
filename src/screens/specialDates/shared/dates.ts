import { changeDate, type DateChange } from '../../../bank/specialDates.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { orderAtOnce } from '../../../kit/order/orderAtOnce.ts';
import { finishPage } from '../../../shell/navigation/way.ts';
import { tellDone } from '../../../shell/question.ts';

/** Adds, changes or deletes a date. Returns whether it succeeded and the customer has read so. */
export async function changeDates(SpecialDateReq: DateChange, done: string): Promise<boolean> {
  const seenIn: SeenIn = ['your special dates', 'SpecialDates'];
  const changed = await orderAtOnce(changeDate, { SpecialDateReq }, { kind: 'change', seenIn });
  if (!changed) return false;
  // If a link leads away from the message, the way back doesn't lead to the old dates.
  finishPage();
  await tellDone(changed.reason, done);
  return true;
}
