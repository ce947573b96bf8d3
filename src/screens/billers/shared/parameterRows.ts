import { type Filled, shownValue } from '../../../kit/billers/parameters.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { writeDate } from '../../../runtime/formats/dates.ts';
import { readDay } from '../../../runtime/formats/days.ts';

/** What was given to the biller. */
export function parameterRows(parameters: Filled[]): Row[] {
  return parameters
    .filter(({ value }) => value)
    .map(({ parameter, value }) => [parameter.parameter_name, shownValue(parameter, value)]);
}

/** A day as the customer reads it. */
export function billDay(text = ''): string {
  const date = readDay(text);
  return date ? writeDate(date, 'd MMM yyyy') : text;
}
