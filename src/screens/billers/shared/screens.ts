import type { Biller, BillPaymentRecord, ParameterValue } from '../../../bank/billerRecords.ts';
import type { RegisteredBill } from '../../../bank/billers.ts';
import type { Complaint, ComplaintSetUp } from '../../../bank/complaints.ts';
import type { Favourite } from '../../../bank/favourites.ts';
import { screenWith } from '../../../shell/navigation/given.ts';
import type { BoardBill } from './electricity.ts';
import type { RegisteredBiller } from './registrations.ts';

/* What the screens for bills are opened with. */

/** The form for any bill, filled with a registered one or with a favourite. */
export const instantPayment = screenWith<{ bill?: RegisteredBill; favourite?: Favourite }>(
  'InstantBillPayment',
);

/** What a customer can change about the day on which a bill is paid. */
export type ScheduleChange = 'schedule' | 'move' | 'stop';

interface ScheduledBill extends RegisteredBill {
  fromAccnum?: string;
  /** As "05-09-2026". */
  scheduledate?: string;
}

export interface HandedChange {
  change: ScheduleChange;
  bill: ScheduledBill;
  /** The payment to move or to stop. */
  payment?: BillPaymentRecord;
}

/** Confirms the change with MPIN and OTP. */
export const scheduling = screenWith<HandedChange>('BBPS_Threefactor');

/** The form for another biller, filled with the one that the customer has just paid. */
export const addition = screenWith<{ biller: Biller; authenticators: ParameterValue[] }>('AddBillerBBPS');

/** Opened without a biller, these begin with a list of their own. */
export const autopayChange = screenWith<RegisteredBiller>('AutoPayment_Modify');
export const autopayStop = screenWith<RegisteredBiller>('AutoPayment_Stop');

/** `reference` is that of the payment, unless the customer names it. */
export const newComplaint = screenWith<{ reference?: string; setUp?: ComplaintSetUp }>(
  'BillDesk_NewComplaints',
);
export const complaintList = screenWith<ComplaintSetUp>('BillDesk_ViewComplaints');
export const reopening = screenWith<Complaint>('BillDesk_ReopenComplaints');

/** Asks for a consumer of the electricity board: to save them as a biller, or to pay their bill at once. */
export const consumerForm = screenWith<{ isAddition: boolean }>('TNEBAddBiller');
/** Hands back the bill if it isn't paid: it may be somebody else's. */
export const boardPayment = screenWith<BoardBill, BoardBill>('TNEB');
