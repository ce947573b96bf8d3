/*
 * The mark of the session that is under way; 0 while nobody is logged in. What a session has asked for carries
 * its mark: an answer that comes after its end belongs to nobody.
 */
let current = 0;
let sessions = 0;

export function beginMark(): void {
  sessions += 1;
  current = sessions;
}

export function endMark(): void {
  current = 0;
}

export const sessionMark = (): number => current;

/** Whether what carries the mark has outlived its session. What began before a login may go on after it. */
export const isFromEndedSession = (mark = 0): boolean => mark !== 0 && mark !== current;
