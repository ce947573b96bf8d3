import type { MessageCode } from '../../runtime/messages.ts';
import { markField } from '../../runtime/validation/marks.ts';
import { lengthFault } from '../../shell/fieldRules.ts';
import { showErrorBox } from '../../shell/patterns.ts';
import { tell } from '../../shell/question.ts';

/** What must hold, and what the customer reads when it doesn't. */
export type Rule<Value = string> = [
  holds: (value: Value) => boolean,
  text: string | ((value: Value) => string),
];

/** For a text of certain characters. The customer reads which of his can't be used. */
export function writtenIn(pattern: RegExp, text: string): Rule {
  return [
    (typed) => pattern.test(typed),
    (typed) => {
      const others = [...new Set(typed)].filter((character) => !pattern.test(character));
      const end = /[.!?]$/.test(text) ? '' : '.';
      return others.length > 0 ? `${text}${end} “${others.join(' ')}” can't be used here.` : text;
    },
  ];
}

/** The rule holds for what the customer has typed, if anything. */
export const ifAny = ([holds, text]: Rule): Rule => [(typed) => typed === '' || holds(typed), text];

/**
 * The text of the first rule that is broken; undefined when all hold. A later rule may rely on what an earlier
 * one has made sure of.
 */
export function firstBroken<Value>(value: Value, rules: Rule<Value>[]): string | undefined {
  const text = rules.find(([holds]) => !holds(value))?.[1];
  return typeof text === 'function' ? text(value) : text;
}

/** Marks a field that breaks a rule and says so below it. Answers whether all rules hold. */
export function checkField(id: string, value: string, rules: Rule[], errorId = `${id}_error`): boolean {
  const field = document.getElementById(id);
  const text = lengthFault(field, value) ?? firstBroken(value, rules);
  markField(field, text !== undefined);
  showErrorBox(errorId, text === undefined ? 'HIDE' : 'SHOW', text);
  // A form checks all its fields first.
  if (text !== undefined) queueMicrotask(showFirstWrong);
  return text === undefined;
}

/** What is wrong may be out of sight. */
function showFirstWrong(): void {
  const wrong = [...document.querySelectorAll<HTMLElement>('.input-error')];
  const first = wrong.find(({ offsetParent }) => offsetParent !== null);
  first?.closest('.field, .check')?.scrollIntoView({ block: 'nearest' });
}

/** As `checkField`, for what belongs to no field: a message says it. */
export async function checkAll<Value>(
  value: Value,
  rules: Rule<Value>[],
  code: MessageCode = 'PLQ-ERROR',
): Promise<boolean> {
  const text = firstBroken(value, rules);
  if (text !== undefined) await tell(code, text);
  return text === undefined;
}
