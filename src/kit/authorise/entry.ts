import { fernlight, publish } from '../../runtime/namespace.ts';
import { writeError } from '../../runtime/validation/marks.ts';
import { isBusy } from '../../shell/busy.ts';
import { ofPage } from '../../shell/navigation/leaving.ts';
import { type RowName, rows } from './ids.ts';

/* The MPIN and the OTP in the panel. Their digits are in the boxes of the page and nowhere else. */

const rowNames: RowName[] = ['mpin', 'otp'];

/** The row that takes the keypad's digits. */
let chosen: RowName = 'mpin';

/** Called when the customer submits the entry or closes the panel. */
const waiting = ofPage<(isSubmitted: boolean) => void>();

/** Waits until the customer submits a complete entry. Returns false if they close the panel instead. */
export const waitForEntry = (): Promise<boolean> =>
  new Promise((resolve) => {
    waiting.value = resolve;
  });

export function submit(): void {
  if (!isBusy() && isComplete()) waiting.value?.(true);
}

/** Closes the panel. */
export const leaveAuthorisation = (): void => waiting.value?.(false);

export function emptyEntry(): void {
  writeDigits('otp', '');
  emptyMpin();
}

/** Another try begins with the MPIN. */
export function emptyMpin(): void {
  writeDigits('mpin', '');
  chooseRow('mpin');
}

export function hideEntry(): void {
  for (const name of rowNames) hideDigits(name, true);
}

function boxesOf(name: RowName): HTMLElement[] {
  const { prefix, length } = rows[name];
  const boxes = Array.from({ length }, (_, index) => document.getElementById(prefix + (index + 1)));
  return boxes.filter((box) => box !== null);
}

export const digitsOf = (name: RowName): string =>
  boxesOf(name)
    .map((box) => box.textContent?.trim())
    .join('');

export function writeDigits(name: RowName, digits: string): void {
  clearError(name);
  boxesOf(name).forEach((box, index) => {
    box.textContent = digits[index] ?? '';
  });
  markNext();
  sayTyped(name);
}

/** A full row ignores further digits. */
const typeDigit = (digit: string): void => writeDigits(chosen, digitsOf(chosen) + digit);

const deleteDigit = (): void => writeDigits(chosen, digitsOf(chosen).slice(0, -1));

/** With a keyboard, customers can type the digits too, and submit them with Enter. On a button, Enter presses it. */
function typeByKeyboard(panel: HTMLElement, { key, target }: KeyboardEvent): void {
  if (/^\d$/.test(key)) typeDigit(key);
  if (key === 'Backspace') deleteDigit();
  if (key === 'Enter' && target === panel) submit();
}

/** From now on this row takes the digits. */
function chooseRow(name: RowName): void {
  chosen = name;
  clearError(name);
  markNext();
  sayTyped(name);
}

/** Marks the box that takes the next digit; the last one of its row when all are full. */
function markNext(): void {
  for (const name of rowNames) {
    const boxes = boxesOf(name);
    const next = Math.min(digitsOf(name).length, boxes.length - 1);
    boxes.forEach((box, index) => {
      box.classList.toggle('focus-text', name === chosen && index === next);
    });
    boxes[0]?.parentElement?.setAttribute('aria-pressed', String(name === chosen));
  }
}

/**
 * The boxes are only visual. A screen reader says which row the customer types in and how many digits it has, and the
 * digits themselves once the customer shows them.
 */
function sayTyped(name: RowName): void {
  const digits = digitsOf(name);
  const count = `${digits.length} of ${rows[name].length} digits`;
  const typed = areDigitsHidden(name) ? count : [...digits].join(' ') || count;
  const state = boxesOf(name)[0]?.parentElement?.querySelector('.unseen');
  if (state) state.textContent = typed;
  const news = document.getElementById('auth_typed');
  if (news && (name === chosen || typed !== count)) news.textContent = `${name.toUpperCase()}: ${typed}`;
}

/** Hidden digits have an open eye beside them: a tap on it shows them. */
function hideDigits(name: RowName, hidden: boolean): void {
  for (const icon of document.getElementById(rows[name].eye)?.children ?? []) {
    icon.classList.toggle('icon-eye-open', hidden);
    icon.classList.toggle('icon-eye-close', !hidden);
  }
  for (const box of boxesOf(name)) box.classList.toggle('custom-password-field', hidden);
  sayTyped(name);
}

const areDigitsHidden = (name: RowName): boolean =>
  document.getElementById(rows[name].eye)?.querySelector('.icon-eye-close') === null;

function clearError(name: RowName): void {
  for (const box of boxesOf(name)) box.classList.remove('input-error');
  writeError(rows[name].error);
}

/** Returns whether both rows are complete, after saying what is wrong. */
function isComplete(): boolean {
  const areRight = rowNames.map((name) => {
    const { length, missing, wrong, error } = rows[name];
    const digits = digitsOf(name);
    const isRight = digits.length === length && QzrPattern.number.test(digits);
    for (const box of boxesOf(name)) {
      box.classList.toggle('input-error', !isRight);
      if (!isRight) box.classList.remove('focus-text');
    }
    writeError(error, !isRight && (digits ? wrong : missing));
    return isRight;
  });
  return areRight.every(Boolean);
}

/** What the panel's controls run. */
export const MpinOtpAuth = {
  keyPadPressAuth: (key: HTMLElement): void => typeDigit(key.textContent!.trim()),
  backInputAuth: deleteDigit,
  typeByKeyboard,
  handleFocusAuth: (): void => chooseRow('mpin'),
  handleFocusOTPAuth: (): void => chooseRow('otp'),
  togglempinVisibility: (): void => hideDigits('mpin', !areDigitsHidden('mpin')),
  toggleotpVisibility: (): void => hideDigits('otp', !areDigitsHidden('otp')),
  /** An OTP that was read from an SMS. */
  setOtp: (otp: string): void => writeDigits('otp', otp),
};

publish(fernlight.app, { submitAuthorisation: submit, leaveAuthorisation, MpinOtpAuth });
