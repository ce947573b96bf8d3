import type { Rule } from '../../../kit/rules/rules.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { correct } from '../../../shell/fields/inputFilters.ts';

/** The ten digits after one place of the check digit's permutation. */
const permutation = [1, 5, 7, 6, 2, 8, 3, 0, 9, 4];

function permuted(digit: number, places: number): number {
  let result = digit;
  for (let place = 0; place < places % 8; place += 1) result = permutation[result];
  return result;
}

/** Multiplies two symmetries of a pentagon: five turns, and five mirrorings. */
function multiplied(one: number, other: number): number {
  const turned = one < 5 ? one + other : one - other + 5;
  return (turned % 5) + (one < 5 === other < 5 ? 0 : 5);
}

/** Aadhaar numbers end in a digit that shows whether another one was mistyped, or two were exchanged. */
export function isAadhaarNumber(number: string): boolean {
  if (!/^\d{12}$/.test(number)) return false;
  const digits = [...number].reverse().map(Number);
  return digits.reduce((check, digit, place) => multiplied(check, permuted(digit, place)), 0) === 0;
}

/** The rules for a payment address. The first one lists the characters that it may have. */
export const addressRules = (text: string): Rule[] => [
  [/^[A-Za-z0-9@._-]+$/, text],
  [QzrPattern.benfVirtualID, text],
];

/** Keyboards add a space after a word. Without any other character, the address would be somebody else's. */
export const removeBlanks = (field: HTMLInputElement): void => correct(field, field.value.replace(/\s/g, ''));

publish(fernlight.app.upicommon, { onKeyUpVPAId: removeBlanks });
