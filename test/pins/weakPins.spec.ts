/*
 * Checks the rule for weak PINs by counting the refusals among all numbers of a length, and by
 * single PINs at the edges of the rule.
 */
import { validatePin } from '../../src/screens/pins/shared/weakPins.ts';
import { expect, test } from '../desk.ts';

/**
 * Padding keeps the leading zeros, so 7 is tried as 0007 when the length is 4.
 */
const weakPins = (length: number, kind: string): string[] =>
  Array.from({ length: 10 ** length }, (_, pin) => String(pin).padStart(length, '0')).filter(
    (pin) => !validatePin(pin, kind),
  );

test('PINs that are easy to guess are refused, and no others', () => {
  expect(weakPins(4, 'mPin')).toHaveLength(10_000 - 6_983);
  expect(weakPins(6, 'loginPin')).toHaveLength(25);
  for (const [pin, kind, isFit] of [
    ['1357', 'mPin', true],
    ['8907', 'mPin', false],
    // Counting down ends at 0.
    ['1095', 'mPin', true],
    ['890123', 'loginPin', false],
    ['112345', 'loginPin', true],
  ] as const) {
    expect(validatePin(pin, kind), pin).toBe(isFit);
  }
});
