import type { AccountRecord } from '../../../shell/accounts/record.ts';

/** What the bank tells a customer who wants no more statements by post. */
export interface PaperStatements {
  CASAAccList?: AccountRecord[];
  physicalDergisterFrequency?: { value: string; type: string }[];
  ZERINDATA?: { isZerinDataAvail: string; ZerinData?: string };
  EMAILDATA?: {
    isEMAILAvail: string;
    EMAILID?: string;
    /** Why the address can't be used. */
    isEmailValid?: string;
  };
  /** Offers statements by e-mail in place of the paper. */
  EstatementMsg?: string;
  /** What to do without an e-mail address. */
  EmailUpdate?: string;
}
