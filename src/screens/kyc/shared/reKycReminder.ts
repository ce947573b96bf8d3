import { remindOfReKyc } from '../../../bank/reminders.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { literal } from '../../../runtime/messages.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { callBank } from '../../../shell/callBank.ts';
import { openReKyc } from '../../../shell/session/afterLogin.ts';
import { type Reminder, readTurn, remindLater } from './reminder.ts';

type Answer = 'LATER' | 'NOW';

function askBank(reKycOption: 'Y' | 'N', rekycPopupRes: Answer | '' | undefined, background = false) {
  const reKycDueDate = retrieve('REKYC_DUE') ?? '';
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
  const isShown = retrieve('REKYC_DUE') !== 'N' && retrieve('REKYC_VIEW') !== 'N';
  showIf(isShown && retrieve('reKycHeaderView') !== 'N', 'Complete_KYC_main_div');
}

/** Every few years, customers must confirm the details that the bank has about them. */
export const reKycReminder: Reminder = {
  isDue: () => retrieve('REKYC_DUE') !== 'N',

  async check(option) {
    // The bank wants to know of every delay, but only once the date has passed.
    const isLate = retrieve('isReKycDateReached') === 'Y';
    const reply = await askBank(option, isLate ? (option === 'N' ? 'LATER' : '') : undefined);
    if (!reply) return undefined;
    const { message, reKycView: view, reKycStatus: status, reKycInfoMessage, reKycHeaderView } = reply;
    const turn = readTurn({ message, view, status });
    if (!turn) return undefined;
    Qzr.ReKyc = reply;
    if (turn === 'next') {
      store('reKycHeaderView', reKycHeaderView ?? '');
      paintReKycBanner();
    } else {
      Qzr.Rekycmessage = reKycInfoMessage || Qzr.Rekycmessage;
      store('reKycHeaderView', reKycHeaderView || 'N');
    }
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
    store('isAlertPopup', 'Y');
    void askBank('N', 'NOW', true);
    const hasLeft = watchScreen();
    await openReKyc();
    // If no other screen has opened, the customer may change all their details again.
    if (!hasLeft()) store('isAlertPopup', '');
    return undefined;
  },
};
