/*
 * Files a claim with the railway for a booked ticket. The flow goes from the list through
 * openTicket, which fetches what can be claimed, to the ticket view, then through readClaim to the
 * confirmation, the order and its result. Each step adds its part to one Claim, from which the
 * request and the shown rows are made. The tapped booking is kept outside the Claim, in chosen,
 * and must be set before the flow moves on from the list.
 */
import type { ReplyOf } from '../../bank/service.ts';
import {
  type BookingRecord,
  type ClaimInquiry,
  type ClaimReason,
  fetchClaim,
  fileClaim,
} from '../../bank/trainTickets.ts';
import { clearFields, fillSelect } from '../../kit/field/values.ts';
import { fillList } from '../../kit/list/list.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { isPositiveAmount } from '../../kit/rules/amountRules.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { guiutils } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { givenBookings, seenInRefunds } from './shared/bookingLists.ts';
import { bookingIn, shownBooking } from './shared/bookingRows.ts';
import { type ChosenPassengers, offerTicks, passengerTicks, readTicks } from './shared/passengerTicks.ts';
import { paintTicket, ticketParts } from './shared/ticket.ts';

/**
 * Grows along the flow: openTicket gives the inquiry, readClaim the passengers, the reason and the
 * excess fare, and the order its reply.
 */
interface Claim extends ChosenPassengers {
  inquiry: ClaimInquiry;
  reason: ClaimReason;
  /** The excess fare ticket; empty texts without one. */
  amount: string;
  number: string;
  date: string;
  reply?: ReplyOf<typeof fileClaim>;
}

/**
 * Listed once because these fields are cleared together for a new booking and checked together in
 * readClaim.
 */
const excessFare: ElementId[] = ['EFT_Limit_Amt', 'EFT__Number', 'EFT_Start_date'];

/**
 * Has no value until ReturnTicket sets it. openTicket reads it straight away.
 */
let chosen: BookingRecord;

/**
 * Names among the steps are views, and functions are the work between them. A function gives the
 * fields it has gathered, or undefined if the customer can't go on.
 */
export const { proceed, leave, backPressed } = orderFlow<Claim>({
  steps: [
    'list',
    openTicket,
    'ticket',
    readClaim,
    'confirm',
    order(fileClaim, {
      // The amount alone decides the form of the request. With "250" it carries eftFlag "1" and
      // the date, number and amount; with an empty text it carries eftFlag "2" and none of them.
      // That is enough because readClaim lets the three through together or not at all.
      request: ({ inquiry, token, reason, amount, number, date }) => ({
        FileOnlineTDRReq: {
          IrctcTXNId: inquiry.bookingResponseList.transactionId,
          passengerToken: token,
          Index: reason.reasonIndex,
          ...(amount
            ? { eftFlag: '1' as const, TDRDate: date, TDRNumber: number, Amount: amount }
            : { eftFlag: '2' as const }),
        },
      }),
      // Puts the reply into the Claim, where rows uses its presence to tell a filed claim from one
      // still to be confirmed.
      keep: (reply) => ({ reply }),
      titles: { success: 'TDR Filed Successfully', failure: 'File TDR Failed' },
      // A failure shows its reason, or the word FAILURE if there is none; any other verdict shows
      // the railway's own message.
      result: ({ verdict, reason }, { reply }) => ({
        reason: verdict === 'failure' ? reason || 'FAILURE' : reply?.RefundMsg,
      }),
      kind: 'change',
      seenIn: seenInRefunds,
    }),
    'result',
  ],
  // Serves the confirmation and the result. Before filing there is no reply, so the passengers and
  // the reason are listed; afterwards the cancellation ID and the filing date take their place, if
  // the reply has them. A condition that fails leaves false instead of a row.
  rows: ({ inquiry, passengers, reason, amount, number, date, reply }) => [
    ['PNR', reply?.Response?.pnrNo || inquiry.bookingResponseList.pnrNumber],
    reply?.Response?.cancellationId !== undefined && ['Cancellation ID', reply.Response.cancellationId],
    reply?.CancelDate !== undefined && ['Filed on', momentText(reply.CancelDate)],
    !reply && ['Passengers', passengers],
    !reply && ['Reason', reason.tdrReason, { letter: true }],
    amount !== '' && ['EFT date', momentText(date)],
    amount !== '' && ['EFT number', number],
    amount !== '' && ['EFT amount', rupees(amount)],
  ],
  exit: { screen: 'IRCTC_Booking' },
  // The railway has judged the claim.
  again: null,
  views: { ticket: { title: 'Ticket Details' } },
  panelBack: 'leave',
});

export function IRCTC_TDR_Shown(): void {
  // The latest date to choose is the bank's present day, since an excess fare ticket has been paid
  // already.
  guiutils.initCalendar('', 'EFT_Start_date', { maxDate: bankNow() });
  fillList(
    'TDR_list',
    givenBookings('claimable').map((one) => shownBooking(one, one.STATUS)),
  );
}

/**
 * Returns undefined without a reply, before anything is painted or cleared.
 */
async function openTicket(): Promise<Partial<Claim> | undefined> {
  const { IRCTCUSERID: UserID, RESERVATIONID: TXNId } = chosen;
  const reply = await callBank(fetchClaim, { TDRInquiry: { UserID, TXNId } });
  if (!reply) return undefined;
  const { response: inquiry } = reply;
  paintTicket(ticketParts(inquiry.bookingResponseList, chosen));
  offerTicks();
  // Without a list of reasons the choice is empty, and as readClaim demands a reason, the claim
  // can't go further.
  const reasons = inquiry.tdrReasonList ?? [];
  fillSelect(
    'Disposition_type',
    reasons.map(({ tdrReason: desc, reasonIndex: val }) => ({ val, desc })),
  );
  // The same fields serve every booking, so a reason or an excess fare entered for the last one
  // would otherwise go into this claim.
  clearFields('Disposition_type', ...excessFare);
  return { inquiry };
}

/** The excess fare ticket needs all its details, or none. */
async function readClaim({ inquiry }: Claim): Promise<Partial<Claim> | undefined> {
  const travellers = await readTicks('Please Select Minimum one Passenger');
  // The passengers come first: the other fields are not checked until someone is ticked.
  if (!travellers) return undefined;
  // An empty field passes if all three are empty. With only the number "123" typed, the number
  // passes, while the amount and the date are refused.
  const isWhole = (text: string) => text !== '' || excessFare.every((id) => typedIn(id) === '');
  // An empty amount that has passed isWhole also passes the next rule, so that a claim without an
  // excess fare isn't asked for a valid amount.
  const claim = readFields({
    index: ['Disposition_type', [Boolean, 'Please select a reason.']],
    amount: [
      'EFT_Limit_Amt',
      [isWhole, 'Please enter the amount.'],
      [(typed) => typed === '' || isPositiveAmount(typed), 'Please enter a valid amount.'],
    ],
    number: ['EFT__Number', [isWhole, 'Please enter the number.']],
    date: ['EFT_Start_date', [isWhole, 'Please select the date.']],
  });
  // The select holds the reasonIndex as its value, so it leads back to the full record, whose text
  // the confirmation shows.
  const reason = inquiry.tdrReasonList?.find(({ reasonIndex }) => reasonIndex === claim?.index);
  // Gives a falsy value if a field was refused or no reason matches, and otherwise merges the
  // passengers, the fields and the reason.
  return claim && reason && { ...travellers, ...claim, reason };
}

export const IRCTC_TDR = {
  ...passengerTicks,
  ReturnTicket(row: Element): void {
    // Must come before proceed, whose next step reads it. The flow is not awaited here.
    chosen = bookingIn(row);
    void proceed();
  },
};
