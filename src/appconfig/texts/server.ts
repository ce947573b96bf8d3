import { messageTexts } from '../catalogue.ts';

/** What customers read when a request could not be answered. */
export const messages = messageTexts({
  'VYL-SMS-EX-003': {
    type: 'E',
    en: 'Your session has expired. Please start again.',
    hi: 'आपका सत्र समाप्त हो गया है। कृपया फिर से शुरू करें।',
  },
  'VYL-CNT-230': {
    type: 'E',
    en: 'Your request could not be sent securely. Please try again.',
    hi: 'आपका अनुरोध सुरक्षित रूप से नहीं भेजा जा सका। कृपया पुनः प्रयास करें।',
  },
  'VYL-CNT-198': {
    type: 'C',
    en: 'The app has run into a problem. Do you want to send a report to the bank?',
    hi: 'ऐप में समस्या आई है। क्या आप बैंक को रिपोर्ट भेजना चाहते हैं?',
  },
});

declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
}
