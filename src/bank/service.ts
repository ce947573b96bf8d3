import type { MessageCode, OpenMessageCode } from '../appconfig/catalogue.ts';

/** A message of the catalogue, with the text that fills it when it has a place for one, and a title in place of its own. */
export type Notice =
  | [code: OpenMessageCode, text?: string, options?: { title?: string }]
  | [code: MessageCode, text?: '', options?: { title?: string }];

/** What a failure shows: a message of the catalogue, or the bank's own text. */
type Shown = Notice | 'own text';

/** What came of something that the bank was asked to do. */
export type Verdict = 'success' | 'failure' | 'pending';

/** What the answer of a service says. */
export interface Said {
  /**
   * What came of the request, or "empty" where the bank has no records for it. Nothing for an answer that the service's
   * row doesn't know: that is never a success.
   */
  verdict?: Verdict | 'empty';
  /** The bank's number for it, and when it was done. */
  reference?: string;
  time?: string;
  /** Why it was refused, or what is missing, in the bank's words for the customer. */
  reason?: string;
  /** The bank's code for that. */
  errorCode?: string;
  /** What the customer reads in place of the reason. */
  notice?: Notice;
  /** Done, but for a part of it: `reason` says what is missing, or what is done where nothing else tells. */
  isPartly?: boolean;
  /** Refused, and yet the money has left: nobody is invited to pay again. */
  isPaid?: boolean;
  /** The result view has no words for this doubt: the customer reads the reason, and is led to where they see the outcome. */
  isUnclear?: boolean;
}

/** What the customer reads when the bank's systems fail before the service has had a say. */
export interface FailureRules {
  /** Member of a failed reply's body in which the bank may say why, or what reads the body for it. */
  // biome-ignore lint/suspicious/noExplicitAny: a failed reply has any shape.
  reason?: string | ((body: any) => Notice | undefined);
  /** Shown for these codes of the first error. */
  codes?: Record<string, Shown>;
  /** Shown for these texts of the first error, by which some services alone tell one failure from another. */
  texts?: Record<string, Shown>;
  /** Shown for every failure that the bank reports, with or without a code. */
  any?: Shown;
  /** Shown when the bank reports a single error, whatever its code. */
  single?: Shown;
  /** Shown for codes that the ladder doesn't know. */
  otherCode?: Shown;
  /** Shown in place of the bank's own text when it gave none. */
  withoutText?: Notice;
  /** Shown when a reply has a status of its own. */
  otherStatus?: Notice;
  /** Shown when the bank gave no answer, or a failure without a code. */
  network?: Notice;
  /** Texts of the first error by which some services say that they have no records. */
  noRecords?: string[];
}

/** What the bank has of a customer, and the app keeps for all screens (`src/shell/records.ts`). */
export type RecordName =
  | 'cardControl'
  | 'cards'
  | 'favourites'
  | 'instructions'
  | 'mandates'
  | 'nominees'
  | 'passengers'
  | 'payees'
  | 'registeredBillers'
  | 'specialDates'
  | 'upiAccounts'
  | 'upiPayees'
  | 'voice';

/**
 * One thing that the bank can be asked. A file of this room has those of an area: what each takes, what it answers, and how
 * it says what came of it. Who asks, who orders and the bank on a desk all go by it.
 */
export interface Service<Request extends object = object, Reply = unknown> {
  /** What the bank calls it. Several rows may share a name where one of its services does several things. */
  name: string;
  /** Reply interface, where it isn't the request's own name or its "_Res". */
  reply?: string;
  /** Comes back with the reply; the service's name when left out. */
  callId?: string;
  /** What an answer says. Left out where whatever comes is the answer. */
  says?(reply: Reply): Said;
  failure?: FailureRules;
  /** Never there: it only lets the compiler know what the service takes. */
  takes?: Request;
}

/** Something that changes what the bank has. It is sent as an order, and its outcome is told on every path. */
export interface ChangeService<Request extends object = object, Reply = unknown>
  extends Service<Request, Reply> {
  /** The records that the app fetches again afterwards, if it keeps any. */
  changes: RecordName[];
}

/** A change that the customer has confirmed. */
export interface OrderService<Request extends object = object, Reply = unknown>
  extends ChangeService<Request, Reply> {
  says(reply: Reply): Said;
  /**
   * With the MPIN alone, or without a proof; with MPIN and OTP when left out. `Request` and `Reply` are what stands within
   * the members that bring the proof: `transferresponse` after MPIN and OTP.
   */
  proof?: 'mpin' | 'none';
  /** The bank's name for what MPIN and OTP authorise. Without one the request says itself what it is. */
  alias?: string;
  /**
   * Names under `fernlight.app` of what opens the panel for MPIN and OTP and of what takes the result, which go along with
   * the two requests.
   */
  names?: [opened: string, result: string];
  /** Before login: MPIN and OTP only unlock the payer's accounts, and the payment follows. */
  unlocks?: true;
  /** The service was there before this app and doesn't want to know about it. */
  isOlder?: true;
}

/** What a service takes. */
export type RequestOf<Row> = Row extends Service<infer Request, never> ? Request : never;

/** What a service answers. */
export type ReplyOf<Row> = Row extends Service<object, infer Reply> ? Reply : never;
