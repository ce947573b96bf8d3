import { answers, callApp, later, listener, listenerEnd, type Request } from './answer.ts';
import { runStatement } from './database.ts';
import { noteTime } from './news.ts';
import { showNotification } from './notification.ts';
import { deviceType } from './settings.ts';
import { state } from './state.ts';
import { openWebView } from './webView.ts';

/** Messages and links that reach the app from outside, and what the app opens there. */

const listeners: { push?: Request; link?: Request } = {};

/** A push message of the bank is kept. The customer taps it, unless it has only come. */
export async function push(
  payload: Record<string, unknown>,
  text = 'Your bank has news for you',
  { isTapped = true } = {},
): Promise<void> {
  const params = JSON.stringify(payload);
  await runStatement(
    'APPSDB',
    'INSERT INTO tb_notifications (id, params, message, time, readFlag) VALUES (?, ?, ?, ?, ?)',
    [String(payload.pushId), params, text, noteTime(), 'N'],
  );
  if (!isTapped) {
    callApp('fernlight.plugin.notify', text, false, params);
    return;
  }
  const listening = deviceType === 'IOS' ? listeners.push?.successCallback : listeners.push?.callback;
  callApp(listening, { params });
}

/** A link that starts the app waits until the app listens. */
let waitingLink: object | undefined;

function bringLink(): void {
  if (!listeners.link || !waitingLink) return;
  callApp(listeners.link.successCallback, waitingLink);
  waitingLink = undefined;
}

/** Another app opens a link of this one: a payment ("upi://pay?pa=…") or a page of the bank. */
export function openIntent(link: string): void {
  const parameters = Object.fromEntries(new URL(link).searchParams);
  if (link.startsWith('upi:')) {
    callApp('fernlight.plugin.onUpiRequest', parameters);
    return;
  }
  waitingLink = { universalDeepLinkResponse: parameters };
  bringLink();
}

/** Nothing leaves the desk: the phone only says what it would open. */
export function openOutside(app: string, address: string): void {
  state.opened.push(address);
  showNotification(app, address);
}

// An iPhone has no service for its maps: their link opens them.
if (deviceType === 'IOS') {
  window.open = (link = '') => {
    openOutside('Maps', String(link));
    return null;
  };
}

export async function shareText({ textToShare }: Request): Promise<void> {
  state.shared.push(textToShare);
  showNotification('Shared', textToShare);
}

export const outsideMembers = {
  startNotificationListener: listener((request) => {
    listeners.push = request;
  }),
  stopNotificationListener: listenerEnd(() => {
    listeners.push = undefined;
  }),
  registerFernlightNotificationRegId: () => {},
  startUniversalLinkListener: listener((request) => {
    listeners.link = request;
    later(bringLink);
  }),
  stopUniversalLinkListener: listenerEnd(() => {
    listeners.link = undefined;
  }),
  openBrowser: answers<'openUrl'>(({ url }) => {
    openOutside('Browser', url);
    // Only a page that the desk has itself can be shown.
    if (url.startsWith(`${location.origin}/`)) openWebView({ URL: url, titleText: 'Browser' });
    return {};
  }),
  openWhatsApp: answers<'openWhatsAppWindow'>(({ phoneNumber, text }) => {
    openOutside('Chat', `${phoneNumber}: ${text}`);
    return {};
  }),
  launchEmail: listener(({ recipientMailId, subject }) =>
    openOutside('E-mail', `${recipientMailId}: ${subject}`),
  ),
  makePhoneCall: (number: string) => openOutside('Calling', number),
};
