import { messageTexts } from '../catalogue.ts';

/** What customers read when they keep a screen's entries as a template. */
export const messages = messageTexts({
  'VYL-TMP-001': {
    type: 'S',
    en: 'Your template has been saved.',
    hi: 'आपका टेम्पलेट सहेज लिया गया है।',
  },
  'VYL-TMP-002': {
    type: 'E',
    en: 'The template could not be saved. Please try another name.',
    hi: 'टेम्पलेट सहेजा नहीं जा सका। कृपया कोई दूसरा नाम आज़माएँ।',
  },
  'VYL-TMP-004': {
    type: 'S',
    en: 'All your templates have been deleted.',
    hi: 'आपके सभी टेम्पलेट हटा दिए गए हैं।',
  },
  'VYL-TMP-005': {
    type: 'E',
    en: 'Your templates could not be deleted. Please try again.',
    hi: 'आपके टेम्पलेट हटाए नहीं जा सके। कृपया पुनः प्रयास करें।',
  },
  'VYL-TMP-006': {
    type: 'E',
    en: 'Please choose one template only.',
    hi: 'कृपया केवल एक टेम्पलेट चुनें।',
  },
  'VYL-TMP-007': {
    type: 'E',
    en: 'Please enter a name for the template.',
    hi: 'कृपया टेम्पलेट का नाम दर्ज करें।',
  },
  'VYL-TMP-008': {
    type: 'E',
    en: 'You have left the screen that this template was for. Please open it again.',
    hi: 'आप उस स्क्रीन से बाहर आ गए हैं जिसके लिए यह टेम्पलेट था। कृपया उसे फिर से खोलें।',
  },
});

declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
}
