/*
 * Pays shops by their QR code, after a login or before it, and tells how the latest payment went.
 * Both ways end in `pay`, which leaves the money to `transfer` and keeps the outcome for this
 * phone, where the statement finds it. They differ in the proof: `authorised` sees to the one, a
 * check of the MPIN to the other.
 */
import {
  fetchLatestPayment,
  listPayingCards,
  type PayingCard,
  payShop,
  payShopBeforeLogin,
  type QrTransaction,
  type ShopPaid,
  type ShopPaymentRequest,
} from '../../../src/bank/bharatQr.ts';
import { authorised } from '../authorised.ts';
import { checkPin } from '../checkPin.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Services } from '../service.ts';
import { transfer } from './transfers.ts';

/** The last one belongs to another customer's account. */
const cards: PayingCard[] = [
  { CARD_NO: '6521500000004321', CARD_ACCT_NO: '50100012345678', PRODUCT: 'RUPAY PLATINUM' },
  { CARD_NO: '4363900000008765', CARD_ACCT_NO: '50100087654321', PRODUCT: 'VISA CLASSIC' },
  { CARD_NO: '5264950000001122', CARD_ACCT_NO: '50100099990000', PRODUCT: 'MASTERCARD WORLD' },
];

/**
 * An object around the payment, so that `pay` can put a new one in. It stays empty until the
 * first.
 */
const latest = perPhone((): { payment?: QrTransaction } => ({}));

function pay(request: ShopPaymentRequest, phone: Phone): ShopPaid {
  const { merchantId, merchantName, TranAmt } = request;
  // The shop under the names that a transfer has for a payee. Spread after the request, they win
  // over its own fields of these names.
  const to = { ToAcc: merchantId, payeeName: merchantName, transactionType: 'BQRPAYMENT' };
  const paid: ShopPaid = transfer({ ...request, ...to }, phone);
  // A failed transfer is kept too, as "Failed". If `transfer` throws, the payment before it stays
  // the latest.
  latest(phone).payment = {
    time: String(Date.now()),
    beneficiaryId: merchantId,
    beneficiaryName: merchantName,
    txRef: paid.transUrnNo ?? '-',
    externalTransactionId: String(Date.now()).slice(-8),
    amount: TranAmt,
    transactionStatus: paid.status === 'success' ? 'Successful' : 'Failed',
    businessId: 'BQR',
  };
  return paid;
}

export const services: Services = {
  BQRCardList: answers(listPayingCards, () => ({ cardDetail: cards })),
  ThreeFactorAuth_BQRPayment: authorised(payShop, pay),
  /** The accounts are already unlocked, so the payment brings only the MPIN, as it was typed. */
  BQRAuth: answers(payShopBeforeLogin, ({ twoFactorAuthReq: { PinNo, ...request } }, phone) => {
    // The MPIN was split from the rest of the request above, so `pay` never gets it.
    const loginResponse = checkPin(phone.mpin, PinNo);
    const isRight = loginResponse.status === 'true';
    return { twoFactorAuthRes: isRight ? pay(request, phone) : { loginResponse, error: 'pin failed' } };
  }),
  BQRTransactionStatement: answers(fetchLatestPayment, (_request, phone) => {
    const { payment } = latest(phone);
    return { out_msg: payment ? { result: { transaction: payment } } : {} };
  }),
};
