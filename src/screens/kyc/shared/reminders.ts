import { bankNow } from '../../../runtime/formats/bankNow.ts';
import { writeDate } from '../../../runtime/formats/dates.ts';
import { literal } from '../../../runtime/messages.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { encryptForPhone } from '../../../shell/credentials/protection.ts';
import { onLeaving } from '../../../shell/navigation/leaving.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { ask } from '../../../shell/question.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { emailReminder } from './emailReminder.ts';
import { reKycReminder } from './reKycReminder.ts';
import { type Reminder, remindLater } from './reminder.ts';
import { videoReminder } from './videoReminder.ts';

/** Customers see them in this order. */
const reminders = [videoReminder, reKycReminder, emailReminder];

/** Reminders that this session has shown, or doesn't need. */
export const settled = new Set<Reminder>();
belongsTo('session', { forget: () => settled.clear() });

/** Shows the next reminder that is due, unless one is open. */
export async function remindNext(): Promise<void> {
  if (KYCPopShown) return;
  const next = reminders.find((reminder) => !settled.has(reminder) && reminder.isDue());
  if (!next) return;
  settled.add(next);
  globalThis.KYCPopShown = true;
  await make(next);
}

async function make(reminder: Reminder): Promise<void> {
  const { check, say } = reminder;
  // A link may open another screen. A reminder without an answer by then is due again when the customer returns.
  let isOpen = true;
  let isAnswered = false;
  onLeaving(() => {
    if (!isOpen) return;
    if (!isAnswered) settled.delete(reminder);
    globalThis.KYCPopShown = false;
  });
  const askCustomer: typeof ask = async (...question) => {
    const agrees = await ask(...question);
    [isOpen, isAnswered] = [!agrees, true];
    return agrees;
  };
  let turn = await check('Y');
  while (turn === 'remind') {
    const said = await say(askCustomer);
    // The bank may insist. Any other reply doesn't hold up the next reminder.
    turn = said === 'later' ? ((await check('N')) ?? 'next') : said;
  }
  isOpen = false;
  if (turn !== 'next') return;
  globalThis.KYCPopShown = false;
  await remindNext();
}

/** The login PIN expires soon, the MPIN, or both. */
const pinNotices = ['QZRRLoginExpriyPriorMsg', 'QZRRetailExpriyPriorMsg', 'QZRBothExpriyPriorMsg'] as const;

/** Shows what awaits a customer on the dashboard, one reminder at a time. */
export async function remind(): Promise<void> {
  if (retrieve('REKYC_VIEW') === 'N') settled.add(reKycReminder);
  const [login, mpin, both] = pinNotices.map((key) => retrieve(key) ?? '');
  if (login && mpin) await remindOfPins(both || `${login} ${mpin}`);
  else if (login) await remindOfPins(login);
  else if (!mpin) await remindNext();
  else if (isFirstToday()) await remindOfPins(mpin);
}

const lastShown = 'popupLastShownDate';
const today = () => writeDate(bankNow(), 'yyyy-MM-dd');
/** Each customer of this phone has a notice of their own. */
const shownToday = () => `${today()} ${encryptForPhone(Qzr.custDetails.userId)}`;

/** The MPIN notice comes once a day, and not to customers who have logged in earlier that day. */
const isFirstToday = (): boolean =>
  // biome-ignore lint/style/noRestrictedGlobals: a day says nothing about a customer
  localStorage.getItem(lastShown) !== shownToday() && !fernlight.user.lastLogin.startsWith(today());

async function remindOfPins(text: string): Promise<void> {
  const isLogin = Boolean(retrieve('QZRRLoginExpriyPriorMsg'));
  const changes = await ask(text, { yes: literal('LIT_CHANGE_NOW'), no: remindLater() });
  // Only now: a link may have closed the question before the customer answered.
  // biome-ignore lint/style/noRestrictedGlobals: a day says nothing about a customer
  localStorage.setItem(lastShown, shownToday());
  for (const key of pinNotices) store(key, '');
  if (!changes) {
    await remindNext();
    return;
  }
  openScreen(isLogin ? 'ChangePassword' : 'ChangePIN');
}
