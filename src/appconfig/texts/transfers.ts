import { messageTexts } from '../catalogue.ts';

export const messages = messageTexts({
  'VYL-FAV-DELETE': {
    type: 'C',
    en: 'You have saved as many favourites as you can. Do you want to remove one?',
    hi: 'आप और पसंदीदा नहीं सहेज सकते। क्या आप किसी एक को हटाना चाहते हैं?',
  },
  'VYL-FAV-REMOVE': {
    type: 'C',
    en: 'Do you want to remove “<#>” from your favourites?',
    hi: 'क्या आप “<#>” को अपने पसंदीदा से हटाना चाहते हैं?',
  },
  'VYL-FAV-NAMEPRESENT': {
    type: 'E',
    en: 'You already have a favourite with this nickname. Please choose another.',
    hi: 'इस उपनाम से एक पसंदीदा पहले से मौजूद है। कृपया दूसरा उपनाम चुनें।',
  },
  'VYL-FAV-SUC': {
    type: 'I',
    en: 'Saved to your favourites.',
    hi: 'आपके पसंदीदा में सहेजा गया।',
  },
  'VYL-PLQ-DELFAV': {
    type: 'I',
    en: 'The favourite could not be removed. Please try again.',
    hi: 'पसंदीदा को हटाया नहीं जा सका। कृपया पुनः प्रयास करें।',
  },
  'QZR-TRANSASTATUS_ERROR': {
    type: 'I',
    en: 'The bank has no news of this transfer yet. Please try again later.',
    hi: 'इस ट्रांसफ़र के बारे में बैंक के पास अभी कोई नई जानकारी नहीं है। कृपया बाद में पुनः प्रयास करें।',
  },
  'QZR-AAD-ERROR': { type: 'E', en: '<#>', hi: '<#>' },
});

declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
}
