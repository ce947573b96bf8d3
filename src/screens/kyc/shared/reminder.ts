import { literal } from '../../../runtime/messages.ts';
import type { ask } from '../../../shell/question.ts';

/** What comes next: this reminder, the one after it, or nothing for now. */
type Turn = 'remind' | 'next' | undefined;

/** Something that the bank wants settled. It is asked each time whether the customer is to hear of it. */
export interface Reminder {
  isDue(): boolean;
  /** "N" tells the bank that he has put it off. */
  check(option: 'Y' | 'N'): Promise<Turn>;
  /** Says it to the customer by what it gets for that, and goes on with him if he wants to settle it. */
  say(askCustomer: typeof ask): Promise<'later' | 'next' | undefined>;
}

interface Verdict {
  message?: string;
  view?: string;
  /** How it stands with the bank. A reply that says so needs no message. */
  status?: string;
}

export function readTurn({ message, view, status }: Verdict): Turn {
  if (view === 'Enable' && (status || message === 'Successful')) return 'remind';
  if (view === 'Disable' && (status || message === 'Updated')) return 'next';
  return undefined;
}

/** The caption that puts something off. */
export const remindLater = (): string => literal('LIT_REMIND_ME_LATER');
