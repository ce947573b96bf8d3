import type { AccountRecord } from '../../bank/accounts.ts';
import type { DepositReceipt } from '../../bank/statements.ts';
import type { Carousel } from '../../kit/carousel/carousel.ts';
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
import { balanceLabel, openDetails } from './shared/details.ts';
import { type AccountGroup, chosenAccounts, chosenGroup } from './shared/groups.ts';
import { fetchStatements, paintStatement } from './shared/miniStatements.ts';

export { showEntry } from './entrySheet.ts';
export { paintStatement as loadMiniStatement } from './shared/miniStatements.ts';

interface GroupLook {
  title: string;
  /** What the customer can do with an account of the group, by the ids of the controls. */
  actions: string[];
}

const verdicts: Record<AccountGroup, GroupLook> = {
  'Current/Savings Accounts': { title: 'Accounts', actions: ['accountStatement'] },
  'Fixed Deposits': { title: 'Fixed deposits', actions: ['closeDeposit'] },
  'Recurring Deposits': { title: 'Recurring deposits', actions: ['accountStatement', 'closeDeposit'] },
  Loans: { title: 'Loans', actions: ['loanSchedule', 'payLoan'] },
};

let accounts: AccountRecord[] = [];

/** The account whose card is in front. */
const inFront = () => accounts[SwiperPreviousActiveIndex];

export function load_MyAccounts(): void {
  accounts = chosenAccounts();
  const { title, actions } = verdicts[chosenGroup()];
  setText('header_title', title);
  for (const id of actions) show(id);
  showIf(accounts.length > 0, 'accountsHeld');
  showIf(accounts.length === 0, 'noAccounts');
  onNewBalances(renewCards);
  if (accounts.length === 0) return;
  // Back from a screen of one account, the customer finds it in front.
  const start = Math.min(Number(Qzr.sliderRow.rowno) || 0, accounts.length - 1);
  paintCards();
  fernlight.app.common.initSwiperSlider('', 'myAccounts', start);
  turnTo(start);
  callGetMiniStatement();
}

function renewCards(): void {
  const numbers = () => accounts.map(({ Accountno }) => Accountno).join();
  const before = numbers();
  const shown = inFront()?.Accountno;
  accounts = chosenAccounts();
  if (numbers() === before) {
    paintCards();
    return;
  }
  // Another one may have gone from before it. What he does next is meant for the one that he sees.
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

/** Fetches the latest movements on all accounts of the page. */
export function callGetMiniStatement(): void {
  void fetchStatements(chosenGroup(), paintInFront);
  paintInFront();
}

/** The only account of its kind may have been closed since the movements were asked for. */
function paintInFront(): void {
  if (accounts.length > 0) paintStatement(inFront().Accountno);
}

/** Another card comes to the front. */
export function MyAccounts_SwiperSlideChange({ activeIndex }: Carousel): void {
  if (activeIndex === SwiperPreviousActiveIndex || !accounts[activeIndex]) return;
  turnTo(activeIndex);
  paintInFront();
}

export const MyAccounts_SwiperTransitionEnd = MyAccounts_SwiperSlideChange;

function turnTo(row: number): void {
  globalThis.SwiperPreviousActiveIndex = row;
  Qzr.sliderRow.rowno = row;
  checkFDEreceiptAvail(inFront().Accountno);
}

/** Offers the receipt of a fixed deposit that has one. */
export function checkFDEreceiptAvail(account: string): void {
  if (chosenGroup() !== 'Fixed Deposits') return;
  const receipts: DepositReceipt[] = Qzr.TDEreceipt || [];
  const receipt = receipts.filter((one) => one.Account === account && one.isTDEreceiptAvail === 'Y').at(-1);
  globalThis.lEreceiptProdCode = receipt?.ProductCode ?? '';
  showIf(Boolean(receipt), 'E-receiptcolumn');
}

/** The whole card is the control; so is the action below the cards, for the one in front. */
export function launchaccdetails(card: Element): void {
  const row = getObjRowNumber(card);
  Qzr.sliderRow.rowno = row;
  Qzr.miniStatement.AccDtlsResp = {};
  openDetails(accounts[row]);
}

export function openAccountInFront(): void {
  launchaccdetails(document.getElementById(`tbmbAccounts__AccountNo_${SwiperPreviousActiveIndex}`)!);
}

export function launchAccountStmt(): void {
  const event = 'casa_view_download_statement';
  reportTap(event);
  store('CURRENCY', inFront().CurrencyCode);
  openScreen('Epassbook');
}

export function launchLoanSchedule(): void {
  const { Accountno, BalAvailable, CurrencyCode } = inFront();
  store('screenName', fernlight.data.scrid);
  store('LOANSCHEDULEACCNO', Accountno);
  store('LOANSCHEDULEACCBAL', BalAvailable);
  store('CURRENCY', CurrencyCode || 'INR');
  openScreen('LoanSchedule');
}

export function payLoan(): void {
  void callArea('common.callInitLoanPayment', inFront().Accountno);
}

export function closeDeposit(): void {
  const { Flg, Accountno } = inFront();
  void callArea(Flg === 'RD' ? 'common.callRDRedemptionVal' : 'common.callTDRedemptionValidator', Accountno);
}

export function downloadReceipt(): void {
  fernlight.app.common.downloadERecipt(inFront().Accountno, lEreceiptProdCode);
}

export const backPressed = wayBack({});

declare global {
  /** Product code of the receipt that the fixed deposit in front has; empty when it has none. */
  var lEreceiptProdCode: string;
}
