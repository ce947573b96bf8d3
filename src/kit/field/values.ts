import { writeDate } from '../../runtime/formats/dates.ts';
import { readDay } from '../../runtime/formats/days.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import type { Option } from '../../runtime/page/options.ts';
import { hasCalendar, labelOf, setText } from '../../runtime/page/text.ts';
import { asText } from '../../runtime/values.ts';
import { unsigned } from '../../shell/amounts/amountTexts.ts';
import { setChosen } from '../../shell/chosenRecord.ts';
import { acceptKnown, checkField, nothingToChoose } from '../rules/rules.ts';

/** Writes into a field, or empties it, and clears its error. A day, in whatever form, is shown as the phone writes it. */
export function fillField(id: ElementId, value?: string | Date | null): void {
  const field = document.getElementById(id) as HTMLInputElement | null;
  if (!field) return;
  const day = hasCalendar(field) ? readDay(value ?? '') : null;
  field.value = day ? writeDate(day, fernlight.user.dateformat) : asText(value);
  checkField(id);
}

/** Empties a wrong field. Unlike `fillField`, this keeps its error. */
export function emptyField(id: ElementId): void {
  (document.getElementById(id) as HTMLInputElement).value = '';
}

/** Writes the amount that a slider stands for into the field beside it. */
export function fillFromSlider(slider: HTMLInputElement, id: ElementId, amount: string | number): void {
  // An iPhone leaves the focus in the field, where a group that loses a digit would look like paise.
  slider.focus();
  fillField(id, unsigned(amount));
}

export function clearFields(...ids: ElementId[]): void {
  for (const id of ids) fillField(id);
}

/** Fills a form with the bank's record. A value that the customer doesn't change breaks no rule. */
export function fillKnown(id: ElementId, text?: string | null): void {
  fillField(id, text);
  const field = document.getElementById(id) as HTMLInputElement | null;
  if (field) acceptKnown(field);
}

/** Shows what was chosen from a list, and keeps its record for `chosenRecord`: two may have the same name. */
export function fillChosen(id: ElementId, name?: string | null, record?: object): void {
  const field = document.getElementById(id);
  if (field) setChosen(field, record);
  fillField(id, name);
}

/** The text of the selected entry in a `Select`. */
export const chosenText = (id: ElementId): string | undefined =>
  (document.getElementById(id) as HTMLSelectElement).selectedOptions[0]?.text;

/** Writes the detail of an option in a `Choice`. Without a detail, the option is hidden and can't be chosen. */
export function fillOption(detailId: ElementId, text = ''): void {
  setText(detailId, text);
  const option = document.getElementById(detailId)?.closest('.choice-option');
  option?.classList.toggle('dispnone', !asText(text));
  const radio = option?.querySelector('input');
  if (radio && !asText(text)) radio.checked = false;
}

export function isTicked(id: ElementId): boolean {
  return (document.getElementById(id) as HTMLInputElement | null)?.checked ?? false;
}

export function tick(id: ElementId, isOn: boolean): void {
  (document.getElementById(id) as HTMLInputElement).checked = isOn;
}

/** Whether the customer has ticked a `Consent` or the `Terms`; if not, the line below says what is missing. */
export const checkTerms = (id: ElementId, text = missingTick(id)): boolean => checkField(id, [Boolean, text]);

const missingTick = (id: ElementId): string =>
  labelOf(id).includes('terms and conditions')
    ? 'Please accept the Terms and Conditions.'
    : 'Please check the checkbox to continue';

/** Customers who untick a box read at once that it is needed. */
export const checkTick = (text: string, { id }: HTMLElement): boolean => checkTerms(id, text);

/**
 * Offers these entries in a `Select`, after the one that asks for a choice. If the bank has sent none, the customer
 * sees that before filling in the rest, and `checkField` doesn't ask for a choice.
 */
export function fillSelect(id: ElementId, options: (Option | string)[]): void {
  const list = document.getElementById(id) as HTMLSelectElement | null;
  if (!list) return;
  const prompts = [...list.options].filter(({ value, label }) => value === '' && label !== nothingToChoose);
  const entries = options.map((one) =>
    typeof one === 'object' ? new Option(one.desc, one.val) : new Option(one, one),
  );
  list.replaceChildren(
    ...(entries.length > 0 ? [] : [new Option(nothingToChoose, '')]),
    ...prompts,
    ...entries,
  );
  list.selectedIndex = 0;
}

publish(fernlight.app, { checkTick });
