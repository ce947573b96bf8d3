import { emptyPin, focusPin, markPin } from '../../../kit/pinBoxes/pinBoxes.ts';
import { writeError } from '../../../runtime/validation/marks.ts';

/** What is wrong with a PIN. The boxes are cleared unless `keeps`. */
export interface Flaw {
  text: string;
  keeps?: boolean;
}

/** A row of boxes, and how to check its PIN. */
export interface PinRow {
  field: ElementId;
  error: ElementId;
  flaw(pin: string): Flaw | undefined;
}

/** Returns the PIN if both rows have the same one. Otherwise the customer reads what is wrong. */
export function readNewPin(rows: [PinRow, PinRow], mismatch: string): string | undefined {
  const [pin, again] = rows.map(typedPin);
  const flaws = [rows[0].flaw(pin), rows[1].flaw(again)];
  if (!flaws.some(Boolean) && pin !== again) flaws[1] = { text: mismatch };
  return showFlaws(rows, flaws) ? undefined : pin;
}

/** Returns the PINs of all rows if each is valid by itself. Otherwise the customer reads what is wrong. */
export function readPins(rows: PinRow[]): string[] | undefined {
  const pins = rows.map(typedPin);
  const flaws = rows.map(({ flaw }, index) => flaw(pins[index]));
  return showFlaws(rows, flaws) ? undefined : pins;
}

function typedPin({ field }: PinRow): string {
  return (document.getElementById(field) as HTMLInputElement).value.replaceAll(',', '');
}

/** Returns whether there are any. If digits are missing, the customer can continue typing. */
function showFlaws(rows: PinRow[], flaws: (Flaw | undefined)[]): boolean {
  const startsOver = flaws.some((flaw) => flaw && !flaw.keeps);
  if (startsOver) emptyRows(rows);
  const first = startsOver ? 0 : flaws.findIndex(Boolean);
  // This comes first, because a row that gets the focus hides its error.
  if (first >= 0) focusPin(rows[first].field);
  rows.forEach(({ field, error }, index) => {
    writeError(error, flaws[index]?.text);
    if (flaws[index]) markPin(field);
  });
  return first >= 0;
}

export function emptyRows(rows: PinRow[]): void {
  for (const { field } of rows) emptyPin(field);
}
