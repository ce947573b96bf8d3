/*
 * Builds the routes for transfers in which money moves at once. `payNow` gives the common route,
 * and `payThrough` spreads it and overrides what differs for a network.
 */
import { rejected } from '../../../bank/paid.ts';
import {
  type Network,
  type TransferOrder,
  type TransferService,
  transferServices,
} from '../../../bank/transfers.ts';
import { bringAlong } from '../../../kit/accounts/chooser.ts';
import { returnTo } from '../../../shell/navigation/screens.ts';
import type { Route } from './description.ts';
import type { Transfer } from './record.ts';

export function showHistory({ fromAccNo }: Transfer): void {
  // The account is handed over before the history opens.
  bringAlong(fromAccNo);
  returnTo('TransferHistory');
}

export function payNow<Kind extends Transfer>(
  service: TransferService,
  request: (transfer: Kind) => TransferOrder,
): Route<Kind> {
  return {
    service,
    choice: 'Pay Now',
    titles: { success: 'Payment Successful', pending: 'Payment Initiated', failure: 'Payment Failed' },
    request,
    kind: 'money',
    seenIn: ['your transfer history', showHistory],
    // Only the reason `rejected` leads to a result; any other refusal makes the customer start
    // again.
    refused: ({ reason }) => (reason === rejected ? 'result' : 'leave'),
  };
}

/** The same through a payment network, which charges for it. */
export function payThrough<Kind extends Transfer & { charge: string }>(
  network: Network,
  names: { alias: string; names?: TransferService['names'] },
  request: (transfer: Kind) => TransferOrder,
): Route<Kind> {
  // Later entries win: `names` overrides the network's service, and a NEFT payment reads 'NEFT'
  // instead of 'Pay Now'.
  return {
    ...payNow({ ...transferServices[network], ...names }, request),
    choice: network,
    rows: ({ charge }) => [['Charges', charge]],
  };
}
