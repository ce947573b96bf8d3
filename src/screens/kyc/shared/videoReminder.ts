import { fernlight } from '../../../runtime/namespace.ts';
import { retrieve } from '../../../runtime/store.ts';
import { asList, callBank } from '../../../shell/callBank.ts';
import { ask } from '../../../shell/question.ts';
import { type Reminder, readTurn } from './reminder.ts';
import { bookVideoCall } from './videoCall.ts';

/** The bank describes the question itself. */
export interface VideoReminder {
  responseJson: { status: string; message?: string; VKycView?: string; vKycStatus?: string };
  responseJsonUI?: {
    okButton: string;
    cancelButton: string;
    successLaunch?: string;
    failureLaunch?: string;
    launchNavigationScreen?: string;
  }[];
}

/** By this text the bank means a call that can be booked now or later. It is only compared. */
const booking = "fernlight.app.common.VKycAlert('N')";

const due = () => {
  const date = retrieve('KYC_COMPLIANT') ?? '';
  return date === 'N' ? '' : date;
};

/** Who isn't known well enough shows himself to the bank in a video call. */
export const videoReminder: Reminder = {
  isDue: () => retrieve('KYC_COMPLIANT') !== 'N',

  async check(VKycOption) {
    const VKyc = { VKycOption, VKycDueDate: due(), appVersion: fernlight.plugin.getAppversion() };
    const reply = await callBank<VideoReminder>('VKycCheck', { VKyc }, { silent: true });
    const { status, message, VKycView: view, vKycStatus } = reply?.responseJson ?? {};
    const turn = status === 'success' ? readTurn({ message, view, status: vKycStatus }) : undefined;
    if (turn) Qzr.VKyc = reply;
    return turn;
  },

  async say() {
    // Of several questions the last one counts.
    const question = asList((Qzr.VKyc as VideoReminder).responseJsonUI).at(-1);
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
    // These two are no use without what the bank says first.
    if (successLaunch === 'VKYC_Booking') return bookVideoCall();
    if (successLaunch === 'Digital_ReKYC') await fernlight.app.Digital_RekycInitCall();
    else fernlight.util.launchScreen(successLaunch, 9);
    return undefined;
  },
};
