import type { OpenMessageCode } from '../../appconfig/catalogue.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { markField, writeError } from '../../runtime/validation/marks.ts';
import { textFault } from '../../shell/fields/fieldRules.ts';
// Modules that list their rules as they load name its patterns.
import '../../shell/fields/patterns.ts';
import { amountFault } from '../../shell/fields/typedAmounts.ts';
import { tell } from '../../shell/question.ts';

/** A condition, or a pattern for the whole text, and what the customer reads if the value breaks it. */
export type Rule<Value = string> = [holds: ((value: Value) => boolean) | RegExp, text: string];

/** A rule for what the customer has typed, if anything. */
export const ifAny = (pattern: RegExp, text: string): Rule => [
  new RegExp(`^$|${pattern.source}`, pattern.flags),
  text,
];

const holds = <Value>(rule: Rule<Value>[0], value: Value): boolean =>
  rule instanceof RegExp ? new RegExp(`^(?:${rule.source})$`, rule.flags).test(String(value)) : rule(value);

/** A pattern that only names characters, such as `QzrPattern.alphaNumeric`. */
const ofCharacters = /^(\^\$\|)?\^\[[^\]]+\]\+\$$/;

/** If a pattern only names characters, the customer reads which of the typed ones can't be used. */
function faultOf<Value>(value: Value, [rule, text]: Rule<Value>): string {
  if (!(rule instanceof RegExp) || !ofCharacters.test(rule.source)) return text;
  const others = [...new Set(String(value))].filter((character) => !rule.test(character));
  const end = /[.!?]$/.test(text) ? '' : '.';
  return others.length > 0 ? `${text}${end} “${others.join(' ')}” can't be used here.` : text;
}

/**
 * The text of the first rule that is broken, or undefined if all hold. A later rule may rely on what an earlier one
 * has made sure of.
 */
export function firstBroken<Value>(value: Value, rules: Rule<Value>[]): string | undefined {
  const broken = rules.find(([rule]) => !holds(rule, value));
  return broken && faultOf(value, broken);
}

/** Shown in a drop-down for which the bank has sent no entries. */
export const nothingToChoose = 'No options';

const isWithoutChoice = (field: Element | null): boolean =>
  field instanceof HTMLSelectElement && field.options[0]?.label === nothingToChoose;

const known = new WeakMap<Element, string>();

/** Accepts the current value of a field: the bank has written it, and may have other rules for its own records. */
export function acceptKnown(field: HTMLInputElement): void {
  known.set(field, field.value);
}

const isLeftAlone = (field: Element | null): boolean =>
  field !== null && Boolean(known.get(field)) && known.get(field) === (field as HTMLInputElement).value;

/** A field of a form: its id, and the rules for its value. */
export type FormField = [id: ElementId, ...rules: Rule[]];

/**
 * Reads a form: `{ amount: ['amountField', ...rules] }` returns `{ amount: '500' }`, or undefined after marking all that
 * is wrong. A field that the form hides counts as empty, and can't be wrong.
 */
export function readFields<Name extends string>(
  fields: Record<Name, FormField>,
): Record<Name, string> | undefined {
  let isRight = true;
  const values = Object.entries<FormField>(fields).map(([name, [id, ...rules]]) => {
    // If another view is in front, the whole form still counts.
    if (document.getElementById(id)!.closest('.dispnone:not([data-view]), [hidden]')) return [name, ''];
    if (!checkField(id, ...rules)) isRight = false;
    return [name, typedIn(id)];
  });
  return isRight ? Object.fromEntries(values) : undefined;
}

/** Marks a field that breaks a rule, and says so below it. Returns whether all rules hold. */
export function checkField(id: ElementId, ...rules: Rule[]): boolean {
  const field = document.getElementById(id);
  const value = typedIn(id);
  const fault = isLeftAlone(field)
    ? undefined
    : (textFault(field, value) ?? amountFault(field) ?? firstBroken(value, rules));
  showFault(id, fault);
  return fault === undefined;
}

/** Marks a field, and says below it what is wrong. Without a text, the field is right again. */
export function showFault(id: ElementId, text?: string | false): void {
  const field = document.getElementById(id);
  // Some pages have a name of their own for the line below.
  const line = field?.getAttribute('aria-describedby')?.split(' ').pop() ?? `${id}_error`;
  const noChoice = 'There is nothing to choose from right now.';
  markField(field, Boolean(text));
  writeError(line, text && isWithoutChoice(field) ? noChoice : text);
  // A form checks all its fields first.
  if (text) queueMicrotask(showFirstWrong);
}

/** The wrong field may be out of sight. After a button, keys and screen readers go on from it. */
function showFirstWrong(): void {
  const first = [...document.querySelectorAll<HTMLElement>('.input-error')].find((one) => one.offsetParent);
  const frame = first?.closest<HTMLElement>('.field, .check');
  frame?.scrollIntoView({ block: 'nearest' });
  if (!first || !frame || !document.activeElement?.matches('button')) return;
  // The field itself would bring up the phone's keyboard, and hide its error. A real key goes on in the field.
  frame.tabIndex = -1;
  frame.onkeydown = ({ key, target }) => {
    if (target === frame && /^(.|Enter|ArrowDown)$/.test(key)) first.focus();
  };
  // An error that was there before isn't announced again. The hint before it is part of the frame.
  frame.setAttribute('aria-describedby', first.getAttribute('aria-describedby')?.split(' ').pop() ?? '');
  frame.focus({ preventScroll: true });
}

/** A value that was wrong for one account may be right for another. An amount with two meanings stays wrong. */
export function forgiveForm(): void {
  for (const field of document.querySelectorAll<HTMLElement>('.input-error'))
    showFault(field.id, amountFault(field));
}

/** Like `checkField`, for a value that belongs to no field: a message says what is wrong. */
export async function checkAll<Value>(
  value: Value,
  rules: Rule<Value>[],
  code: OpenMessageCode = 'PLQ-ERROR',
): Promise<boolean> {
  const text = firstBroken(value, rules);
  if (text !== undefined) await tell(code, text);
  return text === undefined;
}
