import { literalTexts, messageTexts } from '../catalogue.ts';

export const messages = messageTexts({
  'QZR-IDLE-TIMEOUT': {
    type: 'I',
    en: 'Your session has ended because the app was idle.',
    hi: 'ऐप निष्क्रिय रहने के कारण आपका सत्र समाप्त हो गया है।',
  },
  'QZR-IDLE-ORDER': {
    type: 'I',
    en: 'Your session has ended because the app was idle. You may not have read yet what became of your last order. Please log in again, and check <#> before you repeat it.',
    hi: 'ऐप निष्क्रिय रहने के कारण आपका सत्र समाप्त हो गया है। हो सकता है कि आपने अपने पिछले अनुरोध का परिणाम अभी न पढ़ा हो। कृपया फिर से लॉगिन करें, और उसे दोहराने से पहले <#> देखें।',
  },
  'VYL-PLQ-LOGOUT': {
    type: 'C',
    en: 'Do you want to log out?',
    hi: 'क्या आप लॉगआउट करना चाहते हैं?',
  },
});

export const captions = literalTexts({
  LIT_RE_REGISTER: { en: 'Re-register', hi: 'फिर से पंजीकरण करें' },
  LIT_NOT_NOW: { en: 'Not now', hi: 'अभी नहीं' },
});

declare module '../catalogue.ts' {
  interface Messages extends Own<typeof messages> {}
  interface Captions extends Own<typeof captions> {}
}
