import { runHook } from '../../runtime/hooks.ts';
import { fernlight, loader, publish } from '../../runtime/namespace.ts';
import type { Answer, ServerError } from '../../runtime/server/request.ts';
import { sendReady } from '../../runtime/server/send.ts';
import { copyJSONObject, isNull } from '../../runtime/values.ts';
import { dataName, typeOf } from './definitions.ts';
import { correctRequest } from './names.ts';
import { pageNow } from './page.ts';

/** Gets the parts of an answer one by one. */
export type ServerCallback = (
  callId: string,
  interfaceId: string,
  status: string,
  errors: ServerError[],
  body: Answer['body'],
) => void;

/** A request without a callback has nobody who takes its answer: the customer then reads of a failure. */
export const answerTo = (callback: ServerCallback | null | undefined, callId: string, name: string) =>
  callback
    ? ({ status, errors, body }: Answer): void =>
        callback(callId, fernlight.util.getIfaceId(name), status, errors, body)
    : undefined;

/**
 * Sends a request as apps and containers know it, by the order of its parts. `build` "Y" takes the body from what the
 * screen shows, else `text` is its JSON text. The reply of a request that is not `async` renews the request key.
 */
function callServer(
  name: string,
  reply: string,
  build: 'Y' | 'N',
  text: string,
  paint: 'Y' | 'N',
  callId: string,
  async: boolean | string,
  callback?: ServerCallback | null,
): void {
  const body = build === 'Y' ? bodyOfScreen(name) : JSON.parse(text);
  if (build !== 'Y') correctRequest(dataName(name), body);
  loader.startLoader();
  sendParts(
    name,
    reply,
    body,
    paint,
    callId || 'SERVERCALL',
    !isNull(async) && String(async) !== 'false',
    callback,
  );
}

function bodyOfScreen(name: string): object {
  const { app, data, iso } = fernlight;
  if (runHook(app, 'preBuildData')) {
    data.buildData(dataName(name));
    correctRequest(dataName(name), data.scrinterfaceData);
  }
  runHook(app, 'postBuildData');
  if (typeOf(name) === 'ISO8583') {
    // On a copy: the screen keeps its amounts as they are, and a second request starts from them again.
    const request = copyJSONObject(data.scrinterfaceData);
    iso.convertRequest(name, request);
    data.scrinterfaceData = { Message_Req: request.Message_Req };
  }
  return data.scrinterfaceData;
}

/** Sends a body that is ready. */
function sendParts(
  name: string,
  reply: string,
  body: object,
  paint: string,
  callId: string,
  async: boolean,
  callback?: ServerCallback | null,
): void {
  const answered = answerTo(callback, callId, name);
  sendReady({ name, reply, callId, body, page: pageNow(paint), keepRequestKey: !async, answered });
}

/** Sends what the screen holds for an operation, and shows the reply there. */
function callOperation(
  operation: string,
  callId: string,
  async: boolean | string,
  callback?: ServerCallback,
): void {
  const names =
    typeOf(operation) === 'DATABASE'
      ? ([operation, dataName(operation)] as const)
      : ([`${operation}_Req`, `${operation}_Res`] as const);
  callServer(...names, 'Y', '', 'Y', callId, async, callback);
}

const server = { callServer, callOperation, sendRequest: sendParts };
publish(fernlight.server, server);
declare module '../../runtime/namespace.ts' {
  interface Server extends Published<typeof server> {}
}
