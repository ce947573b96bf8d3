/*
 * In the first two messages the caller's text is the whole message, and the code only picks
 * between error and information. Deleting a payee asks first.
 */
import { messageTexts } from '../catalogue.ts';

export const messages = messageTexts({
  'PLQ-PAY-ERR-001': { type: 'E', en: '<#>', hi: '<#>' },
  'PLQ-PAY-INFO-001': { type: 'I', en: '<#>', hi: '<#>' },
  'VYL-PLQ-DEL': {
    type: 'C',
    en: 'Do you want to delete <#>? Favourites for this payee will be removed.',
    hi: 'क्या आप <#> को हटाना चाहते हैं? इस प्राप्तकर्ता के पसंदीदा भी हट जाएँगे।',
  },
});

declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
}
