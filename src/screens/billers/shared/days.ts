import { keepFormFor } from '../../../kit/field/keptForm.ts';
import { limitPeriod, readPeriod, setLastDays } from '../../../kit/period/period.ts';
import { isInOrder } from '../../../kit/rules/periods.ts';
import { bankNow } from '../../../runtime/formats/bankNow.ts';
import { writeDate } from '../../../runtime/formats/dates.ts';
import { setText } from '../../../runtime/page/text.ts';
import { tell } from '../../../shell/question.ts';
import { dayFields, monthsShown } from './ids.ts';

/**
 * Lets the customer choose days of the last months. At first the whole period is filled in. Customers who return from
 * the screen `next` find the days that they have chosen.
 */
export function offerLastMonths(months: number, next: ScreenId): void {
  setText(monthsShown, String(months));
  const today = bankNow();
  const first = new Date(today.getFullYear(), today.getMonth() - months, today.getDate());
  limitPeriod(first, dayFields);
  setLastDays(months * 30, dayFields);
  keepFormFor(next);
  keepInOrder();
}

/** Corrects a period that would end before it begins. */
function keepInOrder(): void {
  const fields = dayFields.map((id) => document.getElementById(id) as HTMLInputElement);
  let accepted = fields.map(({ value }) => value);
  const check = () => {
    const { from, to } = readPeriod(dayFields);
    if (from && to && isInOrder({ from, to })) {
      accepted = fields.map(({ value }) => value);
      return;
    }
    for (const [index, field] of fields.entries()) field.value = accepted[index];
    if (from && to) void tell('PLQ-ERROR', 'To date cannot be less than from date.');
  };
  for (const field of fields) field.onchange = check;
}

/** The chosen days, in the aggregator's format. */
export function chosenDays(): [from: string, to: string] {
  const { from, to } = readPeriod(dayFields);
  return [from, to].map((day) => (day ? writeDate(day, 'dd-MM-yyyy') : '')) as [string, string];
}
