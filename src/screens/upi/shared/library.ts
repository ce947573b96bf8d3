import { askPhone } from '../../../bridge/askPhone.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { isIOS } from '../../../shell/device/device.ts';
import { reachesLibrary } from './device.ts';

/*
 * The payment network's library in the phone. Its replies are meant for the bank and go there unread. No variable
 * keeps them longer than the request needs.
 */

/** Milliseconds in which a PIN pad covers the app. Until then, a tap would open a second one or change the payment. */
const opening = 3000;

export interface LibraryAnswer {
  ok: boolean;
  /** Texts by their names. If the library has refused, `error` says why. */
  reply: Record<string, string | undefined>;
}

/**
 * Asks the library. Returns undefined after telling the customer why it can't be reached. The page is busy for up to
 * `patience` milliseconds, after which the library counts as having refused. A PIN pad has no such limit, as it waits
 * for the customer.
 */
export async function askLibrary(
  action: string,
  fields: object,
  patience?: number,
): Promise<LibraryAnswer | undefined> {
  if (!(await reachesLibrary())) return undefined;
  const { plugin } = fernlight;
  const service = isIOS() ? 'upiPayment' : 'nativeServiceExt';
  const request = {
    action,
    ...fields,
    phoneNumber: Qzr.custDetails.mobNo,
    deviceId: plugin.deviceId(),
    appId: plugin.appId(),
  };
  const asked = askPhone(service, request, { patience });
  const opened = new Promise((resolve) => setTimeout(resolve, opening));
  await busyWhile(patience ? asked : Promise.race([asked, opened]));
  const { ok, reply } = await asked;
  const answer = reply as Record<string, string> & { response?: Record<string, string> };
  return { ok, reply: (isIOS() && answer.response) || answer };
}
