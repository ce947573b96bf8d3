/*
 * Adds a payee: the customer fills in the form, the bank checks it, the customer confirms, and the
 * order goes out with the activation data fetched just before. What checkPayee and fetchActivation
 * return makes up one Addition, from which the request, the rows and the result are read. Loading
 * the page asks once whether payees by mobile number are accepted, and leaveClosedKind awaits that
 * same answer whenever the page is shown or the kind changes. So load_CreateBeneficiary has to run
 * first.
 */
import { type Activation, activationOf, addPayee, checkNewPayee, type NewPayee } from '../../bank/payees.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import type { Row } from '../../kit/rows/rows.ts';
import { showTab } from '../../kit/tabs/tabs.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { isInFront, showIf } from '../../runtime/page/visibility.ts';
import { asReceived } from '../../runtime/server/usualForms.ts';
import { payingRelations } from '../../shell/accounts/relations.ts';
import { maskMobile } from '../../shell/formats/masks.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { askAboutPayeesByMobile } from '../../shell/payments/impsBanks.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { accountTypes } from './shared/accountTypes.ts';
import { findBranchByIfsc, isAccountHere } from './shared/branches.ts';
import { findHolder, holderName } from './shared/holder.ts';
import { emptyPayee, kindInFront } from './shared/payeeEntry.ts';
import { accountComparison, fillIn, isByBank, readPayee } from './shared/payeeForm.ts';
import { allPayees, payeeForm } from './shared/screens.ts';

export {
  banknamesrchNBIN,
  checkBenefName,
  ImpsMMIDRadioClick,
  onChangeInputMMID,
  onChangeInputOther,
  searchIfsc,
} from './shared/payeeEntry.ts';

interface Addition {
  payee: NewPayee;
  /** The account's holder, as named by the payee's bank; empty if it doesn't say. */
  holder: string;
  /** When the new payee can be paid. The bank expects this back with the payee. */
  activation: Activation;
}

/**
 * The activation is fetched after the confirmation, so the data sent with the payee doesn't age
 * while the customer reads.
 */
const flow = orderFlow<Addition>({
  steps: [
    'form',
    checkPayee,
    'confirm',
    fetchActivation,
    order(addPayee, {
      // Later parts win where names are equal: the activation over the payee, and the payee over
      // custid.
      request: ({ payee, activation }) => ({ custid: Qzr.custDetails.custId, ...payee, ...activation }),
      titles: { success: 'Payee Added Successfully', failure: 'Payee Addition Failed' },
      // A reason from the bank takes precedence; the sentence about 3 hours fills in after a
      // success without one. The mobile number is masked here, while the rows to confirm show it
      // in full.
      result({ verdict, reason }, { payee }) {
        const mobile = payee.payeephno ?? '';
        return {
          reason: reason || (verdict === 'success' ? 'Payee will be activated in 3 hours' : ''),
          rows: rowsOf(payee, maskMobile(mobile)),
        };
      },
      kind: 'change',
      seenIn: ['your list of payees', ({ payee }) => allPayees.open(payee.bentype)],
    }),
    ({ payee }) => {
      payeeForm.handBack(payee.bentype);
      return true;
    },
    'result',
  ],
  // Puts the holder right after the payee's name, so that both can be compared: name, account
  // name, nickname and so on. An empty holder leaves false in that place instead of a row.
  rows: ({ payee, holder }) => {
    const [name, ...rest] = rowsOf(payee, payee.payeephno);
    return [name, holder !== '' && ['Beneficiary Account Name', holder], ...rest];
  },
  // After a quick transfer, the customer hasn't come from a list.
  exit: () => (payeeForm.given()?.paid ? returnTo('ViewBeneficiary') : leaveTo()),
});
export const { proceed, leave, backPressed } = flow;

/** Asked while the page opens, so that nobody fills in a form that is closed. */
let payeesByMobile: ReturnType<typeof askAboutPayeesByMobile>;

/**
 * The answer isn't awaited here, so the tab opens at once. Without a given kind it is payee_W.
 */
export function load_CreateBeneficiary(): void {
  payeesByMobile = askAboutPayeesByMobile();
  showTab(`payee_${payeeForm.given()?.kind ?? 'W'}`);
}

/**
 * After a quick transfer, the form starts with the payee just paid. For kinds other than W the
 * holder is looked up as well, without holding up the page.
 */
export async function CreateBeneficiary_Shown(): Promise<void> {
  const { kind, paid } = payeeForm.given() ?? {};
  if (paid) {
    fillIn(paid);
    if (kind && kind !== 'W') void findHolder(kind);
  }
  await leaveClosedKind();
}

export const compareAccounts = accountComparison();

/** Every kind starts with an empty form. */
export async function kindTurned(): Promise<void> {
  // Emptied before the wait, so that what the customer types meanwhile stays.
  emptyPayee();
  await leaveClosedKind();
}

/** At times, the bank accepts no payees by mobile number. */
async function leaveClosedKind(): Promise<void> {
  const { Blockout, BlockoutMessage } = await payeesByMobile;
  // By then, the customer may have turned to another kind, or proceeded.
  if (Blockout !== 'Y' || kindInFront() !== 'M' || !isInFront('form')) return;
  await tell('PLQ-INFO-001', BlockoutMessage);
  showTab('payee_W');
  emptyPayee();
}

/** Once the form is filled in, the bank checks the payee before the customer does. */
async function checkPayee(): Promise<Partial<Addition> | undefined> {
  // The chain stops at the first failure, so the bank isn't asked about a form that readPayee
  // turned down. checkWithBank also writes into this payee, which is why the returned one has the
  // branch's data.
  const payee = readPayee(kindInFront());
  if (!payee || !(await checkWithBank(payee)) || !(await VerifyPayee(payee))) return undefined;
  const holder = holderName(payee);
  // Runs on each successful check, so a warning from an earlier attempt goes away once a holder is
  // known.
  showIf(payee.bentype === 'M' && holder === '', 'unknownHolder');
  return { payee, holder };
}

/** Adds the bank's data about the account's branch. Returns whether the account exists and belongs to somebody else. */
async function checkWithBank(typed: NewPayee): Promise<boolean> {
  const { bentype, benaccno = '', ifsc = '' } = typed;
  if (bentype === 'O') {
    const branch = await findBranchByIfsc(ifsc);
    if (!branch) return false;
    // This is the caller's own object, so the rows and the request get both names without a return
    // value.
    typed.bankname = branch.BANK;
    typed.branchname = branch.BRANCH;
    return true;
  }
  // A payee by mobile number has no account to look up here; VerifyPayee still puts the kind to
  // the bank.
  if (bentype === 'M') return true;
  const relations = await payingRelations.latest();
  // Without the relations nobody can tell whose account it is, so the check fails. Ownership comes
  // last, and its message appears only for an account that exists here.
  return relations !== undefined && (await isAccountHere(benaccno)) && !(await isOwn(benaccno, relations));
}

async function isOwn(account: string, relations: string[]): Promise<boolean> {
  // Number and relation both have to match. An account in the customer's list whose relation isn't
  // among the paying ones doesn't count as own and may become a payee.
  const isOwned = Qzr.AccountList.some(
    ({ Accountno, RelationType }) => Accountno === account && relations.includes(RelationType),
  );
  if (isOwned) await tell('PLQ-PAY-ERR-001', 'Adding own account as Payee is not allowed');
  return isOwned;
}

async function VerifyPayee({ bentype }: NewPayee): Promise<boolean> {
  // W goes as WITHINQZR, M and O as OTHERS. For kinds other than M the spread of false adds
  // nothing, so impsmmidtype is left out.
  const request = {
    BenefAdditionVal: {
      custId: Qzr.custDetails.custId,
      bentype,
      transtype: bentype === 'W' ? 'WITHINQZR' : 'OTHERS',
      ...(bentype === 'M' && { impsmmidtype: isByBank() ? 'IMPS BankName' : 'IMPS MMID' }),
    },
  };
  // Any reply counts as consent; its contents aren't read.
  return (await callBank(checkNewPayee, request)) !== undefined;
}

/**
 * Rows that don't apply are false. A payee of kind W keeps name, nickname, account number and
 * type; one of kind M with a bank's name shows that bank instead of the MMID. The name has to stay
 * first, because the flow's rows split it off to insert the holder.
 */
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

async function fetchActivation(): Promise<Partial<Addition> | undefined> {
  // Without a reply there is no activation to send, so the step gives undefined.
  const reply = await callBank(activationOf, {});
  if (!reply) return undefined;
  const { logtime, activationtime, cutoff } = asReceived(reply);
  return { activation: { logtime, activationtime, cutoff } };
}
