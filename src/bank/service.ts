import type { MessageCode, OpenMessageCode } from '../appconfig/catalogue.ts';

/**
 * A message of the catalogue, with the text that fills it if it has a place for one, and a title instead of its own.
 */
export type Notice =
  | [code: OpenMessageCode, text?: string, options?: { title?: string }]
  | [code: MessageCode, text?: '', options?: { title?: string }];

/** What a failure shows: a message of the catalogue, or the bank's own text. */
type Shown = Notice | 'own text';

/**
 * Pending: the bank has accepted the order, and the other side hasn't confirmed it yet. Debited: the other side has refused
 * it, but the money has left. Nobody is invited to pay again.
 */
export type Verdict = 'success' | 'failure' | 'pending' | 'debited';

/** What the answer of a service says. */
export interface Said {
  /**
   * The outcome, or "empty" if the bank has no records. Undefined for an answer that the service's row doesn't know:
   * that is never a success.
   */
  verdict?: Verdict | 'empty';
  /** The bank's number for it, and when it was done. */
  reference?: string;
  time?: string;
  /** Why it was refused, or what is missing, in the bank's words for the customer. */
  reason?: string;
  /** The bank's code for that. */
  errorCode?: string;
  /** What the customer reads instead of the reason. */
  notice?: Notice;
  /** Done, except for a part: `reason` says what is missing or, if nothing else does, what is done. */
  isPartly?: boolean;
  /** Pending, but the money has left for good: there is no doubt to warn of. */
  isPaid?: boolean;
  /** The result view has no words for this doubt: the customer reads the reason, and is led to where they see the outcome. */
  isUnclear?: boolean;
}

/** What the customer reads if the bank's systems fail before the service can answer. */
export interface FailureRules {
  /** The member of a failed reply's body that may say why, or a function that reads the body for it. */
  // biome-ignore lint/suspicious/noExplicitAny: a failed reply has any shape.
  reason?: string | ((body: any) => Notice | undefined);
  /** Shown for these codes of the first error. */
  codes?: Record<string, Shown>;
  /** Shown for these texts of the first error, if a service tells its failures apart by nothing else. */
  texts?: Record<string, Shown>;
  /** Shown for every failure that the bank reports, with or without a code. */
  any?: Shown;
  /** Shown when the bank reports a single error, whatever its code. */
  single?: Shown;
  /** Shown for codes that the ladder doesn't know. */
  otherCode?: Shown;
  /** Shown if the bank gives no text of its own. */
  withoutText?: Notice;
  /** Shown when a reply has its own status. */
  otherStatus?: Notice;
  /** Shown if the bank gives no answer, or a failure without a code. */
  network?: Notice;
  /** Whether the text of the first error only says that the service has no records. */
  noRecords?(text: string): boolean;
  /** An order may have been carried out all the same, so its outcome is unknown. */
  leavesDoubt?: true;
}

/** The bank's data about a customer that the app keeps for all screens (`src/shell/requests/records.ts`). */
export type RecordName =
  | 'accounts'
  | 'blockedUpiIds'
  | 'cardControl'
  | 'cards'
  | 'customer'
  | 'favourites'
  | 'instructions'
  | 'mandates'
  | 'nominees'
  | 'payees'
  | 'payingRelations'
  | 'registeredBillers'
  | 'tollTags'
  | 'upiAccounts'
  | 'upiPayees'
  | 'upiRequests'
  | 'voice'
  | 'walletCards';

/**
 * One thing that the bank can be asked: what it takes, what it answers, and how to read the outcome. Each file of this
 * room has the rows of an area. Requests, orders and the stand-in bank all follow them.
 */
export interface Service<Request extends object = object, Reply = unknown> {
  /** The bank's name for it. Several rows share a name if one of its services does several things. */
  name: string;
  /** The reply interface, unless it is the request's own name or its "_Res". */
  reply?: string;
  /** The request's ID in the bank's records; by default, the service's name. If empty, the one for all such requests. */
  callId?: string;
  /** What an answer says. Left out if any reply is the answer. */
  says?(reply: Reply): Said;
  failure?: FailureRules;
  /** Never set: it only tells the compiler what the service takes. */
  takes?: Request;
}

/** Something that changes what the bank has. It is sent as an order, and its outcome is told on every path. */
export interface ChangeService<Request extends object = object, Reply = unknown>
  extends Service<Request, Reply> {
  /** The records that the app fetches again afterwards, if it keeps any. */
  changes: RecordName[];
}

/**
 * A change that the customer has confirmed. `Request` and `Reply` are the contents of the members that carry the proof:
 * `transferresponse` after MPIN and OTP.
 */
export type OrderService<Request extends object = object, Reply = unknown> = ConfirmedService<
  Request,
  Reply
> &
  Proof;

/** MPIN and OTP, unless the MPIN alone or no proof is enough. */
type Proof =
  | { proof: 'mpin' | 'none'; alias?: undefined }
  | {
      proof?: undefined;
      /** The bank's name for what MPIN and OTP authorise. Undefined if the request says itself what it is. */
      alias: string | undefined;
    };

/** An order without that, for services whose alias depends on the screen. */
export interface ConfirmedService<Request extends object, Reply> extends ChangeService<Request, Reply> {
  says(reply: Reply): Said;
  /**
   * Names under `fernlight.app` of the function that opens the panel for MPIN and OTP and of the one that takes the
   * result. They are sent with the two requests.
   */
  names?: [opened: string, result: string];
  /** Before login: MPIN and OTP only unlock the payer's accounts, and the payment follows. */
  unlocks?: true;
  /** The service is older than this app, and takes no data about it. */
  isOlder?: true;
}

export type RequestOf<Row> = Row extends Service<infer Request, never> ? Request : never;

export type ReplyOf<Row> = Row extends Service<object, infer Reply> ? Reply : never;
