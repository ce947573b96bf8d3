import { watchScreen } from '../runtime/loader/watch.ts';
import { fernlight, publish } from '../runtime/namespace.ts';
import { ignoreDoubleTap } from '../runtime/page/arriving.ts';
import { isFromEndedSession, sessionMark } from '../runtime/server/mark.ts';
import { handToPhone } from './phone.ts';
import { whenTooLate } from './server.ts';
import type { AskedServices, Refusal } from './services.ts';

type PhoneAnswer<Name extends keyof AskedServices> =
  { ok: true; reply: AskedServices[Name]['reply'] } | { ok: false; reply: Refusal };

/** Whether the phone has refused because the customer doesn't let the app use something. */
export const isForbidden = ({ errorMessage = '', errorCode }: Refusal): boolean =>
  /^permissions? ?denied/i.test(errorMessage) || errorCode === 'VYX-CNT-230';

type TakeReply = (reply: unknown) => void;
/**
 * Functions that wait for an answer, by the name under which the phone calls them. A phone may answer twice, or after
 * its time.
 */
const answers = new Proxy<Record<string, TakeReply>>(
  {},
  { get: (known, name: string) => known[name] ?? (() => {}) },
);
let asked = 0;

/**
 * Once begun, work in the phone's own stores is finished, even after a logout or on another screen. So is a recording:
 * nothing else would take it off the phone. All screens share the search for the phone's position.
 */
const finished = new Set<keyof AskedServices>([
  'audio',
  'executeSql',
  'getLocation',
  'startUpdatingLocation',
  'storeCredentialSecurely',
  'stopAppSwitchListener',
]);

/**
 * How long each service may take, in milliseconds. Without a limit are those that wait for what the "customer" does, such
 * as a permission or a page of the phone, and those that "finish": given up, they might still be carried out. What goes
 * to the "bank" may take as long as any request.
 */
const usualPatience: Record<keyof AskedServices, number | 'customer' | 'finishes' | 'bank'> = {
  audio: 60_000,
  barcodeFromGallery: 20_000,
  barcodeGen: 10_000,
  biometricAvailability: 10_000,
  camera: 'customer',
  checkSIMAvailability: 30_000,
  contactSearch: 'customer',
  controlEvent: 5_000,
  decryptData: 10_000,
  device: 5_000,
  executeSql: 'finishes',
  fetchContact: 'customer',
  fileToBase64: 30_000,
  filebrowser: 'customer',
  generateBarCode: 10_000,
  getAirplaneMode: 5_000,
  getIP: 3_000,
  getLocation: 60_000,
  getSimStatus: 5_000,
  getSubscriptionInfo: 'customer',
  getfileSize: 10_000,
  inAppReview: 'customer',
  launchWebview: 'customer',
  // Anything from sharing a text to a partner's page. Callers that only want a fact set a limit.
  nativeServiceExt: 'customer',
  openFile: 'customer',
  openUrl: 2_000,
  openWhatsAppWindow: 'customer',
  saveBase64ToPdf: 'customer',
  sendFileToServer: 'bank',
  startUpdatingLocation: 60_000,
  stopAppSwitchListener: 5_000,
  stopBarcodeScan: 5_000,
  stopUpdatingLocation: 5_000,
  // The customer may still be at the phone's prompt. Without an answer, the login goes on, and the next one asks again.
  storeCredentialSecurely: 120_000,
  upiPayment: 'customer',
};

/**
 * Asks a service of the phone and waits for its one answer. Services that report again and again, such as listeners,
 * need functions with their own names. An answer is dropped if the session, or the screen that asked, has ended by
 * then; `anywhere` is for facts that are kept for all. A service that waits for something outside the phone may never
 * answer: after `patience`, in milliseconds, it counts as a refusal.
 */
export function askPhone<Name extends keyof AskedServices>(
  operation: Name,
  request: AskedServices[Name]['request'],
  { anywhere = finished.has(operation), patience }: { anywhere?: boolean; patience?: number } = {},
): Promise<PhoneAnswer<Name>> {
  asked += 1;
  const limit = patience ?? usualPatience[operation];
  const done = `done${asked}`;
  const failed = `failed${asked}`;
  const session = finished.has(operation) ? 0 : sessionMark();
  const hasLeft = anywhere ? () => false : watchScreen();
  return new Promise((resolve) => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const settle = (answer: PhoneAnswer<Name>) => {
      // Until the timer ends, it keeps the request, and any PIN in it.
      clearTimeout(timer);
      delete answers[done];
      delete answers[failed];
      if (!isFromEndedSession(session) && !hasLeft()) resolve(answer);
    };
    answers[done] = (reply) => settle({ ok: true, reply: reply ?? {} });
    answers[failed] = (reply) => settle({ ok: false, reply: (reply ?? {}) as Refusal });
    const callbacks = {
      successCallback: `fernlight.plugin.answers.${done}`,
      failureCallback: `fernlight.plugin.answers.${failed}`,
    };
    const refuse = () => settle({ ok: false, reply: {} });
    if (!handToPhone(operation, { ...request, ...callbacks })) refuse();
    else if (typeof limit === 'number') timer = setTimeout(refuse, limit);
    else if (limit === 'bank') whenTooLate(refuse);
    else if (limit === 'customer') ignoreDoubleTap();
  });
}

publish(fernlight.plugin, { answers });
declare module '../runtime/namespace.ts' {
  interface Plugin {
    answers: typeof answers;
  }
}
