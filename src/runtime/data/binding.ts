import type { ElementDefinition } from '../definition.ts';
import { currencySymbol } from '../formats/currency.ts';
import { momentText } from '../formats/days.ts';
import { fernlight, publish } from '../namespace.ts';
import { showFace } from '../page/face.ts';
import { isNull } from '../values.ts';

/** Between node and field, and before the row number, in the id of a bound element. */
const idSeperator = '__';
const recSeperator = '_';

/** Id of the page element that shows a field; rows of a list have a number, other elements none or -1. */
function getID(node: string, field: string, row?: number | string): string {
  const id = node + idSeperator + field;
  return isNull(row) || Number(row) === -1 ? id : id + recSeperator + row;
}

function boundElement({ node, name }: ElementDefinition, row: number): HTMLElement | null {
  return document.getElementById(getID(node, name, row));
}

type DateKind = 'DATE' | 'TIME' | 'DATETIME';

/** The pattern in which the customer sees a date, and the one in which the bank writes it. */
function datePatterns(kind: DateKind, node: string, element: Element): { shown: string; stored: string } {
  const { data, user, util } = fernlight;
  if (kind === 'TIME') return { shown: user.timeformat, stored: util.getServerTimeFormat(node) };
  if (kind === 'DATETIME') return { shown: user.datetimeformat, stored: util.getServerDateTimeFormat(node) };
  const isNative = element.getAttribute('type')?.toLowerCase() === 'date';
  return {
    shown: isNative ? data.widgetdateformat : user.dateformat,
    stored: util.getServerDateFormat(node),
  };
}

/** The value of a bound element in the form that the bank takes. */
function getValue(definition: ElementDefinition, row: number): string | string[] {
  const element = boundElement(definition, row);
  if (!element) return '';
  const text = storedText(definition, element, fernlight.data.getObjValue(element));
  if (definition.isarray !== 'Y') return text;
  return text.indexOf(',') > 0 ? text.split(',') : [text];
}

function storedText({ dtyp, node, donotformat }: ElementDefinition, element: Element, text: string): string {
  const { user, util } = fernlight;
  if (dtyp === 'NUMBER' || dtyp === 'INTEGER') {
    return donotformat === 'N' ? util.unFormatNumber(text, user.thousandseperator) : text;
  }
  // Moments, currencies and faces are only shown, never edited.
  if (!dtyp || dtyp === 'STRING' || dtyp === 'MOMENT' || dtyp === 'CURRENCY' || dtyp === 'FACE') return text;
  const { shown, stored } = datePatterns(dtyp, node, element);
  return util.formatDate(text, shown, stored);
}

/** Shows a value of the data tree in the customer's form. */
function setValue(definition: ElementDefinition, row: number, value?: unknown): void {
  const element = boundElement(definition, row);
  if (element) showValue(definition, element, row, value);
}

/** As `setValue`, for an element already found. */
export function showValue(
  definition: ElementDefinition,
  element: Element,
  row: number,
  value: unknown,
): void {
  if (definition.dtyp === 'FACE') {
    showFace(element, String(value ?? ''));
    return;
  }
  const shown = element.tagName === 'IMG' ? value : shownText(definition, element, row, value);
  fernlight.data.setObjValue(element, shown);
}

function shownText(definition: ElementDefinition, element: Element, row: number, value: unknown): string {
  const { dtyp, node, donotformat, displayasliteral, maskformat } = definition;
  const { data, user, util } = fernlight;
  if (dtyp === 'CURRENCY') return currencySymbol(value as string | undefined);
  if (isNull(value)) return '';
  if (!dtyp || dtyp === 'STRING' || dtyp === 'FACE' || maskformat) return String(value);
  if (dtyp === 'NUMBER' || dtyp === 'INTEGER') {
    if (donotformat !== 'N') return String(value);
    data.displayasliteral = displayasliteral ?? 'N';
    const decimals = util.getDecimalPoints(definition, row);
    const { decimalseperator, thousandseperator, numbermask } = user;
    return util.formatNumber(value, decimalseperator, thousandseperator, decimals, numbermask);
  }
  if (dtyp === 'MOMENT') return momentText(String(value));
  const { shown, stored } = datePatterns(dtyp, node, element);
  return util.formatDate(value, stored, shown);
}

/** Masks a value that the customer can't edit. Editable fields keep the value itself. */
function setMask(definition: ElementDefinition, row: number, value: unknown): void {
  const element = boundElement(definition, row);
  if (element) showMasked(definition, element, value);
}

export function showMasked({ maskformat, dtyp }: ElementDefinition, element: Element, value: unknown): void {
  if (!maskformat || (dtyp && !['STRING', 'INTEGER', 'NUMBER'].includes(dtyp))) return;
  const masked = fernlight.util.getMaskedValue(maskformat, isNull(value) ? '' : String(value));
  if (element.tagName === 'P' || element.tagName === 'SPAN') element.textContent = masked;
  if (!element.matches('[readonly], [disabled]')) return;
  if (element instanceof HTMLSelectElement) {
    const [option] = element.selectedOptions;
    if (option && dtyp !== 'NUMBER') option.text = masked;
  } else if (element.matches('textarea, input:not([type=hidden]):not([type=checkbox])')) {
    (element as HTMLInputElement).value = masked;
  }
}

const data = { idSeperator, recSeperator, getID, getValue, setValue, setMask };
publish(fernlight.data, data);
declare module '../namespace.ts' {
  interface Data extends Published<typeof data> {}
}
