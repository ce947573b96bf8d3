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

interface Listing {
  request(): RequestOf<typeof listBookings>;
  /** The list's name in the reply, unless it is `BookingDetails`. */
  node?: 'BookingDetails' | 'CancelDetails';
  screen: ScreenWith<BookingRecord[]>;
  none: Notice;
  event?: string;
}

const noBookings: Notice = ['PLQ-ERROR-001', 'No Journey Details Found.'];

/** Keyed by what can be done with the bookings. */
const listings = {
  all: {
    request: () => ({ MyBookingEnqReq: {} }),
    screen: screenWith<BookingRecord[]>('IRCTC_MyBooking'),
    none: noBookings,
    event: 'irctc_bookings',
  },
  cancellable: {
    request: () => ({ MyBookingEnqReq: { type: 'CANCEL' }, ...thisApp() }),
    screen: screenWith<BookingRecord[]>('IRCTC_CancelBooking'),
    none: noBookings,
    event: 'irctc_cancel_ticket',
  },
  claimable: {
    request: () => ({ GetTDRDetailsEnq: {}, ...thisApp() }),
    screen: screenWith<BookingRecord[]>('IRCTC_TDR'),
    none: noBookings,
  },
  refunded: {
    request: () => ({ RefundEnqReq: {} }),
    node: 'CancelDetails',
    screen: screenWith<BookingRecord[]>('IRCTC_RefundDetails'),
    none: ['PLQ-ERROR', 'No Refund Status Found.'],
    event: 'irctc_refund_status',
  },
} satisfies Record<string, Listing>;

interface Options {
  /** False if the customer didn't ask for the list. */
  isAsked?: boolean;
  /** Runs if there is nothing to show, after telling the customer why. */
  failed?: () => void;
}

/** Fetches the customer's bookings of a kind and opens the screen that lists them. */
export async function openBookings(
  kind: keyof typeof listings,
  { isAsked = true, failed }: Options = {},
): Promise<void> {
  const { request, node = 'BookingDetails', screen, none, event }: Listing = listings[kind];
  if (event && isAsked) reportTap(event);
  const noRecords = async () => {
    await tell(...none);
    failed?.();
  };
  const reply = await callBank(listBookings, request(), { noRecords, afterFailure: failed });
  if (!reply) return;
  const bookings = reply[node] ?? [];
  if (bookings.length > 0) screen.open(bookings);
  else await noRecords();
}

/** Called on the screen that lists them. */
export const givenBookings = (kind: keyof typeof listings): BookingRecord[] =>
  listings[kind].screen.given() ?? [];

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
