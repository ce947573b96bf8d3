import { readAnswer } from '../../../bank/answers.ts';
import type { ReplyOf, RequestOf } from '../../../bank/service.ts';
import { openGateway, readGatewayReport } from '../../../bank/tollTags.ts';
import type { Answered } from '../../../kit/authorise/sendOnce.ts';
import { expectOutcome } from '../../../kit/authorise/unseen.ts';
import type { Carrier } from '../../../kit/order/order.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { openPartnerPage } from '../../../shell/partners/openPage.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { announceOrder } from '../../../shell/requests/orders.ts';
import { noteChanges } from '../../../shell/requests/records.ts';
import { startIdleTimer } from '../../../shell/session/idleTimer.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { sendBySession } from './authorised.ts';
import { visitor } from './channel.ts';

/*
 * Customers without a login pay on the page of a payment gateway. Once it opens, they may have paid: the order is
 * pending until the bank reports the outcome, and nothing leads back to paying for it again.
 */

interface Payment {
  /** Prefix of the events that report its steps. */
  event: string;
  /** Reports every step, not just the outcome. */
  isTraced: boolean;
  /** The payer. While the page is open, the customer may enter the toll tags with another number. */
  mobileNo: string;
  settled: (answered: Answered) => void;
}

/** The bank's reading of the gateway's report. */
export type GatewayReport = NonNullable<ReplyOf<typeof readGatewayReport>['response']>;

/** The payment whose page opened last. */
let payment: Payment | undefined;
/** Payments without an outcome. The bank's answer may come when the next page is open. */
const unsettled = new Set<Payment>();
belongsTo('customer', {
  forget() {
    payment = undefined;
    unsettled.clear();
  },
});

/** Carries out an order of a flow: `service: payOnGateway('pre_login_fastag_addvehicle')`. */
export function payOnGateway(event: string, { isTraced = false } = {}): Carrier {
  return async (request, order) => {
    const hasLeft = watchScreen();
    const sent = await sendBySession(openGateway, request as RequestOf<typeof openGateway>);
    // Nothing is paid before the page opens, and it doesn't open for a customer who has moved on.
    if (!sent || hasLeft()) return undefined;
    const { response } = sent.reply ?? {};
    const { verdict, reason } = readAnswer(openGateway, sent.reply ?? {});
    if (verdict !== 'success' || !response) {
      await (reason ? tell('PLQ-ERROR', reason) : tell('QZR-LOGIN-TECH'));
      return undefined;
    }
    const answered = announceOrder();
    payment = {
      event,
      isTraced,
      mobileNo: visitor.mobileNo,
      settled(outcome) {
        answered();
        order.settled(outcome);
      },
    };
    unsettled.add(payment);
    if (isTraced) reportStep(`${event}_payredirect`);
    const isOpen = await openPartnerPage({
      address: response.postUrl,
      title: ' FASTag Payment System',
      post: { enckey: response.enckey },
      reports: 'fernlight.app.preFASTagURLSuccess',
      fails: 'fernlight.app.preFASTagURLFailure',
    });
    if (!isOpen) {
      answered();
      return undefined;
    }
    expectOutcome(order);
    return { verdict: 'pending', reply: sent.reply };
  };
}

/**
 * Passes the gateway's report to the bank, which alone can read it. The page stays open until the bank knows the
 * outcome.
 */
async function paymentResp(encResp: string): Promise<void> {
  const reported = payment;
  const request = { encResp, mobileNo: reported?.mobileNo };
  const reply = await callBank(readGatewayReport, request, {
    // The outcome of an order counts wherever the customer is by then.
    anywhere: true,
    afterFailure: () => reported?.isTraced && reportStep(`${reported.event}_failure`),
  });
  const { response } = reply ?? {};
  // Another report may have brought the outcome by then.
  if (!response || !reported || !unsettled.has(reported)) return;
  const { actionType, status, transactionRefNo: reference, message: reason } = response;
  const verdict = status === 'success' || status === 'failure' ? status : undefined;
  if (actionType !== 'CLOSE_WEBVIEW' || !verdict) {
    await tell('QZR-LOGIN-TECH');
    return;
  }
  // The customer may have closed the page, and be on the next one.
  if (reported === payment) fernlight.plugin.closeWebview();
  reportStep(`${reported.event}_${verdict}`);
  unsettled.delete(reported);
  noteChanges(openGateway.changes, { verdict });
  reported.settled({ verdict, reference, reason, reply: response });
}

publish(fernlight.app, {
  /** The page reports where it is, and finally what happened there. A customer who works in it isn't idle. */
  preFASTagURLSuccess(report?: { response?: string }): void {
    if (payment) startIdleTimer();
    if (report?.response) void paymentResp(report.response);
  },
  preFASTagURLFailure: (): void => fernlight.app.fnFailure(),
});
