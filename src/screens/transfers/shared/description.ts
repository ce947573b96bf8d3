import type { OrderService } from '../../../bank/service.ts';
import type { Outcome } from '../../../kit/authorise/outcome.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import type { Verdict } from '../../../kit/result/result.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import type { Transfer } from './record.ts';

type Event = [screen: string, event: string];

/** Within the bank, to another bank, or to a mobile number. */
type ReceiptLetter = 'W' | 'O' | 'M';

/** What one kind of transfer has of its own. `transferRoad` does the rest. */
export interface Description<Kind extends Transfer, RouteName extends string = string> {
  /** The transfer as it stands in the form; nothing once the customer has been told what is wrong. */
  readForm(): Promise<Kind | undefined>;
  /** The ways in which the bank can carry it out, and which of them the customer has chosen. */
  routes: Record<RouteName, Route<Kind>>;
  route(transfer: Kind): RouteName;
  /** Who pays whom, on the confirmation and the result. */
  rows(transfer: Kind): Row[];
  /** The confirmation shows what will be left on the account, and not what it holds. */
  confirmsRemainder?: boolean;
  analytics: Record<'proceed' | 'confirm' | 'submit', Event> & Partial<Record<'success' | 'failure', Event>>;
  receiptLetter: ReceiptLetter | ((transfer: Kind) => ReceiptLetter);
}

// biome-ignore lint/suspicious/noExplicitAny: a transfer and an instruction have requests and answers of their own.
export interface Route<Kind extends Transfer, Request extends object = any, Answer = any> {
  service: OrderService<Request, Answer>;
  /** What the customer has chosen with it: how the money goes, or when. */
  choice: string;
  titles: Partial<Record<Verdict, string>>;
  /** False where the customer has no use for the bank's number. */
  showsReference?: boolean;
  authRequest(transfer: Kind): Request;
  rows?(transfer: Kind): Row[];
  /** Money moves at once, or only on later days. */
  kind: 'money' | 'change';
  /** What else the customer has to agree to before he confirms. */
  isAgreed?(): boolean;
  /** Where the customer is led when the bank's answer is lost. */
  seenIn: SeenIn<Kind>;
  /** A refusal that is the bank's last word on the transfer is a result. After any other the customer starts again. */
  refused(outcome: Outcome, answer: Answer): 'result' | 'leave';
}
