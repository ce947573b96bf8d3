import { bankNow } from '../../../runtime/formats/bankNow.ts';

/** The calendar year in which the current financial year has begun. It runs from April to March. */
export const beginOfYear = (today = bankNow()): number =>
  today.getFullYear() - (today.getMonth() < 3 ? 1 : 0);
