import { asText, isNull } from '../../runtime/values.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { renewConsents } from '../terms/consents.ts';

interface RowOptions {
  total?: boolean;
  /** A text that somebody has written, in sentences. */
  letter?: boolean;
  /** For a value that says whether something has worked. */
  verdict?: 'good' | 'bad';
}

/** One line of a confirmation or a result. A row that is false stays out, whatever its values. */
export type Row = [label: string, value: unknown, options?: RowOptions] | false;

/**
 * Customers don't need to read that they have written nothing, nor an empty row to which the bank gives no name. A
 * screen that shows such a row gives it a "-".
 */
const isSilent = ([label, value]: Exclude<Row, false>) =>
  (!label || label === 'Remarks') && asText(value) === '';

const isPayee = (label: string) => ['Pay to', 'Paid to', 'Biller'].includes(label);

/** Fills a `Summary` of the page, or an `OrderSummary`. Values go in as text; "-" stands for an empty one. */
export function paintRows(summaryId: ElementId, rows: Row[]): void {
  const summary = document.getElementById(summaryId);
  if (!summary) return;
  const shown = rows.filter((row) => row !== false && !isSilent(row)) as Exclude<Row, false>[];
  const sum = summary.querySelector('.order-sum');
  const lead = sum ? shown.filter(([, , options]) => options?.total) : [];
  if (lead.length > 0) lead.push(...shown.filter(([label]) => isPayee(label)));
  sum?.replaceChildren(...lead.map(rowOf));
  const list = sum ? summary.lastElementChild! : summary;
  list.replaceChildren(...shown.filter((row) => !lead.includes(row)).map(rowOf));
  renewConsents(summary);
}

/**
 * Begins "Paid from" and "Paid to" in a history. A payment that has failed, or is still to come, has paid nobody.
 */
export const payVerb = (status = ''): string => (/^success/i.test(status) ? 'Paid' : 'Pay');

/** A number with its unit, such as "12 months". Empty without a number, so that its row says so. */
export const withUnit = (value: unknown, unit: string): string => asText(value) && `${asText(value)} ${unit}`;

/** What is paid to whom, in one line: "₹ 500.00 to Meera Nair". Empty for an order that isn't about money. */
export function inShort(rows: Row[], amount?: unknown): string {
  const shown = rows.filter((row) => row !== false);
  const sum = shown.find(([, , options]) => options?.total)?.[1] ?? (isNull(amount) ? '' : rupees(amount));
  const [first, next] = shown.filter(
    ([name, value, options]) => !['Pay from', 'Nickname'].includes(name) && !options?.total && !isNull(value),
  );
  if (!sum || !first) return String(sum);
  const [label, what] = first;
  // A payment that repeats must not read as a single one.
  const often = shown.find(([name]) => name === 'Frequency')?.[1];
  // The customer's number there: one biller may have several of them.
  const connection = label === 'Biller' && next?.[1];
  if (isPayee(label))
    return [`${sum} to ${what}`, connection, asText(often).toLowerCase()].filter(Boolean).join(', ');
  const isNamed = String(what).toLowerCase().includes(label.toLowerCase());
  return `${sum} · ${isNamed ? '' : `${label} `}${what}`;
}

function rowOf([label, value, options = {}]: Exclude<Row, false>): HTMLElement {
  const { total, letter, verdict } = options;
  const row = document.createElement('div');
  row.className = `summary-row${total ? ' summary-total' : ''}${letter ? ' summary-letter' : ''}`;
  const term = document.createElement('dt');
  term.textContent = label;
  const text = document.createElement('dd');
  text.append(...withBreaks(orDash(value)));
  if (verdict) text.className = `summary-${verdict}`;
  row.append(term, text);
  return row;
}

/** With large text, an email address breaks after its "@", not in the middle of a word, and a date stays whole. */
export function withBreaks(text: string): (string | Element)[] {
  const [, time = '', day] = /^(.* on )?(\d\d? [A-Z][a-z]{2} \d{4})$/.exec(text) ?? [];
  if (day) {
    const whole = document.createElement('span');
    whole.className = 'whole';
    whole.textContent = day;
    return [time, whole];
  }
  const [name, ...domain] = text.split('@');
  return [name, ...domain.flatMap((part) => ['@', document.createElement('wbr'), part])];
}

export function orDash(value: unknown): string {
  return asText(value) || '-';
}
