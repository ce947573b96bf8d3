import type { BillPaymentRecord } from '../../../bank/billerRecords.ts';
import type { RegisteredBill } from '../../../bank/billers.ts';
import { screenWith } from '../../../shell/given.ts';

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
