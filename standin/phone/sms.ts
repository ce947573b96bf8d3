/*
 * Receives and sends the phone's text messages and answers questions about its SIM cards. An
 * incoming message is recorded in the state and announced on the page, then passed to the app for
 * each of the two listeners that is switched on. Those switches are module flags, so starting a
 * listener twice has no further effect and one stop ends it.
 */
import { answers, callApp, later, type Request } from './answer.ts';
import { showNotification } from './notification.ts';
import { deviceType } from './settings.ts';
import { state } from './state.ts';

let listening = false;
let listeningForType = false;

/** The desk's panel lists the messages, and the screen stays free. */
const isBesidePanel = () => window.top !== window && window.top!.innerWidth >= 760;

/** An SMS arrives: it shows on the phone's screen, and a listening app gets it. */
export function receiveSms(sender: string, text: string, messageType?: string): void {
  state.receivedSms.push({ sender, text });
  // An OTP that the app doesn't read itself has to be typed.
  if (!isBesidePanel()) showNotification(sender, text, listening ? 5 : 9);
  // Comes after the message is recorded, so a handler that reads receivedSms finds it there.
  window.dispatchEvent(new Event('sms'));
  // The flags are read when this callback runs, not when the message arrives, so a listener
  // stopped in between gets nothing.
  later(() => {
    const sms = { number: sender, message: text };
    if (listening) callApp('fernlight.plugin.smsReceive', sms);
    if (listeningForType) callApp('fernlight.plugin.smsReceiveforClassType', { ...sms, messageType });
  });
}

function sendSms({ phoneNo, message, subscriptionId }: Request) {
  if (state.flightMode || state.sims.length === 0) throw new Error('SMS could not be sent');
  state.sentSms.push({ phoneNo, message, subscriptionId });
  return deviceType === 'IOS'
    ? { iOS_VERSION: '17.2', UPI_STATUS: '1' }
    : { isAndroid10Above: true, status_code: 'DELIVERED' };
}

/**
 * The shape of the answer tells the cases apart: a list of cards, or an object with an error
 * message when access is denied.
 */
const simCards = () => (state.simAccess ? state.sims : { errorMessage: 'permissiondenied' });

/** Also answers an action of the extension service. */
export const simPresence = () => ({
  SIM_AVAILABLE: state.sims.length > 0 ? 'Y' : 'N',
  simDetails: state.sims,
});

export const smsMembers = {
  sendSms: answers<'smsSend'>(sendSms),
  sendSMSBySId: answers<'sendSMSBySId'>(sendSms),
  startSMSReceiveListener: () => {
    listening = true;
  },
  stopSMSListener: () => {
    listening = false;
  },
  startSMSListenerforClassType: () => {
    listeningForType = true;
  },
  stopSMSListenerforClassType: () => {
    listeningForType = false;
  },
  getSubscriptionInfo: answers<'getSubscriptionInfo'>(simCards),
  checkSIMAvailability: answers<'checkSIMAvailability'>(simPresence),
  getSimStatus: answers<'getSimStatus'>(({ slot }) => {
    // Compared as text, so slot 0 and "0" both find the first card.
    const ready = state.sims.some((sim) => String(sim.slot) === String(slot));
    return { status: 'Success', SimStatus: ready ? 'SIM_STATE_READY' : 'SIM_STATE_ABSENT' };
  }),
  getAirplaneMode: answers<'getAirplaneMode'>(() => ({
    status: 'Success',
    AirplaneMode: state.flightMode ? 'ON' : 'OFF',
  })),
};
