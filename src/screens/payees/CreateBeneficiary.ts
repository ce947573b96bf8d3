import { authorise, authoriseView } from '../../kit/authorise/authorise.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { showTab } from '../../kit/tabs/tabs.ts';
import { defineViews } from '../../kit/views/views.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { fetchRelationTypes } from '../../shell/accounts/relations.ts';
import { callBank } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';
import { accountTypes } from './shared/accountTypes.ts';
import { findBranch, isAccountHere } from './shared/branches.ts';
import { findHolder, holderName } from './shared/holder.ts';
import { emptyPayee, kindInFront } from './shared/payeeEntry.ts';
import { fillIn, isByBank, type NewPayee, readPayee } from './shared/payeeForm.ts';
import { fetchPayees } from './shared/payees.ts';

export { checkBenefNameCallback } from './shared/holder.ts';
export {
  banknamesrchNBIN,
  checkBenefName,
  ImpsMMIDRadioClick,
  onChangeInputMMID,
  onChangeInputOther,
  searchIfsc,
} from './shared/payeeEntry.ts';

const views = defineViews({
  form: { back: leaveAddPayee },
  confirm: { title: 'Confirm payee', back: 'form' },
  authorise: authoriseView,
  result: { header: false, back: leaveAddPayee },
});
export const backPressed = views.back;
export const retry = () => views.show('confirm');

/** What the opener has left for this visit. No other visit may find it, however this one ends. */
let opener = '';
let transfer = '';

export function load_CreateBeneficiary(): void {
  [opener, transfer] = ['Createbenefback', 'QUICKTRANSDTL'].map((key) => {
    const value = retrieve(key) ?? '';
    store(key, '');
    return value;
  });
  showTab(`payee_${String(retrieve('BENEFITYPE') || 'W').toUpperCase()}`);
}

export function leaveAddPayee(): void {
  fernlight.util.launchScreen(opener || 'ViewBeneficiary', 10);
}

export async function CreateBeneficiary_Shown(): Promise<void> {
  const kind = kindInFront();
  if (transfer) {
    fillIn(JSON.parse(transfer));
    if (kind !== 'W') findHolder(kind);
  }
  await fernlight.app.FetchImpsBankNameViewPayee();
  await leaveClosedKind();
}

/** Every kind begins with an empty form. */
export async function kindTurned(): Promise<void> {
  emptyPayee();
  await leaveClosedKind();
}

/** At times the bank takes no payees by mobile number. */
async function leaveClosedKind(): Promise<void> {
  const { Blockout, BlockoutMessage } = Qzr.SelectPayee.blockout ?? {};
  if (kindInFront() !== 'M' || Blockout !== 'Y') return;
  await tell('PLQ-INFO-001', BlockoutMessage);
  showTab('payee_W');
}

/** The payee as the customer has checked him. */
let payee: NewPayee;

/** The form is filled in: the bank has a look at the payee before the customer does. */
export async function checkPayee(): Promise<void> {
  const typed = readPayee(kindInFront());
  if (!typed || !(await isPayable(typed)) || !(await VerifyPayee(typed))) return;
  payee = typed;
  const holder = holderName();
  paintRows('payeeRows', [
    ...rowsOf(payee, payee.payeephno),
    holder !== '' && ['Beneficiary Account Name', holder],
  ]);
  const isUnknown = payee.bentype === 'M' && holder === '';
  (isUnknown ? show : hide)('unknownHolder');
  views.show('confirm');
}

/** Whether the account exists and is somebody else's. Adds what the bank knows of its branch. */
async function isPayable(typed: NewPayee): Promise<boolean> {
  const { bentype, benaccno = '', ifsc = '' } = typed;
  if (bentype === 'O') {
    const branch = await findBranch(ifsc);
    if (branch) Object.assign(typed, { bankname: branch.BANK, branchname: branch.BRANCH });
    return branch !== undefined;
  }
  if (bentype === 'M') return true;
  const relations: string[] | undefined = retrieve('RELATIONTYPEARRAY') || (await fetchRelationTypes());
  return relations !== undefined && (await isAccountHere(benaccno)) && !(await isOwn(benaccno, relations));
}

async function isOwn(account: string, relations: string[]): Promise<boolean> {
  const isOwned = Qzr.AccountList.some(
    ({ Accountno, RelationType }) => Accountno === account && relations.includes(RelationType),
  );
  if (isOwned) await tell('PLQ-PAY-ERR-001', 'Adding own account as Payee is not allowed');
  return isOwned;
}

async function VerifyPayee({ bentype }: NewPayee): Promise<boolean> {
  const request = {
    BenefAdditionVal: {
      custId: Qzr.custDetails.custId,
      bentype,
      transtype: bentype === 'W' ? 'WITHINQZR' : 'OTHERS',
      ...(bentype === 'M' && { impsmmidtype: isByBank() ? 'IMPS BankName' : 'IMPS MMID' }),
    },
  };
  const reply = await callBank('BenefValidation', request);
  const isAccepted = reply?.response === 'success';
  if (reply && !isAccepted)
    await (reply.error ? tell('PLQ-ERROR-001', reply.error) : tell('PLQ-NETWORKERROR'));
  return isAccepted;
}

function rowsOf(one: NewPayee, mobile: unknown): Row[] {
  const { bentype } = one;
  const hasAccount = bentype !== 'M';
  const type = accountTypes.find(({ val }) => val === one.benacctype);
  return [
    ['Payee name', one.payeename],
    ['Nickname', one.nickname],
    hasAccount && ['Account number', one.benaccno],
    hasAccount && ['Account type', type?.desc],
    !hasAccount && ['Mobile number', mobile],
    !hasAccount && !one.bankname && ['MMID', one.payeemmid],
    bentype !== 'W' && Boolean(one.bankname) && ['Bank', one.bankname],
    bentype === 'O' && ['Branch', one.branchname],
    bentype === 'O' && ['IFSC', one.ifsc],
  ];
}

/** From when the new payee can be paid: the bank wants it back with him. */
let activation: object = {};

export async function confirmPayee(): Promise<void> {
  const failed: ['PLQ-PAY-ERR-001', string] = ['PLQ-PAY-ERR-001', 'Network error. Please try again later.'];
  const reply = await callBank('GetActivationTime_Req', {}, { failure: { any: failed, network: failed } });
  if (!reply) return;
  const { logtime, activationtime, cutoff } = reply;
  activation = { logtime, activationtime, cutoff };
  panel.start();
}

const panel = authorise(
  {
    alias: 'PAYEE_ADD',
    service: 'AddPayeeThreefactorAuth',
    names: ['launchAddpayeeAuth', 'validateAddPayeeAuthCB'],
  },
  {
    views,
    seenIn: ['your list of payees', 'ViewBeneficiary'],
    request: () => ({ custid: Qzr.custDetails.custId, ...payee, ...activation }),
    result(_outcome, { applnResponse: { status, statusCode, sucessmessage } }) {
      // Codes that nobody knows come with payees who were added all the same.
      const isAdded = status === 'success' && String(statusCode) !== '1';
      if (isAdded) fetchPayees();
      const mobile = payee.payeephno ?? '';
      return {
        look: isAdded ? 'success' : 'failure',
        title: isAdded ? 'Payee Added Successfully' : 'Payee Addition Failed',
        reason: isAdded ? sucessmessage || 'Payee will be activated in 3 hours' : '',
        rows: rowsOf(payee, fernlight.app.common.maskNumber(mobile, 0, mobile.length - 4)),
      };
    },
  },
);
