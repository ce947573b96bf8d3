/*
 * Questions to confirm before something is deleted. Type "C" gives them two buttons, and the
 * caller's text says what would go.
 */
import { messageTexts } from '../catalogue.ts';

export const messages = messageTexts({
  'VYL-BP-DB': {
    type: 'C',
    en: 'Do you want to delete <#>?',
    hi: 'क्या आप <#> को हटाना चाहते हैं?',
  },
  'QZR-TNEB-REMOVE': {
    type: 'C',
    en: 'Do you want to remove <#>?',
    hi: 'क्या आप <#> को हटाना चाहते हैं?',
  },
});

declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
}
