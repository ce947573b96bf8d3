import { showErrorBox } from '../../shell/patterns.ts';

/* The MPIN and the OTP of the panel. Their digits are in the boxes of the page and nowhere else. */

declare global {
  /** Selector of the screen that has prepared the panel. The panel's elements are looked up there. */
  var scrManEleId: string;
  /** True if the keypad's digits go to the MPIN, false if they go to the OTP. */
  var isMPIN: boolean;
  /** Digits entered so far. */
  var gboxid: number;
  var gboxOtpId: number;
}

type RowName = 'mpin' | 'otp';

interface Row {
  /** The boxes' ids are this and a number, from 1. */
  prefix: 'auth_mpin' | 'auth_otp';
  length: number;
  entered: 'gboxid' | 'gboxOtpId';
  eye: string;
  error: string;
  /** Said when there are too few digits, and when there are none. */
  wrong: string;
  missing: string;
}

const rows: Record<RowName, Row> = {
  mpin: {
    prefix: 'auth_mpin',
    length: 4,
    entered: 'gboxid',
    eye: 'auth_visibilility_icon1',
    error: 'ERROR_TEXT_MPIN',
    wrong: 'Please enter valid MPIN',
    missing: 'Please enter 4 digit MPIN',
  },
  otp: {
    prefix: 'auth_otp',
    length: 8,
    entered: 'gboxOtpId',
    eye: 'auth_visibilility_icon2',
    error: 'ERROR_TEXT_OTP1',
    wrong: 'Please enter valid 8 digit OTP',
    missing: 'Please enter 8 digit OTP',
  },
};

export function inPanel(id: string): HTMLElement | null {
  return document.querySelector(`${scrManEleId}#${id}`);
}

function boxesOf({ prefix, length }: Row): HTMLElement[] {
  const boxes = Array.from({ length }, (_, index) => inPanel(prefix + (index + 1)));
  return boxes.filter((box) => box !== null);
}

/**
 * The boxes are only visual. A screen reader says which row the customer types in and how many digits it has, and the
 * digits themselves once the customer shows them.
 */
function sayTyped(name: RowName): void {
  const row = rows[name];
  const count = `${globalThis[row.entered]} of ${row.length} digits`;
  const typed = areDigitsHidden(name) ? count : [...enteredDigits(name)].join(' ') || count;
  const control = boxesOf(row)[0]?.parentElement;
  const state = control?.querySelector('.unseen');
  if (state) state.textContent = typed;
  const news = inPanel('auth_typed');
  if (news && (name === chosenRow() || typed !== count)) news.textContent = `${name.toUpperCase()}: ${typed}`;
}

function sayChosen(): void {
  for (const name of ['mpin', 'otp'] as const) {
    const control = boxesOf(rows[name])[0]?.parentElement;
    control?.setAttribute('aria-pressed', String(isMPIN === (name === 'mpin')));
  }
}

/** Marks the box that takes the next digit; the last one when all are full. */
function markNext(row: Row): void {
  sayChosen();
  const next = Math.min(globalThis[row.entered], row.length - 1);
  boxesOf(row).forEach((box, index) => {
    box.classList.toggle('focus-text', index === next);
  });
}

/** Clears the error of a row when the customer types again. */
function forgive(row: Row): void {
  for (const box of boxesOf(row)) box.classList.remove('input-error');
  showErrorBox(row.error, 'HIDE');
}

const chosenRow = (): RowName => (isMPIN ? 'mpin' : 'otp');

/** Whether the OTP is complete, typed or read from the SMS. */
export const hasOtp = (): boolean => gboxOtpId === rows.otp.length;

export function typeDigit(digit: string): void {
  const row = rows[chosenRow()];
  const place = globalThis[row.entered];
  if (place === row.length) {
    // After the MPIN, the customer types the OTP, unless the phone has read it.
    if (!isMPIN || hasOtp()) return;
    chooseRow('otp');
    typeDigit(digit);
    return;
  }
  const boxes = boxesOf(row);
  forgive(row);
  boxes[place].textContent = digit;
  globalThis[row.entered] = place + 1;
  boxes[place].classList.remove('focus-text');
  boxes[place + 1]?.classList.add('focus-text');
  sayTyped(chosenRow());
}

export function deleteDigit(): void {
  const row = rows[chosenRow()];
  const place = Math.max(globalThis[row.entered] - 1, 0);
  boxesOf(row)[place].textContent = '';
  globalThis[row.entered] = place;
  markNext(row);
  sayTyped(chosenRow());
}

/** From now on this row takes the digits. */
export function chooseRow(name: RowName): void {
  globalThis.isMPIN = name === 'mpin';
  for (const box of boxesOf(rows[isMPIN ? 'otp' : 'mpin'])) box.classList.remove('focus-text');
  forgive(rows[name]);
  markNext(rows[name]);
  sayTyped(name);
}

export function enteredDigits(name: RowName): string {
  return boxesOf(rows[name])
    .map((box) => box.textContent?.trim())
    .join('');
}

export function writeDigits(name: RowName, digits: string): void {
  const row = rows[name];
  forgive(row);
  boxesOf(row).forEach((box, index) => {
    box.textContent = digits[index] ?? '';
  });
  globalThis[row.entered] = Math.min(digits.length, row.length);
  if (chosenRow() === name) markNext(row);
  sayTyped(name);
}

/** Hidden digits have an open eye beside them: a tap on it shows them. */
export function hideDigits(name: RowName, hidden: boolean): void {
  const row = rows[name];
  for (const icon of inPanel(row.eye)?.children ?? []) {
    icon.classList.toggle('icon-eye-open', hidden);
    icon.classList.toggle('icon-eye-close', !hidden);
  }
  for (const box of boxesOf(row)) box.classList.toggle('custom-password-field', hidden);
  sayTyped(name);
}

export function areDigitsHidden(name: RowName): boolean {
  return inPanel(rows[name].eye)?.querySelector('.icon-eye-close') === null;
}

function markError(name: RowName, isWrong: boolean): void {
  for (const box of boxesOf(rows[name])) {
    box.classList.toggle('input-error', isWrong);
    if (isWrong) box.classList.remove('focus-text');
  }
}

/** Says what is wrong with the entry, in both rows at once. Returns whether anything is. */
export function isEntryWrong(): boolean {
  const wrong = (['mpin', 'otp'] as const).filter((name) => {
    const { length, missing, wrong: tooShort, error } = rows[name];
    const digits = enteredDigits(name);
    const isRight = digits.length === length && QzrPattern.number.test(digits);
    markError(name, !isRight);
    showErrorBox(error, isRight ? 'HIDE' : 'SHOW', digits ? tooShort : missing);
    return !isRight;
  });
  return wrong.length > 0;
}
