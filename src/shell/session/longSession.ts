import { fernlight, publish } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { isNull } from '../../runtime/values.ts';
import { isIOS } from '../device.ts';
import { ask, tell } from '../question.ts';

/*
 * A session that lasts long is interrupted at fixed intervals, however busy the customer is. He may go on
 * after each question but the last, which ends the session. The dashboard sets the interval and the number
 * of interruptions; the next page that opens starts them.
 */

/** What each kind of interruption says, unless the bank's device check brought another text. */
const texts = {
  FirstPopUp: "You are using Mavro for a longer time. Click 'YES' to continue using it.",
  SecondPopUp:
    "You are using Mavro for a longer time. You will be logged out in the next timeout. Kindly re-login to have uninterrupted services. Click 'YES' to continue using.",
  ThirdPopup:
    'You have reached the maximum limit of active session timeout. Kindly re-login to continue using Mavro.',
};

const textOf = (kind: keyof typeof texts): string => Qzr.deRegCheckforLoginpin?.[kind] || texts[kind];

const isSetUp = (): boolean => !isNull(isTimeoutexceed) && !isNull(isTimeoutexceedCount);

/** Starts the interruptions, once, when the dashboard has set them up. */
export function armLongSession(): void {
  if (!isSetUp() || isTimeoutexceeddone) return;
  globalThis.isTimeoutexceeddone = true;
  interruptLater(() => question('FirstPopUp'));
}

export function endLongSession(): void {
  clearTimeout(setTimeoutTimer);
  Object.assign(globalThis, { isTimeoutexceeddone: false, isTimeoutexceed: '', isTimeoutexceedCount: '' });
  store('Scanback', '');
}

function interruptLater(interrupt: () => void): void {
  clearTimeout(setTimeoutTimer);
  globalThis.setTimeoutTimer = setTimeout(interrupt, Number(isTimeoutexceed));
}

async function question(kind: 'FirstPopUp' | 'SecondPopUp'): Promise<void> {
  globalThis.isTimeoutexceedCount = Number(isTimeoutexceedCount) - 1;
  fernlight.app.timeoutexceed(await ask(textOf(kind)));
}

async function farewell(): Promise<void> {
  const text = textOf('ThirdPopup');
  endLongSession();
  await tell('PLQ-INFORMATION', text);
  logOutForGood();
}

/** The session may not go on, also when the bank can't be told: then it ends on the phone, and expires there. */
function logOutForGood(): void {
  const { app, server } = fernlight;
  server.logout(app.qzrOnLogoutCallback, () => {
    app.timeoutlaunchscreen();
    if (!isIOS()) app.stopidletimeout();
  });
}

/** The customer's answer to an interruption. */
function timeoutexceed(goOn: boolean): void {
  if (!goOn) {
    endLongSession();
    logOutForGood();
    return;
  }
  // The session has ended while the question stood open.
  if (!isSetUp() || !isTimeoutexceeddone) return;
  const left = Number(isTimeoutexceedCount);
  if (left <= 1) interruptLater(farewell);
  else interruptLater(() => question(left === 2 ? 'SecondPopUp' : 'FirstPopUp'));
}

const app = { timeoutexceed };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
