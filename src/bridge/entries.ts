import { runHook } from '../runtime/hooks.ts';
import type { MessageCode } from '../runtime/messages.ts';
import { fernlight, publish, publishGlobals } from '../runtime/namespace.ts';

/** Functions that the phone calls by name when something happens to it. */

let pendingPush: [message: string, parameter: unknown] = ['', ''];

/** A push message arrived. The customer is asked first when he is using the app. */
function notify(message: string, isInForeground: boolean, parameter: unknown): void {
  pendingPush = [message, parameter];
  if (isInForeground) fernlight.util.displayMessage('VYL-CNT-225', answerPush);
  else runHook(fernlight.app, 'onNotification', message, parameter);
}

function answerPush(agreed: boolean | string): void {
  if (agreed === true) runHook(fernlight.app, 'onNotification', ...pendingPush);
}

/** Shows a picture that the camera took for an element of the page. */
function showBase64Image(htmlId: string, encodedImage: string): void {
  const image = document.getElementById(htmlId) as HTMLImageElement | null;
  if (image) image.src = `data:image/jpg;base64,${encodedImage}`;
}

function jsonParseExceptionCallBack({ errorCode }: { errorCode: MessageCode }): void {
  fernlight.util.displayMessage(errorCode);
}

const plugin = {
  notify,
  showBase64Image,
  smsReceive: (number: string, message: string): void => {
    runHook(fernlight.app, 'smsReceive', number, message);
  },
  smsReceiveforClassType: (number: string, message: string, messageType?: string): void => {
    runHook(fernlight.app, 'smsReceiveforClassType', number, message, messageType);
  },
};
publish(fernlight.plugin, plugin);
publishGlobals({ fn_notify: answerPush, jsonParseExceptionCallBack });
type Published = typeof plugin;
declare module '../runtime/namespace.ts' {
  interface Plugin extends Published {}
}
