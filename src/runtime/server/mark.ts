/*
 * The mark of the session that is under way; 0 while nobody is logged in. What a session has asked for carries
 * its mark: an answer that comes after its end belongs to nobody.
 */
let current = 0;
let sessions = 0;

/** The bank has judged a login, or the session has ended. */
export function markLogin(isGranted: boolean): void {
  if (isGranted) sessions += 1;
  current = isGranted ? sessions : 0;
}

export const sessionMark = (): number => current;

/** Whether somebody is logged in: from the granted login, wherever it leads, to the end of the session on this phone. */
export const isLoggedIn = (): boolean => current !== 0;

/** Whether what carries the mark has outlived its session. What began before a login may go on after it. */
export const isFromEndedSession = (mark = 0): boolean => mark !== 0 && mark !== current;
