import { listPayees, type PayeeRecord, payeesUnavailable, removePayee } from '../../../bank/payees.ts';
import { fillList, renewLists } from '../../../kit/list/list.ts';
import { orderAtOnce } from '../../../kit/order/orderAtOnce.ts';
import { showTab } from '../../../kit/tabs/tabs.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { typedIn } from '../../../runtime/page/text.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import type { ScreenWith } from '../../../shell/navigation/given.ts';
import { areBanksKnown, bankOf, impsBanks, loadImpsBanks } from '../../../shell/payments/impsBanks.ts';
import { tell } from '../../../shell/question.ts';
import { fetchRecords } from '../../../shell/requests/fetchRecords.ts';
import { bankRecord, showAgain } from '../../../shell/requests/records.ts';
import { allPayees, type PayeeKind, payeeForm, payeesToPay, transferTo } from './screens.ts';

/** The kinds of payees, each with its list. The bank has other kinds too, which no transfer pays. */
// biome-ignore format: a line for each kind.
export const payeeKinds = [
  { kind: 'W', tab: 'WITHIN', title: 'This bank', list: 'payeeList', node: 'tbMbAllpayee', none: 'No payees at this bank yet' },
  { kind: 'O', tab: 'OTHER', title: 'Other banks', list: 'payeeListOTH', node: 'tbMbAllOthpayee', none: 'No payees at other banks yet' },
  { kind: 'M', tab: 'MMID', title: 'IMPS-MMID', list: 'payeeListMMID', node: 'tbMbAllMMIDpayee', none: 'No payees by mobile number yet' },
] as const;

/** Shows the kind of payee that the customer has just added, or that the page was opened for. */
export function turnList(page: ScreenWith<PayeeKind | undefined>): void {
  const wished = payeeForm.result() ?? page.given();
  const tab = payeeKinds.find(({ kind }) => kind === wished)?.tab;
  if (tab) showTab(tab);
  // A customer who returns finds the kind that they have left.
  page.keep(undefined);
}

export const payees = bankRecord('payees', async (options) => {
  const request = { tbMbAllpayee: { custid: Qzr.custDetails.custId } };
  const reply = await fetchRecords(listPayees, request, options);
  return reply && (reply.tbMbAllpayee ?? []);
});

export const knownPayees = (): PayeeRecord[] => payees.known() ?? [];

/** The payees of a kind. A mobile number alone isn't enough to pay somebody. */
export const payeesOf = (kind: PayeeKind): PayeeRecord[] =>
  knownPayees().filter(({ bentype, payeemmid }) => bentype === kind && (kind !== 'M' || payeemmid));

/** Fetches the payees for the lists of the page, `again` even if nothing has changed. */
export async function showPayees({ again = true, background = false } = {}): Promise<void> {
  showAgain('payees', () => showPayees({ background: true }));
  // The names of their banks make the list clearer, but it needn't wait for them.
  if (!impsBanks()) void loadImpsBanks().then(paintBankNames);
  const lists = payeeKinds.map(({ list }) => list);
  if (payees.known() && !again) paintPayees();
  else await renewLists(lists, payees, paintPayees, { background });
}

/** During a search, the payees must not move under the customer's finger. */
function paintBankNames(): void {
  const isSearch = payeeKinds.some(({ list }) => typedIn(`${list}_search`) !== '');
  if (knownPayees().length > 0 && !isSearch) paintPayees();
}

function paintPayees(): void {
  for (const { kind, list } of payeeKinds) {
    const rows = payeesOf(kind).map(shownPayee);
    fillList(list, rows);
    showIf(
      rows.some(({ waiting }) => waiting),
      `${list}_new`,
    );
  }
}

export type ShownPayee = ReturnType<typeof shownPayee>;

function shownPayee(payee: PayeeRecord) {
  const mmid = mmidOf(payee);
  const payeename = payee.payeename ?? '';
  const address = {
    W: [payee.benaccno],
    O: [payee.bankname, payee.benaccno, payee.ifsc],
    M: [payee.payeephno, mmid, mmid === payee.payeemmid && payee.bankname],
  }[payee.bentype];
  return {
    ...payee,
    payeename,
    mmid,
    face: payeename || payee.nickname,
    address: address.filter(Boolean).join(' · '),
    waiting: isActive(payee) ? '' : payee.status || 'Inactive',
  };
}

/** For a payee added by bank, the bank's name. */
export function mmidOf({ payeemmid = '', bankname }: Pick<PayeeRecord, 'payeemmid' | 'bankname'>): string {
  if (!payeemmid.endsWith('000')) return payeemmid;
  return (impsBanks() ? bankOf(payeemmid) : bankname) || payeemmid;
}

export const isActive = ({ status }: PayeeRecord): boolean => status?.toLowerCase() === 'active';

/** Opens the transfer to the payee of a row. */
export async function payTo(payee: ShownPayee): Promise<void> {
  if (!isActive(payee)) {
    await tell('PLQ-INFORMATION', 'Payee Inactive');
    return;
  }
  // Only the bank's number is known.
  if (payee.mmid.endsWith('000') && !(await areBanksKnown())) {
    await tell(...payeesUnavailable);
    return;
  }
  transferTo[payee.bentype].open({
    payee: {
      // With a mobile number, the bank expects the customer's own name for the payee.
      payeeName: (payee.bentype !== 'M' && payee.payeename) || payee.nickname,
      benName: payee.bentype === 'O' ? payee.nickname : undefined,
      benacc: payee.benaccno,
      benacctype: payee.benacctype,
      bankname: payee.bankname,
      ifsc: payee.ifsc,
      mmid: mmidOf(payee),
      payeemmid: payee.payeemmid,
      mobile: payee.payeephno,
    },
  });
}

export function openPayeeForm(): void {
  const tab = document.querySelector('.tab[aria-selected=true]');
  payeeForm.open({ kind: payeeKinds.find((one) => one.tab === tab?.id)?.kind ?? 'W' });
}

/** Deletes a payee. `names` are the bank's names for the request, by which it tells the lists apart. */
export async function deletePayee(
  { bentype, nickname, benaccno, mmid }: ShownPayee,
  names: { callId: string; reply?: string },
): Promise<void> {
  const accntormmid = bentype === 'M' ? mmid : benaccno;
  const { custId: custid } = Qzr.custDetails;
  const request = { tbMbAllpayee: { custid, nickname, beneType: bentype, accntormmid } };
  const page = fernlight.data.scrid === allPayees.screen ? allPayees : payeesToPay;
  await orderAtOnce({ ...removePayee, ...names }, request, {
    kind: 'change',
    seenIn: ['your payees', () => page.open(bentype)],
    done: 'Selected beneficiary deleted successfully',
  });
}
