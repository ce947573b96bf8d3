import type { OrderService, Service } from '../../src/bank/service.ts';
import type { Phone } from './phone.ts';

/**
 * Answers one interface: the body of a good reply, or a refusal. What it gives is what the screens read.
 * Keys of a table are the names in the request's header: "Customer360" for `Customer360_Req`.
 *
 * An interface that does many things can have a row for each, in the files of the areas that own them. Its key
 * goes on with words that only such a request holds, as a name or a text: "IrctcMyBooking RefundEnqReq".
 */
// biome-ignore lint/suspicious/noExplicitAny: every service has a body of its own shape.
export type Services = Record<string, (request: any, phone: Phone) => object>;

/** Answers what the app asks by this row of its own table of services. */
export function answers<Request extends object, Reply extends object>(
  asked: Service<Request, Reply>,
  answer: (request: Request, phone: Phone) => Reply,
): (request: Request, phone: Phone) => Reply {
  expectHelper('answers', asked);
  return answer;
}

/**
 * An order's request and reply are wrapped in its proof. Answered in another way than its row says, it would only fail once
 * a customer sends it, with an answer that the app doesn't understand.
 */
export function expectHelper(helper: 'answers' | 'authorised' | 'confirmed', row: Service): void {
  const { name, proof }: Partial<OrderService> = row;
  const byProof = { mpin: ['confirmed'], none: ['answers'] };
  // Only orders have an alias, but some get theirs from a screen.
  const wanted = proof ? byProof[proof] : 'alias' in row ? ['authorised'] : ['answers', 'authorised'];
  if (wanted.includes(helper)) return;
  const says = proof ? `has "proof: '${proof}'"` : 'has no "proof"';
  throw new Error(
    `The row of ${name} in src/bank ${says}. So let the demo bank answer it with "${wanted.join('" or "')}", not with "${helper}"`,
  );
}

/** A service as customers look for it. An area's file exports its own as `searchable`, the most important first. */
export interface Searchable {
  name: string;
  /** What opens it: a label of the dashboard, or a screen in a menu. */
  action: string;
  /** What else customers call it. */
  words: string;
}

/** What the app's search finds. */
export const searchList: (Searchable & { priority: number })[] = [];

export class Refusal extends Error {
  constructor(
    readonly code: string,
    message: string,
  ) {
    super(message);
  }
}

/** Ends a service with a failure that carries this error. */
export function refuse(code: string, message = ''): never {
  throw new Refusal(code, message);
}
