import type { Biller, Parameter, ParameterValue } from '../../bank/billerRecords.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { readDay, writtenDay } from '../../runtime/formats/days.ts';
import { maskCard } from '../../shell/formats/masks.ts';

export interface FilledParameter {
  parameter: Parameter;
  value: string;
}

export const isListParameter = ({ data_type }: Partial<Parameter>): boolean => data_type === 'List';

/** Parameters that are dates, and how billers read them. */
const datePatterns: Record<string, string> = {
  'Date of Birth': 'dd-MM-yyyy',
  'Expiry Date': 'dd/MM/yyyy',
};

/** Some billers also take another ID, such as "Mobile Number / User Id", which may have letters. */
const isMobile = (name: string): boolean =>
  /^mobile|\bmobile (no|number)\b/i.test(name) && !/\/|\b(or|id|name)\b/i.test(name);

/** Sets the keyboard that suits a parameter. A mobile number may be typed with its prefix. */
export function suitField(
  field: HTMLInputElement,
  { parameter_name = '', data_type }: Partial<Parameter> = {},
): void {
  const isNumber = data_type === 'Numeric';
  field.type = isMobile(parameter_name) ? 'tel' : 'text';
  field.inputMode = field.type === 'text' && isNumber ? 'numeric' : field.type;
}

export const isDateParameter = (parameter: Partial<Parameter>): boolean =>
  !isListParameter(parameter) && Object.hasOwn(datePatterns, parameter.parameter_name ?? '');

/** A value as billers get it. */
function sentValue({ parameter, value }: FilledParameter): string {
  const date = isDateParameter(parameter) && readDay(value);
  return date ? writeDate(date, datePatterns[parameter.parameter_name]) : value;
}

/** Billers that ask for a card number have this error text, whatever they call the number. */
const cardFault = 'Please enter a valid 16 digit VID Azor Number (eg. 400666XXXXXX0000)';

const isCardNumber = ({ parameter_name, error_message }: Partial<Parameter>, value: string): boolean =>
  parameter_name === 'Credit Card' ||
  error_message === cardFault ||
  (/\bcard\b/i.test(parameter_name ?? '') && /^\d{12,19}$/.test(value));

/**
 * A value as the customer reads it: a choice by its name, a date in the usual format, and never a whole card number.
 */
export function shownValue(parameter: Partial<Parameter>, value: string): string {
  const chosen = parameter.list_of_values?.find((one) => one.value === value);
  if (chosen) return chosen.name;
  if (isDateParameter(parameter)) return writtenDay(value);
  return isCardNumber(parameter, value) ? maskCard(value) : value;
}

/** Like `shownValue`, for a value that was kept with only its name. The biller, if known, has the details. */
export function keptValue({ parameter_name, value }: ParameterValue, biller?: Biller): string {
  // Without the biller's parameters, sixteen digits may be a card number.
  if (!biller && /^\d{16}$/.test(value)) return maskCard(value);
  const parameter = biller?.authenticators?.find((one) => one.parameter_name === parameter_name);
  return shownValue(parameter ?? { parameter_name }, value);
}

/** The parameters for a request. Without a value only dates are sent. */
export function collectParameters(filled: FilledParameter[]): ParameterValue[] {
  return filled
    .filter(({ parameter, value }) => value !== '' || isDateParameter(parameter))
    .map((one) => ({ parameter_name: one.parameter.parameter_name, value: sentValue(one) }));
}

/** Whether a biller takes a value. If its pattern can't be read, it takes any. */
export function fitsParameter(parameter: Parameter, value: string): boolean {
  // The list is the biller's own. Its pattern only applies if a choice is required.
  if (isListParameter(parameter) && (parameter.optional !== 'N' || value === ''))
    return parameter.optional !== 'N';
  try {
    const pattern = new RegExp(parameter.regex ?? '');
    // The biller's pattern may mean either form of a date.
    return pattern.test(value) || pattern.test(sentValue({ parameter, value }));
  } catch {
    return true;
  }
}
