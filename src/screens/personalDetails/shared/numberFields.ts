import { checkField } from '../../../kit/rules/rules.ts';
import { typedIn } from '../../../runtime/page/text.ts';

interface NumberRules {
  isRight(number: string): boolean;
  wrong: string;
  /** For two that aren't the same. */
  different: string;
  /** The number that the bank has already, and what the customer reads about it. */
  known?: string;
  isKnown?: string;
}

/** Checks a number that is typed twice. What is wrong leaves its field. */
export function checkTwice(
  [one, again]: readonly [string, string],
  { isRight, wrong, different, known, isKnown = '' }: NumberRules,
): boolean {
  const [first, second] = [one, again].map(typedIn);
  const areRight = [
    checkField(one, first, [
      [isRight, wrong],
      [(number) => !known || number !== second || number !== known, isKnown],
    ]),
    checkField(again, second, [
      [isRight, wrong],
      [(number) => number === first || !isRight(first), different],
    ]),
  ];
  for (const [index, id] of [one, again].entries()) {
    if (!areRight[index]) (document.getElementById(id) as HTMLInputElement).value = '';
  }
  return areRight.every(Boolean);
}

/** What was found right can't be changed any more. */
export function lockFields(ids: readonly string[]): void {
  for (const id of ids) (document.getElementById(id) as HTMLInputElement).disabled = true;
}
