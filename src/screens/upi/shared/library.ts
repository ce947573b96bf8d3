import { askPhone } from '../../../bridge/askPhone.ts';
import type { OperationName } from '../../../bridge/operations.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { isIOS } from '../../../shell/device.ts';
import { reachesLibrary } from './device.ts';

/*
 * The payment network's library in the phone. What it answers is meant for the bank and goes there unread; it
 * stays in no variable longer than its request needs.
 */

interface LibraryAnswer {
  ok: boolean;
  /** Texts by their names; the reason in `error` when the library has refused. */
  reply: Record<string, string | undefined>;
}

/**
 * Asks the library. Nothing when it can't be reached and the customer knows why. After its `patience`, in milliseconds, it
 * has refused, and until then the page is busy; a PIN pad has none, as it waits for the customer.
 */
export async function askLibrary(
  action: string,
  fields: object,
  patience?: number,
): Promise<LibraryAnswer | undefined> {
  if (!(await reachesLibrary())) return undefined;
  const { plugin } = fernlight;
  const service: OperationName = isIOS() ? 'upiPayment' : 'nativeServiceExt';
  const request = {
    action,
    ...fields,
    phoneNumber: Qzr.custDetails.mobNo,
    deviceId: plugin.deviceId(),
    appId: plugin.appId(),
  };
  const asked = askPhone(service, request, { patience });
  const { ok, reply } = await (patience ? busyWhile(asked) : asked);
  const answer = reply as Record<string, string> & { response?: Record<string, string> };
  return { ok, reply: (isIOS() && answer.response) || answer };
}
