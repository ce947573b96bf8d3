import { messageTexts } from '../catalogue.ts';

export const messages = messageTexts({
  Success: { type: 'S', en: '<#>', hi: '<#>' },
});

type OwnMessages = typeof messages;
declare module '../catalogue.ts' {
  interface Messages extends OwnMessages {}
}
