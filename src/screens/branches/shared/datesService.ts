import { type CallOptions, callBank } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/** A date as the bank keeps it. It has no number: its kind and its name tell it from the others. */
export interface SavedDate {
  category: string;
  SubCategory: string;
  /** What the customer calls it. */
  SubCatDispname: string;
  /** "2024-03-07", and perhaps a time. */
  SpecialDate: string;
  /** The bank keeps none of these for a date that was saved without them. */
  Frequency?: string;
  Remarks?: string;
  Amount?: string;
}

belongsTo('customer', {
  members: () => ({ CheckSplDatesStatus: {} }),
  keys: ['SpecialDateCat', 'SpecialDateSubCat', 'SCR_BACK', 'SCR_AddBACK'],
});

const rules = {
  result: { node: 'SpecialDateRes', otherCode: 'information' },
  failure: { otherStatus: ['QZR-LOGIN-TECH'] },
} satisfies CallOptions;

/** Answers what the bank says to a question about special dates, or nothing once the customer knows why not. */
export const askDates = (service: string, SpecialDateReq: object, callId = '') =>
  callBank(service, { SpecialDateReq }, { ...rules, callId });

/**
 * Adds, changes or deletes a date. Answers whether the customer has read that it is done. If not, he may try again:
 * no money moves, and he sees and deletes a date that he has twice.
 */
export async function changeDates(
  serviceInterfaceName: string,
  fields: Record<string, string>,
  done: string,
): Promise<boolean> {
  const answer = await askDates('SpecialDatesWrapper', { ...fields, serviceInterfaceName });
  if (!answer) return false;
  const { ErrorCode, ErrorMessage } = answer.response ?? {};
  if (ErrorCode !== '00') await tell('QZR-LOGIN-TECH');
  // The bank vouches for what it has done with a text of its own.
  if (ErrorCode !== '00' || !ErrorMessage) return false;
  await tell('PLQ-INFORMATION', done);
  return true;
}
