/*
 * Tells customers why they can't log in or add a user to the phone. A full phone is information,
 * because the customer can remove a user and go on; the others are errors.
 */
import { messageTexts } from '../catalogue.ts';

/**
 * The limit of ten users is written out in both languages of "QZR-MAX-USER". If the limit changes,
 * both texts must change with it.
 */
export const messages = messageTexts({
  'QZR-MAX-USER': {
    type: 'I',
    en: 'This phone already has ten users. Remove one to add another.',
    hi: 'इस फ़ोन पर पहले से दस उपयोगकर्ता हैं। नया जोड़ने के लिए एक को हटाएँ।',
  },
  'VYL-DM-013': {
    type: 'E',
    en: 'Your user ID is locked or not active. Please contact the bank.',
    hi: 'आपकी यूज़र आईडी लॉक है या सक्रिय नहीं है। कृपया बैंक से संपर्क करें।',
  },
  'VYL-DM-031': {
    type: 'E',
    en: 'Your login PIN has expired. Please set a new one.',
    hi: 'आपके लॉगिन पिन की अवधि समाप्त हो गई है। कृपया नया पिन बनाएँ।',
  },
  'VYL-DM-USER-INACTIVEMB': {
    type: 'E',
    en: 'Mobile banking is not active for your user ID. Please contact the bank.',
    hi: 'आपकी यूज़र आईडी के लिए मोबाइल बैंकिंग सक्रिय नहीं है। कृपया बैंक से संपर्क करें।',
  },
  'VYL-LOG-INVALID-001': {
    type: 'E',
    en: 'The login details are not correct. Please try again.',
    hi: 'लॉगिन विवरण सही नहीं हैं। कृपया पुनः प्रयास करें।',
  },
});

declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
}
