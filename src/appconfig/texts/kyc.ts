/*
 * Short captions with which customers act at once or put it off. They are captions, not messages,
 * so they have no type.
 */
import { literalTexts } from '../catalogue.ts';

export const captions = literalTexts({
  LIT_CHANGE_NOW: { en: 'Change now', hi: 'अभी बदलें' },
  LIT_REMIND_ME_LATER: { en: 'Remind me later', hi: 'बाद में याद दिलाएं' },
  LIT_REKYC_NOW: { en: 'Renew now', hi: 'अभी नवीनीकृत करें' },
  LIT_VERIFY: { en: 'Verify', hi: 'सत्यापित करें' },
  LIT_UPDATE: { en: 'Update', hi: 'अपडेट करें' },
});

declare module '../catalogue.ts' {
  interface Captions extends Own<typeof captions> {}
}
