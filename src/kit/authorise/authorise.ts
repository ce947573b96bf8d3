import type { OrderService } from '../../bank/service.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { reportStep } from '../../shell/analytics.ts';
import { type UnlockRules, unlockPayer } from '../../shell/payments/payer.ts';
import { tell } from '../../shell/question.ts';
import { endAtLogin } from '../../shell/session/end.ts';
import { stopCountDown } from '../countdown/countdown.ts';
import { startTries } from '../otpSheet/tries.ts';
import { bringPiece } from '../page/bringPiece.ts';
import { digitsOf, emptyEntry, hideEntry, waitForEntry } from './entry.ts';
import { isAccepted, type Outcome } from './outcome.ts';
import {
  askForOtp,
  forgetOtp,
  loggedInCustomer,
  type OrderOtp,
  payerBeforeLogin,
  sendAuthorised,
} from './request.ts';
import { type Answered, conclude, noteAnswer, type SendRules, tellRefusal } from './sendOnce.ts';
import { type Effect, expectOutcome } from './unseen.ts';

type Event = [screen: string, event: string];

/** What a request is for: the OTP comes first, then the transaction that it authorises. */
export type Purpose = 'otp' | 'transaction';

export interface Authorisation extends SendRules, UnlockRules {
  /** The screen's views. The panel is the one that is named "authorise". */
  views: { show(name: string): void; front(): string };
  /**
   * The service's fields. Built for each purpose, as some services need a different code in each. Undefined if data are
   * missing.
   */
  request(purpose: Purpose): object | undefined;
  /** What MPIN and OTP are for. Stands above them, and heads the messages about it. */
  name: string;
  /** Whether the customer may enter MPIN and OTP again after reading why the service has refused. */
  staysOpen?(outcome: Outcome, answer: unknown): boolean;
  /**
   * Reported when the panel opens, when MPIN and OTP are sent, when the service refuses, and when the customer gives
   * up.
   */
  events?: { opened?: Event; submitted?: Event | Event[]; refused?: Event; left?: Event };
}

/**
 * Lets the customer confirm an order with MPIN and OTP, and sends it. Returns what the bank has answered, or undefined
 * if the order hasn't gone out, or if the customer has read its outcome already.
 */
export async function authorise<Reply = unknown>(
  service: OrderService<object, Reply>,
  order: Authorisation & Effect,
): Promise<Answered<Reply> | undefined> {
  const { views, name } = order;
  const hasLeft = watchScreen();
  const from = views.front();
  const otp = await askForOtpOf(service, order);
  // An OTP opens the panel only for the order that it was sent for.
  if (!otp || views.front() !== from) {
    forgetOtp();
    return undefined;
  }

  report(order.events?.opened);
  document.getElementById('auth_subject')!.textContent = service.unlocks ? unlockSubject() : name;
  views.show('authorise');
  const sent = await sendFromPanel(otp, service, order, hasLeft);
  if (!hasLeft()) {
    stopCountDown();
    forgetOtp();
    emptyEntry();
    // The back key may have led further.
    if (views.front() === 'authorise') views.show(from);
  }
  return sent && conclude(sent.outcome, sent.reply, order, hasLeft);
}

/** Puts the panel into the page, as an SMS may be faster than the bank's reply, and asks for the OTP. */
async function askForOtpOf(service: OrderService, order: Authorisation): Promise<OrderOtp | undefined> {
  const customer = service.unlocks ? payerBeforeLogin : loggedInCustomer;
  if (service.unlocks && !customer.id()) {
    await tell('QZR-LOGIN-TECH');
    endAtLogin();
    return undefined;
  }
  const request = await requestFor('otp', service, order);
  if (!request) return undefined;
  bringPiece('authorise');
  emptyEntry();
  hideEntry();
  startTries();
  return askForOtp(customer, request, callIds(service).opened);
}

/** Sends the order whenever the customer submits, until the bank has judged it. Returns undefined if they give up. */
async function sendFromPanel<Reply>(
  otp: OrderOtp,
  service: OrderService<object, Reply>,
  order: Authorisation & Effect,
  hasLeft: () => boolean,
): Promise<{ outcome?: Outcome; reply?: Reply } | undefined> {
  const { events, staysOpen } = order;
  while (!hasLeft()) {
    if (!(await waitForEntry())) {
      report(events?.left);
      return undefined;
    }
    const request = await requestFor('transaction', service, order);
    if (request) {
      report(events?.submitted);
      expectOutcome(order);
    }
    const sent = request && (await sendAuthorised(otp, service.name, callIds(service).taken, request));
    // The customer has read what is wrong with the MPIN or the OTP.
    if (!sent) continue;
    const reply = sent.reply as Reply | undefined;
    const outcome = noteAnswer(service, { reply }, order);
    if (outcome && !isAccepted(outcome)) report(events?.refused);
    const isShown = !hasLeft() && outcome && !outcome.isUnclear;
    if (!isShown || !staysOpen?.(outcome, reply)) {
      // The payment sends the MPIN again.
      const isUnlocked = isShown && service.unlocks && outcome.verdict === 'success';
      if (isUnlocked) unlockPayer(reply as object, digitsOf('mpin'), order);
      return { outcome, reply };
    }
    emptyEntry();
    await tellRefusal(outcome);
  }
  return undefined;
}

/** The bank's records tell the two requests apart by these names. */
function callIds({ names: [opened, taken] = ['launchAuthDiv', 'validateAuthCB'] }: OrderService) {
  return { opened: `fernlight.app.${opened}`, taken: `fernlight.app.${taken}` };
}

/** The customer reads it if data are missing. */
async function requestFor(
  purpose: Purpose,
  { unlocks, alias, isOlder }: OrderService,
  order: Authorisation,
): Promise<object | undefined> {
  const request = order.request(purpose);
  if (!request) {
    await tell('QZR-LOGIN-TECH');
    return undefined;
  }
  return {
    ...(unlocks && { userId: Qzr.prelogin.custId, functionId: 'VALIDATETPINACCDETS' }),
    ...request,
    ...(alias && { TXN_Module_Alias: alias }),
    ...(!isOlder && { newapp: 'Y' }),
  };
}

/**
 * Before login, the panel only unlocks the payer's accounts. They pay afterwards. Without their name, another user of
 * the phone might type an MPIN of their own, and lock the payer's.
 */
function unlockSubject(): string {
  const payer = Qzr.addUser.UserList.find(({ custId }) => custId === Qzr.prelogin.custId);
  return ['To see your accounts', payer?.nickName].filter(Boolean).join(', ');
}

function report(reported: Event | Event[] = []): void {
  const events = typeof reported[0] === 'string' ? [reported as Event] : (reported as Event[]);
  for (const event of events) reportStep(...event);
}
