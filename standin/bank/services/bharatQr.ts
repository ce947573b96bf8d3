import type { LatestPayment, QrTransaction } from '../../../src/screens/bharatQr/BQR_TransactionHistory.ts';
import type { PayingCard } from '../../../src/screens/bharatQr/shared/cards.ts';
import type { Paid } from '../../../src/screens/bharatQr/shared/payment.ts';
import { authorised } from '../authorised.ts';
import { checkPin } from '../checkPin.ts';
import { type Phone, perPhone } from '../phone.ts';
import type { Searchable, Services } from '../service.ts';
import { transfer } from './transfers.ts';

/** The last of them belongs to an account of somebody else. */
const cards: PayingCard[] = [
  { CARD_NO: '6521500000004321', CARD_ACCT_NO: '50100012345678', PRODUCT: 'RUPAY PLATINUM' },
  { CARD_NO: '4363900000008765', CARD_ACCT_NO: '50100087654321', PRODUCT: 'VISA CLASSIC' },
  { CARD_NO: '5264950000001122', CARD_ACCT_NO: '50100099990000', PRODUCT: 'MASTERCARD WORLD' },
];

const latest = perPhone((): { payment?: QrTransaction } => ({}));

interface Payment {
  FromAcc: string;
  TranAmt: string;
  Remarks: string;
  merchantId: string;
  merchantName: string;
}

function pay(request: Payment, phone: Phone): Paid {
  const { merchantId, merchantName, TranAmt } = request;
  const to = { ToAcc: merchantId, payeeName: merchantName, transactionType: 'BQRPAYMENT' };
  const paid: Paid = transfer({ ...request, ...to }, phone);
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

export const searchable: Searchable[] = [
  {
    name: 'Latest Bharat QR payment',
    action: 'latestQrPayment',
    words: 'shop merchant card receipt reference status',
  },
];

export const services: Services = {
  BQRCardList: () => ({ cardDetail: cards }),
  ThreeFactorAuth_BQRPayment: authorised(pay),
  /** The payer has unlocked his accounts before; the payment brings only the MPIN, as he has typed it. */
  BQRAuth: ({ twoFactorAuthReq: { PinNo, ...request } }, phone) => {
    const loginResponse = checkPin(phone.mpin, PinNo);
    const isRight = loginResponse.status === 'true';
    return { twoFactorAuthRes: isRight ? pay(request, phone) : { loginResponse, error: 'pin failed' } };
  },
  BQRTransactionStatement: (_request, phone): LatestPayment => {
    const { payment } = latest(phone);
    return { out_msg: payment ? { result: { transaction: payment } } : {} };
  },
};
