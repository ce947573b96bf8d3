/*
 * One error about a registration that the phone couldn't keep. It takes no caller's text.
 */
import { messageTexts } from '../catalogue';

export const credentialMessages = messageTexts({
  'QZR-USER-NOT-STORED': {
    type: 'E',
    en: 'Your registration could not be saved on this phone. Please register again.',
    hi: 'आपका पंजीकरण इस फ़ोन पर सहेजा नहीं जा सका। कृपया फिर से पंजीकरण करें।',
  },
});
