import { screenWith } from '../../../shell/navigation/given.ts';

/** What the screen can open with instead of its menu. */
export type OpeningMode = 'APPLY' | 'VIEWVCARD_ICON' | 'PINVCARD_ICON' | 'CONVERTVCARD_ICON' | 'DISPATCH';

export const virtualCards = screenWith<{ scr?: OpeningMode }>('VirtualDebitCard');
