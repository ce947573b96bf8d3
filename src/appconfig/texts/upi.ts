import { messageTexts } from '../catalogue';

export const messages = messageTexts({
  'VYL-QZR-DEL-UPIBEN': {
    type: 'C',
    en: 'Do you want to delete this payee?',
    hi: 'क्या आप इस लाभार्थी को हटाना चाहते हैं?',
  },
});
