import { paintRows, payVerb } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { hasPaid, shownPayment } from './shared/history.ts';
import { collectAgain, hasQuery, payAgain } from './shared/repeat.ts';
import { newQuery, pastPayment } from './shared/screens.ts';

const shown = pastPayment.given();

export function UPITransferHistoryDetails_Shown(): void {
  const { TRANSHEADDESC, moment, PAYERNAME, PAYERADDR, PAYEENAME, PAYEEADDR, ...rest } = shownPayment(shown);
  const verb = payVerb(rest.STATUSDESC);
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
  setText('repeatButton', hasPaid(shown) ? 'Pay again' : 'Request again');
  showIf(!hasQuery(shown), 'queryButton');
}

export const upitxnhis = {
  raiseTxnQuery: (): void => newQuery.open(shown),
  // A customer who has asked for money doesn't want to pay it.
  repeatTxn: () => (hasPaid(shown) ? payAgain(shown) : collectAgain(shown)),
};
export const backPressed = wayBack({ screen: 'UPITransferHistory' });
