import type { BillPaymentRecord } from '../../../bank/billerRecords.ts';
import type { RegisteredBill } from '../../../bank/billers.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { openScreen } from '../../../shell/screens.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/** What a customer can change about the day on which a bill is paid, and the store's names for it. */
const scheduleChanges = { schedule: 'PAY LATER', move: 'SCHEDULEAGAIN', stop: '' };
export type ScheduleChange = keyof typeof scheduleChanges;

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

const keys = {
  change: 'FROMVIEWPAYBILLS',
  bill: 'BILLOBJFORSTOPPAYMENT',
  payment: 'ListPaymentWithAPIDetails',
};
belongsTo('customer', { keys: Object.values(keys) });

/** Leaves a change for the screen that authorises it, and opens that screen. */
export function authoriseChange({ change, bill, payment }: HandedChange): void {
  store(keys.change, scheduleChanges[change]);
  store(keys.bill, bill);
  store(keys.payment, payment);
  openScreen('BBPS_Threefactor');
}

/** The change that was left for this screen. Any value except the first two stops the payment. */
export function handedChange(): HandedChange | undefined {
  if (!retrieve(keys.bill)) return undefined;
  const names: ScheduleChange[] = ['schedule', 'move'];
  const change = names.find((name) => scheduleChanges[name] === retrieve(keys.change)) ?? 'stop';
  return { change, bill: retrieve(keys.bill), payment: retrieve(keys.payment) || undefined };
}

export function forgetChange(): void {
  for (const key of Object.values(keys)) store(key, '');
}
