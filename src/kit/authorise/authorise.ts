import { fernlight, publish, publishGlobals } from '../../runtime/namespace';
import { tell } from '../../shell/question';
import { stopCountDown } from '../countdown/countdown';
import { paintResult, type Result } from '../result/result';
import type { View } from '../views/views';
import { type FlowName, flowOf, preLoginService } from './flows';
import { type Outcome, readOutcome } from './outcome';

type Event = [screen: string, event: string];

interface Authorisation {
  /** The screen's views. The panel is the one that is named "authorise", the result the one named "result". */
  views: { show(name: string): void };
  /** The view in which the customer has confirmed, and to which he comes back. */
  from?: string;
  /**
   * The service's fields, and `TXN_Amt` where money moves. Built for the OTP and anew for the authorisation;
   * nothing when the data for it are missing.
   */
  request(): object | undefined;
  /** What the result view shows. Nothing where the screen goes on by itself. */
  // biome-ignore lint/suspicious/noExplicitAny: every service has an answer of its own shape.
  result(outcome: Outcome, answer: any): Result | undefined;
  /**
   * Runs once the customer has read that nobody knows what came of it. Unless given, he comes back to where he
   * has confirmed.
   */
  unclear?(): void;
  /** A success has changed the balances: the accounts are fetched anew. */
  movesMoney?: boolean;
  /** Reported when the panel opens, and when MPIN and OTP are sent. */
  events?: { opened?: Event; submitted?: Event };
}

export interface Authorise {
  /** Asks for the OTP. The panel opens when it is on its way. */
  start(): void;
  /** Back from the panel. */
  leave(): void;
}

/** The panel's row in a screen's table of views: the back key does nothing while it is open. */
export const authoriseView: View<never> = { header: false, back: null, search: false };

/** What the panel's own buttons do: the panel belongs to the transaction that has opened it. */
let current: { submit(): void; leave(): void } | undefined;

/**
 * Lets the customer confirm a transaction with MPIN and OTP. A screen says what it asks for and what the
 * outcome means; the panel, the requests and every refusal are the same everywhere.
 */
export function authorise(name: FlowName, spec: Authorisation): Authorise {
  const flow = flowOf(name);
  const { views, from = 'confirm', events, movesMoney } = spec;
  const isBeforeLogin = flow.service === preLoginService;

  function build(): object | undefined {
    const request = spec.request();
    if (!request) return undefined;
    return {
      ...(isBeforeLogin && { userId: Qzr.prelogin.custId, functionId: 'VALIDATETPINACCDETS' }),
      ...request,
      ...(flow.alias && { TXN_Module_Alias: flow.alias }),
      newapp: 'Y',
    };
  }

  function start(): void {
    if (isOTPGeneCallInProgress) return;
    const request = build();
    if (!request) {
      tell('QZR-LOGIN-TECH');
      return;
    }
    publishSteps();
    const { MpinOtpAuth } = fernlight.app;
    MpinOtpAuth.initializeMPINOTPAUTH();
    const ask = isBeforeLogin ? MpinOtpAuth.PreLoginGenOTP : MpinOtpAuth.GenOTP;
    ask(`fernlight.app.${flow.opened}`, request);
  }

  function open(): void {
    current = { submit, leave };
    globalThis.isAuthBack = true;
    report(events?.opened);
    views.show('authorise');
  }

  function submit(): void {
    const { MpinOtpAuth } = fernlight.app;
    if (isServerCallInProgress || MpinOtpAuth.validateAuthOtpMpin()) return;
    const request = build();
    if (!request) {
      tell('QZR-LOGIN-TECH');
      return;
    }
    report(events?.submitted);
    const [mpin, otp] = [MpinOtpAuth.getAuthMpinFieldValue(), MpinOtpAuth.getAuthOtpFieldValue()];
    MpinOtpAuth.ValidateAuth(mpin, otp, request, `fernlight.app.${flow.result}`, flow.service, isBeforeLogin);
  }

  function leave(): void {
    close();
    views.show(from);
  }

  async function take(answer: unknown): Promise<void> {
    const outcome = readOutcome(answer);
    if (!outcome) {
      // The money may be gone: the customer has to see what he has before he tries again.
      if (movesMoney) globalThis.isAmtDebited = true;
      if (spec.unclear) close();
      else leave();
      await tell('QZR-LOGIN-TECH');
      spec.unclear?.();
      return;
    }
    close();
    const result = spec.result(outcome, answer);
    if (result) {
      paintResult(result);
      views.show('result');
    }
    if (!movesMoney || outcome.look === 'failure') return;
    globalThis.isAmtDebited = true;
    fernlight.app.common.getCust360AccountList();
  }

  /** The panel finds the steps by their names. Screens share some of them, so they are set anew each time. */
  function publishSteps(): void {
    putAt(flow.opened, open);
    putAt(flow.result, take);
  }

  Object.assign(globalThis, { gOTPRetry: 0, isAuthBack: false });
  publishSteps();
  return { start, leave };
}

/** Nothing of what the customer has entered stays behind. */
function close(): void {
  globalThis.isAuthBack = false;
  current = undefined;
  stopCountDown();
  fernlight.app.MpinOtpAuth.clearFieldOTP();
  fernlight.app.MpinOtpAuth.clearFieldMPIN();
}

function report(event: Event | undefined): void {
  if (event) fernlight.app.common.setGACustEvntScr(...event);
}

/** Puts a function under `fernlight.app`, by a name such as "FD_Redemption.launchAuthDiv". */
function putAt(path: string, step: unknown): void {
  const names = path.split('.');
  const last = names.pop()!;
  let owner: Record<string, unknown> = fernlight.app;
  for (const name of names) {
    owner[name] ??= {};
    owner = owner[name] as Record<string, unknown>;
  }
  owner[last] = step;
}

const app = {
  submitAuthorisation: (): void => current?.submit(),
  leaveAuthorisation: (): void => current?.leave(),
};
publish(fernlight.app, app);
publishGlobals({ isAuthBack: false });
type Published = typeof app;
declare module '../../runtime/namespace' {
  interface App extends Published {}
}
declare global {
  /** The panel is open. */
  var isAuthBack: boolean;
}
