import type { TypedCard } from '../../bank/transferLimits.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { writeError } from '../../runtime/validation/marks.ts';
import { clearFields } from '../field/values.ts';
import { emptyPin } from '../pinBoxes/pinBoxes.ts';
import { readFields, showFault } from '../rules/rules.ts';
import { closeSheet, openSheet } from '../sheet/sheet.ts';
import { atmPinSheet } from './ids.ts';

const fields: ElementId[] = ['cardNo', 'expDateMon', 'expDateYear'];

const isCardNumber = (text: string) => text.length >= 16 && QzrPattern.number.test(text);
const isMonth = (text: string) => /^(0[1-9]|1[0-2])$/.test(text);
/** Only the year is checked here: the bank knows whether the month is over. */
const isYearToCome = (text: string) => /^\d\d$/.test(text) && Number(text) >= bankNow().getFullYear() % 100;

/** What the customer reads when something is wrong. */
export interface DebitCardTexts {
  number: string;
  /** For month and year alike; a text that names the wrong one unless given. */
  expiry?: string;
}

/** Returns the card in the form, or undefined after telling the customer what is wrong. */
export function readDebitCard(
  { number, expiry }: DebitCardTexts = { number: 'Please enter a valid debit card number.' },
): TypedCard | undefined {
  const wrong = [
    !isMonth(typedIn('expDateMon')) && 'Month',
    !isYearToCome(typedIn('expDateYear')) && 'Year',
  ].filter(Boolean);
  const text = expiry ?? `Please enter a valid expiry ${wrong.join(' and ')}.`;
  const card = readFields({
    cardNumber: ['cardNo', [isCardNumber, number]],
    expDateMonth: ['expDateMon', [isMonth, text]],
    expDateYear: ['expDateYear', [isYearToCome, text]],
  });
  // Said once, below the first of them.
  if (wrong.length === 2) writeError('expDateYear_error');
  return card;
}

export function askAtmPin(): void {
  emptyPin('Single_Mpin');
  openSheet(atmPinSheet);
}

/** Returns the typed ATM PIN, and removes it from the page. */
export function takeAtmPin(): string {
  const pin = typedIn('Single_Mpin');
  emptyPin('Single_Mpin');
  closeSheet(atmPinSheet);
  return pin;
}

export function emptyDebitCard(): void {
  clearFields(...fields);
  emptyPin('Single_Mpin');
}

/** Most numbers have 16 digits. Customers with a longer one can go on typing. */
const lengths: Record<string, number> = { cardNo: 16, expDateMon: 2 };

/** The focus moves on automatically, so that customers can type everything on the card in one go. */
export function debitCardTyped(field: HTMLInputElement): void {
  // An error about the date may be shown below its other half.
  const [, ...expiry] = fields;
  if (expiry.includes(field.id)) for (const id of expiry) showFault(id);
  const isFull =
    typedIn(field.id).length === lengths[field.id] && field.selectionStart === field.value.length;
  if (isFull) document.getElementById(fields[fields.indexOf(field.id) + 1])?.focus();
}

publish(fernlight.app, { debitCardTyped });
