import { literal } from '../../../runtime/messages.ts';
import type { ask } from '../../../shell/question.ts';

/** What comes next: this reminder, the one after it, or nothing for now. */
type Turn = 'remind' | 'next' | undefined;

/** Something that the bank wants settled. The bank decides each time whether to remind the customer. */
export interface Reminder {
  isDue(): boolean;
  /** "N" tells the bank that the customer has put it off. */
  check(option: 'Y' | 'N'): Promise<Turn>;
  /** Reminds the customer by means of `askCustomer`, and opens what they need to settle it. */
  say(askCustomer: typeof ask): Promise<'later' | 'next' | undefined>;
}

interface Verdict {
  message?: string;
  view?: string;
  /** The state at the bank. A reply with a status needs no message. */
  status?: string;
}

export function readTurn({ message, view, status }: Verdict): Turn {
  if (view === 'Enable' && (status || message === 'Successful')) return 'remind';
  if (view === 'Disable' && (status || message === 'Updated')) return 'next';
  return undefined;
}

/** The label of the button that puts a reminder off. */
export const remindLater = (): string => literal('LIT_REMIND_ME_LATER');
