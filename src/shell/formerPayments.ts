import type { Said, Verdict } from '../bank/service.ts';
import { deleteRows, readRows, runSql } from '../bridge/sql.ts';
import { bankNow } from '../runtime/formats/bankNow.ts';
import { writeDate } from '../runtime/formats/dates.ts';
import { momentText } from '../runtime/formats/days.ts';
import { watchScreen } from '../runtime/loader/watch.ts';
import { isInFront } from '../runtime/page/visibility.ts';
import { busyWhile } from './busy.ts';
import { encryptForPhone } from './credentials/protection.ts';
import { ofPage, onLeaving } from './leaving.ts';
import { hundredths } from './moneySums.ts';
import { ask } from './question.ts';
import { returnTo } from './screens.ts';
import { belongsTo } from './session/owners.ts';
import { activeUser } from './users/activeUser.ts';
import { nextOnWayBack } from './way.ts';

/*
 * Nobody pays twice without a question. On a slow line customers order the same again, or go back to the shop that asks
 * for it, and the app may close before the bank answers. So the phone remembers what has left it.
 */

/** What a person, another app, a code, the shopping portal or the credit card's page asks the customer to pay. */
export interface AskedPayment {
  payee: string;
  /** Empty if the customer decides. */
  amount: string;
  /** The payee's numbers for it. Any of them identifies it, whatever it costs by then. */
  numbers?: (string | undefined)[];
  /** Gets the outcome. Without a verdict, the customer hasn't paid. */
  tell?(verdict?: Verdict, reply?: unknown): void;
}

/** A payment as the phone keeps it: in texts, because some containers return nothing else. */
export interface Payment {
  sentAt: string;
  /** What moves to whom, then the payee's numbers. Nobody can read them, but payments are alike if they share one. */
  marks: string;
  /** Empty as long as nobody knows whether the payment has arrived. */
  made: string;
  /** Set until the bank has answered. The reply is for an app that asks again. The phone keeps neither. */
  asked?: AskedPayment;
  reply?: unknown;
}

/** The latest comes first. */
let payments: Payment[] = [];
belongsTo('customer', {
  forget() {
    // Copies, so that nothing of the ended session can change them any more.
    payments = payments.map(({ sentAt, marks, made }) => ({ sentAt, marks, made }));
  },
});

/** What the open page is asked to pay, and the former payment that the customer wants to repeat there. */
const opened = ofPage<AskedPayment>();
const repeated = ofPage<Payment>();

/** Before the login, the payer is the user who is selected there, or was when the customer went on. */
const payer = (): string => Qzr.custDetails.userId || activeUser()?.custId || Qzr.prelogin.custId || '';

/** The end of the encrypted text depends on all of it, but can't be turned back. */
const markOf = (...facts: unknown[]): string =>
  encryptForPhone(JSON.stringify([payer(), ...facts])).slice(-24);

/** The code on a shop's counter serves for any payment, even if it has a number. */
const isPriced = (asked?: AskedPayment): asked is AskedPayment => hundredths(asked?.amount) > 0;

function paymentOf(asked?: AskedPayment, moved = ''): Payment {
  const numbers = (isPriced(asked) && asked.numbers?.filter(Boolean)) || [];
  const marks = [markOf(moved), ...numbers.map((number) => markOf(asked?.payee, number))];
  return { sentAt: '', marks: marks.join(' '), made: '', asked };
}

function shareNumber(one: Payment, { marks }: Payment): boolean {
  const [, ...numbers] = marks.split(' ');
  return numbers.some((number) => one.marks.includes(number));
}

const isNumbered = ({ marks }: Payment): boolean => marks.includes(' ');

/** Whether a payment has a number of its own, and none in common with the other. */
const hasOtherNumber = (one: Payment, other: Payment): boolean => isNumbered(one) && !shareNumber(one, other);

const timeOf = ({ sentAt }: Payment): string =>
  momentText(sentAt).replace(`on ${writeDate(bankNow(), 'd MMM yyyy')}`, 'today');

/** Tomorrow's bus costs as much as today's. */
const areAlike = (one: Payment, other: Payment): boolean =>
  shareNumber(one, other) ||
  (one.marks.startsWith(other.marks.split(' ')[0]) && (!one.made || timeOf(one).endsWith('today')));

const database = 'QZRTROV.sqlite';
const table = 'tb_mb_sent_payments';

async function readKept(): Promise<void> {
  // The table of earlier versions.
  void runSql(database, 'DROP TABLE IF EXISTS tb_mb_user_payments');
  const columns = 'sentAt TEXT PRIMARY KEY, marks TEXT, made TEXT';
  await runSql(database, `CREATE TABLE IF NOT EXISTS ${table} (${columns})`);
  const kept = (await readRows<Payment>(database, { table })) ?? [];
  payments = [...payments, ...kept.reverse()];
}

let reading: Promise<unknown> | undefined;

/** Some containers never answer. After a few seconds, the customer can pay all the same. */
function readOnce(): Promise<unknown> {
  reading ??= Promise.race([readKept(), new Promise((goOn) => setTimeout(goOn, 3000))]);
  return reading;
}

function drop(isGone: (one: Payment) => boolean): void {
  for (const { sentAt } of payments.filter(isGone)) {
    void deleteRows(database, { table, where: 'sentAt = ?', values: [sentAt] });
  }
  payments = payments.filter((one) => !isGone(one));
}

/** The customer may have logged in since it was sent, which leaves a copy. */
const dropRefused = ({ sentAt }: Payment): void => drop((one) => one.sentAt === sentAt);

/** Keeps a payment when it leaves, as the app may close before the bank answers. */
export function keepPayment(payment: Payment): void {
  payment.sentAt ||= new Date(Date.now()).toISOString();
  const { sentAt, marks, made } = payment;
  payments = [payment, ...payments.filter((one) => one.sentAt !== sentAt)];
  void runSql(database, `INSERT OR REPLACE INTO ${table} VALUES (?, ?, ?)`, [sentAt, marks, made]);
}

const day = 24 * 60 * 60 * 1000;

/** After some days, the account shows what has become of a payment. Next week's must not be taken for it. */
const isOver = ({ sentAt, made }: Payment): boolean =>
  !(Date.now() - Date.parse(sentAt) < (made ? 30 : 5) * day);

/**
 * The customer has confirmed an order. `moved` is what moves to whom, in one line. Asks them if the same is still in doubt,
 * which `doubt` explains, or if somebody asks for what is already made. Returns undefined if they don't want it again.
 */
export async function admitPayment(moved: string, doubt: string): Promise<Payment | undefined> {
  const hasLeft = watchScreen();
  await busyWhile(readOnce());
  if (hasLeft()) return undefined;
  drop(isOver);
  const asked = opened.value;
  const payment = paymentOf(asked, moved);
  const former = payments.find((one) => areAlike(one, payment) && (!one.made || isPriced(asked)));
  if (!former || former === repeated.value) return payment;
  const question = former.made
    ? `You paid this at ${timeOf(former)}. Do you want to pay again?`
    : `You sent this at ${timeOf(former)}. ${doubt} Do you want to send it again?`;
  if (await ask(question, undefined, undefined, { title: moved })) {
    repeated.value = former;
    return payment;
  }
  if (isPriced(asked)) {
    // Without a number, the former payment is all that is known of this one.
    const isPaid = former.made && !isNumbered(payment);
    answer({ ...payment, reply: former.reply }, isPaid ? 'success' : undefined);
    returnTo(nextOnWayBack());
  }
  return undefined;
}

/** A payment hasn't left after all: the MPIN was wrong, for instance. */
export function takeBackPayment(payment: Payment): void {
  dropRefused(payment);
  if (payment.asked !== opened.value) answer(payment);
}

/** The bank has judged a payment. Without an outcome, its answer is lost. */
export function settlePayment(
  payment: Payment,
  { verdict, isPaid, isPartly }: Judged = {},
  reply?: unknown,
): void {
  if (payment.asked) payment.reply = reply;
  payment.made = verdict === 'success' || isPaid || isPartly ? 'Y' : '';
  if (payment.made) endDoubt(payment);
  if (verdict === 'failure') dropRefused(payment);
  else keepPayment(payment);
  answer(payment, verdict);
  payment.asked = undefined;
}

/** Customers who pay again have found out about the former payment. An order with another number may still be paid. */
function endDoubt(payment: Payment): void {
  const isFormer = (one: Payment) => !one.made && one.sentAt < payment.sentAt && areAlike(one, payment);
  for (const one of payments.filter((former) => isFormer(former) && hasOtherNumber(former, payment))) {
    // From now on, only its number identifies it.
    one.marks = one.marks.replace(/^\S+/, '-');
    keepPayment(one);
  }
  drop(isFormer);
}

type Judged = Pick<Said, 'isPaid' | 'isPartly'> & { verdict?: Verdict };

/**
 * Each request gets one answer, or none while nobody knows it. Told that an order isn't paid, a shop would offer it again.
 */
function answer(payment: Payment, verdict?: Verdict): void {
  const { asked, reply } = payment;
  const tell = asked?.tell;
  if (!tell) return;
  asked.tell = undefined;
  const isOther = (one: Payment) => isNumbered(payment) && hasOtherNumber(one, payment);
  if (payments.some((one) => !one.made && areAlike(one, payment) && !isOther(one))) return;
  const former = payments.find((one) => shareNumber(one, payment));
  if (former) tell('success', former.reply);
  else tell(verdict, reply);
}

/** Call this when the page of a payment has opened. The page's order does the rest. */
export function beginPayment(asked: AskedPayment): void {
  opened.value = asked;
  onLeaving(() => {
    // The bank's answer will tell what came of an order that is on its way.
    if (!payments.some((one) => one.asked === asked)) void refusePayment(asked);
  });
}

/** The customer doesn't pay what somebody asks for. */
export async function refusePayment(asked: AskedPayment, verdict?: Verdict): Promise<void> {
  const payment = paymentOf(asked);
  await readOnce();
  answer(payment, verdict);
}

export const isSamePayment = (one: AskedPayment, other: AskedPayment): boolean =>
  JSON.stringify(one) === JSON.stringify(other);

/**
 * Whether the customer has this payment before them, or has just sent it. They will see what comes of it. At its result, the
 * same request is for another payment.
 */
export const isInHand = (asked: AskedPayment): boolean =>
  [isInFront('result') ? undefined : opened.value, ...payments.map((payment) => payment.asked)].some(
    (one) => one && isSamePayment(one, asked),
  );
