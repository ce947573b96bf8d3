/*
 * Shows the consent text, lets the customer read it in another language, and sends the answer
 * before the first screen opens. The first text arrives with the screen; others are fetched on
 * demand. The variable shown always names the language of the visible text, so the list can return
 * to it.
 */
import { fetchConsent, sendConsent } from '../../bank/login.ts';
import { fillSelect } from '../../kit/field/values.ts';
import { fromBase64 } from '../../runtime/base64.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { paymentConsent } from './entries.ts';
import { openFirstScreen } from './shared/login.ts';

/** The language of the text on the page. */
let shown = '';

export function DigitalPaymentSecurity_Shown(): void {
  const { base64, Languages } = paymentConsent.given();
  fillSelect('consentLanguage', Languages);
  showIf(Languages.length > 1, 'consentLanguage');
  // Read after the list is filled, because the first text belongs to the language selected then.
  shown = typedIn('consentLanguage');
  showText(base64);
}

function showText(base64: string): void {
  // The base64 holds UTF-8 bytes, so TextDecoder is needed for scripts beyond Latin.
  setText('consentText', new TextDecoder().decode(fromBase64(base64)));
}

export async function showInLanguage(list: HTMLSelectElement): Promise<void> {
  // Kept from before the request, as the list may change while the bank answers.
  const Language = list.value;
  const reply = await callBank(fetchConsent, { DPSCONSENTReq: { Type: 'INIT', Language } });
  const text = reply?.DPSConsentRes.DPSPaymentSecurityConsentBase64;
  if (text) {
    shown = Language;
    // List and text change together: if Hindi is chosen while English is shown and no text comes,
    // the list goes back to English.
    showText(text);
  } else list.value = shown;
}

/** Sends the customer's answer to the bank. The login continues either way. */
export async function answerConsent(Consent: 'Y' | 'N'): Promise<void> {
  // Awaited, so the answer is on its way before the next screen opens, and silent, so a failure
  // doesn't disturb the login.
  await callBank(sendConsent, { DPSCONSENTReq: { Type: 'UPDATE', Consent } }, { silent: true });
  await openFirstScreen();
}

/** The session continues only with the buttons. */
export function backPressed(): void {}
