import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amountTexts.ts';
import { paymentRow } from './shared/history.ts';
import { hasQuery, payAgain, raiseQuery } from './shared/repeat.ts';

const payment = () => Qzr.UPIDetails.UPITHist.transDtls;

export function UPITransferHistoryDetails_Shown(): void {
  const shown = payment();
  if (shown) {
    const { TRANSHEADDESC, moment, PAYERNAME, PAYERADDR, PAYEENAME, PAYEEADDR, ...rest } = paymentRow(shown);
    paintRows('paymentRows', [
      ['Status', TRANSHEADDESC],
      ['Date', momentText(moment)],
      Boolean(rest.REFERENCENO) && ['Reference number', rest.REFERENCENO],
      ['Paid from', PAYERNAME],
      ["Payer's UPI ID", PAYERADDR],
      ['Paid to', PAYEENAME],
      ["Payee's UPI ID", PAYEEADDR],
      ['Remarks', rest.REMARKS],
      ['Transaction ID', rest.TRANSACTIONID],
      hasQuery(shown) && ['Your query', rest.TICKETREFID],
      ['Amount', rupees(rest.PAYERAMOUNT), { total: true }],
    ]);
  }
  showIf(shown !== undefined && !hasQuery(shown), 'queryButton');
}

/** Runs an action with the payment shown. */
const withPayment = (act: typeof payAgain | typeof raiseQuery) => () => {
  const shown = payment();
  if (shown) void act(shown);
};

export const upitxnhis = { raiseTxnQuery: withPayment(raiseQuery), payTxnAgain: withPayment(payAgain) };
export const backPressed = wayBack({ screen: 'UPITransferHistory' });
