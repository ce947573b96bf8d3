import {
  type RailwayPage,
  type ReportType,
  reportPage,
  type TicketNews,
} from '../../../bank/trainTickets.ts';
import type { Answered } from '../../../kit/authorise/sendOnce.ts';
import { expectOutcome, inSentences } from '../../../kit/authorise/unseen.ts';
import type { Carrier } from '../../../kit/order/order.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { openPartnerPage } from '../../../shell/partners/openPage.ts';
import { ask } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { announceOrder } from '../../../shell/requests/orders.ts';
import { noteChanges } from '../../../shell/requests/records.ts';
import { startIdleTimer } from '../../../shell/session/idleTimer.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/*
 * The account has been debited, and the railway issues the ticket on its own page. Until that page reports, nobody
 * knows whether there is a ticket, so nothing may lead back to paying for it again.
 */

/** What customers must know if the bank doesn't say what becomes of their money. */
const debited = 'Your account has been debited.';

/** Milliseconds after which the bank is asked about a page that hasn't reported. */
const patience = 150_000;

interface OpenTicket {
  page: RailwayPage;
  settled(answered: Answered): void;
  hasLeft(): boolean;
  /** The bank was asked because the page hadn't reported, and knew nothing either. */
  isSilent?: boolean;
}

let open: OpenTicket | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
belongsTo('customer', { forget });

function forget(): void {
  clearTimeout(timer);
  open = undefined;
}

/** Has the railway issue a ticket that is paid for: the last step of its order. */
export const issueOnRailwayPage: Carrier = async (page, order) => {
  const answered = announceOrder();
  expectOutcome(order);
  await openPage(page as RailwayPage, (outcome) => {
    answered();
    order.settled(outcome);
  });
  return { verdict: 'pending', reply: undefined };
};

async function openPage(page: RailwayPage, settled: OpenTicket['settled']): Promise<void> {
  forget();
  open = { page, settled, hasLeft: watchScreen() };
  await openPartnerPage({
    address: page.postUrl,
    title: ' IRCTC Booking',
    leave: 'Do you want Cancel the Ticket Booking?',
    post: { enckey: page.enckey },
    reports: 'fernlight.app.IRCTC_AccountDetails.IRCTCURlSucc',
    fails: 'fernlight.app.IRCTC_AccountDetails.IRCTCURlFail',
  });
  startIdleTimer();
  askLater();
}

function askLater(): void {
  timer = setTimeout(() => void report('HEARTBEAT'), patience);
}

/** Passes the page's report to the bank, and acts on the answer. */
async function report(Type: ReportType, Param = ''): Promise<void> {
  if (!open) return;
  const current = open;
  const { hasLeft } = current;
  clearTimeout(timer);
  const request = { CallBackEnqiryReq: { Type, Param } };
  const isEnquiry = Type === 'HEARTBEAT';
  // The outcome of an order counts wherever the customer is by then. An enquiry never holds up a customer who has
  // moved on.
  const options = { silent: true, anywhere: true, background: isEnquiry && hasLeft() };
  const reply = await callBank(reportPage, request, options);
  // Another report has brought the outcome by then.
  if (open !== current) return;
  const isElsewhere = isEnquiry && hasLeft();
  const news = reply && hasOutcome(reply) ? reply : undefined;
  // The page may still report.
  if (reply?.action === 'HEARTBEAT' || (!news && isEnquiry)) {
    // A customer who works in the page isn't idle. But a page that stays silent must not keep the session open for ever.
    if (!isElsewhere && !(isEnquiry && current.isSilent)) startIdleTimer();
    current.isSilent = isEnquiry;
    askLater();
    return;
  }
  // A customer who has moved on may have another partner's page open by now. If it is still the railway's, it may
  // report.
  if (!isElsewhere) {
    forget();
    fernlight.plugin.closeWebview();
  }
  // Without a ticket, the railway returns the money.
  if (news?.action !== 'BOOKED') noteChanges(['accounts']);
  // The bookings don't show the ticket yet, or never will. Nobody may take that for a payment that hasn't left.
  if (!news) {
    current.settled({ verdict: 'pending', reason: debited, reply: undefined });
    return;
  }
  await settle(current, news, isElsewhere);
}

/** A booking without its record is no ticket. */
const hasOutcome = ({ action, SuccessData }: TicketNews): boolean =>
  action === 'BOOKED' ? Boolean(SuccessData) : ['FAILED', 'CONTINUE'].includes(action);

/** Ends the order with the ticket or without one, unless the railway offers another try and the customer wants it. */
async function settle(ticket: OpenTicket, news: TicketNews, isElsewhere: boolean): Promise<void> {
  const { action, SuccessData, TransferReferenceNum, EticketMsg } = news;
  const reason = news.reason || 'Booking Failed';
  const question = inSentences([reason, 'Do you want to continue with the booking?']);
  if (action === 'CONTINUE' && !isElsewhere && (await ask(question))) {
    await openPage(ticket.page, ticket.settled);
    return;
  }
  if (action === 'BOOKED') {
    reportStep('irctc_book_success', 'irctc_book_success_click');
    ticket.settled({ verdict: 'success', reference: SuccessData?.TransferReferenceNum, reply: news });
    return;
  }
  reportStep('irctc_book_failed', 'irctc_book_failed');
  ticket.settled({
    verdict: 'failure',
    reference: TransferReferenceNum,
    reason: inSentences([reason, EticketMsg || debited]),
    reply: news,
  });
}

publish(fernlight.app, {
  IRCTC_AccountDetails: {
    /** The container also tells which address the page has reached. A customer who works in it isn't idle. */
    IRCTCURlSucc({ response }: { response?: string }): void {
      if (open) startIdleTimer();
      if (response) void report('REPORT', response);
    },
    IRCTCURlFail: ({ response }: { response?: string } = {}) => report('ERROR', response),
  },
});
