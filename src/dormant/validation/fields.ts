/*
 * Checks the fields of a screen against their definitions and marks the wrong ones. A field passes
 * through validateInputAct, which asks findFault for a message code and sets or clears the mark;
 * findFault picks the number, date or string check by the definition's type. An empty code means
 * that the field is in order. Number and date checks run between hooks of the app, while string
 * checks have none. The checks are called through fernlight.val, so a replacement published there
 * is used.
 */
import type { ElementDefinition } from '../../runtime/definition.ts';
import { runHook } from '../../runtime/hooks.ts';
import type { MessageCode } from '../../runtime/messages.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { isNumber } from '../../runtime/validation/values.ts';
import { isNull } from '../../runtime/values.ts';
import { addClass, removeClass } from './marks.ts';
import { isDate, isInt } from './values.ts';

/** What is wrong with a field; empty when nothing is. */
type Fault = MessageCode | '';

/**
 * A field without an entry gives undefined, and findFault then treats it as optional text.
 */
function definitionOf(input: Element): ElementDefinition | undefined {
  return fernlight.data.scrmetadata.elmsmap[fernlight.util.getObjIdWORowNumber(input)];
}

/** Checks every field of the screen, so that all the wrong ones are marked. Shows no message. */
function validateScreen(): boolean {
  const screen = document.getElementById(`scr_${fernlight.data.scrid}_main`);
  const fields = [
    ...(screen?.querySelectorAll('input:not([type=radio]):not([type=checkbox]):not(.pagination-input)') ??
      []),
    ...(screen?.querySelectorAll('select') ?? []),
  ].filter((field) => !field.closest('tr.viewhidden'));
  // The map runs to the end before every looks at the faults. Calling the check inside every would
  // stop at the first fault and leave later fields unmarked.
  return fields.map((field) => validateInputAct(field, false)).every((fault) => fault === '');
}

function validateInput(input: Element): Fault {
  return validateInputAct(input, true);
}

/** Checks one field and marks it, or clears its mark. `online` also tells the customer. */
function validateInputAct(input?: Element | null, online = false): Fault {
  if (!input) return '';
  const fault = findFault(input);
  // A field whose parent is hidden gets neither mark nor message, but its fault is still returned
  // and so still fails the screen.
  if (!fault) removeClass(input);
  else if (!input.parentElement?.classList.contains('viewhidden')) {
    addClass(input);
    if (online) fernlight.util.displayMessage(fault);
  }
  return fault;
}

function findFault(input: Element): Fault {
  const { val, data } = fernlight;
  const definition = definitionOf(input);
  // An empty optional field is right whatever its type, and its hooks don't run. An empty
  // mandatory one goes on, so that its check can return VYL-VAL-001.
  if (definition?.mand !== 'Y' && isNull(data.getObjValue(input))) return '';
  if (definition?.dtyp === 'NUMBER' || definition?.dtyp === 'INTEGER') return val.validateNumber(input);
  return definition?.dtyp === 'DATE' ? val.validateDate(input) : val.validateString(input);
}

/** Runs a check between its two extension points. */
function withHooks(name: 'Number' | 'Date', input: Element, check: () => Fault): Fault {
  // A hook result that counts as false ends the check with no fault, and the later hook is not run
  // either. The later hook's own result is ignored.
  if (!runHook(fernlight.app, `preValidate${name}`, input)) return '';
  const fault = check();
  runHook(fernlight.app, `postValidate${name}`, input);
  return fault;
}

function validateNumber(input: Element): Fault {
  return withHooks('Number', input, () => {
    const { mand, minval, maxval, pattern, dtyp } = definitionOf(input) ?? ({} as ElementDefinition);
    const value = fernlight.data.getObjValue(input);
    if (isNull(value)) {
      if (mand === 'Y') return 'VYL-VAL-001';
    } else if (!(dtyp === 'INTEGER' ? isInt(value) : isNumber(value))) return 'VYL-VAL-010';
    const number = Number(fernlight.util.unFormatNumber(value, fernlight.user.thousandseperator));
    // Both limits are themselves allowed. With minval 10 and maxval 500, 9 gives VYL-VAL-003, 10
    // and 500 pass, and 501 gives VYL-VAL-002. An empty limit is not applied.
    if (!isNull(minval) && number < Number(minval)) return 'VYL-VAL-003';
    if (!isNull(maxval) && number > Number(maxval)) return 'VYL-VAL-002';
    return matches(value, pattern) ? '' : 'VYL-VAL-010';
  });
}

function validateDate(input: Element): Fault {
  return withHooks('Date', input, () => {
    const value = fernlight.data.getObjValue(input);
    if (definitionOf(input)?.mand === 'Y' && isNull(value)) return 'VYL-VAL-001';
    const isNative = input instanceof HTMLInputElement && input.type === 'date';
    // A native date input has its value in the widget's format, while a text field follows the
    // customer's own date format.
    const format = isNative ? fernlight.data.widgetdateformat : fernlight.user.dateformat;
    return isDate(value, format) ? '' : 'VYL-VAL-008';
  });
}

function validateString(input: Element): Fault {
  const { mand, pattern, splchr } = definitionOf(input) ?? ({} as ElementDefinition);
  const value = fernlight.data.getObjValue(input);
  if (isNull(value)) return mand === 'Y' ? 'VYL-VAL-001' : '';
  // Letters, accents and digits of any script pass, as does white space. "Flat 4" is accepted;
  // "Flat-4" gives VYL-VAL-010 because of the hyphen.
  if (splchr === 'N' && /[^\p{L}\p{M}\p{N}\s]/u.test(value)) return 'VYL-VAL-010';
  return matches(value, pattern) ? '' : 'VYL-VAL-010';
}

/** Patterns come from definitions and from the bank, some with slashes around them; a broken one matches nothing. */
function matches(value: string, pattern: unknown): boolean {
  if (isNull(pattern) || pattern === 'null') return true;
  try {
    // The pattern "/^[0-9]+$/" becomes "^[0-9]+$". No anchors are added, so a pattern without them
    // is met by a match anywhere: "[0-9]{3}" accepts "12345".
    return new RegExp(String(pattern).replaceAll('/', '')).test(value);
  } catch {
    return false;
  }
}

const val = {
  validateScreen,
  validateInput,
  validateInputAct,
  validateNumber,
  validateDate,
  validateString,
};
publish(fernlight.val, val);
declare module '../../runtime/namespace.ts' {
  interface Validation extends Published<typeof val> {}
}
