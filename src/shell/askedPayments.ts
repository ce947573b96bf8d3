import type { Verdict } from '../bank/service.ts';
import { deleteRows, readRows, runSql } from '../bridge/sql.ts';
import { watchScreen } from '../runtime/loader/watch.ts';
import { rupees } from './amountTexts.ts';
import { encryptForPhone } from './credentials/protection.ts';
import { ofPage, onLeaving } from './leaving.ts';
import { hundredths } from './moneySums.ts';
import { outcomeRead } from './orders.ts';
import { ask, tell } from './question.ts';
import { belongsTo } from './session/owners.ts';
import { activeUser } from './users/activeUser.ts';

/*
 * Nobody pays twice without a question. Other apps, codes, the shopping portal and the credit card's page ask for
 * payments, and on a slow line customers go back there and ask again. Others order the same payment again themselves.
 */

export interface AskedPayment {
  /** The payee's address, or whatever else the money goes to, and its name for the customer. */
  payee: string;
  name: string;
  /** Empty if the customer decides. */
  amount: string;
  /** The payee's number for the order. Without one, the same request may be a second order. */
  order?: string;
}

/** What the phone keeps of a payment, also while the app is closed. Nobody can read the payment from it. */
interface Kept {
  id: string;
  /** The ID that it would have without the number of its order. */
  alike: string;
  /** Missing if no money has left. "debited": refused after it has. */
  outcome?: 'made' | 'debited' | 'unknown';
  /** When it was last sent, in milliseconds. */
  sentAt: number;
}

interface Payment extends Kept {
  /** The customer has it before them, or the bank hasn't answered yet. */
  now?: 'open' | 'sent';
  /** Tells the app or shop that the customer hasn't paid, if it hasn't had another answer. */
  givenUp?: () => void;
  /** Repeats the outcome to an app or a shop that asks again. */
  tellAsker?: () => void;
}

const payments = new Map<string, Payment>();
belongsTo('customer', {
  forget() {
    for (const payment of payments.values()) {
      if (payment.now === 'sent') payment.outcome = 'unknown';
      Object.assign(payment, { now: undefined, givenUp: undefined, tellAsker: undefined });
    }
  },
});

const database = 'QZRTROV.sqlite';
const table = 'tb_mb_user_payments';
const day = 24 * 60 * 60 * 1000;
const longest = 30 * day;

async function readKept(): Promise<void> {
  const columns = 'id VARCHAR (24) PRIMARY KEY, alike VARCHAR (24), outcome VARCHAR (7), sentAt INTEGER';
  await runSql(database, `CREATE TABLE IF NOT EXISTS ${table} (${columns})`);
  await deleteRows(database, { table, where: 'sentAt < ?', values: [Date.now() - longest] });
  for (const kept of (await readRows<Kept>(database, { table })) ?? []) {
    if (!payments.has(kept.id)) payments.set(kept.id, kept);
  }
}

let reading: Promise<void> | undefined;
const keptRead = (): Promise<void> => {
  reading ??= readKept();
  return reading;
};

/** If the app is closed before the answer, nobody knows the outcome. */
function keep({ id, alike, now, sentAt, ...payment }: Payment): void {
  const outcome = now === 'sent' ? 'unknown' : payment.outcome;
  if (!outcome) void deleteRows(database, { table, where: 'id = ?', values: [id] });
  else {
    const row = [id, alike, outcome, sentAt];
    void runSql(database, `INSERT OR REPLACE INTO ${table} VALUES (?, ?, ?, ?)`, row);
  }
}

/** Before the login, the user who is selected there, or was when the customer went on. */
const payer = (): string => Qzr.custDetails.userId || activeUser()?.custId || Qzr.prelogin.custId || '';

/** The end of the encrypted text depends on all of it, but can't be turned back. */
const idOf = ({ payee, amount, order = '' }: AskedPayment): string =>
  encryptForPhone(JSON.stringify([payer(), payee.toLowerCase(), order, hundredths(amount) || 0])).slice(-24);

export const isSamePayment = (one: AskedPayment, other: AskedPayment): boolean => idOf(one) === idOf(other);

const isFixed = ({ amount }: AskedPayment): boolean => hundredths(amount) > 0;

/**
 * The code on a shop's counter serves for any payment, even if it has a number. Only the amount that the customer enters
 * tells them apart.
 */
export const withAmount = (asked: AskedPayment, amount = ''): AskedPayment =>
  isFixed(asked) ? asked : { ...asked, amount, order: undefined };

const ofThisPage = ofPage<Payment>();

/** The page that pays it has opened. `givenUp` runs if the customer leaves without paying. */
export function beginPayment(asked: AskedPayment, givenUp?: () => void): void {
  const id = idOf(asked);
  const former = payments.get(id);
  const outcome = former?.now === 'sent' ? 'unknown' : former?.outcome;
  const alike = idOf({ ...asked, order: '' });
  const payment: Payment = { sentAt: 0, ...former, id, alike, outcome, now: 'open', givenUp };
  payments.set(id, payment);
  ofThisPage.value = payment;
  onLeaving(() => {
    if (payment.now === 'open') giveUp(payment);
  });
}

function giveUp(payment: Payment): void {
  payment.now = undefined;
  if (payment.outcome !== 'unknown') payment.givenUp?.();
}

/** The page sends an order. Call the returned function once that has ended: with true if the bank hasn't looked at it. */
export function noteSending(): (isUnsent: boolean) => void {
  const payment = ofThisPage.value;
  if (!payment) return () => {};
  const hasLeft = watchScreen();
  Object.assign(payment, { now: 'sent', sentAt: Date.now() });
  keep(payment);
  return (isUnsent) => {
    if (payment.now !== 'sent') return;
    // The bank may only have refused the MPIN.
    payment.now = hasLeft() ? undefined : 'open';
    keep(payment);
    if (isUnsent && hasLeft()) giveUp(payment);
  };
}

/** The outcome is known, or will never be if there is none. */
export function settlePayment(asked: AskedPayment, outcome?: { verdict: Verdict }): void {
  const payment = payments.get(idOf(asked));
  if (!payment) return;
  Object.assign(payment, { now: undefined, givenUp: undefined });
  const { verdict = 'pending' } = outcome ?? {};
  if (verdict === 'failure') return;
  payment.outcome = ({ success: 'made', debited: 'debited', pending: 'unknown' } as const)[verdict];
  // What the page sends after its payment is another order.
  if (ofThisPage.value === payment) ofThisPage.value = undefined;
  keep(payment);
}

/**
 * Tells an app or a shop the outcome, now and whenever it asks again for what has been paid. It hears of no refusal if
 * an earlier try may have paid the order: it would offer it again.
 */
export function tellAsker(asked: AskedPayment, tell: () => void): void {
  const payment = payments.get(idOf(asked));
  if (payment?.outcome === 'unknown') return;
  if (payment) payment.tellAsker = tell;
  tell();
}

/** Whether the customer has this payment before them, or has just sent it. They will see what comes of it. */
export const isInHand = (asked: AskedPayment): boolean => payments.get(idOf(asked))?.now !== undefined;

/** Waits until a payment can open. Returns whether it should. If it has been made before, the customer knows. */
export async function isWanted(asked: AskedPayment): Promise<boolean> {
  if (isInHand(asked)) return false;
  await outcomeRead();
  return !isInHand(asked) && mayRepeat(asked);
}

/**
 * A step before a payment is sent. Asks about the same payment only if that hasn't been done before the page opened, as
 * the customer decides whom to pay, or how much.
 */
export async function mayPay(asked: AskedPayment): Promise<boolean> {
  if (ofThisPage.value?.id === idOf(asked)) return true;
  if (!(await mayRepeat(asked))) return false;
  const { value: opened } = ofThisPage;
  beginPayment(asked, opened?.givenUp);
  if (opened) opened.now = undefined;
  return true;
}

async function mayRepeat(asked: AskedPayment): Promise<boolean> {
  await keptRead();
  const former = formerOf(asked);
  if (!former) return true;
  const payment = `payment ${isFixed(asked) ? `of ${rupees(asked.amount)} ` : ''}to ${asked.name}`;
  const outcome = former.now === 'sent' ? 'unknown' : (former.outcome ?? 'unknown');
  const news = {
    made: `Your ${payment} has already been made.`,
    debited: `Your ${payment} was not accepted, but the money has left your account.`,
    unknown: `We don't know yet whether your ${payment} has arrived. Please check your account first.`,
  }[outcome];
  const isOver = outcome === 'made' && asked.order && former.id === idOf(asked);
  if (!isOver && (await ask(`${news} Do you want to pay again?`))) return true;
  former.tellAsker?.();
  if (isOver) await tell('PLQ-INFORMATION', news);
  return false;
}

/** The same payment, if money has left for it, or may have. */
function formerOf(asked: AskedPayment): Payment | undefined {
  const id = idOf(asked);
  const alike = idOf({ ...asked, order: '' });
  const hasLeft = ({ now, outcome, sentAt, id: other }: Payment) => {
    // The next day, the same payment is probably a new one, unless it has the same number.
    const isNumbered = asked.order && other === id;
    const lasts = outcome === 'made' && !isNumbered ? day : longest;
    return now === 'sent' || (outcome && Date.now() < sentAt + lasts);
  };
  const own = payments.get(id);
  if (own && hasLeft(own)) return own;
  if (!isFixed(asked)) return undefined;
  // A shop shows an order as a code and as a link, and only one of them may have its number.
  return [...payments.values()].find(
    (other) => hasLeft(other) && other.alike === alike && (id === alike || other.id === alike),
  );
}
