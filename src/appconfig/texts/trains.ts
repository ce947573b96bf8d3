import { messageTexts } from '../catalogue.ts';

export const messages = messageTexts({
  'QZR-IRCTC-BACK': {
    type: 'C',
    en: 'Do you want to go back to the passengers? Nothing has been paid yet.',
    hi: 'क्या आप यात्रियों पर वापस जाना चाहते हैं? अभी तक कोई भुगतान नहीं हुआ है।',
  },
});

declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
}
