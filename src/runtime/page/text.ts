import { readTypedAmount } from '../formats/typedAmount.ts';
import { fernlight } from '../namespace.ts';
import { asText } from '../values.ts';
import { markLanguage } from './language.ts';

/**
 * Writes text into an element, if the page has it. A text that is already there isn't written again, or a screen reader
 * would repeat it.
 */
export function setText(id: ElementId, text: string): void {
  const element = document.getElementById(id);
  if (!element || element.textContent === asText(text)) return;
  element.textContent = asText(text);
  markLanguage(element, element.textContent);
}

/** The words beside a field, or an option of it. */
export const labelOf = (id: ElementId): string =>
  (document.getElementById(id) as HTMLInputElement | null)?.labels?.[0]?.textContent ?? '';

/** Whether a field takes its value from the calendar. */
export const hasCalendar = (field: HTMLElement): boolean => field.dataset.run === 'guiutils.showCalendar';

/**
 * What the customer has typed or selected, as the bank reads it: a text in one line and without the space around it, an
 * amount without groups, the value of an option. A box that isn't ticked is empty.
 */
export function typedIn(id: ElementId): string {
  const field = document.getElementById(id) as HTMLInputElement | null;
  if (field?.matches('[role=radiogroup], [type=checkbox]'))
    return document.querySelector<HTMLInputElement>(`[name="${id}"]:checked`)?.value ?? '';
  const text = field?.value.trim().replace(/\s*\n\s*/g, ' ') ?? '';
  if (field?.inputMode === 'decimal') return readTypedAmount(text);
  if (field?.matches('[data-in-fours]')) return text.replace(/ /g, '');
  // Phones write days in their own ways, such as "05/12/2026". The bank reads only one.
  if (field && hasCalendar(field))
    return fernlight.util.formatDate(text, fernlight.user.dateformat, 'dd-MMM-yyyy');
  // A number plate or an IFSC means the same with gaps, and its field shows it in capitals.
  return field?.autocapitalize === 'characters' ? text.replace(/[\s-]/g, '').toUpperCase() : text;
}
