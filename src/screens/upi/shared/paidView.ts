import type { Verdict } from '../../../bank/service.ts';
import { type PaymentSide, reportOf } from '../../../bank/upi.ts';
import type { Outcome } from '../../../kit/authorise/outcome.ts';
import { resultText } from '../../../kit/result/result.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { rupees } from '../../../shell/amountTexts.ts';
import { shareText } from '../../../shell/device/shareText.ts';
import { shownAddress } from './payees.ts';
import type { UpiPayment } from './payments.ts';

/** What the network has booked: the payee's name and address, the amount, and the payer's address. */
export interface Booked {
  name?: string;
  address?: string;
  amount: string;
  payer: string;
}

export function readBooked(verdict: Verdict, { account, payee, amount, reply }: UpiPayment): Booked {
  // Nothing is booked until the payment is made, whatever the network writes there.
  const sides = (verdict === 'success' && reportOf(reply)?.Resp?.Ref) || [];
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

/** What the result says about a payment. `lines` say who was paid. */
export function bookedRows(
  { verdict }: Outcome,
  payment: UpiPayment,
  lines: (booked: Booked) => Row[],
): Row[] {
  const booked = readBooked(verdict, payment);
  return [...lines(booked), ['Pay from', booked.payer], ['Amount', rupees(booked.amount), { total: true }]];
}

/** The payee may want proof of the payment. */
const sharePayment = (): Promise<void> =>
  shareText(resultText(), 'The payment could not be shared. Please try again.');

/**
 * The answer to the app that requested a payment. Returns undefined as long as the outcome isn't known, because that
 * app takes the first answer as final.
 */
export function wordToCaller(verdict?: Verdict, reply?: UpiPayment['reply']): string | undefined {
  const report = reportOf(reply);
  if (!report || !verdict || verdict === 'pending') return undefined;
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
