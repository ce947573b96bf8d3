import type { AccountKind, AccountRecord } from '../../bank/accounts.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { isBeforeLogin } from '../../runtime/server/mark.ts';
import { getAccBalFail, showBalance, showSwitchBalance } from '../../shell/accounts/balance.ts';
import { type AccountFace, chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import {
  type AccountFilter,
  allowedAccounts,
  type DebitAccount,
  everyday,
  findAccounts,
  notAllowed,
  offeredAccount,
} from '../../shell/accounts/debit.ts';
import { accounts as customerAccounts } from '../../shell/accounts/list.ts';
import { payingRelations } from '../../shell/accounts/relations.ts';
import { money } from '../../shell/amounts/amountTexts.ts';
import { owedSum } from '../../shell/amounts/moneySums.ts';
import { setChosen } from '../../shell/chosenRecord.ts';
import { ofPage, onLeaving } from '../../shell/navigation/leaving.ts';
import { tell } from '../../shell/question.ts';
import { showAgain } from '../../shell/requests/records.ts';
import { offerRecords } from '../carousel/records.ts';
import { fetchFor } from '../emptyState/loadFailure.ts';
import { fillSelect } from '../field/values.ts';
import { leaveTo } from '../views/wayOut.ts';

interface Offer<Account extends AccountFace> {
  /**
   * Number of the account selected at first; the last one if several have it. Unless given, the customer's earlier
   * choice stays selected. If no account has the number, a chooser with a `question` asks for another account, and
   * any other selects the first.
   */
  chosen?: string;
  /** Runs when the customer selects another account. */
  changed?: (account: Account) => void;
}

/** The account that the choosers of the open page select at first. */
const firstChoice = ofPage<string>();

/** Selects this account on the page that opens next. */
export function bringAlong(account: string): void {
  onLeaving(() => {
    firstChoice.value = account;
  });
}

/** Shows accounts in a chooser or drop-down of the page. The first is selected unless the offer names another. */
export function offerAccounts<Account extends AccountFace>(
  id: ElementId,
  accounts: Account[],
  offer: Offer<Account> = {},
): void {
  const chooser = document.getElementById(id);
  if (chooser instanceof HTMLSelectElement) {
    offerInList(chooser, accounts, offer);
    return;
  }
  if (!chooser) return;
  const { chosen = chosenAccount(id)?.AccountNo ?? firstChoice.value, changed } = offer;
  const balance = chooser.querySelector('.account-balance');
  // The other cards are copied from the first one, which must not contain the balance by then.
  if (balance) chooser.append(balance);
  offerRecords(id, accounts, {
    start: chosen ? accounts.map(({ AccountNo }) => AccountNo).lastIndexOf(chosen) : undefined,
    changed: (account) => {
      placeBalance(chooser, accounts.indexOf(account));
      changed?.(account);
    },
  });
  placeBalance(chooser, accounts.indexOf(chosenAccount<Account>(id)!));
  showAgain('accounts', () => renewCards(chooser, accounts), id);
}

/** Puts newer balances on the cards. The same account stays selected. */
function renewCards(chooser: Element, accounts: Partial<DebitAccount>[]): void {
  const known = findAccounts({ kinds: everyday });
  for (const account of accounts) {
    const now = known.find(({ Accountno }) => Accountno === account.AccountNo);
    // Payers see what they can pay with. Accounts for payments have the field `DebitEnabled`, even if the service
    // left it empty.
    const isPaying = 'DebitEnabled' in account && !account.isOwed;
    if (now) account.BalanceAvail = isPaying ? now.NetWithdrawablebalance : now.BalAvailable;
  }
  fernlight.data.loadData('Accountcustom');
  placeBalance(chooser, accounts.indexOf(chosenAccount(chooser.id)!));
}

/** A drop-down may begin with an entry that asks for a choice. Until the customer makes one, no account is selected. */
function offerInList<Account extends AccountFace>(
  list: HTMLSelectElement,
  accounts: Account[],
  { chosen, changed }: Offer<Account>,
): void {
  fillSelect(
    list.id,
    accounts.map(({ AccountNo }) => AccountNo),
  );
  if (chosen) list.value = chosen;
  const prompts = list.options.length - accounts.length;
  const choose = () => {
    const account = accounts[list.selectedIndex - prompts];
    setChosen(list, account);
    return account;
  };
  choose();
  list.onchange = () => {
    const account = choose();
    if (account) changed?.(account);
  };
}

/** Offers the balance on the selected card. One already on show belongs to the previous account. */
function placeBalance(chooser: Element, place: number): void {
  const balance = chooser.querySelector('.account-balance');
  if (!balance) return;
  const [button, text] = balance.children;
  show(button.id);
  hide(text.id);
  chooser.querySelectorAll('li:not(.dispnone) .account-card')[place]?.append(balance);
}

/** Money in a deposit, or owed for a loan, isn't available. */
const notAvailable = ['TD', 'FD', 'RD', 'LN'];

export async function askBalance(id: ElementId): Promise<void> {
  const account = chosenAccount(id);
  if (!account) return;
  const { AccountNo, CurrencyCode, Flg, isOwed } = account;
  if (!document.getElementById(`bal_Txt_${id}`)) {
    void showSwitchBalance(AccountNo, CurrencyCode, () => chosenAccount(id)?.AccountNo === AccountNo);
    return;
  }
  // The old balance would tell a customer that their last payment hasn't left. Accounts that were unlocked
  // before a login have just come.
  const isCurrent = isBeforeLogin() || (await customerAccounts.latest({ silent: true, anywhere: false }));
  const { BalanceAvail } = account;
  const balance = money(isOwed ? owedSum(BalanceAvail) : BalanceAvail, CurrencyCode);
  const name = isOwed || notAvailable.includes(Flg) ? '' : 'Avl Bal : ';
  if (isCurrent && balance) showBalance(name + balance, [id]);
  else getAccBalFail([id]);
}

interface NeededOffer<Account extends AccountFace> extends Offer<Account> {
  /** Said to a customer who has no account for this. */
  refusal?: string;
  /** Runs when the customer has read that. It mostly leads out of the screen. */
  refused?: () => void;
}

/** Like `offerAccounts`, for a page that needs one of these accounts. Returns false if there are none. */
export async function offerNeededAccounts<Account extends AccountFace>(
  id: ElementId,
  accounts: Account[],
  { refusal, refused, ...offer }: NeededOffer<Account> = {},
): Promise<boolean> {
  offerAccounts(id, accounts, offer);
  if (accounts.length > 0) return true;
  await (refusal ? tell('PLQ-INFORMATION', refusal) : tell(...notAllowed()));
  refused?.();
  return false;
}

interface DebitOffer extends NeededOffer<AccountFace> {
  /**
   * Number of the account that already pays. It stays on offer and selected, even if new payments can't come from it.
   */
  kept?: string;
}

/** Offers the accounts that a payment may come from. Returns false if there are none. */
export function offerDebitAccounts(
  id: ElementId,
  { kept, ...offer }: DebitOffer = {},
  relationTypes?: string[],
): Promise<boolean> {
  const accounts = withKept(allowedAccounts(relationTypes), kept);
  return offerNeededAccounts(id, accounts, { chosen: kept, ...offer });
}

function withKept(accounts: AccountFace[], kept?: string): AccountFace[] {
  if (!kept || accounts.some(({ AccountNo }) => AccountNo === kept)) return accounts;
  const known: AccountRecord[] = Qzr.AccountList.filter(({ Accountno }: AccountRecord) => Accountno === kept);
  const [account = { AccountNo: kept, BalanceAvail: '', Label: '' }] = known.map(offeredAccount);
  return [account, ...accounts];
}

/** Like `offerDebitAccounts`, once the bank has said which accounts the customer may pay from. */
export async function offerPayers(id: ElementId, offer: DebitOffer = {}): Promise<boolean> {
  const relations = await fetchFor(`${id}Failed`, payingRelations.latest);
  return offerDebitAccounts(id, offer, relations);
}

/**
 * Like `offerPayers`, for a part of the page that the customer may reach later, or do without. They don't have to
 * wait for a second try: if the first fails, this returns true, and a button to try again replaces the accounts.
 */
export function preparePayers(id: ElementId, offer: DebitOffer = {}): Promise<boolean> {
  return new Promise((goOn) => {
    const fetchOrGoOn = async () => {
      const relations = await payingRelations.latest();
      if (!relations) goOn(true);
      return relations;
    };
    void fetchFor(`${id}Failed`, fetchOrGoOn).then(async (relations) =>
      goOn(await offerDebitAccounts(id, offer, relations)),
    );
  });
}

/** What customers call their accounts. */
export const accountNames: Partial<Record<AccountKind, string>> = {
  CA: 'Current',
  SB: 'Savings',
  OD: 'Overdraft',
  CC: 'Cash Credit',
  RD: 'Recurring',
  OT: 'Others',
};

/** Any of the customer's accounts, with the balance from the account list. */
export function accountCards(filter: AccountFilter): AccountFace[] {
  return findAccounts(filter).map(({ Flg, Accountno, BalAvailable, CurrencyCode, Productname }) => ({
    Label: accountNames[Flg] ?? '',
    AccountNo: Accountno,
    BalanceAvail: BalAvailable,
    CurrencyCode,
    Productname,
  }));
}

/** Every account for everyday use, for a screen about one of them. Leaves the screen if the customer has none. */
export function offerEverydayAccounts(changed?: () => void): Promise<boolean> {
  const refusal = 'This service is not available for your accounts.';
  const accounts = accountCards({ kinds: everyday });
  return offerNeededAccounts('FromAccRow', accounts, { changed, refusal, refused: leaveTo });
}

publish(fernlight.app, { askBalance });
