import { gcm } from '@noble/ciphers/aes.js';

/*
 * What the bank seals for one phone alone. The phone's token opens it: its id, which both know.
 */

const cipher = (token: string, nonce: Uint8Array) =>
  gcm(new TextEncoder().encode(token.padEnd(32).slice(0, 32)), nonce);

export function seal(text: string, token: string): string {
  const nonce = crypto.getRandomValues(new Uint8Array(12));
  const sealed = cipher(token, nonce).encrypt(new TextEncoder().encode(text));
  return btoa(String.fromCharCode(...nonce, ...sealed));
}

export function unseal(sealed: string, token: string): string {
  const bytes = Uint8Array.from(atob(sealed), (character) => character.charCodeAt(0));
  return new TextDecoder().decode(cipher(token, bytes.subarray(0, 12)).decrypt(bytes.subarray(12)));
}
