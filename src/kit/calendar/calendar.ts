import type { ElementDefinition } from '../../runtime/definition.ts';
import { fernlight, guiutils, publish } from '../../runtime/namespace.ts';
import { toCustomer, toDay, toPicker } from './dates.ts';
import { showDayPicker, showTimePicker } from './pickers.ts';

interface CalendarSettings {
  /** First and last day to choose from, instead of the limits in the field's definition. */
  minDate?: Date | string;
  maxDate?: Date | string;
  /** Whether a day between them, such as "2026-01-31", can be chosen. */
  isAllowed?: (day: string) => boolean;
}

const settings = new WeakMap<HTMLElement, CalendarSettings>();

function inputOf(id: ElementId | undefined): HTMLInputElement | undefined {
  const field = id && document.getElementById(id);
  return field instanceof HTMLInputElement ? field : undefined;
}

function definitionOf(field: HTMLElement): Partial<ElementDefinition> {
  return fernlight.data.scrmetadata.elmsmap[fernlight.util.getObjIdWORowNumber(field)] ?? {};
}

/** Lets a field take its date or time from a picker. The latest settings apply. */
function initCalendar(_elementId: string, htmlId: ElementId, given?: CalendarSettings): void {
  const field = inputOf(htmlId);
  if (!field) return;
  if (given) settings.set(field, given);
  // The picker opens instead of the keyboard.
  field.inputMode = 'none';
  field.dataset.run = 'guiutils.showCalendar';
  field.setAttribute('data-on-keydown', 'guiutils.showCalendarByKey');
  const { secondinputid } = definitionOf(field);
  if (secondinputid) guiutils.rangesmap[secondinputid] = htmlId;
}

/** Date fields can't be typed in, as that would get past their limits. */
export function showCalendarByKey(field: HTMLElement, event: KeyboardEvent): void {
  const opens = ['Enter', ' ', 'ArrowDown'].includes(event.key);
  if (opens || event.key.length === 1) event.preventDefault();
  if (opens) guiutils.showCalendar(field);
}

/** Opens the picker of a field, given as an element or by its id, on the field's value. */
export function showCalendar(target: string | HTMLElement): void {
  const tapped = inputOf(typeof target === 'string' ? target : target.id);
  if (!tapped || tapped.disabled || tapped.readOnly) return;
  const first = inputOf(guiutils.rangesmap[tapped.id]) ?? tapped;
  const { dtyp, rangepicker, secondinputid, mindate, maxdate } = definitionOf(first);

  if (dtyp === 'TIME' || dtyp === 'DATETIME') {
    const choose = (value: string) => write(first, toCustomer(dtyp, value));
    showTimePicker({ field: tapped, kind: dtyp, value: toPicker(dtyp, first.value), choose });
    return;
  }
  const { minDate = mindate, maxDate = maxdate, isAllowed } = settings.get(first) ?? {};
  const limits = { min: toDay(minDate), max: toDay(maxDate), isAllowed };
  void showDayPicker({
    field: tapped,
    ...limits,
    ...daysIn(first, inputOf(secondinputid), rangepicker === 'Y'),
  });
}

/** The day of a field, or the range in one or two fields, and how a new choice is written into them. */
function daysIn(first: HTMLInputElement, second: HTMLInputElement | undefined, isRange: boolean) {
  const fields = second ? [first, second] : [first];
  const texts = isRange && !second ? first.value.split(' - ') : fields.map((field) => field.value);
  const days = texts.map((text) => toPicker('DATE', text));
  return {
    isRange: isRange || second !== undefined,
    value: days.every((day) => day) ? days.join('/') : '',
    choose: (value: string): void => {
      const chosen = value.split('/').map((day) => toCustomer('DATE', day));
      write(first, second ? chosen[0] : chosen.join(' - '));
      if (second) write(second, chosen[1]);
    },
  };
}

/** The screen learns of the choice as if the customer had typed it. */
function write(field: HTMLInputElement, text: string): void {
  field.value = text;
  field.dispatchEvent(new Event('input', { bubbles: true }));
  field.dispatchEvent(new Event('change', { bubbles: true }));
}

const calendar = { initCalendar, showCalendar, showCalendarByKey, rangesmap: {} as Record<string, string> };
publish(guiutils, calendar);
declare module '../../runtime/namespace.ts' {
  interface GuiUtils extends Published<typeof calendar> {}
}
