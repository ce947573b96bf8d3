/*
 * Shows the details of the payment that pastPayment hands over, and lets the customer raise a
 * query about it. Whether it already has a query decides between two things: the query's number as
 * a row, or the button to raise one.
 */
import { paintRows, payVerb } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { shownPayment } from './shared/history.ts';
import { hasQuery } from './shared/repeat.ts';
import { newQuery, pastPayment } from './shared/screens.ts';

const shown = pastPayment.given();

export function UPITransferHistoryDetails_Shown(): void {
  const { TRANSHEADDESC, moment, PAYERNAME, PAYERADDR, PAYEENAME, PAYEEADDR, ...rest } = shownPayment(shown);
  const verb = payVerb(rest.STATUSDESC);
  // The reference and query rows are conditional: when they don't apply, false takes their place
  // in the array.
  paintRows('paymentRows', [
    ['Status', TRANSHEADDESC],
    ['Date', momentText(moment)],
    Boolean(rest.REFERENCENO) && ['Reference number', rest.REFERENCENO],
    [`${verb} from`, PAYERNAME],
    ["Payer's UPI ID", PAYERADDR],
    [`${verb} to`, PAYEENAME],
    ["Payee's UPI ID", PAYEEADDR],
    ['Remarks', rest.REMARKS],
    ['Transaction ID', rest.TRANSACTIONID],
    hasQuery(shown) && ['Your query', rest.TICKETREFID],
    ['Amount', rupees(rest.PAYERAMOUNT), { total: true }],
  ]);
  showIf(!hasQuery(shown), 'queryButton');
}

export const upitxnhis = {
  // Hands over the payment as it was received, because the query screen derives its own texts with
  // shownPayment.
  raiseTxnQuery: (): void => newQuery.open(shown),
};
export const backPressed = wayBack({ screen: 'UPITranHistorySearch' });
