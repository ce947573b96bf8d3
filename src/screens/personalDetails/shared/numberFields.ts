import { checkField } from '../../../kit/rules/rules.ts';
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
  [one, again]: readonly [string, string],
  { isRight, wrong, different, known, isKnown = '' }: NumberRules,
): boolean {
  const first = typedIn(one);
  const areRight = [
    checkField(
      one,
      [isRight, wrong],
      [(number) => !known || number !== typedIn(again) || number !== known, isKnown],
    ),
    checkField(again, [isRight, wrong], [(number) => number === first || !isRight(first), different]),
  ];
  for (const [index, id] of [one, again].entries()) {
    if (!areRight[index]) (document.getElementById(id) as HTMLInputElement).value = '';
  }
  return areRight.every(Boolean);
}

/** Verified numbers can't be changed any more. */
export function lockFields(ids: readonly string[]): void {
  for (const id of ids) (document.getElementById(id) as HTMLInputElement).disabled = true;
}
