import type { LinkedAccount } from '../../../bank/upiAccounts.ts';
import { doubleTap } from '../../../runtime/page/arriving.ts';
import { ofPage } from '../../../shell/navigation/leaving.ts';
import { tell } from '../../../shell/question.ts';
import { whileOrdering } from '../../../shell/requests/orders.ts';
import { type DeviceData, deviceData, locate } from './device.ts';
import { waitingPayment } from './launches.ts';
import { askLibrary, type LibraryAnswer } from './library.ts';
import { notePinPad } from './padInUse.ts';
import { openAskedPayment } from './requestedPayment.ts';

/*
 * The customer types their UPI PIN into the payment network's own pad, which covers the app. What the pad returns for
 * it is valid for one request.
 */

export interface Pad {
  action: string;
  account: LinkedAccount;
  txnId: string;
  /** What the pad shows and asks for besides the account. */
  fields?: object;
  /** Texts that the pad must return. If one is missing, the customer has left the pad. */
  needs: string[];
  /** Whether the request says where the phone is. "always" asks even if the bank doesn't want to know. */
  locates: boolean | 'always';
  /** The message if the pad can't be shown and doesn't say why. Without it, the customer isn't told at all. */
  failure?: string;
  /** Runs with that message. */
  failed?: () => void;
}

export interface UpiPinProof {
  /** What the pad has returned, by its names. */
  pad: Record<string, string | undefined>;
  device: DeviceData;
}

interface Attempt {
  begun: number;
  hasPin: boolean;
}

/** An attempt ends with its page, so that the next page never gets its answer. */
const attempt = ofPage<Attempt>();

/**
 * Asks for the UPI PIN and sends the one request that it is for. The next attempt can begin once this one has ended, or
 * while its pad still waits for a PIN. That pad is then ignored.
 */
export async function withUpiPin<Result>(
  pad: Pad,
  send: (proof: UpiPinProof) => Promise<Result>,
): Promise<Result | undefined> {
  // Another app has requested a payment since the customer read this page. It opens instead.
  if (waitingPayment()) {
    void openAskedPayment();
    return undefined;
  }
  const before = attempt.value;
  if (before && (before.hasPin || performance.now() - before.begun < doubleTap)) return undefined;
  const own: Attempt = { begun: performance.now(), hasPin: false };
  attempt.value = own;
  const padClosed = notePinPad();
  try {
    const answer = await openPad(pad);
    // The customer has begun another payment since, here or in another app.
    if (attempt.value !== own || waitingPayment()) return undefined;
    const given = answer && (await proofOf(answer, pad));
    if (!given) return undefined;
    own.hasPin = true;
    // Nothing may end it while the phone finds its position, which may take long.
    return await whileOrdering(async () => {
      const device = await deviceData();
      if (pad.locates && !(await locate({ always: pad.locates === 'always' }))) return undefined;
      return send({ pad: given, device });
    });
  } finally {
    padClosed();
    if (attempt.value === own) attempt.value = undefined;
  }
}

function openPad({ action, account, txnId, fields }: Pad): Promise<LibraryAnswer | undefined> {
  const { RespListKeyXml, getTokenKey } = Qzr.UPIDetails.UPIRegDetails;
  return askLibrary(action, {
    xmlPayLoad: RespListKeyXml,
    DTYPE: account.DTYPE || 'PIN',
    DLENGTH: account.DLENGTH,
    BANKNAME: account.BANKNAME,
    PAYERADDR: account.PAYERADDR,
    MASKEDACCNO: account.MASKEDACCNO,
    txnId,
    token: getTokenKey,
    ...fields,
  });
}

/** What the pad has returned for the PIN, or undefined if there is none, which the customer may have to be told. */
async function proofOf(
  { ok, reply }: LibraryAnswer,
  { needs, failure, failed }: Pad,
): Promise<UpiPinProof['pad'] | undefined> {
  if (ok && needs.every((name) => reply[name])) return reply;
  if (!ok && failure) {
    failed?.();
    await tell('PLQ-ERROR-001', reply.error || failure);
  }
  return undefined;
}
