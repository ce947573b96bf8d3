import { fernlight } from '../namespace.ts';

/*
 * The current session's mark; 0 while nobody is logged in. Each request carries the mark of its session, so that an
 * answer after the session's end can be dropped.
 */
let current = 0;
let sessions = 0;

/** Called when the bank answers a login, and when a session ends. */
export function markLogin(isGranted: boolean): void {
  if (isGranted) sessions += 1;
  current = isGranted ? sessions : 0;
}

export const sessionMark = (): number => current;

/** Whether a customer is logged in: from the granted login to the end of the session on this phone. */
export const isLoggedIn = (): boolean => current !== 0;

/** Whether the page declares with `beforeLogin` that it serves customers who haven't logged in. */
export const isBeforeLogin = (): boolean => fernlight.data.beforeLogin === true;

/** Whether the session with this mark has ended. Requests from before a login may go on after it. */
export const isFromEndedSession = (mark = 0): boolean => mark !== 0 && mark !== current;
