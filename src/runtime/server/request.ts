import { runHook } from '../hooks.ts';
import { fernlight, publish } from '../namespace.ts';

export interface ServerError {
  errorCode: string;
  errorMessage?: string;
}

/** Gets the outcome of a request. The status is "success", "failure", "servererror" or the bank's own. */
export interface ServerCallback {
  (
    callId: string,
    interfaceId: string,
    status: string,
    errors: ServerError[],
    // biome-ignore lint/suspicious/noExplicitAny: every service has a reply of its own shape.
    body: any,
  ): void;
  /** Runs instead if the phone refuses to send the request, after the customer has read why. */
  unsent?: () => void;
  /** Runs first, whatever the outcome. */
  ended?: () => void;
}

export interface RequestEnvelope {
  fernlightHeader: Record<string, unknown>;
  // biome-ignore lint/suspicious/noExplicitAny: every service has a body of its own shape.
  fernlightBody: any;
}

export interface ServerRequest {
  requestInterface: string;
  replyInterface: string;
  envelope: RequestEnvelope;
  paint: 'Y' | 'N';
  callId: string;
  async: boolean;
  callback: ServerCallback | null;
  /** Mark of the session that sent it, added on the way to the bank. */
  session?: number;
  /** The opening of the page that has sent it, added in the same way. */
  opening?: number;
}

/** The same as the published operations take it. Apps and containers that replace those rely on the order. */
export type RequestParts = [
  requestInterface: string,
  replyInterface: string,
  envelope: RequestEnvelope,
  paint: 'Y' | 'N',
  callId: string,
  async: boolean,
  callback: ServerCallback | null,
  session?: number,
  opening?: number,
];

export function requestOf(parts: RequestParts): ServerRequest {
  const [requestInterface, replyInterface, envelope, paint, callId, async, callback, session, opening] =
    parts;
  return { requestInterface, replyInterface, envelope, paint, callId, async, callback, session, opening };
}

export const partsOf = (request: ServerRequest): RequestParts => [
  request.requestInterface,
  request.replyInterface,
  request.envelope,
  request.paint,
  request.callId,
  request.async,
  request.callback,
  request.session,
  request.opening,
];

/** Called once a request is answered, has failed or is dropped. */
export function endRequest({ callback }: Pick<ServerRequest, 'callback'>): void {
  fernlight.server.serverCallCounter -= 1;
  callback?.ended?.();
}

/** The name under which the bank knows a service. */
export const headerInterfaceId = (name: string): string => name.replace(/_Re[qs]$/, '');

function getHeader(interfaceName: string, screenId: string): Record<string, unknown> {
  const { app, plugin, server, user } = fernlight;
  if (user.trackLocation === 'Y') server.getLocation();
  const interfaceId = headerInterfaceId(interfaceName);
  const header: Record<string, unknown> = {};
  if (runHook(app, 'preGetHeader', interfaceId, screenId)) {
    server.getIP();
    Object.assign(header, {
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
type Published = typeof server;
declare module '../namespace.ts' {
  interface Server extends Published {}
  interface User {
    /** The channel that brought the customer, if there is one. */
    origination?: string;
  }
}
