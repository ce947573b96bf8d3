import type { LinkedAccount } from '../../../bank/upiAccounts.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { doubleTap } from '../../../runtime/page/arriving.ts';
import { ofPage } from '../../../shell/leaving.ts';
import { whileOrdering } from '../../../shell/orders.ts';
import { tell } from '../../../shell/question.ts';
import { type DeviceData, deviceData, locate } from './device.ts';
import { askLibrary } from './library.ts';

/*
 * The customer types his UPI PIN into the payment network's own pad, which stands above the app. What the pad
 * gives for it is good for one request.
 */

export interface Pad {
  action: string;
  account: LinkedAccount;
  txnId: string;
  /** What the pad shows and asks for beside the account. */
  fields?: object;
  /** Texts of the pad without which the customer has left it. */
  needs: string[];
  /** Whether the request says where the phone is. "always" asks even where the bank doesn't want to know. */
  locates: boolean | 'always';
  /** Said when the pad can't be shown and doesn't say why; without it that stays unsaid. */
  failure?: string;
  /** Runs when that is said. */
  failed?: () => void;
}

export interface UpiPinProof {
  /** What the pad has given, by its names. */
  pad: Record<string, string | undefined>;
  device: DeviceData;
}

interface Attempt {
  begun: number;
  hasPin: boolean;
}

/** It ends with the page: what a page has asked for is never answered to the next one. */
const attempt = ofPage<Attempt>();

/**
 * Asks for the UPI PIN and sends the one request that it is for. Another one can begin once this has ended, however
 * it ends, or while the pad of this one still waits for a PIN: then that pad is no longer heard.
 */
export async function withUpiPin<Result>(
  pad: Pad,
  send: (proof: UpiPinProof) => Promise<Result>,
): Promise<Result | undefined> {
  const before = attempt.value;
  if (before && (before.hasPin || Date.now() - before.begun < doubleTap)) return undefined;
  const own: Attempt = { begun: Date.now(), hasPin: false };
  attempt.value = own;
  try {
    const given = await openPad(pad);
    if (!given || attempt.value !== own) return undefined;
    own.hasPin = true;
    // The phone may take long to say where it is. A link mustn't end the payment before it leaves.
    return await whileOrdering(async () => {
      const device = await deviceData();
      if (pad.locates && !(await locate({ always: pad.locates === 'always' }))) return undefined;
      return send({ pad: given, device });
    });
  } finally {
    if (attempt.value === own) attempt.value = undefined;
  }
}

async function openPad({
  action,
  account,
  txnId,
  fields,
  needs,
  failure,
  failed,
}: Pad): Promise<UpiPinProof['pad'] | undefined> {
  const { RespListKeyXml, getTokenKey } = Qzr.UPIDetails.UPIRegDetails;
  const answer = await askLibrary(action, {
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
  if (answer?.ok && needs.every((name) => answer.reply[name])) return answer.reply;
  if (answer && !answer.ok && failure) {
    failed?.();
    await tell('PLQ-ERROR-001', answer.reply.error || failure);
  }
  return undefined;
}

export const newTransactionId = (): string => fernlight.app.common.getUniqueUPITxnID();
