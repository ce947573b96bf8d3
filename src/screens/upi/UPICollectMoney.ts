import { fillField } from '../../kit/field/values.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { setText } from '../../runtime/page/text.ts';
import { unsigned } from '../../shell/amounts/amountTexts.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { type MoneyWanted, offerEnd, readDraft, readWanted, requestFlow } from './moneyRequest.ts';
import { addressRows } from './shared/payers.ts';
import { newRequest, requestCode, requestToPayee } from './shared/screens.ts';

/** The back key leads to the payees, from which the customer has selected the payer. */
export const { proceed, leave, backPressed } = requestFlow([readForm], { form: { back: {} } });

/** The menu leads here, as the bank switches requests off by this name. The payer is selected on another page first. */
export function load_UPICollectMoney(): void {
  if (!requestToPayee.given()) openScreen('UPICollectOptions');
}

export function UPICollectMoney_Shown(): void {
  const draft = requestToPayee.given();
  // The bank may have closed the page on which the payer is selected.
  if (!draft) {
    leave();
    return;
  }
  setText('payerName', draft.payer?.name ?? '');
  setText('payerAddress', draft.payer?.address ?? '');
  fillField('amount', unsigned(draft.amount));
  fillField('remarks', draft.remarks);
  offerEnd(draft);
  paintRows('receiverRows', addressRows('Receive in', draft.receiver));
}

/** The next request begins where the customer selected this payer. */
export const restart = (): void => newRequest.open(newRequest.given() ?? {});

function readForm(): Partial<MoneyWanted> | undefined {
  const { receiver, payer } = requestToPayee.given()!;
  const wanted = readWanted();
  return wanted && { receiver, payer, ...wanted };
}

export function onGenQR(): void {
  const draft = readDraft();
  if (!draft) return;
  const request = { ...requestToPayee.given()!, ...draft };
  requestToPayee.keep(request);
  requestCode.open(request);
}
