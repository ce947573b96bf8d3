import { listRegisteredBills, type RegisteredBill } from '../../../bank/billers.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { keptValue } from '../../../kit/billers/parameters.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { leaveTo } from '../../../kit/views/wayOut.ts';
import { writtenDay } from '../../../runtime/formats/days.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { billDeskHeader } from '../../../shell/billers/aggregator.ts';
import { loadBillers } from '../../../shell/billers/master.ts';
import type { Biller } from '../../../shell/billers/record.ts';
import { callBank } from '../../../shell/callBank.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { findBiller } from './lookUps.ts';

belongsTo('customer', {
  keys: [
    'BBPS_ONEVIEW_LIST',
    'REGBILLERDATA',
    'INSTABILLFORREGBILL',
    'BBPSFetchData',
    'AddBillerDetails',
    'VIEW_BILLER_BILLER_LIST',
    'VIEWPAYSTATUS',
  ],
});

/** The bills on hand were fetched for the screen that opens next. */
let areNew = false;

/** Fetches the bills of the registered billers. Answers false once the customer knows why there are none. */
async function fetchBills(): Promise<boolean> {
  const named = { customerid: Qzr.custDetails.custId };
  const request = { BillDeskReqHeader: billDeskHeader(named, { newApp: 'Y', newVersion: 'Y' }) };
  const reply = await callBank(listRegisteredBills, request, { paint: true });
  const isKnown = reply && ((reply.BillDeskRes?.Response ?? []).every(billerOf) || (await loadBillers()));
  if (!isKnown) return false;
  store('BBPS_ONEVIEW_LIST', reply.StatusCode === '0' ? JSON.stringify(reply.BillDeskRes) : '');
  return true;
}

/** Fetches the bills and shows them. `failed` runs once the customer knows why not. */
export async function viewBillsBillDesk(failed?: () => void): Promise<void> {
  areNew = await fetchBills();
  if (areNew) fernlight.util.launchScreen('ViewPayBills', 9);
  else failed?.();
}

/** For whoever comes back to the bills from elsewhere: he may have paid one there, or added a biller. */
export async function renewBills(): Promise<boolean> {
  const isRenewed = areNew || (await fetchBills());
  areNew = false;
  return isRenewed;
}

/** Back to the bills, of which one may have been paid or scheduled meanwhile. Without them, to the home of bills. */
export const backToBills = (): Promise<void> =>
  viewBillsBillDesk(() => leaveTo({ screen: 'UtilityBillPayment' }));

/** Where the customer sees what became of a scheduled payment whose answer is lost. */
export const seenInBills: SeenIn = ['your registered bills', backToBills];

/** The bills as they were fetched last. */
export function keptBills(): RegisteredBill[] {
  const kept = retrieve('BBPS_ONEVIEW_LIST');
  return (kept && JSON.parse(kept).Response) || [];
}

export const isScheduled = ({ billlist }: RegisteredBill): boolean =>
  billlist?.[0]?.billstatus === 'SCHEDULED';

/** The biller's record. Where the reply has none, the full list has, unless he has left it. */
export const billerOf = ({ billerObj, billeraccount }: RegisteredBill): Biller | undefined =>
  billerObj?.[0] ?? findBiller(billeraccount.billerid);

/** Whose bill it is, and until when it is to be paid. */
export function registeredBillRows(bill: RegisteredBill): Row[] {
  const { biller_name, billeraccount, billlist } = bill;
  const { billdate, billduedate } = billlist?.[0] ?? {};
  const biller = billerOf(bill);
  return [
    ['Biller', biller_name],
    ['Nickname', billeraccount.short_name],
    ...(billeraccount.authenticators ?? []).map((one): Row => [one.parameter_name, keptValue(one, biller)]),
    ['Bill date', writtenDay(billdate)],
    ['Due date', writtenDay(billduedate)],
  ];
}
