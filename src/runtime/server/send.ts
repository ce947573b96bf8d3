import { runHook } from '../hooks.ts';
import { fernlight, loader, publish } from '../namespace.ts';
import { retrieve, store } from '../store.ts';
import { copyJSONObject, isNull } from '../values.ts';
import { isFromEndedSession, isLoggedIn, sessionMark } from './mark.ts';
import {
  endRequest,
  partsOf,
  type RequestEnvelope,
  type RequestParts,
  requestOf,
  type ServerCallback,
} from './request.ts';

/** A service that the bank offers only to customers who are logged in is tried this often without a login. */
const triesWithoutLogin = 5;

/**
 * Sends a request for a screen. `build` "Y" takes the body from what the screen shows, else `body` is its
 * JSON text. The reply of a request that is not `async` renews the key that the next request carries.
 */
function callServer(
  requestInterface: string,
  replyInterface: string,
  build: 'Y' | 'N',
  body: string,
  paint: 'Y' | 'N',
  callId: string,
  async: boolean | string,
  callback?: ServerCallback | null,
): void {
  const { server, util } = fernlight;
  const isDatabase = util.getIfaceType(requestInterface) === 'DATABASE';
  const dataInterface = isDatabase ? util.getIfaceId(requestInterface) : requestInterface;
  const content = build === 'Y' ? bodyOfScreen(dataInterface) : JSON.parse(body);
  if (build !== 'Y') server.correctRequest(dataInterface, content);
  loader.startLoader();
  server.sendRequest(
    requestInterface,
    replyInterface,
    content,
    paint,
    isNull(callId) ? 'SERVERCALL' : callId,
    !isNull(async) && String(async) !== 'false',
    callback ?? null,
  );
}

function bodyOfScreen(dataInterface: string): object {
  const { app, data, iso, server, util } = fernlight;
  if (runHook(app, 'preBuildData')) {
    data.buildData(dataInterface);
    server.correctRequest(dataInterface, data.scrinterfaceData);
  }
  runHook(app, 'postBuildData');
  if (util.getIfaceType(dataInterface) === 'ISO8583') {
    // On a copy: the screen keeps its amounts as they are, and a second request starts from them again.
    const request = copyJSONObject(data.scrinterfaceData);
    iso.convertRequest(dataInterface, request);
    data.scrinterfaceData = { Message_Req: request.Message_Req };
  }
  return data.scrinterfaceData;
}

/** Sends what the screen holds for an operation, and shows the reply there. */
function callOperation(
  operation: string,
  callId: string,
  async: boolean | string,
  callback?: ServerCallback,
): void {
  const { server, util } = fernlight;
  const names =
    util.getIfaceType(operation) === 'DATABASE'
      ? ([operation, util.getIfaceId(operation)] as const)
      : ([`${operation}_Req`, `${operation}_Res`] as const);
  server.callServer(...names, 'Y', '', 'Y', callId, async, callback);
}

function sendRequest(
  requestInterface: string,
  replyInterface: string,
  body: object,
  paint: 'Y' | 'N',
  callId: string,
  async: boolean,
  callback: ServerCallback | null,
): void {
  const { plugin, server } = fernlight;
  const header = server.getHeader(requestInterface, 'serverScr');
  const envelope: RequestEnvelope = {
    fernlightHeader: { ...header, requestID: callId, async: String(async) },
    fernlightBody: body,
  };
  server.serverCallCounter += 1;
  if (callId !== 'Login' && callId !== 'Logout') store('SERVER', plugin.sysDateTime());
  server.postRequest(requestInterface, replyInterface, envelope, paint, callId, async, callback);
}

/** Hands a request to the container, or lets it wait until the container can carry it. */
function postRequest(...parts: RequestParts): void {
  const { app, plugin, server } = fernlight;
  const request = requestOf(parts);
  request.session ??= sessionMark();
  request.opening ??= fernlight.data.opening;
  // It had to wait, and its session has ended.
  if (isFromEndedSession(request.session)) {
    endRequest(request);
    return;
  }
  runHook(app, 'preRequestCall');
  const interfaceId = String(request.envelope.fernlightHeader.interfaceId);
  const needsLogin =
    retrieve('FERNLIGHTOFFLINESUPPORT') === 'Y' &&
    server.getSessionFlag(interfaceId) === 'Y' &&
    !isLoggedIn() &&
    request.requestInterface !== 'Login' &&
    (server.callStackCount[interfaceId] ?? 0) < triesWithoutLogin;
  if (server.appSecToken !== 'Y' || needsLogin) {
    server.fnServerAvailable(...partsOf(request));
    return;
  }
  server.callStackCount[interfaceId] = 1;
  plugin.nativePostRequest(...partsOf(request));
}

const server = {
  /** Requests on their way. */
  serverCallCounter: 0,
  /** How often in a row a service was tried without a login, by its id. */
  callStackCount: {} as Record<string, number>,
  callServer,
  callOperation,
  sendRequest,
  postRequest,
};
publish(fernlight.server, server);
type Published = typeof server;
declare module '../namespace.ts' {
  interface Server extends Published {}
}
