import type { VirtualCard } from '../../../bank/virtualCard.ts';
import { screenWith } from '../../../shell/navigation/given.ts';

/** What the screen can open with instead of its menu. */
export type OpeningMode = 'APPLY' | 'VIEWVCARD_ICON' | 'PINVCARD_ICON' | 'CONVERTVCARD_ICON' | 'DISPATCH';

export interface CardEntry {
  scr?: OpeningMode;
  /** The card that the customer was about to convert. */
  toConvert?: VirtualCard;
}
export const virtualCards = screenWith<CardEntry>('VirtualDebitCard');
