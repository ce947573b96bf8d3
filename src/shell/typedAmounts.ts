import { fernlight, publish } from '../runtime/namespace.ts';
import { formatNumber } from './amounts.ts';
import { correct } from './inputFilters.ts';
import { hundredths } from './money.ts';

/** An amount that the customer has typed, as the bank reads it: "1234.50", whatever separators his phone is set to. */
export function readTypedAmount(text: string): string {
  return fernlight.util.unFormatNumber(text, fernlight.user.thousandseperator);
}

const digitsOf = (field: HTMLInputElement): string => readTypedAmount(field.value).replace(/[^\d.]/g, '');

/** Keeps an amount clean while it is typed. */
function onAmtKeyUp(field: HTMLInputElement): void {
  const typed = digitsOf(field).replace('..', '.');
  // The customer is about to type decimals.
  const isUnfinished = /\.0?$/.test(typed);
  const amount = isUnfinished ? typed : withoutNeedlessZeros(typed);
  correct(field, amount.replace('.', fernlight.user.decimalseperator));
}

/** An amount isn't grouped while it is typed. */
function onAmtFocus(field: HTMLInputElement): void {
  // What is selected when a field gets the focus stands only after the event.
  queueMicrotask(() => {
    if (document.activeElement === field) onAmtKeyUp(field);
  });
}

function withoutNeedlessZeros(amount: string): string {
  return amount
    .replace(/^0+(?=\d)/, '')
    .replace(/(\.\d*?)0+$/, '$1')
    .replace(/\.$/, '');
}

/** Groups an amount when the customer has typed it. */
function onBlurAmtChange(field: HTMLInputElement): void {
  const digits = digitsOf(field);
  if (hundredths(digits) > 0) field.value = formatNumber(digits) ?? '';
}

const common = { onAmtKeyUp, onAmtFocus, onBlurAmtChange };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../runtime/namespace.ts' {
  interface Common extends Published {}
}
