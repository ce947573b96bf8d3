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
 * So the phone remembers what each customer has paid, also while the app is closed.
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

/** What came of a payment, if money has left for it, or may have. "debited": it was refused all the same. */
const outcomes = { success: 'made', debited: 'debited', pending: 'unknown' } as const;
type Outcome = (typeof outcomes)[keyof typeof outcomes];

/** A payment as the phone keeps it. Nobody can read from its IDs who was paid, or how much. */
interface Kept {
  id: string;
  /** The ID that it has without the number of its order. */
  alike: string;
  outcome?: Outcome;
  /** When it was last sent, in milliseconds. */
  sentAt: number;
}

interface Payment extends Kept {
  /** "open" while its page is open, "sent" until the bank answers. */
  now?: 'open' | 'sent';
  /** Tells the app or shop that the customer hasn't paid. */
  givenUp?: () => void;
  /** Repeats the outcome to an app or a shop that asks again. */
  tellAsker?: () => void;
}

const payments = new Map<string, Payment>();
belongsTo('customer', {
  forget() {
    for (const payment of payments.values()) {
      payment.outcome = outcomeOf(payment);
      Object.assign(payment, { now: undefined, givenUp: undefined, tellAsker: undefined });
    }
  },
});

/** Until the bank answers, nobody knows the outcome. */
const outcomeOf = ({ now, outcome }: Payment): Outcome | undefined => (now === 'sent' ? 'unknown' : outcome);

/** Before the login, the payer is the user who is selected there, or was when the customer went on. */
const payer = (): string => Qzr.custDetails.userId || activeUser()?.custId || Qzr.prelogin.custId || '';

/** The end of the encrypted text depends on all of it, but can't be turned back. */
const idOf = ({ payee, amount, order = '' }: AskedPayment): string =>
  encryptForPhone(JSON.stringify([payer(), payee.toLowerCase(), order, hundredths(amount) || 0])).slice(-24);

const idWithoutOrder = (asked: AskedPayment): string => idOf({ ...asked, order: '' });

export const isSamePayment = (one: AskedPayment, other: AskedPayment): boolean => idOf(one) === idOf(other);

const isFixed = ({ amount }: AskedPayment): boolean => hundredths(amount) > 0;

/**
 * The code on a shop's counter serves for any payment, even if it has a number. Only the amount that the customer enters
 * tells them apart.
 */
export const withAmount = (asked: AskedPayment, amount = ''): AskedPayment =>
  isFixed(asked) ? asked : { ...asked, amount, order: undefined };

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

/** The phone is read once in a run. */
let reading: Promise<void> | undefined;

/** Keeps a payment as if the app closed now: an order on its way stays in doubt then. */
function keep(payment: Payment): void {
  const { id, alike, sentAt } = payment;
  const outcome = outcomeOf(payment);
  if (outcome) {
    const row = [id, alike, outcome, sentAt];
    void runSql(database, `INSERT OR REPLACE INTO ${table} VALUES (?, ?, ?, ?)`, row);
  } else void deleteRows(database, { table, where: 'id = ?', values: [id] });
}

/** The payment that the open page is about. */
const ofThisPage = ofPage<Payment>();

/** Call this when the payment's page has opened. `givenUp` runs if the customer leaves without paying. */
export function beginPayment(asked: AskedPayment, givenUp?: () => void): void {
  const id = idOf(asked);
  const former = payments.get(id);
  const outcome = former && outcomeOf(former);
  const alike = idWithoutOrder(asked);
  const payment: Payment = { sentAt: 0, ...former, id, alike, outcome, now: 'open', givenUp };
  payments.set(id, payment);
  ofThisPage.value = payment;
  onLeaving(() => {
    if (payment.now === 'open') giveUp(payment);
  });
}

function giveUp(payment: Payment): void {
  payment.now = undefined;
  // An earlier try may have paid it.
  if (payment.outcome !== 'unknown') payment.givenUp?.();
}

/**
 * The open page sends an order. Call the returned function when that has ended, with true if the bank hasn't looked at
 * the order.
 */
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

/** The bank has judged a payment. Without an outcome, its answer is lost. */
export function settlePayment(asked: AskedPayment, outcome?: { verdict: Verdict }): void {
  const payment = payments.get(idOf(asked));
  if (!payment) return;
  Object.assign(payment, { now: undefined, givenUp: undefined });
  const { verdict = 'pending' } = outcome ?? {};
  if (verdict === 'failure') return;
  payment.outcome = outcomes[verdict];
  // What the page sends next is another order.
  if (ofThisPage.value === payment) ofThisPage.value = undefined;
  keep(payment);
}

/**
 * Tells an app or a shop the outcome, now and whenever it asks again for what has been paid. While an earlier try may
 * have paid the order, it hears of no refusal: it would offer the order again.
 */
export function tellAsker(asked: AskedPayment, tell: () => void): void {
  const payment = payments.get(idOf(asked));
  if (payment?.outcome === 'unknown') return;
  if (payment) payment.tellAsker = tell;
  tell();
}

/** Whether the customer has this payment before them, or has just sent it. They will see what comes of it. */
export const isInHand = (asked: AskedPayment): boolean => payments.get(idOf(asked))?.now !== undefined;

/** Waits until a payment can open, and returns whether it should. The customer knows if it has been made before. */
export async function isWanted(asked: AskedPayment): Promise<boolean> {
  if (isInHand(asked)) return false;
  await outcomeRead();
  return !isInHand(asked) && mayRepeat(asked);
}

/**
 * For a step before the order, if the customer decides whom to pay, or how much. What was asked before the page opened
 * isn't asked again.
 */
export async function mayPay(asked: AskedPayment): Promise<boolean> {
  if (ofThisPage.value?.id === idOf(asked)) return true;
  if (!(await mayRepeat(asked))) return false;
  const { value: opened } = ofThisPage;
  beginPayment(asked, opened?.givenUp);
  if (opened) opened.now = undefined;
  return true;
}

/** Asks customers before they pay the same again. An order with a number can't be paid twice. */
async function mayRepeat(asked: AskedPayment): Promise<boolean> {
  reading ??= readKept();
  await reading;
  const former = formerOf(asked);
  const outcome = former && outcomeOf(former);
  if (!outcome) return true;
  const payment = `payment ${isFixed(asked) ? `of ${rupees(asked.amount)} ` : ''}to ${asked.name}`;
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
  const alike = idWithoutOrder(asked);
  const counts = (payment: Payment) => {
    const outcome = outcomeOf(payment);
    // The next day, the same payment is probably a new one, unless it has the same number.
    const isNumbered = asked.order && payment.id === id;
    const lasts = outcome === 'made' && !isNumbered ? day : longest;
    return outcome && Date.now() < payment.sentAt + lasts;
  };
  const own = payments.get(id);
  if (own && counts(own)) return own;
  if (!isFixed(asked)) return undefined;
  // A shop shows an order as a code and as a link, and only one of them may have its number.
  return [...payments.values()].find(
    (other) => counts(other) && other.alike === alike && (id === alike || other.id === alike),
  );
}
