import { plainDigits } from '../runtime/formats/digits.ts';
import { typedIn } from '../runtime/page/text.ts';
import { markField } from '../runtime/validation/marks.ts';
import { correct } from './inputFilters.ts';
import { mobileNumber, type Numbering } from './mobileNumber.ts';
import { showErrorBox } from './patterns.ts';

/*
 * What holds for the fields of every page. The listeners are on the document, once for the whole run, so a
 * page that is set up twice behaves like one that was set up once.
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

/** What opens or turns at a tap. */
const chosen = 'select, [type=checkbox], [type=radio], [inputmode=none], [readonly]';

const errorsOf = (field: Element) => field.closest('.field, .check')?.querySelectorAll('.row-errormsg') ?? [];

/** The customer comes back to a field: what was wrong with it no longer stands there. */
function forgiveField({ target, type }: Event): void {
  const field = target as Element;
  if (!field.matches('input, textarea, select')) return;
  // A box that moved away under the finger would miss the tap.
  if (field.matches(chosen) !== (type === 'change')) return;
  field.classList.remove('input-error');
  for (const row of errorsOf(field)) row.classList.add('dispnone');
}

/** A screen reader goes on to say what is wrong with a field until the customer has changed it. */
function forgetFault({ target }: Event): void {
  const field = target as Element;
  markField(field, false);
  markField(field.closest('[role=radiogroup]'), false);
  for (const row of errorsOf(field)) row.firstElementChild?.replaceChildren();
}

/** Phones put marks of their own in the place of those that the bank's systems know. */
const plainMarks: [RegExp, string][] = [
  [/[‘’]/g, "'"],
  [/[“”]/g, '"'],
  [/[–—]/g, '-'],
  [/\u00a0/g, ' '],
  // Arabic and Persian keyboards write amounts with these.
  [/٫/g, '.'],
  [/٬/g, ','],
];

/** What was typed becomes what the customer means by it. */
function tidy(event: Event): void {
  const field = textField(event) as HTMLInputElement | undefined;
  const isSecret = field?.type === 'password';
  // A password is what it is. PIN boxes convert their own digits, so nothing else reads a PIN.
  if (!field || (isSecret && !field.matches(ofDigits))) return;
  correct(field, plainDigits(field.value));
  if (isSecret) return;
  if (field.matches('[data-in-fours]')) groupInFours(field);
  // Many write a number in groups.
  else if (field.matches(ofDigits)) correct(field, field.value.replace(gaps, ''));
  else if (field.type === 'tel')
    correct(field, withoutDialCode(field, field.selectionEnd !== field.value.length));
  else
    correct(
      field,
      plainMarks.reduce((text, [mark, plain]) => text.replace(mark, plain), field.value),
    );
}

/** A number can be compared with the card from which it was read. The cursor stays behind the same digit. */
function groupInFours(field: HTMLInputElement): void {
  const grouped = field.value.replace(gaps, '').replace(/.{4}(?=.)/g, '$& ');
  if (grouped === field.value) return;
  const typed = field.value.slice(0, field.selectionEnd ?? undefined).replace(gaps, '').length;
  field.value = grouped;
  const cursor = typed + Math.max(0, Math.floor((typed - 1) / 4));
  field.setSelectionRange(cursor, cursor);
}

/** The dial code stands beside the number, and not in it. */
function withoutDialCode(field: HTMLInputElement, corrected = false): string {
  const { dialCode } = field.dataset;
  return mobileNumber(field.value, dialCode ? numberingOf(dialCode) : undefined, corrected);
}

function numberingOf(id: string): Numbering {
  const { value, dataset } = (document.getElementById(id) as HTMLSelectElement).selectedOptions[0];
  const { prefix = null, fewest, usual } = dataset;
  return { dialCode: value, prefix, fewest: Number(fewest), usual: Number(usual) };
}

/** A number that was left alone while it was corrected. */
function finishMobile({ target }: Event): void {
  const field = target as HTMLInputElement;
  if (field.type === 'tel') field.value = withoutDialCode(field);
}

/** Many type their number with its dial code, and choose the country then. */
function followCountry({ target }: Event): void {
  const { id } = target as Element;
  if (!id) return;
  for (const field of document.querySelectorAll<HTMLInputElement>(`[data-dial-code="${id}"]`)) {
    field.value = withoutDialCode(field);
    // The country may be all that was wrong with it.
    markField(field, false);
    showErrorBox(`${field.id}_error`, 'HIDE');
  }
}

/**
 * What is wrong with a text that doesn't fit its field. Nobody cuts it or takes a sign out: a number that has lost its end
 * or its point is another one, and what can go from a sentence only the customer knows. What he can't change, such as the
 * note of a scanned code, is for others to be short.
 */
export function textFault(field: HTMLElement | null, text: string): string | undefined {
  if (field?.matches(':read-only')) return undefined;
  const most = Number(field?.dataset.most);
  const isNumber = field?.matches(ofDigits);
  const { length } = isNumber ? text.replace(gaps, '') : text;
  // The bank may have filled it in, and hidden a part.
  if (isNumber && /[^\d\s*x-]/i.test(text)) return 'Only digits can be used here.';
  return length > most ? `At most ${most} ${isNumber ? 'digits' : 'characters'}.` : undefined;
}

/** Fields that say now what is wrong with their text, whatever their screen asks for. */
const faulty = new WeakSet<Element>();

/** Says below a field what is wrong with its text, until the customer has mended it. */
export function sayFault(field: HTMLElement, fault?: string): void {
  if (!fault && !faulty.delete(field)) return;
  if (fault) faulty.add(field);
  markField(field, fault !== undefined);
  for (const row of errorsOf(field)) {
    row.classList.toggle('dispnone', !fault);
    row.firstElementChild?.replaceChildren(fault ?? '');
  }
}

/** Said at once, as the customer may want to put it in other words. */
function measure(event: Event): void {
  const field = textField(event);
  if (field) sayFault(field, textFault(field, typedIn(field.id)));
}

/** A field that opens a list or a picker does so by the keys that open a native list. */
function openByKey(event: KeyboardEvent): void {
  const field = textField(event);
  if (!field?.matches('[readonly][data-run]') || !['Enter', ' ', 'ArrowDown'].includes(event.key)) return;
  event.preventDefault();
  if (!event.repeat) field.click();
}

/**
 * The phone's keyboard closes instead of moving on to a field that the customer does not see yet. Whoever has
 * a keyboard with keys, which have codes, moves on with its Tab.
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
  // Before the screen reads what was typed, and after it has taken out what can't stand there.
  document.addEventListener('input', tidy, true);
  document.addEventListener('change', finishMobile, true);
  document.addEventListener('change', followCountry, true);
  document.addEventListener('input', measure);
  // Whoever goes on to the next field taps it where it stands.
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
