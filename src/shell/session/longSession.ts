import { fernlight, publish } from '../../runtime/namespace.ts';
import { isNull } from '../../runtime/values.ts';
import { ask, tell } from '../question.ts';
import { orderAnswered, outcomeRead } from '../requests/orders.ts';
import { logOutForGood } from './logout.ts';
import { belongsTo } from './owners.ts';

/*
 * A long session is interrupted at fixed intervals, however busy the customer is. They may go on after each question
 * except the last, which ends the session. The dashboard sets the interval and the number of interruptions. The next
 * page that opens starts them.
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

/** Takes the interval and the number of interruptions from the bank's device check. */
export function setUpLongSession(): void {
  if (isTimeoutexceeddone) return;
  const { SessionTime = '', SessionTimeCount = '' } = Qzr.deRegCheckforLoginpin ?? {};
  globalThis.isTimeoutexceed = SessionTime;
  globalThis.isTimeoutexceedCount = SessionTimeCount;
  armLongSession();
}

/** Starts the interruptions, once, if they are set up. */
export function armLongSession(): void {
  // A bank that sends 0 wants no interruptions.
  const isWanted = Number(isTimeoutexceed) > 0 && Number(isTimeoutexceedCount) > 0;
  if (!isWanted || isTimeoutexceeddone) return;
  globalThis.isTimeoutexceeddone = true;
  interruptLater(() => question('FirstPopUp'));
}

belongsTo('customer', {
  forget: () => {
    clearTimeout(timer);
    globalThis.isTimeoutexceeddone = false;
    globalThis.isTimeoutexceed = '';
    globalThis.isTimeoutexceedCount = '';
  },
});

let timer: ReturnType<typeof setTimeout> | undefined;

function interruptLater(interrupt: () => void): void {
  clearTimeout(timer);
  timer = setTimeout(interrupt, Number(isTimeoutexceed));
}

async function question(kind: 'FirstPopUp' | 'SecondPopUp'): Promise<void> {
  await orderAnswered();
  globalThis.isTimeoutexceedCount = Number(isTimeoutexceedCount) - 1;
  timeoutexceed(await ask(textOf(kind), undefined, undefined, { anywhere: true, endsSession: true }));
}

async function farewell(): Promise<void> {
  await outcomeRead();
  await tell('PLQ-INFORMATION', textOf('ThirdPopup'), { anywhere: true });
  logOutForGood();
}

/** The customer's answer to an interruption. */
function timeoutexceed(goOn: boolean): void {
  if (!goOn) {
    logOutForGood();
    return;
  }
  // The session has ended while the question was open.
  if (!isSetUp() || !isTimeoutexceeddone) return;
  const left = Number(isTimeoutexceedCount);
  if (left <= 1) interruptLater(farewell);
  else interruptLater(() => question(left === 2 ? 'SecondPopUp' : 'FirstPopUp'));
}

publish(fernlight.app, { timeoutexceed });
