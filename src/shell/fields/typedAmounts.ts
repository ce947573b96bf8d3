import { exchanged, readTypedAmount } from '../../runtime/formats/typedAmount.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { unsigned } from '../amounts/amountTexts.ts';
import { hundredths } from '../amounts/moneySums.ts';
import { sayFault } from './fieldRules.ts';
import { correct } from './inputFilters.ts';

/**
 * What is wrong with an amount that can be read in two ways, such as "10,50" or "500.000". Undefined if all is well.
 */
export function amountFault(field: HTMLElement | null): string | undefined {
  if (!field?.matches('[inputmode=decimal]')) return undefined;
  const amount = readTypedAmount((field as HTMLInputElement).value.trim());
  const isMoney = field.closest('.field-amount');
  if (!amount.includes(',') && !(isMoney && /\.\d{3}/.test(amount))) return undefined;
  return `Please write it like ${exchanged('1,050')} or ${exchanged('10.50')}.`;
}

/** The text stays as the customer types it. Only characters that no amount has are left out. */
export function onAmtKeyUp(field: HTMLInputElement): void {
  correct(field, field.value.replace(/[^\d.,]/g, ''));
}

/**
 * While the customer edits an amount, it has no grouping, and no zeros that nobody has typed: 500 in front of a "0" would
 * be 5,000.
 */
export function onAmtFocus(field: HTMLInputElement): void {
  // The browser only selects the text after the focus event.
  queueMicrotask(() => {
    if (document.activeElement !== field || amountFault(field)) return;
    correct(field, exchanged(readTypedAmount(field.value).replace(/^0(\.0*)?$|\.0*$/, '')));
  });
}

/** Writes an amount properly when the customer has typed it. */
export function onBlurAmtChange(field: HTMLInputElement): void {
  const fault = amountFault(field);
  const amount = readTypedAmount(field.value);
  if (fault) sayFault(field, fault);
  else if (hundredths(amount) > 0) field.value = unsigned(amount) ?? '';
}

publish(fernlight.app.common, { onAmtKeyUp, onAmtFocus, onBlurAmtChange });
