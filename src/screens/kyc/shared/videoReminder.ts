import { remindOfVideoCall, type VideoQuestion } from '../../../bank/reminders.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { retrieve } from '../../../runtime/store.ts';
import { openDigitalReKyc } from '../../../shell/documents/digitalReKyc.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { type Reminder, readTurn } from './reminder.ts';
import { bookVideoCall } from './videoCall.ts';

/** The bank's text for a call that can be booked now or later. It is only compared, never run. */
const booking = "fernlight.app.common.VKycAlert('N')";

/** The bank's latest question. */
let question: VideoQuestion | undefined;

const due = () => {
  const date = retrieve('KYC_COMPLIANT') ?? '';
  return date === 'N' ? '' : date;
};

/** A customer whose KYC is incomplete proves their identity in a video call. */
export const videoReminder: Reminder = {
  isDue: () => retrieve('KYC_COMPLIANT') !== 'N',

  async check(VKycOption) {
    const VKyc = { VKycOption, VKycDueDate: due(), appVersion: fernlight.plugin.getAppversion() };
    const reply = await callBank(remindOfVideoCall, { VKyc }, { silent: true });
    const { message, VKycView: view, vKycStatus: status } = reply?.responseJson ?? {};
    // If there are several questions, the last one counts.
    question = reply?.responseJsonUI?.at(-1);
    return readTurn({ message, view, status });
  },

  async say(ask) {
    if (!question) return undefined;
    const {
      okButton: yes,
      cancelButton: no,
      successLaunch,
      failureLaunch,
      launchNavigationScreen,
    } = question;
    const agrees = await ask(Qzr.vkycmessage, { yes, no });
    if (failureLaunch === booking) {
      if (!agrees) return 'later';
      return bookVideoCall();
    }
    if (!agrees || launchNavigationScreen !== 'Launch' || !successLaunch) return undefined;
    // These two screens need data from the bank first.
    if (successLaunch === 'VKYC_Booking') return bookVideoCall();
    if (successLaunch === 'Digital_ReKYC') await openDigitalReKyc();
    else openScreen(successLaunch);
    return undefined;
  },
};
