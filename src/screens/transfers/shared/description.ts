import type { OrderService, Verdict } from '../../../bank/service.ts';
import type { Outcome } from '../../../kit/authorise/outcome.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import type { Result } from '../../../kit/result/result.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import type { Transfer } from './record.ts';

type Event = [screen: string, event: string];

/** Within the bank, to another bank, or to a mobile number. */
type ReceiptLetter = 'W' | 'O' | 'M';

/** The features of one kind of transfer. `transferFlow` does the rest. */
export interface Description<Kind extends Transfer, RouteName extends string = string> {
  /** The transfer in the form; undefined after telling the customer what is wrong. */
  readForm(): Promise<Kind | undefined>;
  /** The ways in which the bank can carry it out, and the one that the customer has selected. */
  routes: Record<RouteName, Route<Kind>>;
  route(transfer: Kind): RouteName;
  /** The payer and the payee, on the confirmation and the result. */
  rows(transfer: Kind): Row[];
  /** Customers read the balance after the transfer, and never the current one. */
  confirmsRemainder?: boolean;
  analytics: Record<'proceed' | 'confirm' | 'submit', Event> & Partial<Record<'success' | 'failure', Event>>;
  receiptLetter(transfer: Kind): ReceiptLetter;
}

// biome-ignore lint/suspicious/noExplicitAny: a transfer and an instruction have requests and answers of their own.
export interface Route<Kind extends Transfer, Request extends object = any, Answer = any> {
  service: OrderService<Request, Answer>;
  /** The customer's choice on the form: how the money is sent, or when. */
  choice: string;
  titles: Partial<Record<Verdict, string>>;
  request(transfer: Kind): Request;
  rows?(transfer: Kind): Row[];
  /** Replaces parts of the result. */
  result?(outcome: Outcome): Partial<Result>;
  /** Money moves at once, or only on later days. */
  kind: 'money' | 'change';
  /** What else the customer must agree to before confirming. */
  isAgreed?(): boolean;
  /** Where the customer can see the outcome if the bank's answer is lost. */
  seenIn: SeenIn<Kind>;
  /** A refusal that is the bank's last word on the transfer is a result. After any other, the customer starts again. */
  refused(outcome: Outcome, answer: Answer): 'result' | 'leave';
}
