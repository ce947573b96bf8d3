import { messageTexts } from '../catalogue.ts';

export const messages = messageTexts({
  'VYL-BP-DB': {
    type: 'C',
    en: 'Do you want to delete this biller?',
    hi: 'क्या आप इस बिलर को हटाना चाहते हैं?',
  },
  'QZR-TNEB-REMOVE': {
    type: 'C',
    en: 'Do you want to remove this electricity biller?',
    hi: 'क्या आप इस बिजली बिलर को हटाना चाहते हैं?',
  },
});

type OwnMessages = typeof messages;
declare module '../catalogue.ts' {
  interface Messages extends OwnMessages {}
}
