import { cbc } from '@noble/ciphers/aes.js';
import { keys } from '../../appconfig/keys.ts';
import { fromBase64, toBase64 } from '../../runtime/base64.ts';

/*
 * The protection of PINs, OTPs and customer ids. The bank's side undoes it with the same functions, so
 * nothing here needs a browser.
 */

export const utf8 = (text: string): Uint8Array => new TextEncoder().encode(text);
export const fromUtf8 = (bytes: Uint8Array): string => new TextDecoder().decode(bytes);

export function encrypt(key: Uint8Array, iv: Uint8Array, text: string): string {
  return toBase64(cbc(key, iv).encrypt(utf8(text)));
}

export function decrypt(key: Uint8Array, iv: Uint8Array, text: string): string {
  return fromUtf8(cbc(key, iv).decrypt(fromBase64(text)));
}

/** The customer's key for PINs, OTPs and activation codes. */
export function pinKey(customerId: string): Uint8Array {
  if (customerId.length < 6) return fromBase64(keys.pinFallbackKey);
  return utf8(customerId.slice(0, 6) + keys.pinKeySuffix);
}

const frame = /^\d\d-\d\d-\d{4}(.*)T\d{6}$/;

/** The PIN, OTP or code that a customer sent. Undefined if the text isn't one of theirs. */
export function readPin(text: string, customerId: string): string | undefined {
  const key = pinKey(customerId);
  try {
    return frame.exec(decrypt(key, key, text))?.[1];
  } catch {
    return undefined;
  }
}
