import { fernlight } from '../../runtime/namespace.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { endReKyc } from '../../shell/session/afterLogin.ts';
import type { Flow } from '../authorise/authorise.ts';
import type { Road, Sending } from '../order/order.ts';

interface Renewal<Order> extends Required<Pick<Sending<Order>, 'request' | 'titles'>> {
  /** What the panel's replies run on this screen. */
  names: Flow['names'];
  /** Names that are reported when the customer authorises it, and for what comes of it. */
  events: { submitted: string; done: string; refused: string };
}

const updates = 'UpdatePersonalDetails_Dashboard';
const failed = 'KYC Updation failed, Kindly contact branch to update Re-KYC';

/** The end of every road that renews a KYC: the order with MPIN and OTP, and its result. */
export function renewKyc<Order extends object>({
  names,
  events: { submitted, done, refused },
  ...sending
}: Renewal<Order>): Road<Order>['steps'] {
  return [
    {
      ...sending,
      flow: { alias: 'REKYC', service: 'ReKycThreefactorAuth', names },
      events: { submitted: [submitted, `${submitted}_click`], refused: [refused, refused] },
      content: ({ response }) => response,
      refused: (_outcome, answer) => (answer?.response ? 'result' : sayFailed),
      result: ({ look, reason }) => ({ reason: look === 'failure' ? reason || failed : '' }),
      kind: 'change',
      seenIn: ['your personal details', updates],
    },
    (_order, { look }) => {
      if (look !== 'success') return true;
      endReKyc();
      store('REKYC_DUE', 'N');
      // What the bank knows of him may be different now.
      Qzr.custDemographics = {};
      reportStep(done);
      return true;
    },
    'result',
  ];
}

async function sayFailed(): Promise<void> {
  await tell('PLQ-ERROR', failed);
  leaveRenewal();
}

/** A KYC that is still due leads to the personal details, where there are other ways to renew it. */
export function leaveRenewal(): void {
  const isHeld = retrieve('ENFREKYC') === 'Y';
  if (!isHeld) globalThis.KYCPopShown = false;
  fernlight.util.launchScreen(isHeld ? updates : 'LandingPage', 9);
}
