/*
 * Checks that masks hide the middle or the start of a number, keep a very short one and turn
 * undefined into an empty text.
 */
import { maskIdentity, maskMobile } from '../../src/shell/formats/masks.ts';
import { expect, test } from '../desk.ts';

test('the middle of a number is hidden', () => {
  expect(maskIdentity('123456789012')).toBe('12xxxxxxxx12');
  expect(maskMobile('9845012345')).toBe('xxxxxx2345');
  expect([undefined, '123'].map(maskIdentity)).toEqual(['', '123']);
});
