import { remindOfReKyc } from '../../../bank/reminders.ts';
import { literal } from '../../../runtime/messages.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { retrieve } from '../../../runtime/store.ts';
import { update } from '../../../runtime/update.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { openReKyc } from '../../../shell/session/afterLogin.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { type Reminder, readTurn, remindLater } from './reminder.ts';

type Answer = 'LATER' | 'NOW';

const unknown = () => ({ hasBanner: true, withoutAadhaar: undefined as string | undefined });

/** What the bank's latest reminder wants on the dashboard, and said to customers without an Aadhaar number. */
export const reKyc = unknown();
belongsTo('session', { forget: () => update(reKyc, unknown()) });

function askBank(reKycOption: 'Y' | 'N', rekycPopupRes: Answer | '' | undefined, background = false) {
  const { rekyc: reKycDueDate = '' } = Qzr.custDetails;
  const ReKyc = {
    reKycOption,
    reKycEnfDateLmtExcdFlag: retrieve('isReKycDateReached') ?? '',
    rekycPopupRes,
    reKycDueDate: reKycDueDate === 'N' ? '' : reKycDueDate,
    appVersion: fernlight.plugin.getAppversion(),
  };
  return callBank(remindOfReKyc, { ReKyc }, { silent: true, background });
}

/** The dashboard's banner stays until the KYC is renewed or the bank removes it. */
export function paintReKycBanner(): void {
  const isShown = reKycReminder.isDue() && retrieve('REKYC_VIEW') !== 'N';
  showIf(isShown && reKyc.hasBanner, 'Complete_KYC_main_div');
}

/** Every few years, customers must confirm the details that the bank has about them. */
export const reKycReminder: Reminder = {
  isDue: () => Qzr.custDetails.rekyc !== 'N',

  async check(option) {
    // The bank wants to know of every delay, but only once the date has passed.
    const isLate = retrieve('isReKycDateReached') === 'Y';
    const reply = await askBank(option, isLate ? (option === 'N' ? 'LATER' : '') : undefined);
    if (!reply) return undefined;
    const { message, reKycView: view, reKycStatus: status, reKycInfoMessage } = reply;
    const turn = readTurn({ message, view, status });
    if (!turn) return undefined;
    const { reKycHeaderView: banner = '', digital_rekyc_msg: withoutAadhaar } = reply;
    // When the bank reminds, it must ask for the banner too.
    reKyc.hasBanner = banner ? banner !== 'N' : turn === 'next';
    reKyc.withoutAadhaar = withoutAadhaar;
    if (turn === 'next') paintReKycBanner();
    else Qzr.Rekycmessage = reKycInfoMessage || Qzr.Rekycmessage;
    return turn;
  },

  async say(ask) {
    const renews = await ask(Qzr.Rekycmessage || 'Your KYC is due.', {
      yes: literal('LIT_REKYC_NOW'),
      no: remindLater(),
    });
    const event = `rekyc_alert_${renews ? 'proceed_now' : 'later'}_click`;
    reportStep(event);
    if (!renews) return 'later';
    void askBank('N', 'NOW', true);
    await openReKyc(undefined, 'renewal');
    return undefined;
  },
};
