import { type BankFile, meant, type Reason, reasonOf, statuses } from './answers.ts';
import type { OrderService, Said } from './service.ts';
import { railwayRecord, railwayService, readLookedUp, readRailway, type ThisApp } from './trains.ts';

/** One booking in the customer's list. All values are texts, with dates and times ready to show. */
export interface BookingRecord {
  /** Links the booking to its ticket. */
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

/** The customer's bookings: all, those that can be cancelled or claimed for, or those that have been cancelled. */
export const listBookings = railwayService<
  (
    | { MyBookingEnqReq: { type?: 'CANCEL' } }
    | { GetTDRDetailsEnq: Record<string, never> }
    | { RefundEnqReq: Record<string, never> }
  ) &
    Partial<ThisApp>,
  {
    BookingDetails?: BookingRecord[];
    /** If cancelled bookings were asked for. */
    CancelDetails?: BookingRecord[];
  }
>('IrctcMyBooking');

export interface TicketPassenger {
  passengerSerialNumber: string;
  passengerName: string;
  passengerAge: string;
  passengerGender: string;
  passengerFoodChoice?: string;
  bookingStatus: string;
  /** "CNF", "CAN", or the place on the waiting list. */
  currentStatus: string;
  currentCoachId?: string;
  currentBerthNo?: string;
  currentBerthCode?: string;
  /** An infant who travels with the passenger. */
  name?: string;
}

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
  gstDetailsDTO?: Partial<Record<'gstIn' | 'nameOnGst' | 'flat' | 'city' | 'state' | 'pin', string>> | '';
  psgnDtlList?: TicketPassenger[];
}

/** The ticket of a booking. With "CHECK", the bank asks the railway for the current status. */
export const fetchTicket = railwayRecord<
  { BookingDetailsEnqReq: { type?: 'CHECK'; agentTxnId: string } },
  TicketRecord
>('IrctcBookingDetails');

export const fetchTicketFile = railwayService<
  { BookingDetailsEnqReq: { agentTxnId: string | undefined } },
  { ERSTicket?: { FinalResponse: BankFile } }
>('IrctcFetchERSDocDetails');

/** The same for other people's tickets. The bank has none of them, and refuses without saying so. */
export const fetchFoundTicketFile: typeof fetchTicketFile = {
  ...fetchTicketFile,
  says(answer) {
    const said = readRailway(answer);
    if (answer.statusCode === '1') said.reason ||= 'Unable to generate ERS for other customer PNR';
    return said;
  },
};

export interface PnrStatus {
  /** The railway's status of the ticket. */
  Response: {
    trainName: string;
    trainNumber: string;
    journeyClass: string;
    pnrNumber: string;
    chartStatus: string;
    bookingFare: string;
    /** Station codes. */
    boardingPoint: string;
    sourceStation: string;
    destinationStation: string;
    /** Only of tickets that were booked through the bank. */
    BookingDetails?: Partial<BookingRecord>;
  };
  /** As the bank has them: for other people's tickets, it may know only the railway's status. */
  TicketDetails?: {
    Response?: Partial<
      Pick<
        TicketRecord,
        'gstDetailsDTO' | 'travelInsuranceCharge' | 'travelInsuranceServiceTax' | 'psgnDtlList'
      >
    >;
  };
}

export const fetchPnrStatus = railwayRecord<
  { PNREnquiryReq: { PNRNumber: string } },
  PnrStatus['Response'],
  Pick<PnrStatus, 'TicketDetails'>
>('IrctcPNREnquiry');

/** The page on which the railway issues a ticket. */
export interface RailwayPage {
  postUrl: string;
  /** The payment details for the railway. */
  enckey: string;
}

/** Debits the account: only half of the order, as without the railway's page there is no ticket. */
export const payTicket: OrderService<
  { FromAcc: string; IRCTC_Client_TxnId: string | undefined; FromAccType: string; PaymentAmt: string },
  {
    status: string;
    /** "05/01/2027-10:31:20" */
    exectime?: string;
    TransferReferenceNum?: string;
    RedirctionDetails?: Partial<RailwayPage>;
    error?: string;
  }
> = {
  name: 'IRCTCPymThreefactorAuth',
  changes: [],
  alias: 'IRCTC_BOOKING',
  names: ['IRCTC_AccountDetails.ConfirmPage', 'IRCTC_AccountDetails.validateIrctcAuthCB'],
  says({ status, error, TransferReferenceNum, RedirctionDetails: page }) {
    const verdict = meant(status, { success: 'success', failure: 'failure' });
    if (!verdict || (verdict === 'success' && page?.postUrl)) return { verdict };
    const reference = TransferReferenceNum || '-';
    if (verdict === 'failure') return { verdict, reference, reason: error || 'FAILURE' };
    const lacksAddress = Object.keys(page ?? {}).length > 0;
    return { verdict: 'debited', reference: lacksAddress ? undefined : reference, reason: error };
  },
};

/** The page has reported, can't be shown, or hasn't sent anything yet. */
export type ReportType = 'REPORT' | 'ERROR' | 'HEARTBEAT';

/** The bank's answer to a report. */
export interface TicketNews {
  /** The page continues, there is a ticket, there is none, or the customer may try again. */
  action: 'HEARTBEAT' | 'BOOKED' | 'FAILED' | 'CONTINUE';
  SuccessData?: BookingRecord;
  reason?: string;
  /** The bank's reference of the debit, and what becomes of the money. */
  TransferReferenceNum?: string;
  EticketMsg?: string;
}

export const reportPage = railwayService<
  { CallBackEnqiryReq: { Type: ReportType; Param: string } },
  TicketNews
>('IrctcRedirectCallBack');

interface TakenBack<Response> extends Reason {
  status: string;
  exectime?: string;
  Response?: Response;
  RefundMsg?: string;
  CancelDate?: string;
}

/** A success comes with its numbers; without them nothing has happened. */
function readTakenBack({ status, Response, exectime: time, ...answer }: TakenBack<object>): Said {
  const verdict = meant(status, statuses);
  const isEmpty = verdict === 'success' && Object.keys(Response ?? {}).length === 0;
  return { verdict: isEmpty ? 'failure' : verdict, time, ...reasonOf(answer) };
}

export const cancelTicket: OrderService<
  {
    CancelTicketReq: {
      agentTxnId: string;
      reservationId: string;
      /** "YNYNNN": the passengers who don't travel. */
      passengerToken: string;
    };
  },
  TakenBack<{
    pnrNo: string;
    cancellationId: string;
    amountCollected: string;
    refundAmount: string;
    cashDeducted: string;
  }>
> = {
  name: 'IRCTCCancelThreeFactorAuth',
  changes: [],
  alias: 'IRCTC_CANCEL_BOOKING',
  names: ['IRCTC_CancelBooking.ConfirmAuth', 'IRCTC_CancelBooking.validateIrctcAuthCB'],
  says: readTakenBack,
};

export interface ClaimReason {
  tdrReason: string;
  reasonIndex: string;
}

/** A ticket for which the railway may owe money, and why it may. */
export interface ClaimInquiry {
  /** With the railway's own number for it. */
  bookingResponseList: TicketRecord & { transactionId: string };
  tdrReasonList?: ClaimReason[];
}

export const fetchClaim = railwayService<
  { TDRInquiry: { UserID: string; TXNId: string } },
  { response: ClaimInquiry }
>('IrctcTDRInquiry', (answer) => readLookedUp(answer, answer.response?.bookingResponseList));

export const fileClaim: OrderService<
  {
    /** `eftFlag` is "1" if an excess fare was paid on the train, whose ticket then follows. */
    FileOnlineTDRReq: {
      IrctcTXNId: string;
      /** "YNYNNN": the passengers who haven't travelled. */
      passengerToken: string;
      /** The reason's `reasonIndex`. */
      Index: string;
    } & ({ eftFlag: '1'; TDRDate: string; TDRNumber: string; Amount: string } | { eftFlag: '2' });
  },
  TakenBack<{ pnrNo: string; cancellationId: string }>
> = {
  name: 'IrctcFileTDRThreefactorAuth',
  changes: [],
  alias: 'IRCTC_TDR',
  names: ['IRCTC_TDR.launchAuthDiv', 'IRCTC_TDR.validateIrctcAuthCB'],
  says: readTakenBack,
};

/** A passenger who has been cancelled. */
export interface Refund {
  name: string;
  cancellationId: string;
  gstChargeDTO?: { cancelInvoiceNo: string };
  amountCollected: string;
  cashDeducted: string;
  refundAmount: string;
  currentStatus: string;
  /** "2027-01-15T10:30:00" */
  cancelledDate?: string;
}

export interface Refunds {
  totalAmount: string;
  canList?: Refund[];
}

export const fetchRefund = railwayRecord<
  { RefundEnquiryReq: { agentCanID: string; reservationId: string } },
  Refunds
>('IrctcRefundCheck');
