import { messageTexts } from '../catalogue.ts';

export const messages = messageTexts({
  Success: { type: 'S', en: '<#>', hi: '<#>' },
});

declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
}
