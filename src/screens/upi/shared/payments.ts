import { upi } from '../../../appconfig/bank/upi.ts';
import type { Outcome } from '../../../kit/authorise/outcome.ts';
import { tellOutcome } from '../../../kit/authorise/unseen.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { rupees } from '../../../shell/amountTexts.ts';
import { askUpi, noReason, timedOut, type UpiAnswer } from './call.ts';
import type { LinkedAccount, PaymentLaunch } from './details.ts';
import { position } from './device.ts';
import { openUpiHome } from './navigation.ts';
import { newTransactionId, type Pad, type Proof, withUpiPin } from './pinPad.ts';

export interface UpiPayment {
  /** The account that pays. */
  account: LinkedAccount;
  payee: { address: string; name?: string };
  /** Plain, with two decimals: "1000.00". */
  amount: string;
  remarks?: string;
  /** The payee's mobile number, when he is a contact of the phone. */
  mobile?: string;
  /** The payee's name in the phone's address book, when the payment began there. */
  contactName?: string;
  /** The code or the link that has begun this payment, and no other. */
  launch?: Partial<PaymentLaunch>;
}

/** A request for money that somebody has sent to the customer. */
export type MoneyRequest = UpiPayment & { id: string };

/** What came of a payment, and all that the bank said about it. */
export type Paid = Outcome & {
  answer: UpiAnswer;
  /** The payment's own number, which it has also when nothing was booked. */
  id?: string;
};

interface Options {
  /** Runs when nothing comes of it that could be shown, be it the PIN pad's fault or the bank's. */
  failed?: () => void;
  /** For somebody else who waits for the outcome: runs wherever the customer is by then. */
  answered?: (paid: Paid) => void;
}

/**
 * Asks for the UPI PIN and pays. Nothing when no payment has gone out, or when the customer has heard of its outcome
 * already.
 */
export function payByUpi(payment: UpiPayment, options: Options = {}): Promise<Paid | undefined> {
  const { launch, contactName } = payment;
  const txnId = (launch?.qrType === 'UPI' && launch.tranID) || newTransactionId();
  const { failed } = options;
  const pad = { txnId, mPaymentType: 'pay', locates: contactName ? 'always' : true, failed } as const;
  return authorisePayment(payment, pad, async (proof) => {
    const fields = paymentRequest(payment, txnId, proof);
    const call = { service: 'UPIReqPay', callId: 'UPISendMoneyReq' };
    const paid = await sendPayment('ReqPay', fields, call, options);
    return paid && { ...paid, id: txnId };
  });
}

/** Asks for the UPI PIN and pays what somebody has asked for. */
export function approveRequest(request: MoneyRequest): Promise<Paid | undefined> {
  const { id, account } = request;
  const rules = { txnId: id, mPaymentType: 'collect', locates: false } as const;
  return authorisePayment(request, rules, ({ pad, device }) => {
    const fields = {
      OrgTransId: id,
      Payeraddr: account.PAYERADDR,
      Type: '0',
      CredData: pad.Cred_DataMPIN,
      CryptoInfo: Qzr.UPIDetails.CryptoInfo,
      ...device,
    };
    return sendPayment('Approval', fields, { service: 'UPIApproval', callId: 'UPIApproveReq' });
  });
}

interface PadRules extends Pick<Pad, 'txnId' | 'locates' | 'failed'> {
  mPaymentType: 'pay' | 'collect';
}

function authorisePayment(
  { account, payee, amount, remarks, mobile, contactName }: UpiPayment,
  { mPaymentType, ...rules }: PadRules,
  send: (proof: Proof) => Promise<Paid | undefined>,
): Promise<Paid | undefined> {
  const fields = {
    PAYEEADDR: payee.address,
    PAYEENAME: payee.name ?? '',
    TXNAMOUNT: amount,
    REMARKS: remarks || 'UPI',
    CMID: mobile ?? '',
    mPaymentType,
  };
  const failure = contactName && 'Send Money failed';
  const pad = {
    action: 'SendMoneyCredential',
    account,
    fields,
    needs: ['Cred_DataMPIN'],
    failure,
    ...rules,
  };
  return withUpiPin(pad, send);
}

async function sendPayment(
  node: string,
  fields: object,
  call: { service: string; callId: string },
  { failed, answered }: Options = {},
): Promise<Paid | undefined> {
  const hasLeft = watchScreen();
  // Until the bank has refused it, money may have moved. So it may have with a payment before this one.
  const hadMoved = isUPITxnDone;
  globalThis.isUPITxnDone = true;
  const afterFailure = () => {
    failed?.();
    openUpiHome();
  };
  const answer = await askUpi(node, fields, { ...call, ladder: 'order', afterFailure });
  if (!answer) return undefined;
  const paid = outcomeOf(answer);
  // The dashboard may have fetched the balances meanwhile, before the bank has booked the payment.
  globalThis.isUPITxnDone = hadMoved || paid.look !== 'failure';
  answered?.(paid);
  if (!hasLeft()) return paid;
  await tellOutcome(paid);
  return undefined;
}

/** What is neither done nor refused is still to be decided. */
const looks: Record<string, Outcome['look']> = { '0': 'success', '1': 'failure' };

/** What came of an order, as the UPI server says it. */
export function outcomeOf(answer: UpiAnswer): Paid {
  const { ResponseCode, ResponseMessage, RefID, Response } = answer;
  const isUndecided = ResponseMessage === timedOut;
  const look = (!isUndecided && looks[ResponseCode]) || 'pending';
  const { Head, Txn } = Response?.['ns2:RespPay'] ?? {};
  return {
    look,
    reference: Txn?.['@refId'] ?? RefID,
    time: Head?.['@ts'],
    reason: look === 'failure' ? ResponseMessage || noReason : ResponseMessage,
    answer,
  };
}

/** The request for a payment. The bank reads its members in this order. */
export function paymentRequest(
  { account, payee, amount, remarks, mobile, contactName, launch = {} }: UpiPayment,
  TxnID: string,
  { pad, device }: Proof,
): object {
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

/** How the payment was begun, and the kind of merchant that it goes to. */
function merchant({ launchType, qrType, mc, mode, isATMiccwFlow }: Partial<PaymentLaunch>): object {
  const modes = { QR: qrType === 'UPI' ? '01' : '03', INTENT: '04' };
  const known = launchType && modes[launchType];
  return {
    InitiationMode: (isATMiccwFlow === 'Y' && mode) || known || '00',
    MCCCode: (known && mc) || '0000',
  };
}

/** What is said of an amount that no UPI payment can have. */
export const limitText = (): string =>
  `Minimum transaction limit is ₹ 1 & Maximum limit can be as much as ${rupees(UPI_MAXLIMIT)}`;
