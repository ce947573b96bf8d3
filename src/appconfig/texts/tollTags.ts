import { messageTexts } from '../catalogue';

export const messages = messageTexts({
  Success: { type: 'S', en: '<#>', hi: '<#>' },
});
