import { runHook } from '../runtime/hooks.ts';
import { fernlight, publish } from '../runtime/namespace.ts';
import { isNull } from '../runtime/values.ts';

/** The parameters of a payment link. Any app on the phone can send them. */
export interface PaymentIntent {
  /** The payee's address and name. */
  pa?: string;
  pn?: string;
  /** Amount and smallest amount. */
  am?: string;
  mam?: string;
  /** Note, reference and transaction id. */
  tn?: string;
  tr?: string;
  tid?: string;
  /** Kind of merchant. */
  mc?: string;
  Url?: string;
  url?: string;
  [parameter: string]: unknown;
}

/** Another app asks for a payment. The payment starts with the link's values, unless they can't be trusted. */
function onUpiRequest(intent: PaymentIntent | null | undefined): void {
  if (!intent || !clean(intent)) {
    fernlight.util.displayMessage('PLQ-ERROR-001', 'Please check your intent Url');
    return;
  }
  runHook(fernlight.app.upicommon, 'urlIntentCallBack', {
    payeeName: intent.pn,
    payeeAddr: intent.pa,
    paymentAmt: amountText(intent.am),
    minPaymentAmt: amountText(intent.mam),
    remarks: intent.tn,
    tranID: intent.tid,
    mc: intent.mc,
    req: intent,
    refUrl: intent.Url || intent.url || '',
    RefID: intent.tr || '',
    qrType: 'UPI',
    launchType: 'INTENT',
    status: 'success',
  });
}

/** Uses the bank's separators, not the phone's: the payment reads the amount again before it shows it. */
const amountText = (amount: unknown): string =>
  fernlight.util.formatNumber(amount, '.', ',', 2, fernlight.user.numbermask);

/**
 * Writes the amounts in the payment's format, and drops notes with odd characters and links that aren't web addresses.
 * Returns whether the rest is valid.
 */
function clean(intent: PaymentIntent): boolean {
  const matches = (value: unknown, pattern: RegExp) => fernlight.app.regex(pattern, value);
  const { alphaNumeric, scannedVirtualID } = globalThis.QzrPattern;

  if (!isNull(intent.tn) && !matches(intent.tn, alphaNumeric)) intent.tn = '';
  if (!isWebAddress(intent.Url)) intent.Url = '';
  if (!isWebAddress(intent.url)) intent.url = '';
  intent.am = cleanAmount(intent.am);
  intent.mam = cleanAmount(intent.mam);
  return (
    isPlain(intent.pn) &&
    isPlain(intent.tr) &&
    !isNull(intent.pa) &&
    matches(intent.pa, scannedVirtualID) &&
    intent.am !== undefined &&
    intent.mam !== undefined
  );
}

/** Shops write their names in all scripts, and number their orders like "ORD_17:4". */
const isPlain = (text: unknown): boolean =>
  isNull(text) || /^[\p{L}\p{M}\p{N} _.,:#+@*&'()/-]+$/u.test(String(text));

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

const isWebAddress = (value: unknown) => isNull(value) || /^https?:\/\//i.test(String(value));

const plugin = { onUpiRequest };
publish(fernlight.plugin, plugin);
type Published = typeof plugin;
declare module '../runtime/namespace.ts' {
  interface Plugin extends Published {}
}
