/*
 * Errors for form fields, from an empty field to passwords that don't match. Too high and too low
 * values have separate texts, but neither names the limit.
 */
import { messageTexts } from '../catalogue.ts';

/** What is wrong with a field. */
export const messages = messageTexts({
  'VYL-VAL-001': {
    type: 'E',
    en: 'Please fill in this field.',
    hi: 'कृपया यह फ़ील्ड भरें।',
  },
  'VYL-CNT-078': {
    type: 'E',
    en: 'Please enter a number.',
    hi: 'कृपया संख्या दर्ज करें।',
  },
  'VYL-VAL-002': {
    type: 'E',
    en: 'This is more than the highest value allowed.',
    hi: 'यह अधिकतम अनुमत मान से अधिक है।',
  },
  'VYL-VAL-003': {
    type: 'E',
    en: 'This is less than the lowest value allowed.',
    hi: 'यह न्यूनतम अनुमत मान से कम है।',
  },
  'VYL-VAL-008': {
    type: 'E',
    en: 'Please enter a valid date.',
    hi: 'कृपया मान्य तारीख दर्ज करें।',
  },
  'VYL-VAL-010': {
    type: 'E',
    en: 'Please enter a valid value.',
    hi: 'कृपया मान्य मान दर्ज करें।',
  },
  'VYL-SVR-PNL': {
    type: 'E',
    en: '<#> password is empty. Please fill it in.',
    hi: '<#> पासवर्ड खाली है। कृपया इसे भरें।',
  },
  'VYL-PSW-RULE': {
    type: 'E',
    en: 'The new password must differ from the old one.',
    hi: 'नया पासवर्ड पुराने पासवर्ड से अलग होना चाहिए।',
  },
  'VYL-SVR-PNC': {
    type: 'E',
    en: 'The new password and its confirmation differ.',
    hi: 'नया पासवर्ड और उसकी पुष्टि अलग-अलग हैं।',
  },
});

/**
 * Adds to the existing interface instead of replacing it, because this file is itself a module.
 */
declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
}
