import type { PositivePay } from '../../../bank/cheques.ts';
import { screenWith } from '../../../shell/navigation/given.ts';

/* Both are opened with the accounts whose cheques can be confirmed in advance. */
export const newCheque = screenWith<PositivePay>('ChequePositivePaysystem');
export const knownCheques = screenWith<PositivePay>('CPPSViewStatus');
