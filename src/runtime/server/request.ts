import { runHook } from '../hooks.ts';
import { fernlight, publish } from '../namespace.ts';
import { update } from '../update.ts';

export interface ServerError {
  errorCode: string;
  errorMessage?: string;
}

/** What the bank has answered. Without a reply, the body is null. */
export interface Answer {
  /**
   * "success", "failure" or the bank's own; "servererror" without a reply, and "unsent" if the phone has refused to send
   * the request.
   */
  status: string;
  errors: ServerError[];
  // biome-ignore lint/suspicious/noExplicitAny: every service has a reply of its own shape.
  body: any;
}

/** One request, on its whole way from the caller to the phone and back. */
export interface BankRequest {
  /** "DebitCardList_Req", or the name of the service alone. */
  name: string;
  /** The name of the reply: "DebitCardList_Res". */
  reply: string;
  /** Tells the bank and the phone what the request is for. */
  callId: string;
  header: Record<string, unknown>;
  // biome-ignore lint/suspicious/noExplicitAny: every service has a body of its own shape.
  body: any;
  /** Keeps the request key of the reply, which some services want with the next request. */
  keepRequestKey?: boolean;
  /** Takes the answer, unless it comes after the session. */
  answered?(answer: Answer): void;
  /**
   * Runs instead if the bank hasn't looked at the request: the phone has refused to send it, and the customer has read
   * why, or the session has expired, and the login follows.
   */
  unsent?(isExpired?: boolean): void;
  /** Runs first, whatever the outcome. */
  ended?(answer: Answer): void;
  /** Whether a later request has replaced this one. Then the answer no longer counts. */
  isOvertaken?(): boolean;
  /** Mark of the session that has sent it. */
  session: number;
  /** The page that gets the reply into its data. Only containers want that: see `dormant/requests/page.ts`. */
  page?: { opening?: number; paint: boolean };
}

/** What containers and services with rules of their own need beyond that. `dormant/requests/rules.ts` brings it. */
export interface ServiceRules {
  /** The service that a request's or reply's name belongs to. */
  ownerOf(name: string): string;
  /** The pattern in which the service writes the dates of a node, if it has its own. */
  dateFormat(node: string): string | undefined;
  /** The body as the service wants it. */
  bodyFor(name: string, body: object): object;
  /** Gives a good reply the form that the screen wants. */
  read(request: BankRequest, body: object): void;
  /** The bank has answered, or can't be reached. */
  answered(request: BankRequest, answer: Answer): void;
  /** A screen has opened, perhaps to show what the phone has kept for it. */
  opened(): void;
}

/** The name under which the bank knows a service. */
export const serviceOf = (name: string): string => name.replace(/(.)_Re[qs]$/, '$1');

export function getHeader(name: string, screenId: string): Record<string, unknown> {
  const { app, plugin, server, user } = fernlight;
  if (user.trackLocation === 'Y') server.getLocation();
  const interfaceId = serviceOf(name);
  const header: Record<string, unknown> = {};
  if (runHook(app, 'preGetHeader', interfaceId, screenId)) {
    server.getIP();
    update(header, {
      appId: plugin.appId(),
      sessionId: plugin.retrieve('SERVER.SESSIONID'),
      deviceId: plugin.deviceId(),
      requestKey: plugin.retrieve('SERVER.REQUESTKEY'),
      userId: plugin.retrieve('USERID'),
      screenId,
      status: 'success',
      source: 'FERNLIGHT',
      interfaceId,
      os: plugin.retrieve('PLUGIN.OS'),
      origination: user.origination,
    });
  }
  return app.postGetHeader(header);
}

const server = {
  getHeader,
  // For containers that want to be asked for the phone's address and position before a request.
  getIP: (): void => {},
  getLocation: (): void => {},
};
publish(fernlight.server, server);
publish(fernlight.util, {
  getIfaceId: (name: string): string => fernlight.server.rules?.ownerOf(name) ?? serviceOf(name),
});
declare module '../namespace.ts' {
  interface Server extends Published<typeof server> {
    rules?: ServiceRules;
  }
  interface Util {
    /** The service that a request's or reply's name belongs to. */
    getIfaceId(name: string): string;
  }
  interface User {
    /** The channel that brought the customer, if there is one. */
    origination?: string;
  }
}
