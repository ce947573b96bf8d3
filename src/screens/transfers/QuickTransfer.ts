import type { NewPayee } from '../../bank/payees.ts';
import { type Network, type TransferService, transferServices } from '../../bank/transfers.ts';
import { offerPayers } from '../../kit/accounts/chooser.ts';
import { clearFields } from '../../kit/field/values.ts';
import { showTab } from '../../kit/tabs/tabs.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { hide, showIf } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { isBlocked, tellBlocked } from '../../shell/availability/switches.ts';
import { onBlurAmtChange } from '../../shell/fields/typedAmounts.ts';
import { reactWith } from '../../shell/navigation/reactions.ts';
import { reopenPage } from '../../shell/navigation/screens.ts';
import { loadImpsBanks } from '../../shell/payments/impsBanks.ts';
import { forgetLimits, showLimitsOf } from '../../shell/payments/limits.ts';
import { findBranchByIfsc, isAccountHere } from '../payees/shared/branches.ts';
import { findHolder, holderName, offerHolder, takeHolder } from '../payees/shared/holder.ts';
import { emptyPayee, kindInFront, ImpsMMIDRadioClick as turnAddress } from '../payees/shared/payeeEntry.ts';
import { accountComparison, isByBank, readPayee } from '../payees/shared/payeeForm.ts';
import { type PayeeKind, payeeForm } from '../payees/shared/screens.ts';
import { payTypeForms, quickForms } from './quickPayee.ts';
import { chargeOf, showCharge } from './shared/charges.ts';
import type { Route } from './shared/description.ts';
import { readMoney } from './shared/fields.ts';
import { transferFlow } from './shared/flow.ts';
import { isNetworkOpen } from './shared/networks.ts';
import { payNow, payThrough } from './shared/payNow.ts';
import { payTypeChoice } from './shared/payTypeChoice.ts';
import type { PayType } from './shared/payTypes.ts';
import {
  debited,
  debitedIfsc,
  interbankRequest,
  partiesOf,
  type Transfer,
  transferRequest,
} from './shared/record.ts';

export {
  banknamesrchNBIN,
  onChangeInputMMID,
  searchIfsc,
} from '../payees/shared/payeeEntry.ts';

type QuickType = 'QUICK_WITHIN' | 'QUICK_MMID' | 'QUICK_IFSC' | 'QUICK_NEFT' | 'QUICK_RTGS';

interface QuickTransfer extends Transfer {
  transType: QuickType;
  kind: PayeeKind;
  /** The account holder's name, from the payee's bank. */
  holder: string;
  /** The bank that identifies a payee by mobile number. */
  payeeBankNbin?: string;
  charge: string;
}

const names: TransferService['names'] = ['quickTransfer.launchAuthDiv', 'quickTransfer.validateAuthCB'];

const through = (network: Network, alias: string): Route<QuickTransfer> =>
  payThrough(network, { alias, names }, (transfer) => interbankRequest(transfer, network));

const withinBank = payNow<QuickTransfer>(
  { ...transferServices.withinBank, alias: 'TRANSFER_QUICK_WITHIN', names },
  (transfer) => ({
    ...transferRequest(transfer),
    ...partiesOf(transfer),
    TranType: 'OWN',
    Fromifsc: debitedIfsc(transfer),
    serviceTypeInterface: '',
  }),
);

const flow = transferFlow<QuickTransfer, QuickType>({
  readForm,
  routes: {
    QUICK_WITHIN: withinBank,
    QUICK_MMID: through('IMPS', 'TRANSFER_QUICK_MMID'),
    QUICK_IFSC: through('IMPS', 'TRANSFER_QUICK_IMPS'),
    QUICK_NEFT: through('NEFT', 'TRANSFER_QUICK_NEFT'),
    QUICK_RTGS: through('RTGS', 'TRANSFER_QUICK_RTGS'),
  },
  route: ({ transType }) => transType,
  rows: ({ kind, payeeName, holder, ToAccNo, ifsc, bankName, payeemmid, payeemobileno, fromAccNo }) => [
    ['Pay to', payeeName],
    holder !== '' && ['Account holder', holder],
    kind === 'M' ? ['Mobile number', payeemobileno] : ['Account number', ToAccNo],
    kind === 'M' && !bankName && ['MMID', payeemmid],
    Boolean(bankName) && ['Bank', bankName],
    kind === 'O' && ['IFSC', ifsc],
    ['Pay from', fromAccNo],
  ],
  analytics: {
    proceed: ['quick_transfer_screen', 'quick_transfer_proceed_click'],
    confirm: ['quick_transfer_confirm_screen', 'quick_transfer_confirm_click'],
    submit: ['quick_transfer_authentication', 'quick_transfer_auth_successful'],
  },
  receiptLetter: ({ kind }) => kind,
});
export const { validateTransferDiv, transferconf, ClickofDownloadShare, backPressed } = flow;

/** "New transfer" begins another one here: there is no list of payees to return to. */
export const transferBack = reopenPage;

/** The limit of the selected kind is fetched while the bank says which accounts may pay. */
export async function load_QuickTransfer(): Promise<void> {
  reactWith({ isPayeeRight: validatePayType, takeHolder });
  if (isBlocked('QuickWITHIN')) hide('form_W');
  else void showLimitsOf('QUICK_WITHIN');
  if (await offerPayers('QuickTxnFromAccListRow', { refused: flow.transferBack })) checkKind();
}

/** The bank's switches for the kinds. Payments to other banks have those of the networks. */
const switches: Partial<Record<PayeeKind, string>> = { W: 'QuickWITHIN', M: 'QuickMMID' };

/** Returns whether the selected kind is open. If not, tells the customer why. */
function checkKind(): boolean {
  const name = switches[kindInFront()];
  if (!name || !isBlocked(name)) return true;
  tellBlocked(name);
  return false;
}

let lastKind: PayeeKind = 'W';
/** Whether the payee by mobile number was to be found by their bank. The bank is told with all other kinds, too. */
let wasByBank = false;

export const compareAccounts = accountComparison(quickForms);

export function kindTurned(): void {
  if (!checkKind()) {
    showTab(`payee_${lastKind}`);
    // The kind with which the screen opened may be closed too.
    if (isBlocked('QuickWITHIN')) hide('form_W');
    return;
  }
  if (lastKind === 'M') wasByBank = isByBank();
  lastKind = kindInFront();
  payType.forget();
  emptyPayee();
  forgetLimits();
  if (lastKind === 'W') void showLimitsOf('QUICK_WITHIN');
  if (lastKind !== 'M') return;
  void loadImpsBanks();
  void showLimitsOf('QUICK_MMID');
}

/** The customer has switched between MMID and bank. The form starts again, and so does the charge. */
export function ImpsMMIDRadioClick(): void {
  void showCharge(undefined, '');
  void turnAddress();
}

const typeOf = (type: PayType) => `QUICK_${type.replace('IMPS_', '')}` as QuickType;

const payType = payTypeChoice({
  imps: 'QuickIFSC',
  questions: { NEFT: 'quickNeftBlockOutCB', RTGS: 'quickRTGSBlockOutCB' },
  of: typeOf,
});
export const { choosePayType } = payType;

/** The account has changed, so the payment type must be selected again. The payee's name comes with the limits. */
export function onChangeInputOther(): void {
  payType.forget();
  forgetLimits();
  offerHolder('O');
}

/** The customer needn't wait for the limits. */
export const checkBenefName = () => findHolder(lastKind === 'M' ? 'M' : 'O');

/** Limits depend on the payee, so the payment type is selected after the payee. */
function validatePayType(): boolean {
  const isRight = readPayee('O', payTypeForms) !== undefined;
  if (!isRight) payType.forget();
  return isRight;
}

/** The customer has typed the amount. */
export function getFTcharges(field: HTMLInputElement): void {
  onBlurAmtChange(field);
  if (lastKind === 'M') void showCharge('QUICK_MMID', typedIn(field.id));
  else payType.tellCharge();
}

const forgetAccount = () => {
  clearFields('AccNo_w', 'AccNoConf_w');
};

/** Adds the bank's data about the account's branch. Returns whether the account exists and can be reached now. */
async function checkWithBank(payee: NewPayee, type: PayType | undefined): Promise<boolean> {
  const { bentype, benaccno = '', ifsc = '' } = payee;
  if (bentype === 'M') return true;
  if (bentype === 'W') return isAccountHere(benaccno, 'PLQ-INFORMATION', forgetAccount);
  const branch = await findBranchByIfsc(ifsc);
  if (!branch) return false;
  payee.bankname = branch.BANK;
  // The network may have closed since the customer selected it.
  return (type !== 'NEFT' && type !== 'RTGS') || isNetworkOpen(type, 'fernlight.app.neftBlockOutCB');
}

async function readForm(): Promise<QuickTransfer | undefined> {
  if (!checkKind()) return undefined;
  const kind = kindInFront();
  const from = chosenAccount('QuickTxnFromAccListRow');
  const payee = readPayee(kind, quickForms);
  const type = kind === 'O' ? payType.read() : undefined;
  const money = readMoney({ needsRemarks: true });
  if (!from || !payee || !money) return undefined;
  if ((kind === 'O' && !type) || !(await checkWithBank(payee, type))) return undefined;
  const transType = type ? typeOf(type) : kind === 'M' ? 'QUICK_MMID' : 'QUICK_WITHIN';
  showIf(kind === 'O', 'networkNote');
  const holder = holderName(payee);
  return {
    ...debited(from),
    kind,
    transType,
    ToAccNo: payee.benaccno ?? '',
    ToAccType: payee.benacctype ?? 'SB',
    toprodcode: '',
    payeeName: payee.payeename ?? '',
    holder,
    ifsc: payee.ifsc,
    bankName: payee.bankname,
    payeemobileno: payee.payeephno,
    payeemmid: payee.payeemmid,
    payeeBankNbin: kind === 'M' && isByBank() ? payee.payeemmid : undefined,
    impsFlowType: (kind === 'M' ? isByBank() : wasByBank) ? 'IMPS BankName' : 'IMPS MMID',
    ...money,
    charge: kind === 'W' ? '' : await chargeOf(transType, money.amount),
  };
}

/** Takes the payee that the customer has just paid to the form that adds payees to the list. */
export function GetStatusConfirmDialog(isAgreed: boolean): void {
  if (!isAgreed) return;
  const paid = flow.lastTransfer();
  payeeForm.open({ kind: paid.kind, paid });
}
