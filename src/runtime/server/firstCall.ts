import { fernlight, publish } from '../namespace.ts';
import { retrieve } from '../store.ts';
import { isLoggedIn, markLogin } from './mark.ts';
import type { ServerRequest } from './request.ts';

/*
 * The container carries requests only once it holds a nonce of the bank for this run. Requests that come
 * before that wait here, in their order.
 */

let waiting: ServerRequest[] = [];

/** Takes a request that has to wait. The first one opens the way for all that follow meanwhile. */
async function fnServerAvailable(...request: ServerRequest): Promise<void> {
  waiting.push(request);
  if (waiting.length > 1) return;
  const { plugin, server } = fernlight;
  if (!(await isServerReachable())) failWaiting();
  else if (server.appSecToken === 'Y') sendWaiting();
  else {
    plugin.refreshServerNonce({
      successCallback: 'fernlight.server.postfnServerAvailableCB',
      failureCallback: 'fernlight.server.postfnServerAvailableFailureCB',
    });
  }
}

/** As long as a request may take. */
const patience = 60_000;

/**
 * The middleware has no page to show: a refusal of the method proves that it is there. An app that runs from
 * the container's own files may not read the answer of another address, but learns that there is one. On a slow
 * line it waits as long as for a request, but no longer: all others wait behind it.
 */
async function isServerReachable(): Promise<boolean> {
  try {
    const address: string = retrieve('FERNLIGHTSERVERURL');
    const { ok, status, type } = await fetch(address, {
      method: 'HEAD',
      mode: 'no-cors',
      signal: AbortSignal.timeout(patience),
    });
    return ok || status === 405 || type === 'opaque';
  } catch {
    return false;
  }
}

/** Called by the container with its new nonce. */
function postfnServerAvailableCB(answer?: { serverNonce?: string }): void {
  if (!answer?.serverNonce) {
    failWaiting();
    return;
  }
  fernlight.server.appSecToken = 'Y';
  sendWaiting();
}

function takeWaiting(): ServerRequest[] {
  const requests = waiting;
  waiting = [];
  return requests;
}

function failWaiting(): void {
  for (const request of takeWaiting()) fernlight.server.postRequestFailure(...request);
}

function sendWaiting(): void {
  const { app, server } = fernlight;
  for (const request of takeWaiting()) {
    const interfaceId = String(request[2].fernlightHeader.interfaceId);
    const needsLogin = server.getSessionFlag(interfaceId) === 'Y' && !isLoggedIn();
    if (needsLogin && typeof app.loginOnline === 'function') logInFirst(request);
    else {
      if (needsLogin) server.callStackCount[interfaceId] = (server.callStackCount[interfaceId] ?? 0) + 1;
      sendOn(request);
    }
  }
}

/** The session may have changed since the request was made, so it gets a header of now. */
function sendOn([requestInterface, replyInterface, envelope, ...rest]: ServerRequest): void {
  const { data, server } = fernlight;
  const fernlightHeader = server.getHeader(String(envelope.fernlightHeader.interfaceId), data.scrid);
  server.postRequest(requestInterface, replyInterface, { ...envelope, fernlightHeader }, ...rest);
}

/** Lets an app that can log a customer in on the way do so, before the request goes on. */
function logInFirst(request: ServerRequest): void {
  const { app, server } = fernlight;
  const callBack = ({ loginStatus }: { loginStatus: boolean }) => {
    markLogin(loginStatus);
    if (loginStatus && server.appSecToken === 'Y') sendOn(request);
    else server.postRequestFailure(...request);
  };
  app.loginOnline({ callBack, interfaceId: request[0] });
}

const server = {
  /** "Y" while the container holds a nonce. */
  appSecToken: '',
  fnServerAvailable,
  postfnServerAvailableCB,
  postfnServerAvailableFailureCB: failWaiting,
};
publish(fernlight.server, server);
type Published = typeof server;
declare module '../namespace.ts' {
  interface Server extends Published {}
}
