import { rejected } from '../../../bank/paid.ts';
import type { TransferOrder, TransferService } from '../../../bank/transfers.ts';
import { bringAlong } from '../../../kit/accounts/chooser.ts';
import { returnTo } from '../../../shell/screens.ts';
import type { Route } from './description.ts';
import type { Transfer } from './record.ts';

function showHistory({ fromAccNo }: Transfer): void {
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
    refused: ({ reason, isPaid }) => (isPaid || reason === rejected ? 'result' : 'leave'),
  };
}
