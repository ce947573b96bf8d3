import { bankNow } from '../../runtime/formats/bankNow.ts';
import { readDay } from '../../runtime/formats/days.ts';
import { guiutils } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { fillField } from '../field/values.ts';
import { isInOrder, type Period } from '../rules/periods.ts';
import { checkAll, showFault } from '../rules/rules.ts';
import { periodIds } from './ids.ts';

/** The choices of `PeriodChoice`, in days before today. Other dates begin with this period. */
export const offeredDays: Record<string, number> = { One: 30, Two: 60, Custom: 30 };

/** Fills in the period that ends today and began so many days ago. */
export function setLastDays(days: number, [from, to] = periodIds): void {
  const today = bankNow();
  const first = new Date(today.getFullYear(), today.getMonth(), today.getDate() - days);
  setPeriod({ from: first, to: today }, [from, to]);
}

export function setPeriod({ from, to }: Period, ids = periodIds): void {
  fillField(ids[0], from);
  fillField(ids[1], to);
}

/** Customers can't choose a day that is still to come, or one before the earliest. */
export function limitPeriod(minDate: Date | undefined, ids = periodIds): void {
  for (const id of ids) guiutils.initCalendar(id, id, { minDate, maxDate: bankNow() });
}

/** The days in the fields. Null if a text isn't a date. */
export function readPeriod([from, to] = periodIds): { [Day in keyof Period]: Date | null } {
  const read = (id: ElementId) => readDay(typedIn(id));
  return { from: read(from), to: read(to) };
}

/**
 * Returns the days in the fields, none of them still to come, or undefined once the customer knows what is wrong.
 * `order` is what they read if the last day comes first.
 */
export async function checkedPeriod(order: string, ids = periodIds): Promise<Period | undefined> {
  const { from, to } = readPeriod(ids);
  const isPast = (day: Date | null) => day !== null && day <= bankNow();
  showFault(ids[0], !isPast(from) && 'Please select a valid from date');
  showFault(ids[1], !isPast(to) && 'Please select a valid to date');
  if (!from || !to || !(await checkAll({ from, to }, [[isInOrder, order]]))) return undefined;
  return isPast(from) && isPast(to) ? { from, to } : undefined;
}
