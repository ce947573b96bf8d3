import type { Verdict } from '../../../bank/service.ts';
import { reportOf } from '../../../bank/upi.ts';
import type { Outcome } from '../../../kit/authorise/outcome.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { rupees } from '../../../shell/amounts/amountTexts.ts';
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
