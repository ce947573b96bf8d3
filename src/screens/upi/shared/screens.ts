import type { PaymentLaunch } from '../../../bank/upi.ts';
import type { LinkedAccount } from '../../../bank/upiAccounts.ts';
import type { PastPayment, PendingRequest, UpiQuery } from '../../../bank/upiHistory.ts';
import { screenOnlyWith, screenWith } from '../../../shell/navigation/given.ts';
import type { PayeeType } from './payees.ts';

/* What the UPI screens are opened with, and what they hand back. */

export interface PaidBefore {
  address: string;
  name?: string;
}

interface NewPayment {
  /** Address of the account that pays. */
  payer?: string;
  /** Whom the customer pays again. */
  payee?: PaidBefore;
  /** The payees among which the customer was looking. */
  payees?: PayeeType;
}
export const newPayment = screenWith<NewPayment>('UPI_QuickSend');

/** A request for money that isn't sent yet. */
export interface RequestDraft {
  payer?: { address: string; name?: string };
  amount?: string;
  remarks?: string;
  /** The end of the request, as typed. */
  untilDay?: string;
  untilTime?: string;
}

interface NewRequest extends RequestDraft {
  /** Address of the account that is selected at first. */
  receiver?: string;
  /** The customer was looking among their payees. */
  isAtPayees?: boolean;
}
export const newRequest = screenWith<NewRequest>('UPICollectOptions');

type ReceivedBy = { receiver: LinkedAccount };
export const requestToPayee = screenWith<RequestDraft & ReceivedBy>('UPICollectMoney');
export const requestCode = screenWith<RequestDraft & ReceivedBy>('UPICMGenerateQR');

/** Opened for one type of payee. Hands back the type of the one that was added. */
export const payeeForm = screenWith<PayeeType, PayeeType>('UPICreateBeneficiary');

export const pastPayment = screenOnlyWith<PastPayment>('UPITransferHistoryDetails');
export const newQuery = screenOnlyWith<PastPayment>('UPIRaiseYourQuery');
export const knownQuery = screenOnlyWith<UpiQuery>('UPIGetQueryDetails');

/** Without an account, the one that the request is for is no longer linked. */
export const approval = screenOnlyWith<{ request: PendingRequest; account?: LinkedAccount }>(
  'UPICollectMoneyApprove',
);

export const accountDetails = screenOnlyWith<LinkedAccount>('UPIAR_AccountDetails');
export const pinByCard = screenOnlyWith<LinkedAccount>('UPISetResetVPADebitCardDtl');
export const pinByAadhaar = screenOnlyWith<LinkedAccount>('UPI_AadhaarVerification');

/** Opened with the screen where scan and pay ends, if that isn't UPI Home. */
export const codeScanner = screenWith<ScreenId | undefined>('UPI_QRScanner');
export const launchedPayment = screenWith<{ launch: Partial<PaymentLaunch>; home?: ScreenId }>(
  'UPI_SendMoney',
);
