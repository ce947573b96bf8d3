import { fernlight, publish } from '../../runtime/namespace.ts';
import { emptyStore, retrieve } from '../../runtime/store.ts';
import { endBusy } from '../busy.ts';
import { isIOS } from '../device.ts';
import { stopCurrentScanner } from '../page.ts';
import { ask } from '../question.ts';
import { forgetCustomer } from './end.ts';
import { logOut } from './logout.ts';
import { endLongSession } from './longSession.ts';

/** Seconds without a touch until the session ends, and until the reminder. The bank can set both. */
const idleTime = (): string => retrieve('IDLESESSIONTIMEOUT') || '300';
const reminderTime = (): string => retrieve('PRIORALERTIDLESESSIONTIMEOUT') || '240';

const noSession = 'A valid session does not exist...';

function startidletimeout(): void {
  fernlight.plugin.startTimer({
    appIdleTime: idleTime(),
    reminderTimeout: reminderTime(),
    successCallback: 'fernlight.app.timerSuccess',
    failureCallback: 'fernlight.app.timerFailure',
  });
}

function stopidletimeout(): void {
  fernlight.plugin.stopTimer({
    successCallback: 'fernlight.app.stopTimerSuccess',
    failureCallback: 'fernlight.app.stopTimerFailure',
  });
}

/** An Android container counts on unless it is told to stop first. */
export function restartIdleTimer(): void {
  if (!isIOS()) fernlight.app.stopidletimeout();
  fernlight.app.startidletimeout();
}

/** The container reports that nobody has touched the app for a while. */
function timerSuccess({ message }: { message: string }): void {
  const isReminder = message === 'Reminder Timer Exceeds';
  if (message === 'Timer Exceeded' || (isReminder && reminderTime() === idleTime())) fernlight.app.timeOut();
  else if (isReminder) remind();
}

async function remind(): Promise<void> {
  const goOn = await ask(
    'Your current session is about to expire soon. Do you want to continue?',
    { yes: '\u00a0Continue\u00a0', no: '\u00a0Logout\u00a0' },
    'PLQ-CONF-001',
  );
  fernlight.app.idleSessionExtendCB(goOn);
}

function idleSessionExtendCB(goOn: boolean): void {
  if (goOn) {
    callSessionCheck();
    return;
  }
  endLongSession();
  logOut();
}

/** Keeps the bank's session alive. */
function callSessionCheck(): void {
  askForSession(sessionCheckCB);
}

/** The same question, asked for the partner's shopping pages. */
function onNotificationSessionCheck(): void {
  askForSession(fernlight.app.common.notificationSessionCheckCB);
}

type SessionReply = Parameters<typeof fernlight.server.callServer>[7];

function askForSession(answered: SessionReply): void {
  const service = 'UPISessionCheck';
  fernlight.server.callServer(service, service, 'N', '{}', 'N', service, true, answered);
}

function sessionCheckCB(
  _callId: string,
  _interfaceId: string,
  status: string,
  errors: { errorMessage?: string }[],
): void {
  if (status === 'success') {
    restartIdleTimer();
    return;
  }
  fernlight.app.common.setParentAppLoggedIn(false);
  onsessionexit();
  if (errors[0]?.errorMessage === noSession) fernlight.app.commonLogout();
}

/** The partner's shopping pages end their session with the bank's. */
function onsessionexit(): void {
  fernlight.plugin.nativeServiceExt({
    action: 'TAPZO_APP_IDLE_TIMEOUT',
    successCallback: 'fernlight.app.onsessionexitSuccess',
    failureCallback: 'fernlight.app.onsessionexitFailure',
  });
}

/** Ends the session on the phone. The bank's own session expires by itself. */
function timeOut(): void {
  endLongSession();
  // A partner's page is open there: the customer is busy, though not with this app.
  if (fernlight.data.scrid === 'Services' && Qzr.Webviewtimeout) {
    restartIdleTimer();
    return;
  }
  timeoutlaunchscreen();
  endBusy();
  fernlight.util.displayMessage('QZR-IDLE-TIMEOUT');
  document.getElementById('popup_container')?.classList.add('popup-info');
  if (!isIOS()) fernlight.app.stopidletimeout();
}

function timeoutlaunchscreen(): void {
  stopCurrentScanner();
  for (const dialog of document.querySelectorAll('dialog')) dialog.close();
  fernlight.server.endSession();
  emptyStore();
  fernlight.util.launchScreen('Login', 10);
  forgetCustomer();
}

const ignored = (): void => {};

const app = {
  startidletimeout,
  stopidletimeout,
  timerSuccess,
  timerFailure: ignored,
  stopTimerSuccess: ignored,
  stopTimerFailure: ignored,
  idleSessionExtendCB,
  callSessionCheck,
  onNotificationSessionCheck,
  onsessionexit,
  onsessionexitSuccess: ignored,
  onsessionexitFailure: ignored,
  timeOut,
  timeoutlaunchscreen,
};
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
