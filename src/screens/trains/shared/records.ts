import { orDash } from '../../../kit/rows/rows.ts';

/*
 * Bookings and tickets as the bank's train service writes them, and what its codes mean. A list of one record
 * arrives as that record.
 */

/** One booking of the customer's list. All values are texts, dates and times for showing. */
export interface BookingRecord {
  /** Joins it to its ticket. */
  CLIENTTRANSID: string;
  IRCTCUSERID: string;
  RESERVATIONID: string;
  PNRNUMBER: string;
  TRAIN_NUMBER: string;
  TRAIN_NAME: string;
  /** Station codes. */
  SOURCE: string;
  DESTINATION: string;
  QUOTA: string;
  BOOKINGDATE: string;
  JOURNEYDATE: string;
  BOARDINGDATE: string;
  BOARDINGTIME: string;
  DESTINATIONDATE: string;
  DESTINATIONTIME: string;
  DEBITACCOUNTNUM: string;
  DEDUCTEDAMT: string;
  AGENTSERVICECHRG?: string;
  WPSERVICECHARGE?: string;
  WPSERVICETAX?: string;
  TOTALAMOUNT?: string;
  /** "Y" while the journey lies ahead. */
  UPCOMING: string;
  /** "Y" */
  CANCELLED?: string;
  STATUS?: string;
  CANCELLATIONID?: string;
  CANCELDATE?: string;
  /** The bank's reference of the debit. */
  TransferReferenceNum?: string;
  EticketMsg?: string;
}

export interface TicketPassenger {
  passengerSerialNumber: string;
  passengerName: string;
  passengerAge: string;
  passengerGender: string;
  passengerFoodChoice?: string;
  bookingStatus: string;
  /** "CNF", "CAN", or how far he waits. */
  currentStatus: string;
  currentCoachId?: string;
  currentBerthNo?: string;
  currentBerthCode?: string;
  /** An infant who travels with him. */
  name?: string;
}

export interface GstDetails {
  gstIn: string;
  nameOnGst: string;
  flat: string;
  city: string;
  state: string;
  pin: string;
}

/** One ticket in full. */
export interface TicketRecord {
  /** The booking's `CLIENTTRANSID`. */
  requestedClientTransactionId: string;
  reservationId: string;
  pnrNumber: string;
  trainName: string;
  trainNumber: string;
  journeyClass: string;
  journeyQuota: string;
  boardingStn: string;
  destStn: string;
  departureTime: string;
  arrivalTime: string;
  numberOfAdults: string;
  numberOfChilds: string;
  reservationStatus: string;
  gStatus: string;
  totalFare: string;
  wpServiceCharge: string;
  wpServiceTax: string;
  travelInsuranceCharge?: string;
  travelInsuranceServiceTax?: string;
  gstDetailsDTO?: Partial<GstDetails> | '';
  psgnDtlList: TicketPassenger | TicketPassenger[];
}

export type BookingState = 'BOOKED' | 'CANCELLED' | 'COMPLETED';

export function bookingState({ UPCOMING, CANCELLED }: BookingRecord): BookingState {
  if (UPCOMING !== 'Y') return 'COMPLETED';
  return CANCELLED === 'Y' ? 'CANCELLED' : 'BOOKED';
}

/** Where a passenger sits; how far he waits as long as he has no seat. */
export function seatOf(passenger: TicketPassenger) {
  const { currentStatus, currentBerthNo, currentCoachId, currentBerthCode } = passenger;
  const none = { coach: '-', berth: '-', berthCode: '-' };
  if (currentStatus === 'CAN') return { status: 'CAN', ...none };
  if (currentStatus !== 'CNF') {
    return { status: [currentStatus, currentBerthNo].filter(Boolean).join('/'), ...none };
  }
  return {
    status: 'CNF',
    coach: orDash(currentCoachId),
    berth: orDash(currentBerthNo),
    berthCode: orDash(currentBerthCode),
  };
}

const names = (table: Record<string, string>, other: string) => (code?: string) =>
  code && Object.hasOwn(table, code) ? table[code] : other;

const genders = { M: 'Male', F: 'Female' };
export const genderName = names(genders, 'Transgender');
/** The option that a saved passenger's code belongs to: the bank has others for the third one. */
export const genderCode = (code = ''): string => (code === '' || Object.hasOwn(genders, code) ? code : 'T');
export const genderOptions = ['M', 'F', 'T'].map((val) => ({ val, desc: genderName(val) }));

export const foods = {
  V: 'VEG',
  N: 'N-VEG',
  T: 'Tea/Coffee',
  J: 'Jain Meal',
  F: 'Veg(Diabetic)',
  G: 'Non Veg (Diabetic)',
  E: 'Evening Snacks(Veg)',
};
export const foodName = names(foods, '-');

export const quotaName = names({ GN: 'General', TQ: 'Tatkal' }, 'Ladies');
