import { messageTexts } from '../catalogue.ts';

export const messages = messageTexts({
  'QZR-ERR-PANMISMATCH': {
    type: 'E',
    en: 'The bank does not have your PAN yet. Please update it, then register to bid for shares.',
    hi: 'बैंक के पास अभी आपका पैन नहीं है। कृपया उसे अपडेट करें, फिर शेयरों की बोली के लिए पंजीकरण करें।',
  },
  'ZOLT-INFO-001': { type: 'I', en: '<#>', hi: '<#>' },
});

declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
}
