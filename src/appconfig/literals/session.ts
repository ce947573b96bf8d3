/*
 * Two captions, one to register again and one to put it off.
 */
import { literalTexts } from '../catalogue';

export const sessionLiterals = literalTexts({
  LIT_RE_REGISTER: { en: 'Re-register', hi: 'फिर से पंजीकरण करें' },
  LIT_NOT_NOW: { en: 'Not now', hi: 'अभी नहीं' },
});
