import { emptyField } from '../../../kit/field/values.ts';
import { checkField, type Rule } from '../../../kit/rules/rules.ts';
import { typedIn } from '../../../runtime/page/text.ts';

interface NumberRules {
  isRight(number: string): boolean;
  wrong: string;
  /** Shown if the two numbers differ. */
  different: string;
  /** The number that the bank already has, and what the customer reads about it. */
  known?: string;
  isKnown?: string;
}

/** Checks a number that is typed twice, and clears the fields that are wrong. */
export function checkTwice(
  [one, again]: readonly [ElementId, ElementId],
  { isRight, wrong, different, known, isKnown = '' }: NumberRules,
): boolean {
  const first = typedIn(one);
  const check = (id: ElementId, rule: Rule): boolean => {
    const holds = checkField(id, [isRight, wrong], rule);
    if (!holds) emptyField(id);
    return holds;
  };
  const areRight = [
    check(one, [(number) => !known || number !== typedIn(again) || number !== known, isKnown]),
    check(again, [(number) => number === first || !isRight(first), different]),
  ];
  return areRight.every(Boolean);
}

/** Verified numbers can't be changed any more. */
export function lockFields(ids: readonly ElementId[]): void {
  for (const id of ids) (document.getElementById(id) as HTMLInputElement).disabled = true;
}
