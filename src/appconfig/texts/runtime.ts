import { literalTexts, messageTexts } from '../catalogue.ts';

/** What the runtime says itself, and the generic codes through which screens show texts of their own. */
export const messages = messageTexts({
  'E-001': {
    type: 'E',
    en: 'This service is not available right now.',
    hi: 'यह सेवा अभी उपलब्ध नहीं है।',
  },
  'VYL-NOT-ALLOWED': {
    type: 'E',
    en: 'You are not allowed to open this service.',
    hi: 'आपको यह सेवा खोलने की अनुमति नहीं है।',
  },
  'VYL-VAL-009': {
    type: 'E',
    en: 'This page is not available. Please try again.',
    hi: 'यह पृष्ठ उपलब्ध नहीं है। कृपया पुनः प्रयास करें।',
  },
  'VYL-SVR-ERR': {
    type: 'E',
    en: 'The bank could not be reached. Please try again.',
    hi: 'बैंक से संपर्क नहीं हो सका। कृपया पुनः प्रयास करें।',
  },
  'PLQ-NETWORKERROR': {
    type: 'E',
    en: 'Unable to connect. Please check your network and try again.',
    hi: 'कनेक्ट नहीं हो सका। कृपया अपना नेटवर्क जाँचें और पुनः प्रयास करें।',
  },
  'QZR-LOGIN-TECH': {
    type: 'E',
    en: 'Sorry, we could not process your request due to a technical problem. Please try again later.',
    hi: 'क्षमा करें, तकनीकी समस्या के कारण आपका अनुरोध पूरा नहीं हो सका। कृपया बाद में प्रयास करें।',
  },
  'QZR-REX-0': {
    type: 'E',
    en: 'The service is temporarily unavailable. Please try again later.',
    hi: 'सेवा अस्थायी रूप से अनुपलब्ध है। कृपया बाद में प्रयास करें।',
  },
  'VYL-FM-EX-017': {
    type: 'E',
    en: 'Your request could not be completed. Please try again later.',
    hi: 'आपका अनुरोध पूरा नहीं हो सका। कृपया बाद में प्रयास करें।',
  },
  'PLQ-ERROR': { type: 'E', en: '<#>', hi: '<#>' },
  'PLQ-ERROR-001': { type: 'E', en: '<#>', hi: '<#>' },
  'PLQ-INFORMATION': { type: 'I', en: '<#>', hi: '<#>' },
  'PLQ-INFO-001': { type: 'I', en: '<#>', hi: '<#>' },
  'PLQ-CONFIRMATION': { type: 'C', en: '<#>', hi: '<#>' },
  'PLQ-CONF-001': { type: 'C', en: '<#>', hi: '<#>' },
  'VYL-ACTIONS-ERR': { type: 'E', en: '<#>', hi: '<#>' },
  'VYL-ACTIONS-INFO': { type: 'I', en: '<#>', hi: '<#>' },
});

export const captions = literalTexts({
  LIT_DISP_MSG_INFO: { en: 'Information', hi: 'जानकारी' },
  LIT_DISP_MSG_ERROR: { en: 'Error', hi: 'त्रुटि' },
  LIT_DISP_MSG_WARNING: { en: 'Warning', hi: 'चेतावनी' },
  LIT_DISP_MSG_SUCCESS: { en: 'Success', hi: 'सफल' },
  LIT_DISP_MSG_CONFIRMATION: { en: 'Confirmation', hi: 'पुष्टि' },
  LIT_DISP_MSG_PROMPT: { en: 'Prompt', hi: 'प्रविष्टि' },
  LIT_YES: { en: 'Yes', hi: 'हाँ' },
  LIT_NO: { en: 'No', hi: 'नहीं' },
  LIT_OK: { en: 'OK', hi: 'ठीक है' },
  LIT_CONFIRM: { en: 'Confirm', hi: 'पुष्टि करें' },
  LIT_CANCEL: { en: 'Cancel', hi: 'रद्द करें' },
});

declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
  interface Captions extends Own<typeof captions> {}
}
