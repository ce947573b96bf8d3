/*
 * One caption for a balance that can't be shown. It takes no caller's text.
 */
import { literalTexts } from '../catalogue.ts';

export const captions = literalTexts({
  'PLQ-GETBAL-ERROR': { en: 'Balance not available right now', hi: 'शेष राशि अभी उपलब्ध नहीं है' },
});

declare module '../catalogue.ts' {
  interface Captions extends Own<typeof captions> {}
}
