import { fillField } from '../../kit/field/values.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { setText } from '../../runtime/page/text.ts';
import { formatNumber } from '../../shell/amountTexts.ts';
import { openScreen, returnTo } from '../../shell/screens.ts';
import {
  beginAtPayees,
  keepWanted,
  type MoneyWanted,
  offerEnd,
  readWanted,
  requestFlow,
} from './moneyRequest.ts';

const openOptions = () => returnTo('UPICollectOptions');

/** Returns to the list on which the customer selected the payer. */
function backToPayees(): void {
  beginAtPayees(Qzr.UPIDetails.UPICollectReq.Payeeaddr);
  openOptions();
}

export const { proceed, leave, backPressed } = requestFlow([readForm], {
  form: { back: backToPayees },
});

/** The payer is selected on the previous page. If there is none yet, that page opens. */
export function UPICollectMoney_Shown(): void {
  const draft = Qzr.UPIDetails.UPICollectReq;
  if (!draft.Payeraddr) {
    Qzr.UPIDetails.CMVPAList = {};
    openOptions();
    return;
  }
  setText('payerName', draft.PayerName);
  setText('payerAddress', draft.Payeraddr);
  fillField('amount', formatNumber(draft.PayerAmount));
  fillField('remarks', draft.Remarks);
  offerEnd(draft);
  paintRows('receiverRows', [['Receive in', draft.Payeeaddr]]);
}

export const restart = backToPayees;

function readForm(): Partial<MoneyWanted> | undefined {
  const { Payeeaddr: PAYERADDR, Payeename: PAYERNAME, Payeraddr, PayerName } = Qzr.UPIDetails.UPICollectReq;
  const wanted = readWanted();
  const receiver = { PAYERADDR, PAYERNAME } as MoneyWanted['receiver'];
  return wanted && { receiver, payer: { address: Payeraddr, name: PayerName }, ...wanted };
}

export function onGenQR(): void {
  const wanted = readForm() as MoneyWanted | undefined;
  if (!wanted) return;
  keepWanted(wanted);
  openScreen('UPICMGenerateQR');
}
