import type { AccountRecord } from '../../../bank/accounts.ts';
import type { Favourite } from '../../../bank/favourites.ts';
import type { Frequency } from '../../../bank/instructions.ts';
import type { LimitType } from '../../../bank/transferLimits.ts';
import type { DomesticTransfer } from '../../../bank/transferLog.ts';
import { screenWith } from '../../../shell/navigation/given.ts';

/* What the screens of transfers are opened with. Those to payees are with the payees. */

export const ownTransfer = screenWith<Favourite | undefined>('TransferOwnAcc');

interface TransferQuery {
  /** The account that paid. */
  accNo: string;
  fromDate: string;
  toDate: string;
  /** The network or kind of the transfers; empty for all. */
  custom: string;
}
export const transferLog = screenWith<TransferQuery>('TransferStatement');

/** The transfers to other banks from one account. */
export const domesticTransfers = screenWith<DomesticTransfer[]>('DTEStatement');

/** Opened with how often the bank can carry one out. */
export const newInstruction = screenWith<Frequency[] | undefined>('StandingInstruction_Addition');

/** Opened with the accounts that agencies may ask to pay from. */
export const agencyPayments = screenWith<AccountRecord[]>('PFMSEPA_AuthorizePayment');

/** A new limit that the customer has chosen, in rupees. */
export interface LimitChange {
  type: LimitType;
  from: string;
  to: string;
}
/** Hands the change back if the customer wants to prove it in another way. */
export const limitByCard = screenWith<LimitChange, LimitChange>('ChangeTransferLimitDebitCardValidation');
