import type { Favourite } from '../../../bank/favourites.ts';
import type { PayeeRecord } from '../../../bank/payees.ts';
import { screenWith } from '../../../shell/navigation/given.ts';

/* What the payees' screens, and the transfers to them, are opened with. */

export type PayeeKind = PayeeRecord['bentype'];

/** Whom a transfer pays. */
export interface ChosenPayee {
  payeeName: string;
  /** What the form calls the payee, if that is the customer's own name for them. */
  benName?: string;
  benacc?: string;
  benacctype?: string;
  bankname?: string;
  ifsc?: string;
  /** As the list shows it, and as the bank keeps it. */
  mmid?: string;
  payeemmid?: string;
  mobile?: string;
}

/** A favourite fills in the rest of the form, too. */
type ToPay = { payee: ChosenPayee } | { favourite: Favourite };
export const transferTo = {
  W: screenWith<ToPay>('TransferWithin'),
  O: screenWith<ToPay>('TransferOtherAcc'),
  M: screenWith<ToPay>('TransferImpsMmid'),
};

/** The lists begin with this kind of payee. */
export const payeesToPay = screenWith<PayeeKind | undefined>('TransferPayeeList');
export const allPayees = screenWith<PayeeKind | undefined>('ViewBeneficiary');

/** Somebody whom the customer has paid without adding them. */
export interface PaidPayee {
  payeeName: string;
  ToAccNo: string;
  ToAccType: string;
  ifsc?: string;
  payeemobileno?: string;
  payeemmid?: string;
  /** The bank that identifies a payee by mobile number. */
  payeeBankNbin?: string;
}

/** Hands back the kind of the payee who was added. */
export const payeeForm = screenWith<{ kind: PayeeKind; paid?: PaidPayee }, PayeeKind>('CreateBeneficiary');
