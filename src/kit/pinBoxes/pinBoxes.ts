import { plainDigits } from '../../runtime/formats/digits.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { markField } from '../../runtime/validation/marks.ts';

/*
 * The digits of a row have no gaps, because the focus never rests after an empty box. So whatever is typed or filled in
 * follows the digits before it.
 */

const digitsOf = (text: string | null | undefined) => plainDigits(text ?? '').replace(/\D/g, '');

const boxesOf = (row: HTMLElement) => [...row.querySelectorAll('input')];

// Not by its id, which it loses when its page makes way for another.
const wholeField = (row: HTMLElement) => row.nextElementSibling as HTMLInputElement;

function write(row: HTMLElement, digits: string): void {
  const boxes = boxesOf(row);
  const next = Math.min(digits.length, boxes.length - 1);
  boxes.forEach((box, index) => {
    box.value = digits[index] ?? '';
    markField(box, false);
    // The Tab key comes to the row once, and leaves it.
    box.tabIndex = index === next ? 0 : -1;
  });
  wholeField(row).value = digits;
}

function focusBox(row: HTMLElement, index: number): void {
  const boxes = boxesOf(row);
  boxes[Math.max(0, Math.min(index, boxes.length - 1))].focus();
}

/**
 * Adds digits at a box. A whole PIN or OTP replaces the digits that were there. When the row is full, the field with
 * all digits reports a change.
 */
function enter(row: HTMLElement, box: HTMLInputElement, text: string): void {
  const boxes = boxesOf(row);
  const before = boxes.slice(0, boxes.indexOf(box)).map(({ value }) => value);
  const digits = (text.length >= boxes.length ? text : before.join('') + text).slice(0, boxes.length);
  const whole = wholeField(row);
  const isNew = digits !== whole.value;
  write(row, digits);
  focusBox(row, digits.length);
  if (isNew && digits.length === boxes.length) whole.dispatchEvent(new Event('change', { bubbles: true }));
}

/** One press of the delete key removes the last digit, wherever the cursor is by then. */
function deleteLast(row: HTMLElement): void {
  const digits = wholeField(row).value.slice(0, -1);
  write(row, digits);
  focusBox(row, digits.length - 1);
}

/** The box in which an unnamed key is pressed that hasn't changed it so far. */
let untouched: EventTarget | null | undefined;

/** Digits come one by one from the keys, or all at once from a keyboard that read them in an SMS. */
export function pinTyped(row: HTMLElement, event: InputEvent): void {
  untouched = undefined;
  const box = event.target as HTMLInputElement;
  const boxes = boxesOf(row);
  const typed = digitsOf(event.data);
  const own = wholeField(row).value[boxes.indexOf(box)] ?? '';
  if (box.value === '') deleteLast(row);
  else if (event.data && !typed) box.value = digitsOf(box.value);
  else if (typed.length >= boxes.length) enter(row, box, typed);
  // A tap may have put the cursor before the digit in the box.
  else {
    const digits = digitsOf(box.value);
    enter(row, box, digits === typed + own ? own + typed : digits);
  }
}

export function pinKeyPressed(row: HTMLElement, event: KeyboardEvent): void {
  const box = event.target as HTMLInputElement;
  const next = boxesOf(row).indexOf(box) + 1;
  untouched = event.key === 'Unidentified' ? box : undefined;
  if (['Backspace', 'Delete'].includes(event.key) && box.selectionEnd === 0) {
    event.preventDefault();
    deleteLast(row);
  }
  if (event.key !== 'Enter' || next === boxesOf(row).length) return;
  // Elsewhere the key closes the keyboard.
  event.stopImmediatePropagation();
  if (box.value) focusBox(row, next);
}

/**
 * Many phones' keyboards report their keys without a name. A key that changes nothing, with nothing before the
 * cursor, is the delete key.
 */
export function pinKeyReleased(row: HTMLElement, event: KeyboardEvent): void {
  const box = event.target as HTMLInputElement;
  if (box === untouched && box.selectionEnd === 0) deleteLast(row);
  untouched = undefined;
}

/** A tap anywhere in the row leads to the last digit or to the place of the next one. */
export function pinBoxFocused(row: HTMLElement, event: FocusEvent): void {
  const index = boxesOf(row).indexOf(event.target as HTMLInputElement);
  const filled = wholeField(row).value.length;
  if (index > filled) focusBox(row, filled);
  else if (index < filled - 1) focusBox(row, filled - 1);
}

/** A tap between the boxes means the row, too. */
export function pinRowTapped(row: HTMLElement, { target }: Event): void {
  if (target === row) focusBox(row, wholeField(row).value.length);
}

/** Removes all digits from the page, and from one that is closing. `field` is the id of the field with all digits. */
export function emptyPin(field: ElementId): void {
  for (const row of document.querySelectorAll<HTMLElement>(`.pin-boxes[data-whole="${field}"]`))
    write(row, '');
}

/** Lets the customer go on typing after the digits already there. */
export function focusPin(field: ElementId): void {
  const row = document.querySelector<HTMLElement>(`.pin-boxes[data-whole="${field}"]`);
  if (row) focusBox(row, wholeField(row).value.length);
}

/** Shows that a PIN was wrong, until the customer types again. */
export function markPin(field: ElementId): void {
  const row = document.querySelector<HTMLElement>(`.pin-boxes[data-whole="${field}"]`);
  for (const box of row ? boxesOf(row) : []) markField(box, true);
}

publish(fernlight.app, { pinTyped, pinKeyPressed, pinKeyReleased, pinBoxFocused, pinRowTapped });
