import { fetchCardBalance, listCards, type WalletCard } from '../../../bank/wallet.ts';
import { getRowElement } from '../../../runtime/data/rowElements.ts';
import { maskCard } from '../../../shell/formats/masks.ts';
import { type Cause, callBank } from '../../../shell/requests/callBank.ts';
import { bankRecord } from '../../../shell/requests/records.ts';

const cards = bankRecord('walletCards', async (options): Promise<WalletCard[] | undefined> => {
  let hasNone = false;
  const afterFailure = (cause: Cause) => {
    hasNone = cause === 'empty';
  };
  const reply = await callBank(listCards, { action: 'FETCHCARDS' }, { afterFailure, ...options });
  if (!reply && !hasNone) return undefined;
  // The wallet also answers without cards when it can't list them now.
  return reply?.response?.length ? reply.response : (cards.known() ?? []);
});

/** The cards that the customer can top up. Without any, the bank is asked each time, as it adds them elsewhere. */
export const walletCards = {
  ...cards,
  latest: async () => (cards.known()?.length ? cards.known() : cards.renew()),
};

/**
 * Fetches a card's balance, as the bank writes it. `row` is the card's place in the list of the page. Returns
 * undefined if the bank sends none, after telling the customer any reason.
 */
export async function askCardBalance(mobileNo: string, row: number): Promise<string | undefined> {
  const request = { Service: 'GETBAL', Request: { 'ns2:cardQuery': `onusx${mobileNo}` } } as const;
  const options = { callId: `PELZOABAL_LINK_${row}` };
  const reply = await callBank(fetchCardBalance, { PZWalletReq: request }, options);
  return reply?.PZWalletRes.Response?.cardBalance || undefined;
}

/** A card with its number as customers read it. */
export type ShownCard = ReturnType<typeof shownCard>;

export const shownCard = (card: WalletCard) => ({ ...card, shownNumber: maskCard(card.cardId) });

/** Writes a card's balance on its `WalletCardFace`. */
export function showOnCard(chooser: string, row: number, text: string): void {
  const place = getRowElement(`${chooser}List`, row)?.querySelector('.wallet-face-balance');
  if (place) place.textContent = text;
}
