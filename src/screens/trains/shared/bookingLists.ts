import type { RequestOf } from '../../../bank/service.ts';
import { type BookingRecord, listBookings } from '../../../bank/trainTickets.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { accounts } from '../../../shell/accounts/list.ts';
import { reportTap } from '../../../shell/analytics.ts';
import { type ScreenWith, screenWith } from '../../../shell/navigation/given.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { tell } from '../../../shell/question.ts';
import { callBank, type Notice } from '../../../shell/requests/callBank.ts';
import { thisApp } from './thisApp.ts';

/** What a list is opened with. */
interface Bookings {
  bookings: BookingRecord[];
  /** The `CLIENTTRANSID` of the ticket to show at once. */
  ticket?: string;
}

interface Listing {
  request(): RequestOf<typeof listBookings>;
  /** The list's name in the reply, unless it is `BookingDetails`. */
  node?: 'BookingDetails' | 'CancelDetails';
  screen: ScreenWith<Bookings>;
  none: Notice;
  /** Shown if the ticket that the customer is looking at isn't in the list. */
  gone?: Notice;
  event?: string;
}

const noBookings: Notice = ['PLQ-ERROR-001', 'No Journey Details Found.'];

/** Keyed by what can be done with the bookings. */
const listings = {
  all: {
    request: () => ({ MyBookingEnqReq: {} }),
    screen: screenWith<Bookings>('IRCTC_MyBooking'),
    none: noBookings,
    event: 'irctc_bookings',
  },
  cancellable: {
    request: () => ({ MyBookingEnqReq: { type: 'CANCEL' }, ...thisApp() }),
    screen: screenWith<Bookings>('IRCTC_CancelBooking'),
    none: noBookings,
    gone: [
      'PLQ-INFORMATION',
      "This ticket can't be cancelled any more. If you could not travel, file a TDR to claim a refund.",
    ],
    event: 'irctc_cancel_ticket',
  },
  claimable: {
    request: () => ({ GetTDRDetailsEnq: {}, ...thisApp() }),
    screen: screenWith<Bookings>('IRCTC_TDR'),
    none: noBookings,
  },
  refunded: {
    request: () => ({ RefundEnqReq: {} }),
    node: 'CancelDetails',
    screen: screenWith<Bookings>('IRCTC_RefundDetails'),
    none: ['PLQ-ERROR', 'No Refund Status Found.'],
    event: 'irctc_refund_status',
  },
} satisfies Record<string, Listing>;

interface Options {
  /** False if the customer didn't ask for the list. */
  isAsked?: boolean;
  /** The `CLIENTTRANSID` of the ticket to open, if the customer is already looking at it. */
  ticket?: string;
  /** Runs if there is nothing to show, after telling the customer why. */
  failed?: () => void;
}

/** Fetches the customer's bookings of a kind and opens the screen that lists them. */
export async function openBookings(
  kind: keyof typeof listings,
  { isAsked = true, ticket, failed }: Options = {},
): Promise<void> {
  const { request, node = 'BookingDetails', screen, none, gone, event }: Listing = listings[kind];
  if (event && isAsked) reportTap(event);
  const noRecords = async () => {
    await tell(...((ticket && gone) || none));
    failed?.();
  };
  const reply = await callBank(listBookings, request(), { noRecords, afterFailure: failed });
  if (!reply) return;
  const bookings = reply[node] ?? [];
  const isThere = ticket && gone ? bookings.some((one) => one.CLIENTTRANSID === ticket) : bookings.length > 0;
  if (!isThere) {
    await noRecords();
    return;
  }
  screen.open({ bookings, ticket });
}

/** Called on the screen that lists them. */
export const givenBookings = (kind: keyof typeof listings): Bookings =>
  listings[kind].screen.given() ?? { bookings: [] };

/** The same when the screen opens. Customers who come back find the list: by then, they may mean another ticket. */
export function takeBookings(kind: keyof typeof listings): Bookings {
  const given = givenBookings(kind);
  listings[kind].screen.keep({ bookings: given.bookings });
  return given;
}

/**
 * After an order that may have been carried out, shows the customer the list where they can see it, never the form
 * that would send it again. The balance may have changed too.
 */
function show(kind: keyof typeof listings): void {
  accounts.forget();
  const toHub = () => openScreen('IRCTC_Booking');
  void openBookings(kind, { isAsked: false, failed: toHub });
}

/** For orders whose answer is lost. */
export const seenInBookings: SeenIn = ['your bookings', () => show('all')];
export const seenInRefunds: SeenIn = ['your refunds', () => show('refunded')];
