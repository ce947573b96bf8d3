import type { CalendarDate, CalendarRange } from 'cally';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { loadOnce } from '../../runtime/loader/scripts.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { literal } from '../../runtime/messages.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { markLanguage } from '../../runtime/page/language.ts';
import { labelOf } from '../../runtime/page/text.ts';
import { icon, openNewSheet } from '../sheet/newSheet.ts';
import { toDay } from './dates.ts';

interface Picker {
  /** The field that the customer tapped. It names the picker and gets the focus back. */
  field: HTMLInputElement;
  /** The value that the picker opens on, in its own format. */
  value: string;
  choose(value: string): void;
}

interface DayPicker extends Picker {
  isRange: boolean;
  min: string;
  max: string;
  isAllowed?: (day: string) => boolean;
}

interface TimePicker extends Picker {
  kind: 'TIME' | 'DATETIME';
}

const month = `
  <span slot="previous" class="header-button">${icon('previous', 'Previous month')}</span>
  <div slot="heading" class="calendar-heading">
    <calendar-select-month format-month="short"></calendar-select-month>
    <calendar-select-year max-years="200"></calendar-select-year>
  </div>
  <span slot="next" class="header-button">${icon('next', 'Next month')}</span>
  <calendar-month></calendar-month>`;

export async function showDayPicker(picker: DayPicker): Promise<void> {
  const { field, value, min, max, isRange, isAllowed = () => true, choose } = picker;
  const hasLeft = watchScreen();
  // The calendar is large; screens without a date don't wait for it.
  await loadOnce('../scripts/widgets/calendar.js');
  if (hasLeft()) return;
  const name = isRange ? 'calendar-range' : 'calendar-date';
  const days = document.createElement(name) as InstanceType<typeof CalendarDate | typeof CalendarRange>;
  days.innerHTML = month;
  days.value = value;
  days.min = min;
  days.max = max;
  days.today = toDay(bankNow());
  days.locale = days.lang = fernlight.user.language;
  days.firstDayOfWeek = 7;
  days.isDateDisallowed = (day) => !isAllowed(day.toISOString().slice(0, 10));
  days.addEventListener('focusday', turnPage, { capture: true });
  const sheet = showSheet(field, days);
  const take = (chosen: string) => {
    sheet.close();
    choose(chosen);
  };
  days.addEventListener('change', () => take(days.value));
  if (field.value && isOptional(field)) {
    const clear = document.createElement('button');
    clear.type = 'button';
    clear.className = 'button button-secondary';
    clear.textContent = 'No date';
    clear.addEventListener('click', () => take(''));
    days.after(clear);
  }
  // The days must be in place first.
  requestAnimationFrame(() => days.focus());
}

/**
 * Shows the chosen month or year. The calendar itself would also move the focus to the days, while the customer is
 * still typing "1990".
 */
function turnPage(event: Event): void {
  if (!(event.target as Element).matches('calendar-select-month, calendar-select-year')) return;
  event.stopPropagation();
  const days = event.currentTarget as InstanceType<typeof CalendarDate>;
  days.focusedDate = String((event as CustomEvent).detail);
}

export function showTimePicker({ field, kind, value, choose }: TimePicker): void {
  const form = document.createElement('form');
  form.className = 'calendar-time';
  form.method = 'dialog';
  const input = document.createElement('input');
  input.type = kind === 'TIME' ? 'time' : 'datetime-local';
  input.required = true;
  input.value = value || now(kind);
  input.setAttribute('aria-label', labelOf(field.id));
  const done = document.createElement('button');
  done.className = 'button button-primary';
  done.textContent = literal('LIT_OK');
  markLanguage(done, done.textContent);
  form.append(input, done);
  form.addEventListener('submit', () => choose(input.value));
  showSheet(field, form);
}

function now(kind: TimePicker['kind']): string {
  const time = new Date(Date.now());
  time.setMinutes(time.getMinutes() - time.getTimezoneOffset());
  return time.toISOString().slice(kind === 'TIME' ? 11 : 0, 16);
}

/** The label says so. Without a keyboard, only the picker can clear such a date. */
const isOptional = (field: HTMLInputElement): boolean => labelOf(field.id).includes('(optional)');

function showSheet(field: HTMLInputElement, content: HTMLElement): HTMLDialogElement {
  // The focus returns here when the sheet closes.
  field.focus();
  return openNewSheet('calendar', labelOf(field.id), content);
}
