import { runHook } from '../runtime/hooks.ts';
import { fernlight, publish } from '../runtime/namespace.ts';
import { asText } from '../runtime/values.ts';

/** Cleans a value. Returns undefined if the payment can't be trusted with it. */
type Cleaner = (text: string) => string | undefined;

const ifMatches =
  (pattern: RegExp, otherwise?: string): Cleaner =>
  (text) =>
    pattern.test(text) ? text : otherwise;

const asIs: Cleaner = (text) => text;
const webAddress = ifMatches(/^https?:\/\//i, '');

/**
 * The parameters of a payment link. Any app on the phone can send them, and containers write null for what the link
 * doesn't have.
 */
const parameters = {
  /** The payee's address and name. Shops write their names in all scripts, with any punctuation. */
  pa: (text) => ifMatches(QzrPattern.scannedVirtualID)(text),
  pn: ifMatches(/^[\p{L}\p{M}\p{N}\p{P} +\u200c\u200d]*$/u),
  /** Amount and smallest amount. */
  am: cleanAmount,
  mam: cleanAmount,
  /** The note, which the customer can do without. */
  tn: (text) => ifMatches(QzrPattern.alphaNumeric, '')(text),
  /** The order's number at the shop, such as "ORD_17:4", and the payment's. */
  tr: ifMatches(/^[\p{L}\p{M}\p{N} _.,:#+@*&'()/-]*$/u),
  tid: asIs,
  /** Kind of merchant. */
  mc: asIs,
  Url: webAddress,
  url: webAddress,
} satisfies Record<string, Cleaner>;

export type PaymentIntent = Partial<Record<keyof typeof parameters, unknown>>;

/** Another app asks for a payment. The payment starts with the link's values, unless they can't be trusted. */
function onUpiRequest(intent: PaymentIntent | null | undefined): void {
  const cleaned = Object.entries(parameters).map(([name, clean]) => [
    name,
    clean(asText(intent?.[name as keyof PaymentIntent])),
  ]);
  if (cleaned.some(([, value]) => value === undefined)) {
    fernlight.util.displayMessage('PLQ-ERROR-001', 'Please check your intent Url');
    return;
  }
  const { pa, pn, am, mam, tn, tr, tid, mc, Url, url } = Object.fromEntries(cleaned);
  runHook(fernlight.app.upicommon, 'urlIntentCallBack', {
    payeeName: pn,
    payeeAddr: pa,
    paymentAmt: amountText(am),
    minPaymentAmt: amountText(mam),
    remarks: tn,
    tranID: tid,
    mc,
    req: { ...intent, ...Object.fromEntries(cleaned) },
    refUrl: Url || url,
    RefID: tr,
    qrType: 'UPI',
    launchType: 'INTENT',
    status: 'success',
  });
}

/** Uses the bank's separators, not the phone's: the payment reads the amount again before it shows it. */
const amountText = (amount: unknown): string =>
  fernlight.util.formatNumber(amount, '.', ',', 2, fernlight.user.numbermask);

/**
 * The amount, or undefined if it isn't valid. Only plain digits count: "1e3" would be read as a thousand here and as
 * thirteen on the screen.
 */
export function cleanAmount(amount: unknown): string | undefined {
  const text = String(amount ?? '');
  if (['', 'null', 'absent'].includes(text.toLowerCase())) return '0.00';
  if (!/^(\d+\.?\d*|\.\d+)$/.test(text)) return undefined;
  return Number(text) === 0 ? '0.00' : text;
}

const plugin = { onUpiRequest };
publish(fernlight.plugin, plugin);
declare module '../runtime/namespace.ts' {
  interface Plugin extends Published<typeof plugin> {}
}
