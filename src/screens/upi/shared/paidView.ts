import type { Verdict } from '../../../bank/service.ts';
import { type PaymentSide, reportOf } from '../../../bank/upi.ts';
import { whyPending } from '../../../kit/authorise/unseen.ts';
import { paintResult, resultText } from '../../../kit/result/result.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { rupees } from '../../../shell/amountTexts.ts';
import { shareText } from '../../../shell/device/shareText.ts';
import { shownAddress } from './payees.ts';
import { resultTitles, type UpiPayment, type UpiPaymentOutcome } from './payments.ts';

/** What the network has booked: the payee's name and address, the amount, and the payer's address. */
export interface Booked {
  name?: string;
  address?: string;
  amount: string;
  payer: string;
}

export function readBooked(
  { reply, verdict }: UpiPaymentOutcome,
  { account, payee, amount }: UpiPayment,
): Booked {
  // Nothing is booked until the payment is made, whatever the network writes there.
  const sides = verdict === 'success' ? (reportOf(reply)?.Resp?.Ref ?? []) : [];
  // The two sides come in either order, and some don't say which they are.
  const [from = {}, to = {}] = ['PAYER', 'PAYEE'].map((type, place) =>
    sides.find((side, at) => (side['@type'] ? side['@type'] === type : at === place)),
  );
  return {
    name: to['@regName'] || payee.name,
    address: shownAddress(to['@addr'] || payee.address),
    amount: from['@orgAmount'] || amount,
    payer: from['@addr'] || account.PAYERADDR,
  };
}

interface OwnResult {
  titles?: Record<Verdict, string>;
  reasons?: Partial<Record<Verdict, string>>;
  /** The reference of a payment that wasn't made, or not yet. */
  reference?: string;
}

/** Fills a `PaidView`. `lines` say who was paid. */
export function showPaid(
  paid: UpiPaymentOutcome,
  payment: UpiPayment,
  lines: (booked: Booked) => Row[],
  { titles = resultTitles, reasons = {}, reference: other = '' }: OwnResult = {},
): void {
  const { verdict, reference, time, reason = '' } = paid;
  const booked = readBooked(paid, payment);
  const own = reasons[verdict];
  paintResult({
    verdict,
    title: titles[verdict],
    reason:
      own ??
      {
        success: '',
        pending: whyPending('', { kind: 'money', seenIn: ['your UPI history', 'UPI_Menu'] }),
        failure: reason,
      }[verdict],
    reference: verdict === 'success' ? reference : other,
    time,
    rows: [
      ...lines(booked),
      ['Pay from', booked.payer],
      ['Amount', rupees(booked.amount), { total: true }],
      verdict === 'failure' && own !== undefined && ['Error description', reason],
    ],
  });
}

/** The payee may want proof of the payment. */
const sharePayment = (): Promise<void> =>
  shareText(resultText(), 'The payment could not be shared. Please try again.');

/**
 * The answer to the app that requested a payment. Returns undefined as long as the outcome isn't known, because that
 * app takes the first answer as final.
 */
export function wordToCaller({
  verdict,
  reply,
}: Pick<UpiPaymentOutcome, 'verdict' | 'reply'>): string | undefined {
  const report = reportOf(reply);
  if (!report || !['success', 'failure'].includes(verdict)) return undefined;
  const { Txn = {}, Resp = {} } = report;
  const payer: PaymentSide = Resp.Ref?.slice(0, 2).find((side) => side['@type'] === 'PAYER') ?? {};
  const values = {
    txnId: Txn['@id'],
    responseCode: payer['@respCode'],
    ApprovalRefNo: payer['@approvalNum'],
    Status: Resp['@result'],
    txnRef: Txn['@refId'],
  };
  // Written as that app reads it: no value is encoded.
  return Object.entries(values)
    .map(([name, value]) => `${name}=${value ?? ''}`)
    .join('&');
}

publish(fernlight.app.upicommon, { sharePayment });
