import type { Verdict } from '../bank/service.ts';
import { deleteRows, readRows, runSql } from '../bridge/sql.ts';
import { bankNow } from '../runtime/formats/bankNow.ts';
import { writeDate } from '../runtime/formats/dates.ts';
import { momentText } from '../runtime/formats/days.ts';
import { watchScreen } from '../runtime/loader/watch.ts';
import { isInFront } from '../runtime/page/visibility.ts';
import { rupees } from './amountTexts.ts';
import { busyWhile } from './busy.ts';
import { encryptForPhone } from './credentials/protection.ts';
import { ofPage, onLeaving } from './leaving.ts';
import { hundredths } from './moneySums.ts';
import { outcomeRead } from './orders.ts';
import { ask } from './question.ts';
import { belongsTo } from './session/owners.ts';
import { activeUser } from './users/activeUser.ts';

/*
 * Nobody pays twice without a question. On a slow line customers go back to the shop and ask again, and if the app has
 * closed before the bank's answer, they order the same once more. So the phone remembers what has left it, as marks that
 * nobody can read. Payments are alike if they share one.
 */

/** What another app, a code, the shopping portal or the credit card's page asks the customer to pay. */
export interface AskedPayment {
  /** The payee's address, or whatever else the money goes to, and its name for the customer. */
  payee: string;
  name: string;
  /** Empty if the customer decides. */
  amount: string;
  /** The payee's numbers for the order. Any of them identifies it, whatever it costs by then. */
  numbers?: (string | undefined)[];
  /** Tells who has asked what came of it. Without a verdict, the customer hasn't paid. */
  tell?(verdict?: Verdict, reply?: unknown): void;
}

/** A payment by its marks. */
interface Payment {
  /** Undefined if only the customer has thought of it. */
  asked?: AskedPayment;
  /** Payee and amount, as long as nobody knows whether the payment has arrived. */
  sum: string[];
  /** Payee, amount and day, once it is made: tomorrow's bus costs as much as today's. */
  today: string[];
  numbers: string[];
  sentAt?: string;
}

/** A payment that has left the phone. It keeps texts only, as some containers return nothing else. */
interface Sent {
  /** In milliseconds. */
  sentAt: string;
  marks: string;
  /** Empty as long as nobody knows whether the payment has arrived. */
  made: string;
  /** The bank's answer, for an app that asks again. It isn't kept. */
  reply?: unknown;
}

interface Outcome {
  verdict: Verdict;
  /** Set if there is no doubt about the money, although something is still to come. */
  isPaid?: boolean;
  isPartly?: boolean;
}

/** The latest comes first. */
let sent: Sent[] = [];
/** Payments without an answer. Customers will see what comes of them. */
const onTheirWay = new Set<Payment>();
belongsTo('customer', {
  forget() {
    onTheirWay.clear();
    for (const one of sent) one.reply = undefined;
  },
});

/** What waits for the customer's answer, what the open page is for, and what it sends next. */
const waiting = ofPage<Payment>();
const opened = ofPage<Payment>();
const next = ofPage<Payment>();

/** Before the login, the payer is the user who is selected there, or was when the customer went on. */
const payer = (): string => Qzr.custDetails.userId || activeUser()?.custId || Qzr.prelogin.custId || '';

/** The end of the encrypted text depends on all of it, but can't be turned back. */
const markOf = (...facts: unknown[]): string =>
  encryptForPhone(JSON.stringify([payer(), ...facts])).slice(-24);

const thisDay = (): string => writeDate(bankNow(), 'd MMM yyyy');

function paymentOf(asked: AskedPayment): Payment {
  const { amount, numbers = [] } = asked;
  const [payee, sum] = [asked.payee.toLowerCase(), hundredths(amount)];
  // The code on a shop's counter serves for any payment, even if it has a number.
  if (!(sum > 0)) return { asked, sum: [], today: [], numbers: [] };
  return {
    asked,
    sum: [markOf(payee, sum)],
    today: [markOf(payee, sum, thisDay())],
    numbers: numbers.filter(Boolean).map((number) => markOf(payee, number)),
  };
}

const hasAny = ({ marks }: Sent, ...wanted: string[][]): boolean =>
  wanted.flat().some((mark) => marks.includes(mark));

const isAlike = (one: Sent, { sum, today, numbers }: Payment): boolean => hasAny(one, sum, today, numbers);

const database = 'QZRTROV.sqlite';
const table = 'tb_mb_sent_payments';

async function readSent(): Promise<void> {
  const columns = 'sentAt TEXT PRIMARY KEY, marks TEXT, made TEXT';
  await runSql(database, `CREATE TABLE IF NOT EXISTS ${table} (${columns})`);
  sent.push(...((await readRows<Sent>(database, { table })) ?? []));
}

function keep({ sentAt = '', sum, today, numbers }: Payment, made = '', reply?: unknown): void {
  const marks = [made ? today : sum, numbers].flat().join(' ');
  if (!marks) return;
  sent = [{ sentAt, marks, made, reply }, ...sent.filter((one) => one.sentAt !== sentAt)];
  void runSql(database, `INSERT OR REPLACE INTO ${table} VALUES (?, ?, ?)`, [sentAt, marks, made]);
}

function forget(isGone: (one: Sent) => boolean): void {
  for (const { sentAt } of sent.filter(isGone)) {
    void deleteRows(database, { table, where: 'sentAt = ?', values: [sentAt] });
  }
  sent = sent.filter((one) => !isGone(one));
}

const day = 24 * 60 * 60 * 1000;

/** After some days, the account shows what has become of a payment. Next week's must not be taken for it. */
const isOver = ({ sentAt, made }: Sent): boolean => Date.now() - Number(sentAt) > (made ? 30 : 5) * day;

/** The phone is read once in a run. */
let reading: Promise<void> | undefined;

async function findFormer(payment: Payment): Promise<Sent | undefined> {
  reading ??= busyWhile(readSent());
  await reading;
  forget(isOver);
  return sent.find((one) => isAlike(one, payment));
}

/** `doubt` is what customers should know if nobody knows yet whether the former payment has arrived. */
function askAgain({ sentAt, made }: Sent, what: string, doubt = usualDoubt): Promise<boolean> {
  const moment = momentText(new Date(Number(sentAt)).toISOString()).replace(`on ${thisDay()}`, 'today');
  return ask(
    made
      ? `You paid ${what} at ${moment}. Do you want to pay again?`
      : `You sent ${what} at ${moment}. ${doubt} Do you want to send it again?`,
  );
}

const usualDoubt = 'The money may have left your account. Please check your balance first.';

export const isSamePayment = (one: AskedPayment, other: AskedPayment): boolean =>
  JSON.stringify(one) === JSON.stringify(other);

/**
 * Whether the customer has this payment before them, or has just sent it. They will see what comes of it. Who asks again at
 * its result wants another one.
 */
export const isInHand = (asked: AskedPayment): boolean =>
  [waiting.value, isInFront('result') ? undefined : opened.value, ...onTheirWay].some(
    (payment) => payment?.asked && isSamePayment(payment.asked, asked),
  );

/**
 * Waits until the customer is free for a payment, and asks them if they have paid the same before, or may have. Returns
 * whether its page should open.
 */
export async function admitPayment(asked: AskedPayment): Promise<boolean> {
  if (isInHand(asked)) return false;
  const payment = paymentOf(asked);
  waiting.value = payment;
  await outcomeRead();
  const former = await findFormer(payment);
  const isWanted = !former || (await askAgain(former, inWords(payment, asked, former)));
  waiting.value = undefined;
  if (isWanted) return true;
  // Without a number, the former payment is all that is known of this order.
  const isPaid = former.made && payment.numbers.length === 0;
  answer(payment, isPaid ? 'success' : undefined, former.reply);
  return false;
}

/** An order that has changed may have cost something else. */
const inWords = ({ sum, today }: Payment, { name, amount }: AskedPayment, former: Sent): string =>
  hasAny(former, sum, today) ? `${rupees(amount)} to ${name}` : `money to ${name} for this order`;

/** Call this when the page of a payment has opened. */
export function beginPayment(asked: AskedPayment): void {
  const payment = paymentOf(asked);
  opened.value = payment;
  onLeaving(() => answer(payment));
}

/** Tells who has asked for a payment that it can't open. */
export async function refusePayment(asked: AskedPayment, verdict?: Verdict): Promise<void> {
  const payment = paymentOf(asked);
  await findFormer(payment);
  answer(payment, verdict);
}

/**
 * Each request gets one answer. Nobody hears that an order isn't paid if it is, or may be: they would offer it again.
 */
function answer({ asked, sum, numbers }: Payment, verdict?: Verdict, reply?: unknown): void {
  const former = sent.find((one) => hasAny(one, numbers.length > 0 ? numbers : sum));
  if (!asked?.tell || former?.made === '') return;
  if (former) asked.tell('success', former.reply);
  else asked.tell(verdict, reply);
  asked.tell = undefined;
}

/**
 * The customer has confirmed an order on the open page. `text` is what moves to whom, in one line, and `doubt` what they
 * should know if the same order is still in doubt: they are asked then. What is clearly made can be ordered again at once.
 * Returns undefined if they don't want to, otherwise a function that takes the bank's answer.
 */
export async function admitOrder(
  text: string,
  doubt: string,
): Promise<((outcome?: Outcome, reply?: unknown) => void) | undefined> {
  next.value = undefined;
  if (!text) return () => {};
  const payment = opened.value ?? { sum: [], today: [], numbers: [] };
  // What others ask for at a price has been admitted before its page opened.
  if (payment.today.length === 0) {
    payment.sum = [markOf(text)];
    const former = await findFormer(payment);
    if (former && !(await askAgain(former, 'the same order', doubt))) return undefined;
  }
  next.value = payment;
  return (outcome, reply) => settle(payment, outcome, reply);
}

/**
 * The open page sends an order. Call the returned function when that has ended, with true if the bank hasn't looked at
 * the order.
 */
export function noteSending(): (isUnsent: boolean) => void {
  const payment = next.value;
  if (!payment) return () => {};
  const hasLeft = watchScreen();
  const sentAt = String(Date.now());
  payment.sentAt = sentAt;
  keep(payment);
  onTheirWay.add(payment);
  return (isUnsent) => {
    // After a logout nobody reads the answer, so the payment stays in doubt.
    if (!onTheirWay.delete(payment)) return;
    // Whoever reads an answer about the payment settles it at once. Otherwise the bank has only refused the MPIN.
    setTimeout(() => {
      if (payment.sentAt !== sentAt) return;
      forget((one) => one.sentAt === sentAt);
      if (isUnsent && hasLeft()) answer(payment);
    });
  };
}

/** The bank has judged a payment. Without an outcome, its answer is lost. */
function settle(payment: Payment, outcome?: Outcome, reply?: unknown): void {
  const { verdict, isPaid, isPartly } = outcome ?? {};
  const isMade = verdict === 'success' || isPaid || isPartly;
  if (verdict === 'failure') forget((one) => one.sentAt === payment.sentAt);
  else keep(payment, isMade ? 'Y' : '', reply);
  // Who has paid again has found out about the former payment.
  if (isMade) forget((one) => !one.made && isAlike(one, payment));
  // What the page sends next is another order.
  if (verdict !== 'failure' && next.value === payment) next.value = undefined;
  payment.sentAt = undefined;
  answer(payment, verdict, reply);
}
