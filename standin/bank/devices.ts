import { randomBytes } from 'node:crypto';
import type { Phone } from './phone.ts';

/*
 * The phones on which a customer uses the app, and the codes with which one of them lets in another. All phones share
 * one customer id here, so a phone belongs to the customer whose accounts it shows.
 */

interface Device {
  phone: Phone;
  since: Date;
}

const registered = new Set<Device>();

/** Phones that the customer has removed. They get back in by a new registration. */
const removed = new WeakSet<Phone>();

const deviceOf = (phone: Phone) => [...registered].find((device) => device.phone === phone);

export const isRemoved = (phone: Phone): boolean => removed.has(phone);

/** The customer uses the app on this phone from now on. */
export function register(phone: Phone): void {
  removed.delete(phone);
  if (!deviceOf(phone)) registered.add({ phone, since: new Date() });
}

/** All phones of the customer who holds this one. */
export function devicesOf({ ledger }: Phone): Device[] {
  return [...registered].filter(({ phone }) => phone.ledger === ledger);
}

/** Removes one of the customer's other phones. Returns whether there was such a phone. */
export function removeDevice(holder: Phone, id: string): boolean {
  const device = devicesOf(holder).find(({ phone }) => phone.id === id && phone !== holder);
  if (!device) return false;
  registered.delete(device);
  removed.add(device.phone);
  device.phone.isLoggedIn = false;
  return true;
}

/** Seconds in which a code can be used. */
export const codeLifetime = 120;

const codes = new Map<string, { from: Phone; until: number }>();

/** A code for one other phone: short enough to be typed, or as long as a picture can hold. */
export function newCode(from: Phone, bytes: number): string {
  const code = randomBytes(bytes).toString('hex').toUpperCase();
  codes.set(code, { from, until: Date.now() + codeLifetime * 1000 });
  return code;
}

/** Lets a phone in with a code, which works only once. Returns the reason if it can't. */
export function useCode(phone: Phone, code: string): string | undefined {
  const found = codes.get(code);
  codes.delete(code);
  if (!found) return 'This code is not correct. Please ask for a new one on your other phone.';
  if (found.until < Date.now()) return 'This code has expired. Please ask for a new one on your other phone.';
  const { customer, loginPin, mpin, password, ledger } = found.from;
  registered.delete(deviceOf(phone)!);
  Object.assign(phone, { customer, loginPin, mpin, password, ledger });
  return undefined;
}
