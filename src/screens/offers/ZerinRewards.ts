import {
  fetchPoints,
  fetchPointsEntries,
  type PointsEntry,
  type PointsService,
  type PointsSummary,
} from '../../bank/offers.ts';
import { fillList } from '../../kit/list/list.ts';
import { checkedPeriod, limitPeriod, setLastDays } from '../../kit/period/period.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { hide, show, showIf } from '../../runtime/page/visibility.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/requests/envelope.ts';

const summary = '1';
const dated = '3';

export function load_ZerinRewards(): void {
  hide('footer');
}

export function ZerinRewards_Shown(): void {
  limitPeriod(undefined);
  setLastDays(30);
}

/** Only a statement for a period needs more input before it is fetched. */
export function selectOpetion({ value }: HTMLSelectElement): void {
  clear();
  showIf(value === dated, 'period', 'footer');
  if (value && value !== dated) void fetchFor(value);
}

/** Tries again to fetch what didn't arrive. */
export async function showPoints(): Promise<void> {
  const type = typedIn('statementType');
  await (type === dated ? submitRewards() : fetchFor(type));
}

function clear(): void {
  paintRows('points', []);
  hide('fgp_pointEntries_main', 'pointsFailed');
}

export async function submitRewards(): Promise<void> {
  const period = await checkedPeriod('FromDate can not be greater than ToDate.');
  if (!period) return;
  const write = (day: Date) => writeDate(day, 'dd-MMM-yyyy');
  await fetchFor(dated, { FromDate: write(period.from), ToDate: write(period.to) });
}

const fetchFor = (type: string, days?: object): Promise<void> =>
  type === summary
    ? ask(fetchPoints, paintSummary, type, days)
    : ask(fetchPointsEntries, paintEntries, type, days);

async function ask<Entry>(
  service: PointsService<Entry>,
  paint: (found: Entry[]) => void,
  type: string,
  days = {},
): Promise<void> {
  clear();
  const request = callEnvelope('0010', {
    CustID: Qzr.custDetails.custId,
    Option: Number(type),
    Module: '1',
    ...days,
  });
  const isChosen = () => typedIn('statementType') === type;
  const reply = await callBank(service, request, {
    noRecords: () => isChosen() && paintEntries([]),
    afterFailure: () => isChosen() && show('pointsFailed'),
  });
  if (reply && isChosen()) paint(openEnvelope(reply) ?? []);
}

function paintSummary([points]: PointsSummary[]): void {
  paintRows('points', [
    ['Earned', points.Earned],
    ['Redeemed', points.Redeemed],
    ['Points balance', points.Balance, { total: true }],
  ]);
}

function paintEntries(entries: PointsEntry[]): void {
  fillList('pointEntries', entries);
  show('fgp_pointEntries_main');
}
