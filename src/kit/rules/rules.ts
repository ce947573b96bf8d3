import type { MessageCode } from '../../runtime/messages.ts';
import { markField } from '../../runtime/validation/marks.ts';
import { showErrorBox } from '../../shell/patterns.ts';
import { tell } from '../../shell/question.ts';

/** What must hold, and what the customer reads when it doesn't. */
export type Rule<Value = string> = [holds: (value: Value) => boolean, text: string];

/**
 * The text of the first rule that is broken; undefined when all hold. A later rule may rely on what an earlier
 * one has made sure of.
 */
export function firstBroken<Value>(value: Value, rules: Rule<Value>[]): string | undefined {
  return rules.find(([holds]) => !holds(value))?.[1];
}

/** Marks a field that breaks a rule and says so below it. Answers whether all rules hold. */
export function checkField(id: string, value: string, rules: Rule[], errorId = `${id}_error`): boolean {
  const text = firstBroken(value, rules);
  markField(document.getElementById(id), text !== undefined);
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
