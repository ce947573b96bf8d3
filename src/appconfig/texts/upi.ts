import { messageTexts } from '../catalogue.ts';

export const messages = messageTexts({
  'VYL-QZR-DEL-UPIBEN': {
    type: 'C',
    en: 'Do you want to delete this payee?',
    hi: 'क्या आप इस लाभार्थी को हटाना चाहते हैं?',
  },
});

type OwnMessages = typeof messages;
declare module '../catalogue.ts' {
  interface Messages extends OwnMessages {}
}
