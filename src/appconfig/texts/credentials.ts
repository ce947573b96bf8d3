/*
 * Errors about setting PINs and keeping a registration on the phone. Neither has a "<#>", so the
 * type check refuses a caller's text for both of them.
 */
import { messageTexts } from '../catalogue.ts';

export const messages = messageTexts({
  'PASSCHG-FLD': {
    type: 'E',
    en: 'The new PIN is not the same in both rows. Please enter your PINs again.',
    hi: 'दोनों पंक्तियों में नया पिन एक जैसा नहीं है। कृपया अपने पिन फिर से दर्ज करें।',
  },
  'QZR-USER-NOT-STORED': {
    type: 'E',
    en: 'Your registration could not be saved on this phone. Please register again.',
    hi: 'आपका पंजीकरण इस फ़ोन पर सहेजा नहीं जा सका। कृपया फिर से पंजीकरण करें।',
  },
});

declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
}
