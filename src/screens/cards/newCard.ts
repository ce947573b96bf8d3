import { fernlight } from '../../runtime/namespace.ts';
import { ask } from '../../shell/question.ts';

/** Tells customers that they have no card, and offers a new one. Returns whether they went to order it. */
export async function offerNewCard(text: string): Promise<boolean> {
  const isWanted = await ask(`${text} Would you like a new one?`, { yes: 'New card', no: 'Not now' });
  return isWanted && fernlight.app.orderNewCard();
}
