import { fetchCardBalance, listCards } from '../../../bank/wallet.ts';
import { getRowElement } from '../../../runtime/data/rowElements.ts';
import { callBank } from '../../../shell/callBank.ts';
import { wallet } from './records.ts';

/** Fetches the customer's cards again. Returns false if they don't arrive. */
export async function PZWalletManageBeneficiary(): Promise<boolean> {
  let isAnswered = true;
  const reply = await callBank(
    listCards,
    { action: 'FETCHCARDS' },
    {
      // With this code, the bank says that there is nothing to list.
      afterFailure(code) {
        isAnswered = code === 'PLQ-INFORMATION';
      },
    },
  );
  if (reply?.response?.length) wallet().cardList = reply.response;
  return isAnswered;
}

/**
 * Fetches a card's balance, as the bank writes it. `row` is the card's place in the list of the page. Returns
 * undefined if the bank sends none, after telling the customer any reason.
 */
export async function askCardBalance(mobileNo: string, row: number): Promise<string | undefined> {
  const request = { Service: 'GETBAL', Request: { 'ns2:cardQuery': `onusx${mobileNo}` } } as const;
  const options = { callId: `PELZOABAL_LINK_${row}`, paint: true };
  const reply = await callBank(fetchCardBalance, { PZWalletReq: request }, options);
  return reply?.PZWalletRes.Response?.cardBalance || undefined;
}

/** Writes a card's balance on its `WalletCardFace`. */
export function showOnCard(chooser: string, row: number, text: string): void {
  const place = getRowElement(`${chooser}List`, row)?.querySelector('.wallet-face-balance');
  if (place) place.textContent = text;
}
