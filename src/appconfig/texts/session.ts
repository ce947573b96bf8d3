import { literalTexts, messageTexts } from '../catalogue.ts';

export const messages = messageTexts({
  'QZR-IDLE-TIMEOUT': {
    type: 'I',
    en: 'Your session has ended because the app was idle. Please log in again.',
    hi: 'ऐप निष्क्रिय रहने के कारण आपका सत्र समाप्त हो गया है। कृपया फिर से लॉगिन करें।',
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

type OwnMessages = typeof messages;
type OwnCaptions = typeof captions;
declare module '../catalogue.ts' {
  interface Messages extends OwnMessages {}
  interface Captions extends OwnCaptions {}
}
