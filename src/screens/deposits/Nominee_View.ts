/*
 * Lists the customer's deposits with their nominees and starts whatever change is picked for one.
 * NomineeAccounts fills the list, and each row keeps its whole deposit, so NomineeMenu can take it
 * back on a tap and offer the changes that fit. Viewing stays on this screen; the other changes
 * first need an OTP, after which begin opens the nominee form or orders the removal itself.
 */
import type { AccountRecord } from '../../bank/accounts.ts';
import { type DepositNominee, removeNominee } from '../../bank/nominees.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { showNominee } from '../../kit/nominee/details.ts';
import { fetchNominee } from '../../kit/nominee/records.ts';
import { fetchRelations } from '../../kit/nominee/relations.ts';
import { orderAtOnce } from '../../kit/order/orderAtOnce.ts';
import { pick } from '../../kit/picker/picker.ts';
import { forClerks } from '../../kit/serviceRequest/request.ts';
import { defineRequestOtp } from '../../kit/serviceRequest/requestOtp.ts';
import { defineViews } from '../../kit/views/views.ts';
import { tellRequestTaken } from '../../shell/documents/serviceRequests.ts';
import { tell } from '../../shell/question.ts';
import { showAgain } from '../../shell/requests/records.ts';
import type { IconName } from '../../theme/icons.ts';
import { nomineeDepositNumber, nominees } from './shared/nominees.ts';
import { nomineeForm } from './shared/screens.ts';

/**
 * These values also go into the text for the OTP, as in "Delete 123", so their spelling counts
 * beyond this module.
 */
type Change = 'add' | 'Update' | 'Delete' | 'View';

/** `alias` is the bank's name for what the OTP confirms. */
const changes: Record<Change, { title: string; icon: IconName; alias?: string }> = {
  add: { title: 'Add nominee', icon: 'add', alias: 'DEPOSITS_ADD_NOMINEE' },
  View: { title: 'View details', icon: 'info' },
  Update: { title: 'Update nominee', icon: 'edit', alias: 'DEPOSITS_UPDATE_NOMINEE' },
  Delete: { title: 'Delete nominee', icon: 'delete', alias: 'DEPOSITS_DELETE_NOMINEE' },
};

const views = defineViews({
  deposits: {},
  details: { title: 'View Nominee Details' },
});
export const backPressed = views.back;
const askOtp = defineRequestOtp();

export function load_Nominee_View(): Promise<void> {
  showAgain('nominees', NomineeAccounts);
  return NomineeAccounts();
}

/** Lists the deposits. A customer who returns from a request sees their current status. */
export async function NomineeAccounts(): Promise<void> {
  const known = await nominees.latest();
  // The list gets undefined when nothing could be fetched, but an empty array when there are no
  // deposits.
  fillList('deposits', known?.Response.map(shownDeposit));
}

export type ShownDeposit = ReturnType<typeof shownDeposit>;

/**
 * A nominee with an id but no name still counts, shown as "Nominee: registered". A deposit missing
 * from the account list gets an empty kind.
 */
const shownDeposit = (deposit: DepositNominee) => ({
  deposit,
  number: nomineeDepositNumber(deposit),
  nominee: deposit.nomineeId ? `Nominee: ${deposit.nomineeName || 'registered'}` : 'No nominee yet',
  kind: kindOf(deposit),
});

/** The name for a deposit in the customer's own list. */
const kindOf = (deposit: DepositNominee): string =>
  Qzr.AccountList.find(({ Accountno }: AccountRecord) => Accountno === nomineeDepositNumber(deposit))
    ?.Productname ?? '';

export async function NomineeMenu(row: Element): Promise<void> {
  const { deposit } = recordOf<ShownDeposit>(row);
  // The choices guard what follows: View, Update and Delete appear only with a nomineeId, which
  // the later assertions on it rely on.
  const change = await pick<Change>({
    title: nomineeDepositNumber(deposit),
    from: deposit.nomineeId ? ['View', 'Update', 'Delete'] : ['add'],
    show: (one) => changes[one],
  });
  // Closing the picker without a choice changes nothing.
  if (change) await begin(change, deposit);
}

/**
 * The order of the checks matters: viewing returns before the OTP, and an update that the bank
 * would not take yet is turned down before the customer is asked for one.
 */
async function begin(TYPE: Change, deposit: DepositNominee): Promise<void> {
  const { nomineeId, isAllow } = deposit;
  if (TYPE === 'View') {
    // The view changes only after the details have been filled in.
    if (await showNominee(nomineeId!)) views.show('details');
    return;
  }
  if (TYPE === 'Update' && isAllow === 'No') {
    // A period of 6 ends the sentence with "within 6 month(s) from the previous request"; a
    // missing period or 0 ends it with "yet".
    const months = nominees.known()?.updatePeriod;
    // The bank doesn't always say how long that is.
    const wait = months ? `within ${months} month(s) from the previous request` : 'yet';
    const text = `You have recently updated your Nominee . You cannot make another update request ${wait}. Kindly contact home branch for more information.`;
    await tell('PLQ-INFO-001', text);
    return;
  }
  // All three changes share one OTP purpose; the text and the alias tell them apart. Without a
  // confirmed OTP nothing is opened or ordered.
  if (!(await askOtp('NOMINEE_UPDATE', `${TYPE} ${nomineeDepositNumber(deposit)}`, changes[TYPE].alias)))
    return;
  if (TYPE === 'Delete') await orderRemoval(deposit);
  else if (TYPE === 'add') nomineeForm.open({ deposit });
  else {
    // An update needs both the record and the relation names, since the form shows a name where
    // the record has a code. If either can't be fetched, the form stays closed.
    const known = await fetchNominee(nomineeId!);
    if (known && (await fetchRelations())) nomineeForm.open({ deposit, known });
  }
}

async function orderRemoval(deposit: DepositNominee): Promise<void> {
  const request = {
    depositID: deposit.depositNo ?? '',
    srxfnxds: 'SXE_RXT_NXE_PXD',
    nomineeID: deposit.nomineeId!,
    accountID: deposit.customerAccountNo,
    externalReferenceNo: '',
  } as const;
  // The message needs the order's reference, so it is given only when the order returns a result.
  const removed = await orderAtOnce(removeNominee, request, forClerks);
  if (removed) await tellRequestTaken('Nominee Removal', removed.reference);
}
