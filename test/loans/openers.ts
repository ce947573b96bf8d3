/*
 * Gives both loan screens one opener, which looks up the first account each time it is called.
 */
import type { Openers } from '../areas.ts';

const account = () => Qzr.AccountList[0];

export const openers: Openers = { LoanStatement: account, LoanSchedule: account };
