/*
 * Describes the bank services for paying a shop by QR code: listing the debit cards, paying, and
 * looking up a transaction. A customer who has logged in pays with one order; without a login, the
 * accounts are unlocked first, and a separate order carries the PIN in its own request. Both
 * payment answers go through the same reader, so only the text for a wrong PIN differs.
 */
import { reasonOf } from './answers.ts';
import { unlocking } from './beforeLogin.ts';
import type { CustomerId } from './ids.ts';
import { type PaymentAnswer, readPaid, wrongPin } from './paid.ts';
import type { OrderService, Said, Service } from './service.ts';

/** A debit card, as the bank lists it for payments by code. */
export interface PayingCard {
  CARD_NO: string;
  CARD_ACCT_NO: string;
  /** Name of the product, which begins with that of the card's network. The bank may have none. */
  PRODUCT?: string;
}

export const listPayingCards: Service<{ custId: CustomerId }, { cardDetail?: PayingCard[] }> = {
  name: 'BQRCardList',
};

export interface ShopPaymentRequest {
  FromAcc: string;
  TranAmt: string;
  Remarks: string;
  merchantId: string;
  merchantName: string;
}

export interface ShopPaid extends PaymentAnswer {
  transUrnNo?: string;
}

const readShopPaid = (answer: ShopPaid): Said => readPaid(answer, answer.transUrnNo);

export const payShop: OrderService<ShopPaymentRequest & { TXN_Amt: string }, ShopPaid> = {
  name: 'ThreeFactorAuth_BQRPayment',
  changes: [],
  alias: 'BHARAT_QR_PAYMENT',
  names: ['launchAuthDivBQR', 'validateAuthCB'],
  says: readShopPaid,
};

/** Only a customer who has logged in learns why the bank refuses. */
export const unlockForShop: ReturnType<typeof unlocking> = {
  ...unlocking('PRE_BHARAT_QR_PAYMENT', ['launchAuthDivPreBQR', 'validateAuthpreCB']),
  // Must come after the spread, because it replaces the inherited `says`, which would pass on the
  // reply's `error`.
  says: ({ status }) =>
    status === 'success'
      ? { verdict: 'success' }
      : { verdict: 'failure', reason: 'Unable to process your request. Kindly try again later.' },
};

export const payShopBeforeLogin: OrderService<
  { twoFactorAuthReq: ShopPaymentRequest & { PinNo: string } },
  { twoFactorAuthRes: ShopPaid }
> = {
  name: 'BQRAuth',
  changes: [],
  proof: 'none',
  says({ twoFactorAuthRes: answer }) {
    const said = readShopPaid(answer);
    // Only this exact reason is swapped for the app's own text; the verdict and the other fields
    // stay as they were read.
    return said.reason === 'pin failed' ? { ...said, reason: wrongPin } : said;
  },
};

export interface QrTransaction {
  /** Milliseconds since 1970. */
  time: string;
  beneficiaryId: string;
  beneficiaryName: string;
  txRef: string;
  externalTransactionId: string;
  amount: string;
  transactionStatus: string;
  businessId: string;
}

export const fetchLatestPayment: Service<
  { custId: CustomerId },
  { out_msg?: { result?: { transaction: QrTransaction }; exception?: { ErrorMessage?: string } } }
> = {
  name: 'BQRTransactionStatement',
  // A result wins over an exception. A reply with neither, or without `out_msg`, counts as empty
  // rather than failed: `{}` gives "empty".
  says({ out_msg: { result, exception } = {} }) {
    if (result) return { verdict: 'success' };
    return exception ? { verdict: 'failure', ...reasonOf(exception) } : { verdict: 'empty' };
  },
};
