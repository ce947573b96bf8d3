import type { OrderService } from '../../bank/service.ts';
import { guarded } from '../../runtime/hooks.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { fernlight, publish, publishGlobals } from '../../runtime/namespace.ts';
import { forgetReply } from '../../runtime/server/reply.ts';
import { store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { isBusy } from '../../shell/busy.ts';
import { ofPage } from '../../shell/leaving.ts';
import { unlockPayer } from '../../shell/payer.ts';
import { tell } from '../../shell/question.ts';
import { noteChanges } from '../../shell/records.ts';
import { stopCountDown } from '../countdown/countdown.ts';
import { startTries } from '../otpSheet/tries.ts';
import { bringPiece } from '../page/bringPiece.ts';
import type { ViewOptions } from '../views/views.ts';
import { inPanel } from './entry.ts';
import { type Outcome, readOutcome } from './outcome.ts';
import { afterLogin, beforeLogin, sendAuthorised } from './request.ts';
import type { SendRules } from './sendOnce.ts';
import { type Effect, endUnseen, refreshBalances } from './unseen.ts';

type Event = [screen: string, event: string];

/** How the bank takes an order that is confirmed with MPIN and OTP: the row of the service. */
export type PanelService = Pick<OrderService, 'name' | 'alias' | 'names' | 'isOlder' | 'unlocks' | 'changes'>;

/** What a request is for: the OTP comes first, then the transaction that it authorises. */
export type Purpose = 'otp' | 'transaction';

export interface Authorisation extends SendRules {
  /** The screen's views. The panel is the one that is named "authorise". */
  views: { show(name: string): void; front(): string };
  /**
   * The service's fields. Built for each purpose, as some services need a different code in each. Undefined if data are
   * missing.
   */
  request(purpose: Purpose): object | undefined;
  /** What MPIN and OTP are for, in a line above them. */
  subject?(): string;
  result(outcome: Outcome, answer: unknown): void;
  /** Whether the customer may enter MPIN and OTP again after `result` has told them why. */
  staysOpen?(outcome: Outcome, answer: unknown): boolean;
  /**
   * Reported when the panel opens, when MPIN and OTP are sent, when the service refuses, and when the customer gives
   * up.
   */
  events?: { opened?: Event; submitted?: Event | Event[]; refused?: Event; left?: Event };
  /** Before login: further screens that pay from the accounts which this unlocks. */
  paysOn?: string[];
  /** Another proof instead of the panel, if the bank needs no OTP. Returns what the service would, with the MPIN. */
  withoutOtp?(): Promise<{ answer: object; mpin: string }>;
}

interface Authorise {
  /** Asks for the OTP. The panel opens when it is on its way. */
  start(): void;
  leave(): void;
}

/** The panel's row in a screen's table of views: the back key does nothing while it is open. */
export const authoriseView: ViewOptions<never> = { header: false, back: null };

/** Like `authoriseView`, but the back key closes the panel. */
export const leavablePanel: ViewOptions<never> = { ...authoriseView, back: () => current.value?.leave() };

/** What the panel's own buttons do. The panel belongs to the transaction that opened it. */
const current = ofPage<{ submit(): void; leave(): void }>();

/**
 * Lets the customer confirm a transaction with MPIN and OTP. A screen says what it asks for and what the
 * outcome means; the panel, the requests and every refusal are the same everywhere.
 */
export function authorise(
  chosen: PanelService | (() => PanelService),
  rules: Authorisation & Effect,
): Authorise {
  const { views, events } = rules;
  let service: PanelService;
  /** The view in which the customer confirmed, and to which they return. */
  let from: string;
  /** Whether the page that waits for the outcome is gone, even if its screen has been opened again. */
  let hasLeft: () => boolean;
  let name: string | undefined;

  function build(purpose: Purpose): object | undefined {
    const request = rules.request(purpose);
    if (!request) {
      void tell('QZR-LOGIN-TECH');
      return undefined;
    }
    return {
      ...(service.unlocks && { userId: Qzr.prelogin.custId, functionId: 'VALIDATETPINACCDETS' }),
      ...request,
      ...(service.alias && { TXN_Module_Alias: service.alias }),
      ...(!service.isOlder && { newapp: 'Y' }),
    };
  }

  function start(): void {
    service = typeof chosen === 'function' ? chosen() : chosen;
    hasLeft = watchScreen();
    from = views.front();
    // Even without an OTP: the flow notes what it orders when it is asked for the request.
    const request = build('otp');
    if (!request) return;
    name = rules.subject?.();
    if (rules.withoutOtp) {
      void rules.withoutOtp().then(({ answer, mpin }) => takeAnswer(answer, mpin));
      return;
    }
    bringPiece('authorise');
    const { MpinOtpAuth } = fernlight.app;
    MpinOtpAuth.initializeMPINOTPAUTH();
    startTries();
    const ask = service.unlocks ? MpinOtpAuth.PreLoginGenOTP : MpinOtpAuth.GenOTP;
    void ask(callId('opened'), request, open);
  }

  function open(): void {
    // An OTP opens the panel only for the order that it was sent for.
    if (views.front() !== from) return;
    current.value = {
      submit,
      leave() {
        report(events?.left);
        leave();
      },
    };
    globalThis.isAuthBack = true;
    report(events?.opened);
    // Before login, the panel only unlocks the payer's accounts. They pay afterwards.
    inPanel('auth_subject')!.textContent = service.unlocks ? 'To see your accounts' : (name ?? '');
    views.show('authorise');
  }

  function submit(): void {
    const { MpinOtpAuth } = fernlight.app;
    if (isBusy() || MpinOtpAuth.validateAuthOtpMpin()) return;
    const request = build('transaction');
    if (!request) return;
    report(events?.submitted);
    const session = service.unlocks ? beforeLogin : afterLogin;
    void sendAuthorised(session, { name: service.name, callId: callId('taken') }, request, takeAnswer);
  }

  /** The bank's records tell the two requests apart by these names. */
  function callId(step: 'opened' | 'taken'): string {
    const [opened, taken] = service.names ?? ['launchAuthDiv', 'validateAuthCB'];
    return `fernlight.app.${step === 'opened' ? opened : taken}`;
  }

  function leave(): void {
    close();
    views.show(from);
  }

  async function takeAnswer(answer?: unknown, mpin = typedMpin()): Promise<void> {
    // Data that is only shown, such as a card's number, is kept on the screen and nowhere else.
    if (rules.kind === 'inquiry') forgetReply();
    const outcome = readOutcome(answer, rules);
    noteChanges(service.changes, outcome);
    rules.answered?.(outcome);
    if (outcome?.verdict === 'failure') report(events?.refused);
    // A link may have led the customer elsewhere.
    if (!hasLeft()) {
      const canShow = outcome && !outcome.isUnclear;
      if (canShow && guarded(`answer of ${service.name}`, () => showOutcome(outcome, answer, mpin))) return;
      leave();
    }
    await endUnseen(outcome, { ...rules, name }, hasLeft, answer !== undefined);
  }

  function showOutcome(outcome: Outcome, answer: unknown, mpin: string): true {
    if (service.unlocks && outcome.verdict === 'success') unlockPayer(answer as object, mpin, rules.paysOn);
    if (rules.staysOpen?.(outcome, answer)) emptyEntry();
    else close();
    rules.result(outcome, answer);
    if (rules.kind === 'money') refreshBalances(outcome);
    return true;
  }

  globalThis.isAuthBack = false;
  return { start, leave };
}

const typedMpin = (): string => fernlight.app.MpinOtpAuth.getAuthMpinFieldValue();

function close(): void {
  globalThis.isAuthBack = false;
  current.value = undefined;
  stopCountDown();
  // The request was kept for another OTP, and may hold secrets such as the answer to a security question.
  store('TRANSACTIONCHECKSUMREQ', '');
  emptyEntry();
}

function emptyEntry(): void {
  const { MpinOtpAuth } = fernlight.app;
  MpinOtpAuth.clearFieldOTP();
  MpinOtpAuth.clearFieldMPIN();
}

function report(reported: Event | Event[] = []): void {
  const events = typeof reported[0] === 'string' ? [reported as Event] : (reported as Event[]);
  for (const event of events) reportStep(...event);
}

const app = {
  submitAuthorisation: (): void => current.value?.submit(),
  leaveAuthorisation: (): void => current.value?.leave(),
};
publish(fernlight.app, app);
publishGlobals({ isAuthBack: false });
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
declare global {
  /** The panel is open. */
  var isAuthBack: boolean;
}
