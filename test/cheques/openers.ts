/*
 * Gives both screens the accounts `Qzr` holds when called.
 */
import type { Openers } from '../areas.ts';

const accounts = () => ({ CASAAccList: Qzr.AccountList });

export const openers: Openers = { ChequePositivePaysystem: accounts, CPPSViewStatus: accounts };
