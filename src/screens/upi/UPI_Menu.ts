/*
 * Runs the UPI home screen: it fills the account cards and the count of open requests, and handles
 * the taps that do more than change screen. The cards come first, because the count is looked up
 * among the accounts known by then. A tap on a card is resolved to its account, and both paying
 * and asking for a balance stop there when that account has no UPI PIN. The back step and a
 * completed deregistration end on the same landing page.
 */
import { listVideos, type Video } from '../../bank/upiAccounts.ts';
import { countRequests } from '../../bank/upiHistory.ts';
import { pick } from '../../kit/picker/picker.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { money } from '../../shell/amounts/amountTexts.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { blockScreenCapture } from '../../shell/device/screenCapture.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { announceMenu } from '../../shell/navigation/way.ts';
import { leaveForBrowser } from '../../shell/partners/openPage.ts';
import { ask } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { accountOf, showAccountCards, type UpiAccountCard } from './shared/accountCards.ts';
import { hasPin, knownAccounts } from './shared/accounts.ts';
import { askBalance } from './shared/balance.ts';
import { upiCall } from './shared/call.ts';
import { forgetHistory } from './shared/history.ts';
import { offerPinWays } from './shared/pinWays.ts';
import { deregister } from './shared/registration.ts';
import { newPayment } from './shared/screens.ts';

announceMenu();

export function load_UPI_Menu(): void {
  forgetHistory();
  blockScreenCapture();
}

/**
 * The page also uses this function as the cards' retry action, so a retry refreshes the request
 * count too.
 */
export { showAccounts as UPI_Menu_Shown };

async function showAccounts(): Promise<void> {
  await showAccountCards();
  await showCollectCount();
}

/** The number of open requests comes with the accounts once. After that, the bank is asked for it. */
async function showCollectCount(): Promise<void> {
  // It comes with the bank's first account, which needn't be first in the customer's own order.
  const first = knownAccounts().find(({ COLLECTCOUNT }) => COLLECTCOUNT !== undefined);
  let count: string | undefined;
  if (first) {
    // A count of "3" is shown, while "0" leaves `count` undefined and so hides the badge.
    if (Number(first.COLLECTCOUNT) > 0) count = first.COLLECTCOUNT;
    // Deleting the field is what makes the number count once: a later call that finds no
    // COLLECTCOUNT goes to the bank.
    delete first.COLLECTCOUNT;
  } else {
    const customer = { CryptoInfo: Qzr.UPIDetails.CryptoInfo, MobileNo: Qzr.custDetails.mobNo };
    count = (await upiCall(countRequests, customer, { background: true }))?.Response;
  }
  showIf(count !== undefined, 'UPI_COLL_COUNT');
  // The fallback also resets the text of a hidden badge, so no number from an earlier call stays
  // in it.
  setText('UPI_COLL_COUNT', count || '0');
}

/** A linked account, with its balance once the customer has asked for it. */
export type ShownAccount = UpiAccountCard & { balance?: string };

/** The account of a tapped card. If it has no UPI PIN, offers to set one and returns undefined. */
function usableAccount(control: Element): ShownAccount | undefined {
  const account = accountOf(control);
  if (hasPin(account)) return account;
  offerPinWays(account);
  return undefined;
}

function launchUPISendMoneyScr(control: Element): void {
  // Reported before the PIN check, so a tap that ends in the offer to set a PIN counts as well.
  reportStep('upi_send');
  const account = usableAccount(control);
  if (account) newPayment.open({ payer: account.PAYERADDR });
}

async function getAccountBal(control: Element): Promise<void> {
  const account = usableAccount(control);
  if (!account) return;
  const balance = await askBalance(account);
  if (!balance) return;
  account.balance = money(balance);
  // The balance has to be on the record before this call, since the card takes its text from
  // there.
  fernlight.data.loadData('UPIAccountLink');
}

/** The languages of the videos, as their speakers write them. */
const languages: Record<string, string> = {
  English: '',
  Tamil: 'தமிழ்',
  Gujarati: 'ગુજરાતી',
  Bengali: 'বাংলা',
  Hindi: 'हिंदी',
  Kannada: 'ಕನ್ನಡ',
  Marathi: 'मराठी',
  Telugu: 'తెలుగు',
};

async function getUPIVideoNotification(): Promise<void> {
  reportTap('upi_demo');
  const reply = await callBank(listVideos, { GetStateCityEnq: {} });
  if (!reply) return;
  const from = reply.response ?? [];
  // The language's English name is both the title and the key into `languages`: "Tamil" gets
  // "தமிழ்" as its detail, and a language outside the table gets none.
  const show = ({ Languages }: Video) =>
    ({ title: Languages, detail: languages[Languages], icon: 'video' }) as const;
  const video = await pick({ title: 'HOW TO USE UPI DEMO VIDEO', from, show, search: 'Search languages' });
  if (!video) return;
  const question = 'The Current Session will be logged out and redirected to Youtube.';
  await leaveForBrowser(video.Languages_URL, { question });
}

async function leaveUpi(): Promise<void> {
  const question = 'Do you want to stop using UPI on this phone? You can set it up again whenever you like.';
  // The order matters: a customer who declines never reaches deregister, and if that gives no
  // success the screen stays open.
  if (!(await ask(question)) || !(await deregister())) return;
  leave();
}

function leave(): void {
  returnTo('LandingPage');
}

export const upiMenu = {
  showAccounts,
  launchUPISendMoneyScr,
  getAccountBal,
  getUPIVideoNotification,
  leaveUpi,
};
export const backPressed = wayBack(leave);
