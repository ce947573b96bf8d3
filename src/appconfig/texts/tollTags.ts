import { messageTexts } from '../catalogue.ts';

export const messages = messageTexts({
  Success: { type: 'S', en: '<#>', hi: '<#>' },
});
