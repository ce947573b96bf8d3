/*
 * Starts a money request, which can be sent to a typed UPI ID, passed on for a saved payee or
 * shown as a QR code. None of the three goes on without a receiving account. For sending, readForm
 * checks the fields and findPayer looks up the payer's name. newRequest carries the receiving
 * address between visits, and on some routes also the tab or the draft to return to.
 */
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { fillField } from '../../kit/field/values.ts';
import { recordOf } from '../../kit/list/list.ts';
import { forgiveForm, readFields, showFault } from '../../kit/rules/rules.ts';
import { showTab } from '../../kit/tabs/tabs.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { unsigned } from '../../shell/amounts/amountTexts.ts';
import { reportStep } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { type MoneyWanted, offerEnd, readDraft, readWanted, requestFlow } from './moneyRequest.ts';
import { showSavedPayees } from './savedPayees.ts';
import { linkedAccounts } from './shared/accounts.ts';
import { addressRules } from './shared/fields.ts';
import { checkAddress } from './shared/lookups.ts';
import type { ShownUpiPayee } from './shared/payees.ts';
import { chosenLinkedAccount, offerLinkedAccounts } from './shared/payers.ts';
import { newRequest, payeeForm, requestCode, requestToPayee } from './shared/screens.ts';

export const { proceed, restart, leave, backPressed } = requestFlow([readForm, findPayer]);

export async function UPICollectOptions_Shown(): Promise<void> {
  // receiver and isAtPayees steer the screen, and what remains is the draft that fills the form.
  const { receiver, isAtPayees, ...draft } = newRequest.given() ?? {};
  // The next request begins empty, for the same account.
  newRequest.keep({ receiver });
  const known: Record<ElementId, string | undefined> = {
    address: draft.payer?.address,
    amount: unsigned(draft.amount),
    remarks: draft.remarks,
  };
  // Skips missing values, so they don't overwrite what a field already holds.
  for (const [id, text] of Object.entries(known)) if (text) fillField(id, text);
  offerEnd(draft);
  const accounts = await fetchFor('receiverFailed', linkedAccounts);
  if (accounts.length === 0) {
    await tell('PLQ-INFORMATION', 'To receive money, link one of your accounts first.');
    leave();
    return;
  }
  offerLinkedAccounts('receiver', accounts, receiver);
  if (isAtPayees) {
    // Must come before turnTab, which reads the selected tab from the page.
    showTab('payeesTab');
    await turnTab();
  }
}

export async function turnTab(): Promise<void> {
  const isQuick = document.querySelector('#quickTab[aria-selected=true]') !== null;
  showIf(isQuick, 'quickFooter');
  if (isQuick) return;
  forgiveForm();
  await showSavedPayees(() => '1');
}

/** The customer returns to their payees, with the same receiving account. */
function keepPayees(): void {
  const receiver = chosenLinkedAccount('receiver')?.PAYERADDR;
  // The spread keeps the rest of the record, whereas readForm and onGenQR replace it. With
  // isAtPayees set, the next visit opens the payees tab.
  newRequest.keep({ ...newRequest.given(), receiver, isAtPayees: true });
}

export function openUpiPayeeForm(): void {
  keepPayees();
  payeeForm.open('1');
}

/** Saved payees are asked on a separate screen. */
export function onSelectVPAPayeeList(row: Element): void {
  const { BENEFICIARYADDRESS: address, BENEFICIARYNAME: name } = recordOf<ShownUpiPayee>(row);
  const receiver = chosenLinkedAccount('receiver');
  // A row without a name or an address is ignored without a message.
  if (!receiver || !address || !name) return;
  // Must be kept before leaving, because restart in UPICollectMoney.ts reopens this screen from
  // newRequest.
  keepPayees();
  requestToPayee.open({ receiver, payer: { address, name } });
}

export function onCollectSubmit(): void {
  reportStep('upi_request_money');
  void proceed();
}

function readForm(): MoneyWanted | undefined {
  const receiver = chosenLinkedAccount('receiver');
  // Kept before the checks, so the chosen account is remembered even if the form has faults. This
  // also drops isAtPayees.
  newRequest.keep({ receiver: receiver?.PAYERADDR });
  // Without a receiver the last rule passes, as no text equals undefined. The return below then
  // stops the request.
  const payer = readFields({
    address: [
      'address',
      ...addressRules('Please enter a valid VPA'),
      [(text) => text !== receiver?.PAYERADDR, 'This is your own UPI ID.'],
    ],
  });
  // Read even if the address is at fault, so that the faults of both parts can show together.
  const wanted = readWanted();
  return receiver && wanted && payer && { receiver, payer, ...wanted };
}

/** Finds the payer's name. The request can be sent even if the network doesn't give one. */
async function findPayer({ receiver, payer }: MoneyWanted): Promise<Partial<MoneyWanted> | undefined> {
  const rejected = () => {
    fillField('address');
    showFault('address', 'Please enter a valid VPA');
  };
  const found = await checkAddress(payer.address, { payer: receiver, rejected });
  // Only a missing answer stops the request. An answer other than SUCCESS goes on with an empty
  // name.
  if (!found) return undefined;
  const name = found['@result'] === 'SUCCESS' ? found['@maskName'] : '';
  return { payer: { ...payer, name } };
}

/** Shows the request as a code, for a payer beside the customer to scan. */
export function onGenQR(): void {
  reportStep('upi_generate_qr');
  const receiver = chosenLinkedAccount('receiver');
  const draft = readDraft();
  if (!receiver || !draft) return;
  const { untilDay, untilTime } = draft;
  // The end of the request's validity is kept for the next visit, but the amount and remarks
  // aren't.
  newRequest.keep({ receiver: receiver.PAYERADDR, untilDay, untilTime });
  requestCode.open({ ...draft, receiver });
}
