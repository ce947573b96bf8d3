import { type CallOptions, callBank } from '../../shell/callBank';

const loggedIn = (): string => Qzr.custDetails.custId;

/**
 * Sends an order. Answers the bank's reply, or an empty record when none has come: then nobody knows whether the
 * order was carried out, and it must not go out again. Nothing when the customer has read why it was refused, or
 * when his session has ended meanwhile.
 */
export async function sendOnce(
  service: string,
  body: object,
  options: CallOptions,
  customerId = loggedIn,
  // biome-ignore lint/suspicious/noExplicitAny: every service has an answer of its own shape.
): Promise<{ reply?: any } | undefined> {
  const customer = customerId();
  let isLost = false;
  const lost = () => {
    isLost = true;
  };
  const reply = await callBank(service, body, { ...options, lost });
  return customerId() === customer && (reply || isLost) ? { reply } : undefined;
}
