import { fernlight } from '../../runtime/namespace.ts';
import { ask } from '../../shell/question.ts';

/** Tells a customer that he is without a card, and leads on if he wants a new one. Answers whether he has gone there. */
export async function offerNewCard(text: string): Promise<boolean> {
  const isWanted = await ask(`${text} Would you like a new one?`, { yes: 'New card', no: 'Not now' });
  return isWanted && fernlight.app.orderNewCard();
}
