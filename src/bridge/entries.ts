import { runHook } from '../runtime/hooks.ts';
import type { MessageCode } from '../runtime/messages.ts';
import { fernlight, publish, publishGlobals } from '../runtime/namespace.ts';
import { asText } from '../runtime/values.ts';
import { isRequest } from './checks.ts';

/**
 * A function that the phone calls by name when something happens to it. Containers hand over one record, or its parts
 * one by one. They write null for what they don't have, or leave it out: here, that is always an empty text.
 */
const entry =
  <Name extends string>(names: Name[], run: (handed: Record<Name, string>) => void) =>
  (...handed: unknown[]): void => {
    const [first] = handed;
    const record = isRequest(first) ? first : Object.fromEntries(names.map((name, at) => [name, handed[at]]));
    run(Object.fromEntries(names.map((name) => [name, asText(record[name])])) as Record<Name, string>);
  };

const plugin = {
  /** Shows a picture that the camera took for an element of the page. */
  showBase64Image: entry(['htmlId', 'encodedImage'], ({ htmlId, encodedImage }) => {
    const image = document.getElementById(htmlId) as HTMLImageElement | null;
    if (image && encodedImage) image.src = `data:image/jpg;base64,${encodedImage}`;
  }),
  smsReceive: entry(['number', 'message'], ({ number, message }) => {
    runHook(fernlight.app, 'smsReceive', number, message);
  }),
  smsReceiveforClassType: entry(['number', 'message', 'messageType'], ({ number, message, messageType }) => {
    runHook(fernlight.app, 'smsReceiveforClassType', number, message, messageType);
  }),
};
publish(fernlight.plugin, plugin);
publishGlobals({
  jsonParseExceptionCallBack: entry(['errorCode'], ({ errorCode }) => {
    fernlight.util.displayMessage((errorCode as MessageCode) || 'QZR-LOGIN-TECH');
  }),
});
declare module '../runtime/namespace.ts' {
  interface Plugin extends Published<typeof plugin> {}
}
