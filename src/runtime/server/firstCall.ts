import { fernlight, publish } from '../namespace.ts';
import { retrieve } from '../store.ts';
import { isLoggedIn, markLogin } from './mark.ts';
import { partsOf, type RequestParts, requestOf, type ServerRequest } from './request.ts';

/*
 * The container carries requests only once it holds a nonce of the bank for this run. Requests that come
 * before that wait here, in their order.
 */

let waiting: ServerRequest[] = [];

/** As long as a request may take. */
const patience = 60_000;
let giveUp: ReturnType<typeof setTimeout>;

/** Takes a request that has to wait. The first one looks for the server on behalf of all. */
function fnServerAvailable(...parts: RequestParts): void {
  waiting.push(requestOf(parts));
  clearTimeout(giveUp);
  giveUp = setTimeout(failWaiting, patience);
  if (waiting.length === 1) findServer();
}

const nextProbeAfter = 3000;
/** The first probe allows for a slow line. The others end earlier, as a browser keeps few connections open. */
const patienceOfNext = 12_000;

/**
 * A bad line may lose a probe though the bank is there. Others follow, and the first answer counts for all requests.
 */
function findServer(): void {
  const those = waiting;
  let isSettled = false;
  const probe = async (longest: number): Promise<void> => {
    if (isSettled || waiting !== those) return;
    setTimeout(probe, nextProbeAfter, patienceOfNext);
    const isThere = await isServerReachable(longest);
    if (isThere === undefined || isSettled || waiting !== those) return;
    isSettled = true;
    if (isThere) openWay();
    else failWaiting();
  };
  void probe(patience);
}

function openWay(): void {
  const { plugin, server } = fernlight;
  if (server.appSecToken === 'Y') {
    sendWaiting();
    return;
  }
  plugin.refreshServerNonce({
    successCallback: 'fernlight.server.postfnServerAvailableCB',
    failureCallback: 'fernlight.server.postfnServerAvailableFailureCB',
  });
  const those = waiting;
  // What the container asks the bank can get lost as well.
  setTimeout(() => waiting === those && openWay(), patienceOfNext);
}

/**
 * The middleware has no page to show: a refusal of the method proves that it is there. An app that runs from the
 * container's own files may not read the answer of another address, but learns that there is one. Returns undefined if
 * none comes in time.
 */
async function isServerReachable(longest: number): Promise<boolean | undefined> {
  const signal = AbortSignal.timeout(longest);
  try {
    const address = retrieve('FERNLIGHTSERVERURL') ?? '';
    const { ok, status, type } = await fetch(address, {
      method: 'HEAD',
      mode: 'no-cors',
      signal,
    });
    return ok || status === 405 || type === 'opaque';
  } catch {
    return signal.aborted ? undefined : false;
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
  clearTimeout(giveUp);
  const requests = waiting;
  waiting = [];
  return requests;
}

function failWaiting(): void {
  for (const request of takeWaiting()) fernlight.server.postRequestFailure(...partsOf(request));
}

function sendWaiting(): void {
  const { app, server } = fernlight;
  for (const request of takeWaiting()) {
    const interfaceId = String(request.envelope.fernlightHeader.interfaceId);
    const needsLogin = server.getSessionFlag(interfaceId) === 'Y' && !isLoggedIn();
    if (needsLogin && typeof app.loginOnline === 'function') logInFirst(request);
    else {
      if (needsLogin) server.callStackCount[interfaceId] = (server.callStackCount[interfaceId] ?? 0) + 1;
      sendOn(request);
    }
  }
}

/** The session may have changed since the request was made, so it gets a new header. */
function sendOn(request: ServerRequest): void {
  const { data, server } = fernlight;
  const { envelope } = request;
  const fernlightHeader = server.getHeader(String(envelope.fernlightHeader.interfaceId), data.scrid);
  server.postRequest(...partsOf({ ...request, envelope: { ...envelope, fernlightHeader } }));
}

/** If the app itself can log the customer in, it does so before the request goes on. */
function logInFirst(request: ServerRequest): void {
  const { app, server } = fernlight;
  const callBack = ({ loginStatus }: { loginStatus: boolean }) => {
    markLogin(loginStatus);
    if (loginStatus && server.appSecToken === 'Y') sendOn(request);
    else server.postRequestFailure(...partsOf(request));
  };
  app.loginOnline({ callBack, interfaceId: request.requestInterface });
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
