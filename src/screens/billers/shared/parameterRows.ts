import type { Filled } from '../../../kit/billers/parameters.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { writeDate } from '../../../runtime/formats/dates.ts';
import { readDay } from '../../../runtime/formats/days.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import type { Parameter } from '../../../shell/billers/record.ts';

/** By this text billers show that they ask for the number of a card, whatever they call it. */
const cardFault = 'Please enter a valid 16 digit VID Azor Number (eg. 400666XXXXXX0000)';

/** The number of a card is nobody's business but the biller's. */
export function shownValue(
  { parameter_name, error_message }: Pick<Parameter, 'parameter_name' | 'error_message'>,
  value: string,
): string {
  const isCard = parameter_name === 'Credit Card' || error_message === cardFault;
  return isCard ? fernlight.app.common.maskNumber(value, 4, value.length - 4) : value;
}

/** What was given to the biller. */
export function parameterRows(parameters: Filled[]): Row[] {
  return parameters
    .filter(({ value }) => value)
    .map(({ parameter, value }) => [
      parameter.parameter_name,
      parameter.list_of_values?.find((one) => one.value === value)?.name ?? shownValue(parameter, value),
    ]);
}

/** A day as the customer reads it. */
export function billDay(text = ''): string {
  const date = readDay(text);
  return date ? writeDate(date, 'd MMM yyyy') : text;
}
