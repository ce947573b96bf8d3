import { upi } from '../../../appconfig/bank/upi.ts';
import { bank } from '../../../appconfig/bank.ts';
import {
  type PaymentLaunch,
  type PaymentReport,
  type PayRequest,
  payByAddress,
  payRequest,
  type UpiReply,
} from '../../../bank/upi.ts';
import type { LinkedAccount } from '../../../bank/upiAccounts.ts';
import type { Carrier, OrderStep } from '../../../kit/order/order.ts';
import { rupees } from '../../../shell/amounts/amountTexts.ts';
import { getUniqueUPITxnID } from '../../../shell/requests/identifiers.ts';
import { orderUpi } from './call.ts';
import { position } from './device.ts';
import { type Pad, type UpiPinProof, withUpiPin } from './pinPad.ts';

export interface UpiPayment {
  /** The account that pays. */
  account: LinkedAccount;
  payee: { address: string; name?: string };
  /** Plain, with two decimals: "1000.00". */
  amount: string;
  remarks?: string;
  /** The payee's mobile number, if the customer pays them by it. */
  mobile?: string;
  /** The payee's name in the phone's address book, if the payment began there. */
  contactName?: string;
  /** The code or the link that began this payment. */
  launch?: Partial<PaymentLaunch>;
  /** The payment's own number, if it doesn't get a new one. A payment that somebody requested has theirs. */
  txnId?: string;
  /** The network's answer to it. */
  reply?: UpiReply<PaymentReport>;
}

/** Asks for the UPI PIN and pays. */
const payWithPin: Carrier = (request, order) => {
  const payment = request as UpiPayment;
  const { launch, contactName } = payment;
  const txnId = payment.txnId || (launch?.qrType === 'UPI' && launch.tranID) || getUniqueUPITxnID();
  const pad: Pad = {
    ...padFor(payment, 'pay'),
    txnId,
    locates: contactName ? 'always' : true,
    failure: contactName && 'Send Money failed',
    failed: () => order.afterFailure?.('technical'),
  };
  return withUpiPin(pad, (proof) => orderUpi(payByAddress, upiPaymentRequest(payment, txnId, proof), order));
};

/** Asks for the UPI PIN and pays what somebody requested. */
const approveWithPin: Carrier = (request, order) => {
  const payment = request as UpiPayment;
  const { txnId = '', account } = payment;
  const shown: Pad = { ...padFor(payment, 'collect'), txnId, locates: false };
  return withUpiPin(shown, ({ pad, device }) => {
    const fields = {
      OrgTransId: txnId,
      Payeraddr: account.PAYERADDR,
      Type: '0' as const,
      CredData: pad.Cred_DataMPIN,
      CryptoInfo: Qzr.UPIDetails.CryptoInfo,
      ...device,
    };
    return orderUpi(payRequest, fields, order);
  });
};

/** The step of a flow that asks for the UPI PIN and pays. `bookedRows` are for its result. */
export const payByUpi = {
  service: payWithPin,
  kind: 'money',
  seenIn: ['your UPI history', 'UPI_Menu'],
  titles: { success: 'Payment Successful', pending: 'Payment Pending', failure: 'Payment Failed' },
  request: (payment) => payment,
  keep: (reply: UpiPayment['reply']) => ({ reply }),
} satisfies OrderStep<UpiPayment>;

/** Like `payByUpi`, for what somebody has requested. */
export const approveRequest = { ...payByUpi, service: approveWithPin };

/** The pad shows the payment for which it asks the UPI PIN. */
const padFor = (
  { account, payee, amount, remarks, mobile }: UpiPayment,
  mPaymentType: 'pay' | 'collect',
) => ({
  action: 'SendMoneyCredential',
  account,
  fields: {
    PAYEEADDR: payee.address,
    PAYEENAME: payee.name ?? '',
    TXNAMOUNT: amount,
    REMARKS: remarks || 'UPI',
    CMID: mobile ?? '',
    mPaymentType,
  },
  needs: ['Cred_DataMPIN'],
});

/** The request for a payment. The bank reads its members in this order. */
export function upiPaymentRequest(
  { account, payee, amount, remarks, mobile, contactName, launch: { typed, ...launch } = {} }: UpiPayment,
  TxnID: string,
  { pad, device }: UpiPinProof,
): PayRequest {
  const isCash = launch.isATMiccwFlow === 'Y';
  const { tn, mid, RefID, refUrl } = launch;
  const place = tn || launch.remarks;
  return {
    TxnID,
    ...(contactName && { ContactDisplayName: contactName }),
    Payeraddr: account.PAYERADDR,
    PayerAmount: amount,
    Payeeaddr: payee.address,
    Payeename: payee.name || 'NA',
    Cred_Data: pad.Cred_DataMPIN,
    TransactionType: 'PAY',
    Remarks: remarks?.trim() || 'UPI',
    ...device,
    Expiry: '',
    ExpiryDateTime: '',
    ...(mobile && { CMID: mobile }),
    CryptoInfo: Qzr.UPIDetails.CryptoInfo,
    ...position(),
    Purpose: (isCash && launch.purpose) || '00',
    intentorQrRes: launch,
    ...merchant(launch),
    ...(isCash && place && { ATMLocation: place }),
    ...(isCash && mid && { ATMTID: mid }),
    ...(!isCash && RefID && { RefID }),
    Refurl: refUrl?.trim() || upi.website,
  };
}

/** How the payment began, and the kind of merchant that it goes to. */
function merchant({ launchType, qrType, mc, mode, isATMiccwFlow }: Partial<PaymentLaunch>): object {
  const modes = { QR: qrType === 'UPI' ? '01' : '03', INTENT: '04' };
  const known = launchType && modes[launchType];
  return {
    InitiationMode: (isATMiccwFlow === 'Y' && mode) || known || '00',
    MCCCode: (known && mc) || '0000',
  };
}

/** The message for an amount that no UPI payment can have. */
export const limitText = (): string =>
  `Minimum transaction limit is ₹ 1 & Maximum limit can be as much as ${rupees(bank.largestUpiPayment)}`;
