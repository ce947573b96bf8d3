import { callApp, later, listener, type Request } from './answer.ts';
import { element, showAbove } from './overlay.ts';

const style = `
  :host { position: fixed; inset: 0; width: auto; height: auto; margin: 0; padding: 0; border: 0;
    font: 16px/1.5 sans-serif; color: #1b1f27; background: #fff; }
  section { display: flex; flex-direction: column; height: 100%; }
  header { display: flex; align-items: center; gap: 12px; padding: 4px 16px; color: #fff; background: #22262e; }
  h1 { flex: 1; margin: 0; font-size: 18px; }
  button { min-width: 44px; min-height: 44px; border: 0; font: inherit; color: inherit; background: none; }
  iframe { flex: 1; border: 0; }
  p button { font-weight: 600; color: #0b5e57; }
  p { margin: 24px 16px; overflow-wrap: anywhere; }`;

interface WebView {
  host: HTMLElement;
  request: Request;
}

let shown: WebView | undefined;

/** Closes the page without telling the app, which has asked for it or opens another one. */
export function closeWebView(): void {
  shown?.host.remove();
  shown = undefined;
}

/** The customer leaves the page, or the page ends: the app learns where and with what result. */
export function leaveWebView(result: object = {}): void {
  const request = shown?.request;
  closeWebView();
  if (request) callApp(request.successCallback, { URL: request.URL, ...result });
}

/** The page tells the app something and stays open. */
export function reportFromWebView(result: object): void {
  const request = shown?.request;
  if (request) callApp(request.successCallback, { URL: request.URL, ...result });
}

export function isWebViewOpen(): boolean {
  return shown !== undefined;
}

/** The phone's back key, which the app can switch off for a page. */
export function pressBackOnWebView(): void {
  if (shown?.request.backButton !== 'N') leaveWebView();
}

/** Opens a page above the app. An address that the desk doesn't serve is only named, so that nothing leaves it. */
export function openWebView(request: Request): HTMLIFrameElement {
  closeWebView();
  const frame = element('iframe', '', { name: 'webview', title: request.titleText }) as HTMLIFrameElement;
  const address = new URL(request.URL, location.href);
  const isHere = address.origin === location.origin;
  const header = element('header');
  const close = element('button', '✕', { ariaLabel: 'Close', onclick: () => askToLeave(request, header) });
  header.append(element('h1', request.titleText), close);
  const page = element('section');
  page.append(header, isHere ? frame : element('p', `Here the phone shows ${address.href}`));
  shown = { host: showAbove(style, [page], 'open'), request };
  if (isHere) load(frame, address.href, request.postData);
  return frame;
}

function askToLeave(request: Request, header: HTMLElement): void {
  if (request.showAlert !== 'YES') {
    leaveWebView();
    return;
  }
  const stay = element('button', 'Stay', { onclick: () => question.remove() });
  const leave = element('button', 'Leave', { onclick: () => leaveWebView() });
  const question = element('p', request.alertMsg);
  question.append(stay, leave);
  header.after(question);
}

/** The app hears of every address that a page reaches. */
function reportLoads({ URL: address, successCallback }: Request, frame: HTMLIFrameElement): void {
  if (frame.isConnected) frame.onload = () => report(frame.contentWindow!.location.href);
  else later(() => report(address));
  const report = (URL: string) => callApp(successCallback, { URL });
}

function load(frame: HTMLIFrameElement, address: string, fields?: Record<string, string>): void {
  if (!fields) {
    frame.src = address;
    return;
  }
  const form = element('form', '', {
    method: 'post',
    action: address,
    target: frame.name,
  }) as HTMLFormElement;
  for (const [name, value] of Object.entries(fields)) {
    form.append(element('input', '', { type: 'hidden', name, value }));
  }
  frame.after(form);
  form.submit();
  form.remove();
}

export const webViewMembers = {
  launchWebview: listener((request) => reportLoads(request, openWebView(request))),
  // The browser is no part of the app, which can't close it.
  closeWebview: () => {
    if (shown?.request.successCallback) closeWebView();
  },
};
