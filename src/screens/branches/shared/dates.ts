import { changeDate, type DateChange } from '../../../bank/specialDates.ts';
import { callBank } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

belongsTo('customer', {
  members: () => ({ CheckSplDatesStatus: {} }),
  keys: ['SpecialDateCat', 'SpecialDateSubCat', 'SCR_BACK', 'SCR_AddBACK'],
});

/**
 * Adds, changes or deletes a date. Answers whether the customer has read that it is done. If not, he may try again:
 * no money moves, and he sees and deletes a date that he has twice.
 */
export async function changeDates(SpecialDateReq: DateChange, done: string): Promise<boolean> {
  if (!(await callBank(changeDate, { SpecialDateReq }))) return false;
  await tell('PLQ-INFORMATION', done);
  return true;
}
