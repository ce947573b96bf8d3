import { plainDigits } from '../../runtime/formats/digits.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { markField, writeError } from '../../runtime/validation/marks.ts';
import { mobileNumber, type Numbering } from '../formats/mobileNumber.ts';
import { correct } from './inputFilters.ts';

/*
 * The rules for the fields of every page. The listeners are on the document, once for the whole run, so a page that
 * is set up twice behaves like one that was set up once.
 */

type TextField = HTMLInputElement | HTMLTextAreaElement;

const ofDigits = '.field-box > [inputmode=numeric]';
/** Between the groups of a number. */
const gaps = /[\s-]/g;
const withoutText = '[type=button], [type=submit], [type=checkbox], [type=radio], [type=file]';

function textField({ target }: Event): TextField | undefined {
  const isField = target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;
  return isField && !target.matches(withoutText) ? target : undefined;
}

/** Fields that open or change with a tap. */
const chosen = 'select, [type=checkbox], [type=radio], [inputmode=none], [readonly]';

const errorsOf = (field: Element) => field.closest('.field, .check')?.querySelectorAll('.row-errormsg') ?? [];

/** Clears a field's error when the customer comes back to the field. */
function forgiveField({ target, type }: Event): void {
  const field = target as Element;
  if (!field.matches('input, textarea, select')) return;
  // A box that moved away under the finger would miss the tap.
  if (field.matches(chosen) !== (type === 'change')) return;
  field.classList.remove('input-error');
  for (const row of errorsOf(field)) row.classList.add('dispnone');
}

/** A screen reader goes on to read a field's error until the customer has changed the field. */
function forgetFault({ target }: Event): void {
  const field = target as Element;
  markField(field, false);
  markField(field.closest('[role=radiogroup]'), false);
  for (const row of errorsOf(field)) row.firstElementChild?.replaceChildren();
}

/** Phones replace plain marks with others that the bank's systems don't know. */
const plainMarks: [RegExp, string][] = [
  [/[‘’]/g, "'"],
  [/[“”]/g, '"'],
  [/[–—]/g, '-'],
  [/\u00a0/g, ' '],
  // Arabic and Persian keyboards write amounts with these.
  [/٫/g, '.'],
  [/٬/g, ','],
];

/** Turns what was typed into what the customer means. */
function tidy(event: Event): void {
  const field = textField(event) as HTMLInputElement | undefined;
  const isSecret = field?.type === 'password';
  // A password stays as it is. PIN boxes convert their own digits, so nothing else reads a PIN.
  if (!field || (isSecret && !field.matches(ofDigits))) return;
  correct(field, plainDigits(field.value));
  if (isSecret) return;
  if (field.matches('[data-in-fours]')) groupInFours(field);
  // Many customers write a number in groups.
  else if (field.matches(ofDigits)) correct(field, field.value.replace(gaps, ''));
  else if (field.type === 'tel')
    correct(field, withoutDialCode(field, field.selectionEnd !== field.value.length));
  else
    correct(
      field,
      plainMarks.reduce((text, [mark, plain]) => text.replace(mark, plain), field.value),
    );
}

/**
 * Customers can compare a number in groups with the card from which they read it. The cursor stays after the same
 * digit.
 */
function groupInFours(field: HTMLInputElement): void {
  const grouped = field.value.replace(gaps, '').replace(/.{4}(?=.)/g, '$& ');
  if (grouped === field.value) return;
  const typed = field.value.slice(0, field.selectionEnd ?? undefined).replace(gaps, '').length;
  field.value = grouped;
  const cursor = typed + Math.max(0, Math.floor((typed - 1) / 4));
  field.setSelectionRange(cursor, cursor);
}

/** The dial code is beside the number, not in it. */
function withoutDialCode(field: HTMLInputElement, corrected = false): string {
  const { dialCode } = field.dataset;
  return mobileNumber(field.value, dialCode ? numberingOf(dialCode) : undefined, corrected);
}

function numberingOf(id: ElementId): Numbering {
  const { value, dataset } = (document.getElementById(id) as HTMLSelectElement).selectedOptions[0];
  const { prefix = null, fewest, usual } = dataset;
  return { dialCode: value, prefix, fewest: Number(fewest), usual: Number(usual) };
}

/** Tidies a number that was left alone while the customer corrected it. */
function finishMobile({ target }: Event): void {
  const field = target as HTMLInputElement;
  if (field.type === 'tel') field.value = withoutDialCode(field);
}

/** Many customers type their number with its dial code, and choose the country afterwards. */
function followCountry({ target }: Event): void {
  const { id } = target as Element;
  if (!id) return;
  for (const field of document.querySelectorAll<HTMLInputElement>(`[data-dial-code="${id}"]`)) {
    field.value = withoutDialCode(field);
    // The country may have been all that was wrong with the number.
    markField(field, false);
    writeError(`${field.id}_error`);
  }
}

/**
 * What is wrong with a text that doesn't fit its field. Nothing is cut or taken out: a number that has lost its end
 * or its point is another one, and only the customer knows what a sentence can do without. Texts that the customer
 * can't change, such as the note of a scanned code, must be shortened elsewhere.
 */
export function textFault(field: HTMLElement | null, text: string): string | undefined {
  if (field?.matches(':read-only')) return undefined;
  const most = Number(field?.dataset.most);
  const isNumber = field?.matches(ofDigits);
  const { length } = isNumber ? text.replace(gaps, '') : text;
  // The bank may have filled in the field, and hidden a part.
  if (isNumber && /[^\d\s*x-]/i.test(text)) return 'Only digits can be used here.';
  return length > most ? `At most ${most} ${isNumber ? 'digits' : 'characters'}.` : undefined;
}

/** Fields whose text has a fault at the moment, whatever rules their screen has. */
const faulty = new WeakSet<Element>();

/** Says below a field what is wrong with its text, until the customer has corrected it. */
export function sayFault(field: HTMLElement, fault?: string): void {
  if (!fault && !faulty.delete(field)) return;
  if (fault) faulty.add(field);
  markField(field, fault !== undefined);
  for (const row of errorsOf(field)) {
    row.classList.toggle('dispnone', !fault);
    row.firstElementChild?.replaceChildren(fault ?? '');
  }
}

/** Said at once, as the customer may want to reword the text. */
function measure(event: Event): void {
  const field = textField(event);
  if (field) sayFault(field, textFault(field, typedIn(field.id)));
}

/** The keys that open a native list also open the list or picker of a field. */
function openByKey(event: KeyboardEvent): void {
  const field = textField(event);
  if (!field?.matches('[readonly][data-run]') || !['Enter', ' ', 'ArrowDown'].includes(event.key)) return;
  event.preventDefault();
  if (!event.repeat) field.click();
}

/**
 * The phone's keyboard closes instead of moving on to a field that the customer doesn't see yet. On a keyboard with
 * real keys, which have codes, Tab moves on.
 */
function closeKeyboard(event: KeyboardEvent): void {
  const field = textField(event);
  const isDone = event.key === 'Enter' || (event.key === 'Tab' && !event.code);
  const hasLines = field instanceof HTMLTextAreaElement && field.rows > 1;
  // The key may have opened something, which gives the focus back to the field.
  if (event.defaultPrevented || !isDone || !field || hasLines) return;
  event.preventDefault();
  field.blur();
}

/** Account data neither leave a page through the clipboard nor come in that way. */
function keepClipboardOut(event: Event): void {
  if ((event.target as Element).closest?.('.rolepage')) event.preventDefault();
}

/** The web view has nothing to go back to; the phone's back key goes to the screen. */
function stayOnPage(): void {
  history.pushState(null, '');
}

/** Starts the rules. The start page calls it once. */
export function listenToFields(): void {
  document.addEventListener('focusin', forgiveField);
  // Before the screen looks at the new value, and says what is wrong with it.
  document.addEventListener('change', forgiveField, true);
  document.addEventListener('input', forgetFault, true);
  document.addEventListener('change', forgetFault, true);
  // These run before the screen reads what was typed. `measure` runs after the screen has removed characters.
  document.addEventListener('input', tidy, true);
  document.addEventListener('change', finishMobile, true);
  document.addEventListener('change', followCountry, true);
  document.addEventListener('input', measure);
  // Also on a change, so that the next field doesn't move before the customer taps it.
  document.addEventListener('change', measure);
  document.addEventListener('keydown', openByKey);
  document.addEventListener('keydown', closeKeyboard);
  for (const type of ['cut', 'copy', 'paste', 'dragover', 'drop']) {
    document.addEventListener(type, keepClipboardOut);
  }
  document.addEventListener('contextmenu', (event) => event.preventDefault());
  stayOnPage();
  window.addEventListener('popstate', stayOnPage);
}
