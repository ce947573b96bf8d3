import type { Biller } from '../../../bank/billerRecords.ts';
import { listRegisteredBills, type RegisteredBill } from '../../../bank/billers.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { keptValue } from '../../../kit/billers/parameters.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { writtenDay } from '../../../runtime/formats/days.ts';
import { billDeskHeader } from '../../../shell/billers/aggregator.ts';
import { loadBillers } from '../../../shell/billers/master.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { knownBiller } from './lookUps.ts';

/** Fetches the bills of the registered billers. Returns undefined after telling the customer why that fails. */
export async function fetchBills(): Promise<RegisteredBill[] | undefined> {
  const named = { customerid: Qzr.custDetails.custId };
  const request = { BillDeskReqHeader: billDeskHeader(named, { newApp: 'Y', newVersion: 'Y' }) };
  const reply = await callBank(listRegisteredBills, request);
  if (!reply) return undefined;
  const bills = (reply.StatusCode === '0' && reply.BillDeskRes?.Response) || [];
  return bills.every(billerOf) || (await loadBillers()) ? bills : undefined;
}

/** Where the customer can see the outcome of a scheduled payment whose answer was lost. */
export const seenInBills: SeenIn = ['your registered bills', 'ViewPayBills'];

export const isScheduled = ({ billlist }: RegisteredBill): boolean =>
  billlist?.[0]?.billstatus === 'SCHEDULED';

/** The biller's record. If the reply has none, it comes from the full list, unless the biller has left that. */
export const billerOf = ({ billerObj, billeraccount }: RegisteredBill): Biller | undefined =>
  billerObj?.[0] ?? knownBiller(billeraccount.billerid);

/** The customer's details at the biller, and the day on which the bill is due. */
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
