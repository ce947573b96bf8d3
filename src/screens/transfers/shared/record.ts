import type { Favourite } from '../../../bank/favourites.ts';
import type { CheckedPayment } from '../../../bank/funds.ts';
import type { TransferOrder } from '../../../bank/transfers.ts';
import type { DebitAccount } from '../../../shell/accounts/debit.ts';

/** A transfer, as the customer has filled it in. */
export interface Transfer {
  fromAccNo: string;
  fromAccType: string;
  fromprodcode: string;
  /** The balance of the debited account before the transfer. */
  accBal: string;
  /** The currency of the debited account, in which the bank gives its balances. */
  currency?: string;
  ToAccNo: string;
  ToAccType: string;
  toprodcode: string;
  /** Without separators: "100000", "1000.50". */
  amount: string;
  message: string;
  transType: string;
  payeeName: string;
  /** Only of a payee at another bank. */
  ifsc?: string;
  bankName?: string;
  /** Of a payee by mobile number. The MMID may be the number of the payee's bank instead. */
  payeemobileno?: string;
  payeemmid?: string;
  /** Which of the two, if the bank's check needs it. */
  impsFlowType?: 'IMPS MMID' | 'IMPS BankName';
  /** Pay now, or set up a standing instruction. */
  selectedTransferValue?: 'PN' | 'SI';
}

export function debited({ AccountNo, Flg, ProductCode, BalanceAvail, CurrencyCode }: DebitAccount) {
  return {
    fromAccNo: AccountNo,
    fromAccType: Flg,
    fromprodcode: ProductCode ?? '',
    accBal: BalanceAvail,
    currency: CurrencyCode,
  };
}

export function credited({ AccountNo, Flg, ProductCode }: DebitAccount) {
  return { ToAccNo: AccountNo, ToAccType: Flg, toprodcode: ProductCode ?? '' };
}

/** What the bank checks against limits and balance before the customer confirms. */
export function validationRequest(transfer: Transfer): CheckedPayment {
  return {
    custId: Qzr.custDetails.userId,
    fromAcctNum: transfer.fromAccNo,
    fromprodcode: transfer.fromprodcode,
    toAcctNum: transfer.ToAccNo,
    toprodcode: transfer.toprodcode,
    tranAmount: transfer.amount,
    channel: 'MOBILE',
    transactionType: transfer.transType,
    impsFlowType: transfer.impsFlowType,
    ...(transfer.selectedTransferValue === 'SI' && { selectedTransferValue: 'SI' }),
  };
}

/** The content of every transfer that is authorised. */
export function transferRequest(transfer: Transfer): TransferOrder {
  const { custId, userId } = Qzr.custDetails;
  return {
    CustId: custId,
    UserId: userId,
    FromAcc: transfer.fromAccNo,
    FromAccType: transfer.fromAccType,
    ToAcc: transfer.ToAccNo,
    ToAccType: transfer.ToAccType,
    TranAmt: transfer.amount,
    TranType: transfer.transType,
    Remarks: transfer.message,
    transactionType: transfer.transType,
  };
}

/** What the payment networks need, besides the transfer itself. */
export function networkRequest(transfer: Transfer): TransferOrder {
  return {
    ...transferRequest(transfer),
    ...partiesOf(transfer),
    TranType: transfer.payeemobileno ? 'P2P' : 'P2A',
    ToMMID: transfer.payeemmid ?? '',
    ToMobileNo: transfer.payeemobileno ?? '',
    Toifsc: transfer.ifsc ?? '',
  };
}

export function interbankRequest(transfer: Transfer, serviceTypeInterface: string): TransferOrder {
  return { ...networkRequest(transfer), Fromifsc: debitedIfsc(transfer), serviceTypeInterface };
}

/** Whom the bank notifies of the transfer, and who receives it. */
export function partiesOf({ payeeName }: Transfer) {
  const { mobNo, eMail } = Qzr.custDetails;
  return { MobileNo: mobNo, Email: eMail, payeeName };
}

export function debitedIfsc({ fromAccNo }: Transfer): string {
  return Qzr.AccountList.find(({ Accountno }) => Accountno === fromAccNo)?.IFSC_CODE ?? '';
}

export function favouriteOf(transfer: Transfer): Favourite {
  return {
    custid: Qzr.custDetails.custId,
    moduletype: transfer.transType,
    fromaccount: transfer.fromAccNo,
    toaccount: transfer.ToAccNo,
    amount: Number(transfer.amount),
    field1: transfer.payeeName,
    ...(transfer.ifsc && { field2: transfer.bankName, field3: transfer.ifsc }),
    ...(transfer.payeemmid && {
      moduletype: 'MMID',
      toaccount: transfer.payeemmid,
      field2: transfer.bankName,
      field3: transfer.payeemobileno,
    }),
  };
}
