import { fernlight, loader, publish } from '../../runtime/namespace.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { isIOS } from '../device/device.ts';
import { ask } from '../question.ts';
import { orderAnswered, unreadOutcome } from '../requests/orders.ts';
import { isKnownToBank } from './check.ts';
import { endAtLogin } from './end.ts';
import { logOut } from './logout.ts';
import { belongsTo } from './owners.ts';

/** Seconds without a touch until the session ends, and until the reminder. The bank can set both. */
const idleTime = (): string => Qzr.deRegCheckforLoginpin?.IdleSessionTimeout || '300';
const reminderTime = (): string => Qzr.deRegCheckforLoginpin?.PriorAlertSessionTimeout || '240';

/** Starts the count, or starts it again. An Android container counts on unless it is told to stop first. */
export function startIdleTimer(): void {
  if (!isIOS()) stopIdleTimer();
  fernlight.plugin.startTimer({
    appIdleTime: idleTime(),
    reminderTimeout: reminderTime(),
    successCallback: 'fernlight.app.timerSuccess',
    failureCallback: 'fernlight.app.timerFailure',
  });
}

export function stopIdleTimer(): void {
  fernlight.plugin.stopTimer({
    successCallback: 'fernlight.app.stopTimerSuccess',
    failureCallback: 'fernlight.app.stopTimerFailure',
  });
}

/** The reminder is open. The phone may remind again before the customer has read it. */
let isAsked = false;

// Before login, the screens have nothing open that somebody else could find.
belongsTo('session', {
  forget() {
    isAsked = false;
    stopIdleTimer();
  },
});

/** The container reports that nobody has touched the app for a while. */
function timerSuccess({ message }: { message: string }): void {
  const isReminder = message === 'Reminder Timer Exceeds';
  if (message === 'Timer Exceeded' || (isReminder && reminderTime() === idleTime())) timeOut();
  else if (isReminder) void remind();
}

async function remind(): Promise<void> {
  if (isAsked) return;
  isAsked = true;
  await orderAnswered();
  const goOn = await ask(
    'Your current session is about to expire soon. Do you want to continue?',
    { yes: '\u00a0Continue\u00a0', no: '\u00a0Logout\u00a0' },
    'PLQ-CONF-001',
    { anywhere: true, endsSession: true },
  );
  isAsked = false;
  idleSessionExtendCB(goOn);
}

function idleSessionExtendCB(goOn: boolean): void {
  // What was opened without a login has no session at the bank.
  if (!isLoggedIn()) (goOn ? startIdleTimer : endAtLogin)();
  else if (goOn) void keepSessionAlive();
  else logOut();
}

/** Keeps the bank's session alive. The shopping portal asks for it too, and may do so after its end. */
export async function keepSessionAlive(): Promise<void> {
  if (!isLoggedIn()) return;
  // On a slow line, the time would run out before the bank has answered.
  startIdleTimer();
  const answer = isKnownToBank();
  // The customer carries on in the meantime.
  loader.stopLoader();
  if ((await answer) === false) fernlight.server.sessionTimeoutCallback();
}

function timeOut(): void {
  // The end of the session takes the message about an order with it. Anybody may hold the phone by now, so the next one
  // only says where to look.
  const place = unreadOutcome();
  endAtLogin();
  if (place) fernlight.util.displayMessage('QZR-IDLE-ORDER', place);
  else fernlight.util.displayMessage('QZR-IDLE-TIMEOUT');
  document.getElementById('popup_container')?.classList.add('popup-info');
}

publish(fernlight.app, {
  startidletimeout: startIdleTimer,
  stopidletimeout: stopIdleTimer,
  timerSuccess,
  idleSessionExtendCB,
  callSessionCheck: keepSessionAlive,
  timeOut,
});
