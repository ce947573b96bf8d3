import { upi } from '../../../appconfig/bank/upi.ts';
import type { Verdict } from '../../../bank/service.ts';
import {
  type PaymentLaunch,
  type PaymentReport,
  type PayRequest,
  payByAddress,
  payRequest,
  type UpiChange,
  type UpiReply,
} from '../../../bank/upi.ts';
import type { LinkedAccount } from '../../../bank/upiAccounts.ts';
import type { Answered } from '../../../kit/authorise/sendOnce.ts';
import { rupees } from '../../../shell/amountTexts.ts';
import { getUniqueUPITxnID } from '../../../shell/identifiers.ts';
import { orderUpi } from './call.ts';
import { position } from './device.ts';
import { openUpiHome } from './navigation.ts';
import { shownAddress } from './payees.ts';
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
}

/** A request for money that somebody has sent to the customer. */
type MoneyRequest = UpiPayment & { id: string };

export type UpiPaymentOutcome = Answered<UpiReply<PaymentReport>> & {
  /** The payment's own number, which it has even if nothing was booked. */
  id?: string;
};

interface Options {
  /** Runs if the PIN pad or the bank fails and there is no outcome to show. */
  failed?: () => void;
  /** Runs once the payment is answered, wherever the customer is by then. Gets `undefined` if the answer is lost. */
  answered?: (paid?: Pick<UpiPaymentOutcome, 'verdict' | 'reply'>) => void;
}

export const resultTitles: Record<Verdict, string> = {
  success: 'Payment Successful',
  pending: 'Payment Pending',
  failure: 'Payment Failed',
};

/** Asks for the UPI PIN and pays. Returns undefined if nothing was sent or the customer already knows the outcome. */
export function payByUpi(payment: UpiPayment, options: Options = {}): Promise<UpiPaymentOutcome | undefined> {
  const { launch, contactName } = payment;
  const txnId = (launch?.qrType === 'UPI' && launch.tranID) || getUniqueUPITxnID();
  const pad: Pad = {
    ...padFor(payment, 'pay'),
    txnId,
    locates: contactName ? 'always' : true,
    failure: contactName && 'Send Money failed',
    failed: options.failed,
  };
  return withUpiPin(pad, async (proof) => {
    const fields = upiPaymentRequest(payment, txnId, proof);
    const paid = await sendPayment(payByAddress, fields, payment, options);
    return paid && { ...paid, id: txnId };
  });
}

/** Asks for the UPI PIN and pays what somebody requested. */
export function approveRequest(request: MoneyRequest): Promise<UpiPaymentOutcome | undefined> {
  const { id, account } = request;
  const shown: Pad = { ...padFor(request, 'collect'), txnId: id, locates: false };
  return withUpiPin(shown, ({ pad, device }) => {
    const fields = {
      OrgTransId: id,
      Payeraddr: account.PAYERADDR,
      Type: '0' as const,
      CredData: pad.Cred_DataMPIN,
      CryptoInfo: Qzr.UPIDetails.CryptoInfo,
      ...device,
    };
    return sendPayment(payRequest, fields, request);
  });
}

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

function sendPayment<Fields extends object>(
  service: UpiChange<Fields, PaymentReport>,
  fields: Fields,
  { payee, amount }: UpiPayment,
  { failed, answered }: Options = {},
): Promise<UpiPaymentOutcome | undefined> {
  // When the outcome comes, the customer may already be paying somebody else.
  const order = `${rupees(amount)} to ${payee.name || shownAddress(payee.address)}`;
  const named = Object.entries(resultTitles).map(([verdict, title]) => [verdict, `${title}: ${order}`]);
  return orderUpi(service, fields, {
    kind: 'money',
    seenIn: ['your UPI history', 'UPI_Menu'],
    titles: Object.fromEntries(named),
    answered(outcome, reply) {
      answered?.(outcome && { ...outcome, reply: reply as UpiPaymentOutcome['reply'] });
      if (!outcome) failed?.();
    },
    afterFailure(code) {
      // The phone refused to send this payment, so the customer can safely send it again from here.
      if (code === 'VYL-CNT-230') return;
      // A payment that has timed out may have been made all the same.
      globalThis.isUPITxnDone = true;
      answered?.();
      failed?.();
      openUpiHome();
    },
  });
}

/** The request for a payment. The bank reads its members in this order. */
export function upiPaymentRequest(
  { account, payee, amount, remarks, mobile, contactName, launch = {} }: UpiPayment,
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
  `Minimum transaction limit is ₹ 1 & Maximum limit can be as much as ${rupees(UPI_MAXLIMIT)}`;
