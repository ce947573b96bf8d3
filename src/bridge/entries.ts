import { runHook } from '../runtime/hooks.ts';
import type { MessageCode } from '../runtime/messages.ts';
import { fernlight, publish, publishGlobals } from '../runtime/namespace.ts';

/** Functions that the phone calls by name when something happens to it. */

let pendingPush: [message: string, parameter: unknown] = ['', ''];

/** A push message has arrived. A customer who is using the app is asked first. */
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

interface Sms {
  number: string;
  message: string;
  messageType?: string;
}

/** Containers hand over an SMS as one record, or its parts one by one. */
type SmsReport = [sms: Sms] | [number: string, message: string, messageType?: string];

function readSms([first, message = '', messageType]: SmsReport): Sms {
  return typeof first === 'object' ? first : { number: first, message, messageType };
}

const plugin = {
  notify,
  showBase64Image,
  smsReceive: (...report: SmsReport): void => {
    const { number, message } = readSms(report);
    runHook(fernlight.app, 'smsReceive', number, message);
  },
  smsReceiveforClassType: (...report: SmsReport): void => {
    const { number, message, messageType } = readSms(report);
    runHook(fernlight.app, 'smsReceiveforClassType', number, message, messageType);
  },
};
publish(fernlight.plugin, plugin);
publishGlobals({ fn_notify: answerPush, jsonParseExceptionCallBack });
type Published = typeof plugin;
declare module '../runtime/namespace.ts' {
  interface Plugin extends Published {}
}
