import type { LinkedAccount } from '../../bank/upiAccounts.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { fillField } from '../../kit/field/values.ts';
import { recordOf } from '../../kit/list/list.ts';
import { isFilled } from '../../kit/rules/amountRules.ts';
import { checkField } from '../../kit/rules/rules.ts';
import { showTab } from '../../kit/tabs/tabs.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { formatNumber } from '../../shell/amountTexts.ts';
import { reportStep } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { openScreen } from '../../shell/screens.ts';
import {
  beginAtPayees,
  keepWanted,
  type MoneyWanted,
  offerEnd,
  readWanted,
  requestFlow,
} from './moneyRequest.ts';
import { showSavedPayees } from './savedPayees.ts';
import { linkedAccounts } from './shared/accounts.ts';
import { addressRules } from './shared/fields.ts';
import { checkAddress } from './shared/lookups.ts';
import type { UpiPayeeRow } from './shared/payees.ts';
import { chosenLinkedAccount, offerLinkedAccounts } from './shared/payers.ts';

export const { proceed, restart, leave, backPressed } = requestFlow([readForm, findPayer]);

export async function UPICollectOptions_Shown(): Promise<void> {
  const { UPIDetails } = Qzr;
  const draft = UPIDetails.UPICollectReq;
  // A repeated request brings its payer along, but only once.
  const { PAYEEADDR, PAYERAMOUNT, REMARKS, ...receiver } = UPIDetails.CMVPAList;
  UPIDetails.CMVPAList = receiver;
  const known = {
    address: PAYEEADDR || draft.Payeraddr,
    amount: formatNumber(PAYERAMOUNT || draft.PayerAmount),
    remarks: REMARKS || draft.Remarks,
  };
  for (const [id, text] of Object.entries(known)) if (text) fillField(id, text);
  offerEnd(draft);
  const accounts = receiver.PAYERADDR
    ? [receiver as LinkedAccount]
    : await fetchFor('receiverFailed', linkedAccounts);
  if (accounts.length === 0) {
    await tell('PLQ-INFORMATION', 'To receive money, link one of your accounts first.');
    openScreen('UPI_ManageAccount');
    return;
  }
  offerLinkedAccounts('receiver', accounts, draft.Payeeaddr);
  if (draft.ReqFrom === 'CMADDPAYEELIST') {
    showTab('payeesTab');
    await turnTab();
  }
  UPIDetails.UPICollectReq = {};
}

export async function turnTab(): Promise<void> {
  const isQuick = document.querySelector('#quickTab[aria-selected=true]') !== null;
  showIf(isQuick, 'quickFooter');
  if (isQuick) return;
  fillField('payees_search');
  await showSavedPayees(() => '1');
}

export function openUpiPayeeForm(): void {
  beginAtPayees(chosenLinkedAccount('receiver')?.PAYERADDR);
  Qzr.UPIDetails.addpayee = { BenefType: 'VPA', PrevScr: fernlight.data.scrid };
  openScreen('UPICreateBeneficiary');
}

/** Saved payees are asked on a separate screen. */
export function onSelectVPAPayeeList(row: Element): void {
  const { BENEFICIARYADDRESS: address, BENEFICIARYNAME: name } = recordOf<UpiPayeeRow>(row);
  const receiver = chosenLinkedAccount('receiver');
  if (!receiver || !address || !name) return;
  keepWanted({ receiver, payer: { address, name }, amount: '', remarks: '' });
  Qzr.UPIDetails.UPICollectReq.ExpiryDate = '';
  Qzr.UPIDetails.UPICollectReq.ExpiryTime = '';
  openScreen('UPICollectMoney');
}

export function onCollectSubmit(): void {
  reportStep('upi_request_money');
  void proceed();
}

function readForm(): Partial<MoneyWanted> | undefined {
  const receiver = chosenLinkedAccount('receiver');
  const address = typedIn('address');
  const isRight = checkField('address', address, [
    ...addressRules('Please enter a valid VPA'),
    [(text) => text !== receiver?.PAYERADDR, 'This is your own UPI ID.'],
  ]);
  const wanted = readWanted();
  return receiver && wanted && isRight ? { receiver, payer: { address }, ...wanted } : undefined;
}

/** Finds the payer's name. The request can be sent even if the network doesn't give one. */
async function findPayer({ receiver, payer }: MoneyWanted): Promise<Partial<MoneyWanted> | undefined> {
  const rejected = () => {
    fillField('address');
    checkField('address', '', [[isFilled, 'Please enter a valid VPA']]);
  };
  const found = await checkAddress(payer.address, { payer: receiver, rejected });
  if (!found) return undefined;
  const name = found['@result'] === 'SUCCESS' ? found['@maskName'] : '';
  return { payer: { ...payer, name } };
}

/** Shows the request as a code, for a payer beside the customer to scan. */
export function onGenQR(): void {
  reportStep('upi_generate_qr');
  const receiver = chosenLinkedAccount('receiver');
  const wanted = readWanted();
  if (!receiver || !wanted) return;
  keepWanted({ receiver, payer: { address: typedIn('address') }, ...wanted });
  openScreen('UPICMGenerateQR');
}
