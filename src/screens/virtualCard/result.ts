import type { VirtualCard } from '../../bank/virtualCard.ts';
import { paintFace, setCardInView } from './card.ts';

/** The result of an issue or a conversion shows the card, with notes about it. */
export function showCardOnResult(card: VirtualCard, notes: string[]): void {
  setCardInView(card);
  paintFace('resultCard');
  const lines = notes.map((text) => {
    const line = document.createElement('li');
    line.textContent = text;
    return line;
  });
  document.getElementById('cardNotes')!.replaceChildren(...lines);
}
