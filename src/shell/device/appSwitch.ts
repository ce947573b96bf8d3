import { askPhone } from '../../bridge/askPhone.ts';
import { fernlight, publish, publishGlobals } from '../../runtime/namespace.ts';
import { returnTo } from '../navigation/screens.ts';
import { stopBindingSms } from './bindingSms.ts';
import { isIOS } from './device.ts';

declare global {
  /** The container calls these two; the screen that binds a SIM calls the others. */
  var applicationPaused: () => void;
  var applicationResumed: () => void;
  var applistnerstart: () => void;
  var applistnerstop: () => void;
}

/*
 * While UPI binds a SIM, the customer must stay in the app. `isApplicationPaused` says whether they have left it, and
 * the binding reads it before each step.
 */

/** The phone's back key belongs to the app; the other keys stay the phone's. */
export const ownEvents = {
  allEvents: '',
  batteryEvent: 'off',
  backButtonEvent: 'on',
  menuButtonEvent: 'off',
  volUpButtonEvent: 'off',
  volDownButtonEvent: 'off',
  appPausedEvent: 'off',
  appResumedEvent: 'on',
  appSearchButtonEvent: 'off',
  appCallStartEvent: 'off',
  appCallEndEvent: 'off',
} as const;

/** Whether the phone reports all its events, such as a pause of the app. */
export function reportEvents(allEvents: 'on' | 'off'): void {
  // On its own, "off" would take the back key from the app, too.
  void askPhone('controlEvent', allEvents === 'on' ? { allEvents } : { ...ownEvents, allEvents });
}

/** Android calls this when the app is paused. An SMS that shows itself over the app is no fault of the customer. */
function notePause(): void {
  setTimeout(() => {
    const isExcused = apptoggleEnable === 'N' || ['Class0', 'Class1'].includes(gblMessageType);
    globalThis.isApplicationPaused = !isIOS() && !isExcused;
    // One such SMS excuses one pause.
    if (isExcused) globalThis.gblMessageType = '';
  }, 300);
}

function startListening(): void {
  if (!isIOS()) return;
  if (apptoggleEnable === 'N') {
    stopListening();
    noteReturn();
    return;
  }
  fernlight.plugin.startAppSwitchListener({
    successCallback: 'fernlight.app.applistnerStartSuccess',
    failureCallback: 'fernlight.app.applistnerStartFail',
  });
}

function stopListening(): void {
  if (isIOS()) void askPhone('stopAppSwitchListener', {}).then(noteReturn);
}

function noteReturn(): void {
  globalThis.isApplicationPaused = false;
}

function applistnerStartSuccess(report?: { message?: string }): void {
  if (report?.message === 'Application entered background') globalThis.isApplicationPaused = true;
}

function smsReceiveforClassType(_sender: string, _text: string, messageType = ''): void {
  globalThis.gblMessageType = messageType;
}

/** After a UPI binding that failed or was left: back to a fresh choice of the SIM. */
export function chooseSimAgain(): void {
  stopBindingSms();
  globalThis.isApplicationPaused = false;
  globalThis.gblMessageType = '';
  reportEvents('off');
  if (isIOS()) stopListening();
  else fernlight.plugin.stopSMSListenerforClassType();
  returnTo('UPICR_SimSlot');
}

publish(fernlight.app, { applistnerStartSuccess, applistnerStartFail: noteReturn, smsReceiveforClassType });
publish(fernlight.app.common, {
  LaunchSimSlot: chooseSimAgain,
  activateEventson: (): void => reportEvents('on'),
  activateEventsoff: (): void => reportEvents('off'),
  startSMSListenerforClassType: (): void => fernlight.plugin.startSMSListenerforClassType(),
  stopSMSListenerforClassType: (): void => fernlight.plugin.stopSMSListenerforClassType(),
});
publishGlobals({
  applicationPaused: notePause,
  // Nobody waits for the customer's return.
  applicationResumed: () => {},
  applistnerstart: startListening,
  applistnerstop: stopListening,
});
