import { fernlight } from './namespace.ts';

/** One report of each is enough, also if reporting it fails. */
const reported = new Set<string>();

/**
 * Notes a fault of the app in the log that goes to the bank: what has failed, on which screen, and where in the code. The
 * error's own text stays on the phone: it may quote what the customer has typed, or what the bank has answered.
 */
export function reportFault(what: string, error: unknown): void {
  console.error(`${what} failed`, error);
  const { name = '', stack = '' } = error instanceof Error ? error : {};
  const places = stack.match(/[\w-]+\.js:\d+:\d+/g) ?? [];
  const fault = [`${what} failed`, fernlight.data.scrid, name, ...places.slice(0, 5)].join(' ');
  if (reported.has(fault)) return;
  reported.add(fault);
  fernlight.util.debug?.('FATAL', fault);
}
