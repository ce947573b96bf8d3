import type { AccountRecord } from '../../bank/accounts.ts';
import type { DepositReceipt } from '../../bank/statements.ts';
import type { Carousel } from '../../kit/carousel/carousel.ts';
import { initSwiperSlider } from '../../kit/carousel/slots.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { show, showIf } from '../../runtime/page/visibility.ts';
import { getObjRowNumber } from '../../runtime/rowIds.ts';
import { store } from '../../runtime/store.ts';
import { onNewBalances } from '../../shell/accounts/list.ts';
import { reportTap } from '../../shell/analytics.ts';
import { callArea } from '../../shell/callArea.ts';
import { openScreen } from '../../shell/screens.ts';
import { balanceLabel, showAccountDetails } from './shared/details.ts';
import { type AccountGroup, chosenAccounts, chosenGroup } from './shared/groups.ts';
import { fetchStatements, paintStatement } from './shared/miniStatements.ts';
import { downloadERecipt } from './shared/statementDownload.ts';

export { showEntry } from './entrySheet.ts';
export { paintStatement as loadMiniStatement } from './shared/miniStatements.ts';

interface GroupLook {
  title: string;
  /** The actions for an account of the group, by the IDs of their controls. */
  actions: string[];
}

const groups: Record<AccountGroup, GroupLook> = {
  'Current/Savings Accounts': { title: 'Accounts', actions: ['accountStatement'] },
  'Fixed Deposits': { title: 'Fixed deposits', actions: ['closeDeposit'] },
  'Recurring Deposits': { title: 'Recurring deposits', actions: ['accountStatement', 'closeDeposit'] },
  Loans: { title: 'Loans', actions: ['loanSchedule', 'payLoan'] },
};

let accounts: AccountRecord[] = [];

const selectedAccount = () => accounts[SwiperPreviousActiveIndex];

export function load_MyAccounts(): void {
  accounts = chosenAccounts();
  const { title, actions } = groups[chosenGroup()];
  setText('header_title', title);
  for (const id of actions) show(id);
  showIf(accounts.length > 0, 'accountsHeld');
  showIf(accounts.length === 0, 'noAccounts');
  onNewBalances(renewCards);
  if (accounts.length === 0) return;
  // A customer who returns from an account's screen finds that account selected.
  const start = Math.min(Number(Qzr.sliderRow.rowno) || 0, accounts.length - 1);
  paintCards();
  initSwiperSlider('', 'myAccounts', start);
  turnTo(start);
  callGetMiniStatement();
}

function renewCards(): void {
  const numbers = () => accounts.map(({ Accountno }) => Accountno).join();
  const before = numbers();
  const shown = selectedAccount()?.Accountno;
  accounts = chosenAccounts();
  if (numbers() === before) {
    paintCards();
    return;
  }
  // An account before it may be gone. The next action must be for the account that the customer sees.
  const place = accounts.findIndex(({ Accountno }) => Accountno === shown);
  if (place >= 0) Qzr.sliderRow.rowno = place;
  load_MyAccounts();
}

function paintCards(): void {
  const { data } = fernlight;
  data.scrdata.tbmbAccounts = accounts.map((account) => ({
    AccountNo: account.Accountno,
    Flg: account.Flg,
    CurrencyCode: account.CurrencyCode,
    BalanceAvail: account.BalAvailable,
    Productname: account.Productname,
    balanceLabel: balanceLabel(account.Flg),
  }));
  data.loadData('Accountcustom');
  accounts.forEach((_account, row) => {
    const amount = document.getElementById(`tbmbAccounts__BalanceAvail_${row}`)!.parentElement!;
    amount.style.setProperty('--figures', String(amount.textContent!.length));
  });
}

/** Fetches the latest transactions of all accounts on the page. */
export function callGetMiniStatement(): void {
  void fetchStatements(chosenGroup(), paintInFront);
  paintInFront();
}

/** The only account of its kind may have been closed since the request. */
function paintInFront(): void {
  if (accounts.length > 0) paintStatement(selectedAccount().Accountno);
}

export function MyAccounts_SwiperSlideChange({ activeIndex }: Carousel): void {
  if (activeIndex === SwiperPreviousActiveIndex || !accounts[activeIndex]) return;
  turnTo(activeIndex);
  paintInFront();
}

export const MyAccounts_SwiperTransitionEnd = MyAccounts_SwiperSlideChange;

function turnTo(row: number): void {
  globalThis.SwiperPreviousActiveIndex = row;
  Qzr.sliderRow.rowno = row;
  checkFDEreceiptAvail(selectedAccount().Accountno);
}

/** Offers the receipt of a fixed deposit that has one. */
export function checkFDEreceiptAvail(account: string): void {
  if (chosenGroup() !== 'Fixed Deposits') return;
  const receipts: DepositReceipt[] = Qzr.TDEreceipt || [];
  const receipt = receipts.filter((one) => one.Account === account && one.isTDEreceiptAvail === 'Y').at(-1);
  globalThis.lEreceiptProdCode = receipt?.ProductCode ?? '';
  showIf(Boolean(receipt), 'E-receiptcolumn');
}

/** The whole card opens its account. */
export function launchaccdetails(card: Element): void {
  const row = getObjRowNumber(card);
  Qzr.sliderRow.rowno = row;
  showAccountDetails(accounts[row]);
}

export function openAccountInFront(): void {
  showAccountDetails(selectedAccount());
}

export function launchAccountStmt(): void {
  reportTap('casa_view_download_statement');
  store('CURRENCY', selectedAccount().CurrencyCode);
  openScreen('Epassbook');
}

export function launchLoanSchedule(): void {
  const { Accountno, CurrencyCode } = selectedAccount();
  store('LOANSCHEDULEACCNO', Accountno);
  store('CURRENCY', CurrencyCode || 'INR');
  openScreen('LoanSchedule');
}

export function payLoan(): void {
  void callArea('common.callInitLoanPayment', selectedAccount().Accountno);
}

export function closeDeposit(): void {
  const { Flg, Accountno } = selectedAccount();
  void callArea(Flg === 'RD' ? 'common.callRDRedemptionVal' : 'common.callTDRedemptionValidator', Accountno);
}

export function downloadReceipt(): void {
  void downloadERecipt(selectedAccount().Accountno, lEreceiptProdCode);
}

export const backPressed = wayBack({});

declare global {
  /** Product code of the selected fixed deposit's receipt, or empty if it has none. */
  var lEreceiptProdCode: string;
}
