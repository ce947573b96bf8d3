import type { Renewal } from '../../../bank/kyc.ts';
import type { OrderService, ReplyOf } from '../../../bank/service.ts';
import { type OrderFlow, order } from '../../../kit/order/order.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { isHeldByKyc } from '../../../shell/navigation/page.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { tell } from '../../../shell/question.ts';
import { endReKyc } from '../../../shell/session/afterLogin.ts';

interface Renewing<Draft, Request extends object> {
  service: OrderService<Request, ReplyOf<Renewal>>;
  request(draft: Draft): NoInfer<Request>;
  titles: { success: string; failure: string };
  /** Names that are reported when the customer authorises it, and for its outcomes. */
  events: { submitted: string; done: string; refused: string };
}

const updates = 'UpdatePersonalDetails_Dashboard';
const failed = 'KYC Updation failed, Kindly contact branch to update Re-KYC';

/** The end of every flow that renews a KYC: the order with MPIN and OTP, and its result. */
export function renewKyc<Draft extends object, Request extends object>({
  service,
  events: { submitted, done, refused },
  ...sending
}: Renewing<Draft, Request>): OrderFlow<Draft>['steps'] {
  return [
    order(service, {
      ...sending,
      events: { submitted: [submitted, `${submitted}_click`], refused: [refused, refused] },
      refused: ({ reason }, { response, status }) =>
        response !== undefined && (reason || status !== 'failure') ? 'result' : () => sayFailed(reason),
      result: ({ verdict, reason }) => ({ reason: verdict === 'failure' ? reason || failed : '' }),
      kind: 'change',
      seenIn: ['your personal details', updates],
      answered(outcome) {
        if (outcome?.verdict !== 'success') return;
        endReKyc();
        Qzr.custDetails.rekyc = 'N';
        reportStep(done);
      },
    }),
    'result',
  ];
}

async function sayFailed(reason?: string): Promise<void> {
  await tell('PLQ-ERROR', reason || failed);
  leaveRenewal();
}

/** If the KYC is still due, this leads to the personal details, which offer other ways to renew it. */
export function leaveRenewal(): void {
  if (!isHeldByKyc()) globalThis.KYCPopShown = false;
  openScreen(isHeldByKyc() ? updates : 'LandingPage');
}
