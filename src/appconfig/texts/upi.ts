import { messageTexts } from '../catalogue.ts';

export const messages = messageTexts({
  'VYL-QZR-DEL-UPIBEN': {
    type: 'C',
    en: 'Do you want to delete <#>?',
    hi: 'क्या आप <#> को हटाना चाहते हैं?',
  },
});

declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
}
