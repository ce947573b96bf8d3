import { changeDate, type DateChange } from '../../../bank/specialDates.ts';
import { orderAtOnce } from '../../../kit/order/orderAtOnce.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

belongsTo('customer', {
  members: () => ({ CheckSplDatesStatus: {} }),
  keys: ['SpecialDateCat', 'SpecialDateSubCat', 'SCR_BACK', 'SCR_AddBACK'],
});

/** Adds, changes or deletes a date. Returns whether it succeeded and the customer has read so. */
export async function changeDates(SpecialDateReq: DateChange, done: string): Promise<boolean> {
  const changed = await orderAtOnce(
    changeDate,
    { SpecialDateReq },
    {
      kind: 'change',
      seenIn: ['your special dates', 'SpecialDates'],
      done,
    },
  );
  return changed !== undefined;
}
