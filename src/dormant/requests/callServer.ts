import { runHook } from '../../runtime/hooks.ts';
import { fernlight, loader, publish } from '../../runtime/namespace.ts';
import type { Answer, ServerError } from '../../runtime/server/request.ts';
import { sendRequest } from '../../runtime/server/send.ts';
import { copyJSONObject, isNull } from '../../runtime/values.ts';
import { dataName, typeOf } from './definitions.ts';

/** Gets the parts of an answer one by one. */
export type ServerCallback = (
  callId: string,
  interfaceId: string,
  status: string,
  errors: ServerError[],
  body: Answer['body'],
) => void;

export const handTo =
  (callback: ServerCallback | null | undefined, callId: string, name: string) =>
  ({ status, errors, body }: Answer): void =>
    callback?.(callId, fernlight.util.getIfaceId(name), status, errors, body);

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
  const id = callId || 'SERVERCALL';
  loader.startLoader();
  sendRequest({
    name,
    reply,
    callId: id,
    body,
    paint: paint === 'Y',
    keepRequestKey: isNull(async) || String(async) === 'false',
    answered: callback ? handTo(callback, id, name) : undefined,
  });
}

function bodyOfScreen(name: string): object {
  const { app, data, iso } = fernlight;
  if (runHook(app, 'preBuildData')) {
    data.buildData(dataName(name));
    data.scrinterfaceData = data.scrinterfaceData.FernlightMessage_Req ?? data.scrinterfaceData;
  }
  runHook(app, 'postBuildData');
  if (typeOf(name) !== 'ISO8583') return data.scrinterfaceData;
  // On a copy: the screen keeps its amounts as they are, and a second request starts from them again.
  const request = copyJSONObject(data.scrinterfaceData);
  iso.convertRequest(name, request);
  return { Message_Req: request.Message_Req };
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

const server = { callServer, callOperation };
publish(fernlight.server, server);
type Published = typeof server;
declare module '../../runtime/namespace.ts' {
  interface Server extends Published {}
}
