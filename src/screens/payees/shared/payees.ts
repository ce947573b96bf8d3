import { fernlight } from '../../../runtime/namespace';
import { retrieve, store } from '../../../runtime/store';
import { asList, callBank, type Notice } from '../../../shell/callBank';
import { tell } from '../../../shell/question';

/** Somebody whom the customer has registered to pay, as the bank keeps him. */
export interface PayeeRecord {
  bentype: 'W' | 'O' | 'M';
  /** The bank activates a payee some time after he was added. */
  status: string;
  nickname: string;
  payeename?: string | null;
  benaccno?: string;
  benacctype?: string;
  ifsc?: string;
  bankname?: string;
  branchname?: string;
  payeephno?: string;
  /** His MMID; or the number of his bank, which ends in "000", when he was added by bank. */
  payeemmid?: string;
}

/** The payee whom the customer has chosen to pay: what the transfer screens are handed. */
export interface ChosenPayee {
  benName: string;
  payeeName: string;
  benacc?: string;
  benacctype?: string;
  bankname?: string;
  ifsc?: string;
  /** As the list shows it, and as the bank keeps it. */
  mmid?: string;
  payeemmid?: string;
  mobile?: string;
}

/** The kinds of payees, each with its list, and the screen that pays them. The bank knows other kinds too. */
export const payeeKinds = [
  {
    kind: 'W',
    tab: 'WITHIN',
    title: 'This bank',
    list: 'payeeList',
    node: 'tbMbAllpayee',
    screen: 'TransferWithin',
  },
  {
    kind: 'O',
    tab: 'OTHER',
    title: 'Other banks',
    list: 'payeeListOTH',
    node: 'tbMbAllOthpayee',
    screen: 'TransferOtherAcc',
  },
  {
    kind: 'M',
    tab: 'MMID',
    title: 'By mobile',
    list: 'payeeListMMID',
    node: 'tbMbAllMMIDpayee',
    screen: 'TransferImpsMmid',
  },
] as const;

const unavailable: Notice = ['PLQ-ERROR-001', 'Service not available.'];

/** Fetches the customer's payees. What is known of them stays when that fails. */
export async function fetchPayees(): Promise<void> {
  const request = { tbMbAllpayee: { custid: Qzr.custDetails.custId } };
  const reply = await callBank('FetchAllPayee', request, {
    noRecords: () => store('PAYEEDETAILS', ''),
    failure: { any: unavailable, network: unavailable },
  });
  if (!reply) return;
  const { statusCode = '0', tbMbAllpayee } = reply;
  const isListed = String(statusCode) === '0' && asList(tbMbAllpayee).length > 0;
  store('PAYEEDETAILS', isListed ? JSON.stringify(tbMbAllpayee) : '');
}

/** The payees as they were fetched last; undefined before that. */
export function knownPayees(): PayeeRecord[] | undefined {
  const kept = retrieve('PAYEEDETAILS');
  return kept === undefined ? undefined : asList<PayeeRecord>(kept && JSON.parse(kept));
}

/** Fills the lists of a page with payees. */
export function paintPayees(): void {
  const payees = knownPayees();
  if (!payees) return;
  const { data } = fernlight;
  // A search goes on from these records.
  data.scrdatabackup = {};
  for (const { kind, node } of payeeKinds) {
    data.scrdata[node] = payees.filter(({ bentype }) => bentype === kind).flatMap(rowOf);
  }
  data.loadData('BeneficiaryCustom');
}

/** A payee as a list shows him. */
export interface PayeeRow extends PayeeRecord {
  payeename: string;
  initials: string;
  /** What he is paid by. */
  address: string;
  mmid: string;
  /** Says so when he can't be paid yet. */
  waiting: string;
}

function rowOf(payee: PayeeRecord): PayeeRow[] {
  const mmid = mmidOf(payee);
  if (payee.bentype === 'M' && !mmid) return [];
  const payeename = payee.payeename ?? '';
  const address = {
    W: [payee.benaccno],
    O: [payee.bankname, payee.benaccno],
    M: [payee.payeephno, mmid],
  }[payee.bentype];
  return [
    {
      ...payee,
      payeename,
      mmid,
      initials: initialsOf(payeename || payee.nickname),
      address: address.filter(Boolean).join(' · '),
      waiting: payee.status === 'Inactive' ? payee.status : '',
    },
  ];
}

/** "RM" for Ravi Menon. */
export function initialsOf(name: string): string {
  const words = name.split(' ').filter(Boolean);
  return [words[0], words.slice(1).at(-1)]
    .map((word) => word?.[0] ?? '')
    .join('')
    .toUpperCase();
}

/** A payee who was added by bank shows its name; until the names are known there is nothing to show. */
function mmidOf({ payeemmid = '' }: PayeeRecord): string {
  if (!payeemmid.endsWith('000')) return payeemmid;
  const banks: { NBIN: string; BANK_NAM: string }[] | undefined = Qzr.SelectPayee.bankNameList;
  return (banks && (banks.find(({ NBIN }) => NBIN === payeemmid)?.BANK_NAM ?? payeemmid)) || '';
}

/** Opens the transfer to the payee of a row. */
export async function payTo(payee: PayeeRow): Promise<void> {
  if (payee.status.toLowerCase() !== 'active') {
    await tell('PLQ-INFORMATION', 'Payee Inactive');
    return;
  }
  const chosen: ChosenPayee = {
    benName: payee.nickname,
    payeeName: payee.payeename,
    benacc: payee.benaccno,
    benacctype: payee.benacctype,
    bankname: payee.bankname,
    ifsc: payee.ifsc,
    mmid: payee.mmid,
    payeemmid: payee.payeemmid,
    mobile: payee.payeephno,
  };
  Qzr.SelectPayee.payDetail = chosen;
  // A favourite that was chosen before must not take his place.
  store('FAVTRANS', '');
  fernlight.util.launchScreen(payeeKinds.find(({ kind }) => kind === payee.bentype)!.screen, 9);
}

/** Back to wherever the customer has opened his payees. */
export function leavePayees(): void {
  const opener = retrieve('viewbenefback');
  store('viewbenefback', '');
  fernlight.util.launchScreen(opener || 'TransferMenu', 10);
}
