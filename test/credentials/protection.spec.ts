/*
 * Checks two protections by turning them back: a PIN can be read with the customer ID it was sent
 * with but not with another, and the phone's own form of an ID gives back that ID.
 */
import { readPin } from '../../src/shell/credentials/cipher.ts';
import {
  decryptFromPhone,
  encryptForPhone,
  getEncryptedPinValue,
} from '../../src/shell/credentials/protection.ts';
import { expect, test } from '../desk.ts';

test('the bank can read PINs from customers with long and short IDs', () => {
  for (const id of ['90012345', '900123', '90012', '']) {
    for (const value of ['4821', '12345678', 'A1b2C3', '']) {
      const sent = getEncryptedPinValue(value, id);
      expect(readPin(sent, id), `${value} of ${id}`).toBe(value);
      expect(readPin(sent, '811111'), 'another customer').toBeUndefined();
      expect(sent).not.toContain('_');
    }
  }
  expect(readPin('4821', '90012345')).toBeUndefined();
});

test('the phone finds a customer by the protected ID', () => {
  const kept = encryptForPhone('90012345');
  // The protected form must be the same each time, or a search by it would find nothing.
  expect(kept).toBe(encryptForPhone('90012345'));
  expect(kept).not.toContain('9001');
  expect(decryptFromPhone(kept)).toBe('90012345');
  expect(decryptFromPhone('90012345')).toBe('');
});
