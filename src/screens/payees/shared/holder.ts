import { type HolderSearch, holderOf, type NewPayee } from '../../../bank/payees.ts';
import type { RequestOf } from '../../../bank/service.ts';
import { orDash } from '../../../kit/rows/rows.ts';
import { setText, typedIn } from '../../../runtime/page/text.ts';
import { hide, show } from '../../../runtime/page/visibility.ts';
import { type Holder, readHolder, searchHolder } from '../../../shell/accounts/holder.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { isByBank, typedMmid } from './payeeForm.ts';

/*
 * The holder of the account that the customer is about to add or pay. The payee's bank can be asked as soon as the
 * account is complete. An answer only counts for the form's current values, so that no name is shown for somebody
 * else's account.
 */

type Search = RequestOf<typeof holderOf>['BenefNameSearch'];

interface Address {
  /** The bank is asked only then: half a number may be the whole number of somebody else. */
  isComplete: boolean;
  /** What the bank is asked while the customer types, and when they ask for the name. */
  search: Search;
  check: Search;
}

const addresses: Record<'O' | 'M', () => Address> = {
  O: () => {
    const number = typedIn('AccNo_o');
    const ifsc = typedIn('ifscCode');
    return {
      isComplete: number !== '' && typedIn('AccNoConf_o') === number && QzrPattern.ifsc.test(ifsc),
      search: searchHolder(number, ifsc, 'QuickTxnFromAccListRow'),
      check: { Type: 'IFSC', BenAccountNo: number, BenifscCode: ifsc },
    };
  },
  M: () => {
    const mobile = typedIn('MobileNo_m');
    const mmid = typedMmid();
    const search = { Type: 'MMID', BenMobNo: mobile, BenMMID: mmid };
    return {
      // A bank's number is always complete.
      isComplete: QzrPattern.phone.test(mobile) && (isByBank() ? mmid !== '' : mmid.length === 7),
      search,
      check: search,
    };
  },
};

/** The question to the bank about the account in a form, and the name that it has given. */
interface Question {
  notice: HTMLElement;
  name: string;
}
let latest: Question | undefined;

belongsTo('customer', {
  forget: () => {
    latest = undefined;
  },
});

/** The form may have changed by then, or have been closed and opened again. */
const stillCounts = (question: Question | undefined): question is Question =>
  question !== undefined && question === latest && question.notice.isConnected;

/** The bank's name for the account of the payee in the form; empty if it isn't known yet. */
export function holderName(payee: NewPayee): string {
  // With the name, the payee's bank may have sent the kind of account.
  if (payee.bentype === 'O') payee.benacctype = typedIn('Benef_o');
  return stillCounts(latest) ? latest.name : '';
}

export function forgetHolder(): void {
  latest = undefined;
  hide('holder_o', 'holder_m', 'checkName_o', 'checkName_m');
  setAccType('');
}

/** The account in the form has changed. As soon as it is complete, the customer can ask for its holder. */
export function offerHolder(kind: 'O' | 'M'): Question | undefined {
  forgetHolder();
  if (!addresses[kind]().isComplete) return undefined;
  const suffix = kind.toLowerCase();
  latest = { notice: document.getElementById(`holder_${suffix}`)!, name: '' };
  show(`checkName_${suffix}`);
  return latest;
}

/** The same, but also asks the bank. */
export async function findHolder(kind: 'O' | 'M'): Promise<void> {
  const question = offerHolder(kind);
  if (!question) return;
  const request = { BenefNameSearch: addresses[kind]().search };
  const holder = readHolder(await callBank(holderOf, request, { background: true }));
  if (!holder || !stillCounts(question)) return;
  showHolder(kind.toLowerCase(), holder.name);
  setAccType(holder.accountType);
}

/** Another answer of the bank has named the holder. The name counts while the form has this account. */
export function takeHolder(holder: Holder, { BenAccountNo, BenifscCode }: HolderSearch): void {
  const isStillThere = typedIn('AccNo_o') === BenAccountNo && typedIn('ifscCode') === BenifscCode;
  if (!isStillThere) return;
  showHolder('o', holder.name);
  setAccType(holder.accountType);
}

export async function askHolder(kind: 'O' | 'M'): Promise<void> {
  const question = latest;
  const request = { BenefNameSearch: addresses[kind]().check };
  const callId = `fernlight.app.checkBenefName${kind === 'M' ? 'MMID' : 'OtherBank'}Callback`;
  const answer = await callBank(holderOf, request, { callId });
  if (!answer) return;
  if (!['0', '1'].includes(answer.statusCode ?? '')) {
    await tell('PLQ-CONF-001', answer.errorMessage);
    return;
  }
  if (!stillCounts(question)) return;
  const suffix = kind.toLowerCase();
  const holder = readHolder(answer);
  if (holder) showHolder(suffix, holder.name);
  else showText(suffix, orDash(answer.errorMessage));
}

function showHolder(suffix: string, name: string): void {
  latest = { notice: document.getElementById(`holder_${suffix}`)!, name };
  hide(`checkName_${suffix}`);
  showText(suffix, name);
}

function showText(suffix: string, text: string): void {
  setText(`holderName_${suffix}`, `Beneficiary Account Name : ${text}`);
  show(`holder_${suffix}`);
  document.getElementById(`holder_${suffix}`)!.scrollIntoView({ block: 'nearest' });
  // If the customer is still typing, their field stays in sight.
  document.querySelector('input:focus')?.scrollIntoView({ block: 'nearest' });
}

/** The kind that the customer has selected, by its place in the list: several kinds may have the same code. */
let ownAccType = 0;

/** If the bank has sent the kind of account, it can't be changed. */
function setAccType(text: string): void {
  const list = document.getElementById('Benef_o') as HTMLSelectElement;
  const told = [...list.options].find((option) => option.text === text.trim());
  // What the customer had selected before counts again for an account whose bank says nothing.
  if (!list.disabled) ownAccType = list.selectedIndex;
  list.selectedIndex = told?.index ?? ownAccType;
  list.disabled = told !== undefined;
}
