import {
  type CardChange,
  type CardControl,
  type CardRecord,
  type CardRequest,
  type ChangeRequest,
  changeCard as change,
  changes,
  fetchControl,
  noChange,
  noData,
} from '../../../bank/cards.ts';
import type { ChangeService } from '../../../bank/service.ts';
import { orderWithMpin } from '../../../kit/mpinSheet/mpinSheet.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { uniqueNumber } from '../../../shell/requests/identifiers.ts';
import { cardState, currentCard, currentControl } from './cards.ts';

/** The part of every request that names the selected card; undefined until the service has registered the customer. */
export function cardRequest(): CardRequest | undefined {
  const { cid, DBC_publickey: key } = cardState();
  return cid && key ? { enid: currentCard()?.enid, cid, key } : undefined;
}

/** Every registration has a new one, which all requests use until the next. */
export const newCardTransactionId = (): string => uniqueNumber('2222', Qzr.custDetails.custId.slice(-5, -1));

export function transactionId(): string {
  const state = cardState();
  state.uniqueTxnId ||= newCardTransactionId();
  return state.uniqueTxnId;
}

interface Question {
  /** Members of the request, besides the card's. */
  request?: object;
  /** For channels: at home or abroad. */
  TransactionType?: 'D' | 'I';
}

/** Asks the card service about the selected card. Returns undefined after telling the customer why. */
export async function askAboutCard<Settings>(
  record: CardRecord<Settings>,
  { request, ...envelope }: Question = {},
): Promise<Settings | undefined> {
  const card = cardRequest();
  if (!card) {
    await tell(...noData);
    return undefined;
  }
  const DCMRequest = { Request: { ...card, ...request }, TransactionId: transactionId(), ...envelope };
  const reply = await callBank(record, { DCMRequest });
  return reply?.DCMResponse.Response[0];
}

/**
 * Fetches what the selected card may be used for. Returns the record of the card that is selected by then, if it is
 * known.
 */
export async function fetchCardControl(): Promise<CardControl | undefined> {
  const state = cardState();
  state.controls ??= new Map();
  const { controls } = state;
  const card = currentCard();
  controls.delete(card);
  controls.set(card, await askAboutCard(fetchControl));
  return currentControl();
}

export function cardChangeRequest<Settings extends object>(
  change: CardChange,
  settings: Settings,
): ChangeRequest<Settings> | undefined {
  const card = cardRequest();
  if (!card) return undefined;
  return {
    Request: { ...settings, ...card },
    custId: Qzr.custDetails.custId,
    TransactionId: transactionId(),
    InterfaceId: change,
    ServiceName: changes[change],
  };
}

/**
 * Sends a change once the customer has confirmed it with the MPIN. Returns the service's answer, or undefined after
 * telling the customer why it wasn't made. If the outcome is unknown, `renew` shows the bank's values.
 */
export async function sendConfirmed<Request extends object, Answer>(
  service: ChangeService<Request, { twoFactorAuthRes: Answer }>,
  body: (PinNo: string) => NoInfer<Request>,
  renew: () => Promise<unknown>,
): Promise<Answer | undefined> {
  const answered = await orderWithMpin(body, {
    service,
    kind: 'change',
    // If the outcome is unknown, the service's own text says which change it was.
    titles: { pending: 'Debit card' },
    seenIn: ['your debit cards', () => renew().then(() => true)],
  });
  return answered?.reply.twoFactorAuthRes;
}

/**
 * Has the service change the selected card. Returns the customer's message once it is done. `confirmed` runs when they have
 * typed the MPIN.
 */
export async function changeCurrentCard(
  name: CardChange,
  settings: object,
  renew: () => Promise<unknown>,
  confirmed?: () => void,
): Promise<string | undefined> {
  const request = cardChangeRequest(name, settings);
  if (!request) {
    await tell(...noChange);
    return undefined;
  }
  const body = (PinNo: string) => {
    confirmed?.();
    return { DCMRequest: { ...request, PinNo } };
  };
  const answer = await sendConfirmed(change, body, renew);
  return answer && (answer.DCMResponse?.Response.desc || 'Updated the changes successfully.');
}
