import { fetchCardBalance, listCards } from '../../../bank/wallet.ts';
import { getRowElement } from '../../../runtime/data/rowElements.ts';
import { callBank } from '../../../shell/callBank.ts';
import { wallet } from './records.ts';

/** Fetches the customer's cards anew. Answers false when they didn't arrive. */
export async function PZWalletManageBeneficiary(): Promise<boolean> {
  let isAnswered = true;
  const reply = await callBank(
    listCards,
    { action: 'FETCHCARDS' },
    {
      // In a remark the bank says that there is nothing to list.
      afterFailure(code) {
        isAnswered = code === 'PLQ-INFORMATION';
      },
    },
  );
  if (reply?.response?.length) wallet().cardList = reply.response;
  return isAnswered;
}

/**
 * Asks what a card holds, as the bank writes it. `row` is the card's place in the list of the page. Answers nothing
 * when the bank doesn't say; a reason that it gives has been read then.
 */
export async function askCardBalance(mobileNo: string, row: number): Promise<string | undefined> {
  const request = { Service: 'GETBAL', Request: { 'ns2:cardQuery': `onusx${mobileNo}` } } as const;
  const options = { callId: `PELZOABAL_LINK_${row}`, paint: true };
  const reply = await callBank(fetchCardBalance, { PZWalletReq: request }, options);
  return reply?.PZWalletRes.Response?.cardBalance || undefined;
}

/** Writes what a card holds on its `WalletCardFace`. */
export function showOnCard(chooser: string, row: number, text: string): void {
  const place = getRowElement(`${chooser}List`, row)?.querySelector('.wallet-face-balance');
  if (place) place.textContent = text;
}
