/*
 * Runs the page of the customer's own accounts: one group at a time, as cards of which one is in
 * front. The list of accounts, the row in front and the receipt code are shared state, and the
 * actions read them when tapped. Each change of card goes through turnTo, which also records the
 * choice for a later return and checks for a receipt. Loading paints the cards, starts the
 * carousel, selects a card and then fetches the entries; new balances repaint the cards or load
 * the page afresh.
 */
import type { AccountRecord } from '../../bank/accounts.ts';
import type { Carousel } from '../../kit/carousel/carousel.ts';
import { startCarousel } from '../../kit/carousel/slots.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { show, showIf } from '../../runtime/page/visibility.ts';
import { getObjRowNumber } from '../../runtime/rowIds.ts';
import { showNewBalances } from '../../shell/accounts/list.ts';
import { reportTap } from '../../shell/analytics.ts';
import { callArea } from '../../shell/callArea.ts';
import { loanSchedule } from '../loans/shared/screens.ts';
import { balanceLabel, showAccountDetails } from './shared/details.ts';
import { accountsOf, everyday } from './shared/groups.ts';
import { fetchStatements, paintStatement } from './shared/miniStatements.ts';
import { type AccountGroup, ownAccounts, statementForm } from './shared/screens.ts';
import { downloadDepositReceipt } from './shared/statementDownload.ts';

export { showEntry } from './entrySheet.ts';
export { paintStatement as loadMiniStatement } from './shared/miniStatements.ts';

interface GroupLook {
  title: string;
  /** The actions for an account of the group, by the IDs of their controls. */
  actions: ElementId[];
}

/**
 * The receipt button is missing here because it depends on the single deposit, not on the group;
 * offerReceipt shows it.
 */
const groups: Record<AccountGroup, GroupLook> = {
  'Current/Savings Accounts': { title: 'Accounts', actions: ['accountStatement'] },
  'Fixed Deposits': { title: 'Fixed deposits', actions: ['closeDeposit'] },
  'Recurring Deposits': { title: 'Recurring deposits', actions: ['accountStatement', 'closeDeposit'] },
  Loans: { title: 'Loans', actions: ['loanSchedule', 'payLoan'] },
};

/**
 * The group is fixed for the visit. Its "chosen" can be out of date, because turnTo keeps newer
 * choices in ownAccounts.
 */
const shown = ownAccounts.given() ?? everyday;
let accounts: AccountRecord[] = [];

/** Row of the card in front. */
let inFront = 0;
/**
 * Undefined when the group is empty. The actions that use it sit in the part of the page hidden in
 * that case.
 */
const selectedAccount = () => accounts[inFront];

/** Product code of the selected fixed deposit's receipt, or empty if it has none. */
let receiptCode = '';

export function load_MyAccounts(): void {
  accounts = accountsOf(shown);
  const { title, actions } = groups[shown.group];
  setText('header_title', title);
  show(...actions);
  showIf(accounts.length > 0, 'accountsHeld');
  showIf(accounts.length === 0, 'noAccounts');
  // Comes before the return for an empty group, so that page is renewed with new balances too.
  showNewBalances(renewCards);
  if (accounts.length === 0) return;
  // A customer who returns from an account's screen finds that account selected.
  const { chosen } = ownAccounts.given() ?? everyday;
  // findIndex gives -1 if the account is gone or none was chosen; the maximum turns that into 0,
  // the first card.
  const start = Math.max(
    0,
    accounts.findIndex(({ Accountno }) => Accountno === chosen),
  );
  // The order matters: the carousel starts on cards that exist, and turnTo sets the row in front
  // before showEntries paints its entries.
  paintCards();
  startCarousel('', 'myAccounts', start);
  turnTo(start);
  showEntries();
}

/**
 * Compares the account numbers before and after the renewal. If they are the same and in the same
 * order, repainting the cards is enough and the customer's place is kept. If "A,B" has become "A",
 * rows no longer match their accounts and the page loads again.
 */
function renewCards(): void {
  const numbers = () => accounts.map(({ Accountno }) => Accountno).join();
  const before = numbers();
  accounts = accountsOf(shown);
  if (numbers() === before) paintCards();
  else load_MyAccounts();
}

export type OwnAccount = ReturnType<typeof shownAccount>;

/**
 * Renames the bank's fields to those the cards use. The exported type is taken from its result, so
 * page and code stay in step.
 */
const shownAccount = (account: AccountRecord) => ({
  AccountNo: account.Accountno,
  Flg: account.Flg,
  CurrencyCode: account.CurrencyCode,
  BalanceAvail: account.BalAvailable,
  Productname: account.Productname,
  balanceLabel: balanceLabel(account.Flg),
});

function paintCards(): void {
  const { data } = fernlight;
  data.scrdata.tbmbAccounts = accounts.map(shownAccount);
  // The cards must be drawn before the loop below, which measures the text on them.
  data.loadData('Accountcustom');
  // Large amounts are written smaller, so that they fit on their cards.
  accounts.forEach((_account, row) => {
    const amount = document.getElementById(`tbmbAccounts__BalanceAvail_${row}`)!.parentElement!;
    // Passes the length of the written amount to the style sheet. "1,234.50" counts as 8,
    // separators included.
    amount.style.setProperty('--figures', String(amount.textContent!.length));
  });
}

/** Fetches the latest transactions of all accounts on the page. */
function showEntries(): void {
  void fetchStatements(shown.group, paintInFront);
  // Paints at once as well, so the entries of the previous card don't stay until the answer
  // arrives.
  paintInFront();
}

export { showEntries as callGetMiniStatement };

/** The only account of its kind may have been closed since the request. */
function paintInFront(): void {
  if (accounts.length > 0) paintStatement(selectedAccount().Accountno);
}

export function MyAccounts_SwiperSlideChange({ activeIndex }: Carousel): void {
  // The same card needs no work, and an index without an account would make turnTo fail.
  if (activeIndex === inFront || !accounts[activeIndex]) return;
  turnTo(activeIndex);
  paintInFront();
}

/**
 * Both events may report one swipe. The second finds the card already in front and returns at
 * once.
 */
export const MyAccounts_SwiperTransitionEnd = MyAccounts_SwiperSlideChange;

/**
 * The row must have an account. Keeping the choice here means that it survives a visit to another
 * screen.
 */
function turnTo(row: number): void {
  inFront = row;
  const { Accountno: chosen } = selectedAccount();
  ownAccounts.keep({ ...shown, chosen });
  offerReceipt(chosen);
}

/** Offers the receipt of a fixed deposit that has one. */
function offerReceipt(account: string): void {
  if (shown.group !== 'Fixed Deposits') return;
  // If several receipts match the account, the last one counts.
  const receipt = shown.receipts
    ?.filter((one) => one.Account === account && one.isTDEreceiptAvail === 'Y')
    .at(-1);
  // Code and button are set together, so a code from the previous card is never left behind.
  receiptCode = receipt?.ProductCode ?? '';
  showIf(Boolean(receipt), 'E-receiptcolumn');
}

export { offerReceipt as checkFDEreceiptAvail };

/** The whole card opens its account. */
export function launchaccdetails(card: Element): void {
  const row = getObjRowNumber(card);
  // The tapped card becomes the selected one before its details open, so it is in front again on
  // return.
  turnTo(row);
  showAccountDetails(accounts[row]);
}

export function openAccountInFront(): void {
  showAccountDetails(selectedAccount());
}

export function launchAccountStmt(): void {
  reportTap('casa_view_download_statement');
  const { Accountno: chosen, CurrencyCode: currency } = selectedAccount();
  statementForm.open({ group: shown.group, currency, chosen });
}

export function launchLoanSchedule(): void {
  loanSchedule.open(selectedAccount());
}

export function payLoan(): void {
  void callArea('common.callInitLoanPayment', selectedAccount().Accountno);
}

export function closeDeposit(): void {
  const { Flg, Accountno } = selectedAccount();
  // The flag "RD" takes the recurring deposit's route; any other flag takes the fixed deposit's.
  void callArea(Flg === 'RD' ? 'common.callRDRedemptionVal' : 'common.callTDRedemptionValidator', Accountno);
}

export function downloadReceipt(): void {
  void downloadDepositReceipt(selectedAccount().Accountno, receiptCode);
}
