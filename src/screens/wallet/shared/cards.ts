import { getRowElement } from '../../../runtime/data/rowElements.ts';
import { isNull } from '../../../runtime/values.ts';
import { asList, callBank } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';
import { type WalletCard, wallet } from './records.ts';

/** Fetches the customer's cards anew. Answers false when they didn't arrive. */
export async function PZWalletManageBeneficiary(): Promise<boolean> {
  const request = { action: 'FETCHCARDS' };
  const reply = await callBank('OnUsWalletAPI_ManageBeneficiary', request, { callId: 'ManageBeneficiary' });
  if (!reply) return false;
  if (reply.status !== 'success') {
    await tell('PLQ-ERROR', reply.message);
    return false;
  }
  const cards = asList<WalletCard>(reply.response);
  if (reply.code === '1') await tell('PLQ-INFORMATION', reply.message);
  else if (cards.length > 0) wallet().cardList = cards;
  return true;
}

/**
 * Asks what a card holds, as the bank writes it. `row` is the card's place in the list of the page. Answers nothing
 * when the bank doesn't say; a reason that it gives has been read then.
 */
export async function fetchCardBalance(mobileNo: string, row: number): Promise<string | undefined> {
  const request = { Service: 'GETBAL', Request: { 'ns2:cardQuery': `onusx${mobileNo}` } };
  const options = { callId: `PELZOABAL_LINK_${row}`, paint: true };
  const reply = await callBank('OnUsWalletAPI', { PZWalletReq: request }, options);
  if (!reply) return undefined;
  const { Status, Response, ErrorMessage } = reply.PZWalletRes ?? {};
  if (Status !== '0') {
    await tell('PLQ-INFORMATION', ErrorMessage);
    return undefined;
  }
  return isNull(Response?.cardBalance) ? undefined : Response.cardBalance;
}

/** Writes what a card holds on its `WalletCardFace`. */
export function showOnCard(chooser: string, row: number, text: string): void {
  const place = getRowElement(`${chooser}List`, row)?.querySelector('.wallet-face-balance');
  if (place) place.textContent = text;
}
