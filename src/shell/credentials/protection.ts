import { keys } from '../../appconfig/keys.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { decrypt, encrypt, pinKey, utf8 } from './cipher.ts';

/** Protects a PIN, OTP or activation code for the request that carries it to the bank. */
export function getEncryptedPinValue(value: string, customerId: string): string {
  // biome-ignore lint/plugin: the PIN travels between the phone's own day and time, which the container knows too
  const now = new Date();
  const date = writeDate(now, 'dd-MM-yyyy');
  const time = writeDate(now, 'THHmmss');
  const key = pinKey(customerId);
  return encrypt(key, key, date + value + time);
}

const userStoreKey = utf8(keys.userStoreKey);

/** The form in which the phone keeps a customer ID. The same ID always has the same form, by which it can be found. */
export function encryptForPhone(customerId: string): string {
  return encrypt(userStoreKey, userStoreKey, customerId);
}

/** Returns an empty text for anything that was not kept under this key. */
export function decryptFromPhone(kept: string): string {
  try {
    return decrypt(userStoreKey, userStoreKey, kept);
  } catch {
    return '';
  }
}

publish(fernlight.app.common, { getEncryptedPinValue });
