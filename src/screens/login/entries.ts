import { fetchConsent } from '../../bank/login.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { screenOnlyWith } from '../../shell/navigation/given.ts';
import { callBank } from '../../shell/requests/callBank.ts';

/** The text that the customer is asked to agree to. */
export const paymentConsent = screenOnlyWith<{ base64: string; Languages: string[] }>(
  'DigitalPaymentSecurity',
);

/**
 * Shows the text to which the bank wants the customer to agree after the login. Returns false if there is none, or if
 * anything fails: the login then continues.
 */
async function getDSPConsenetData(): Promise<boolean> {
  const request = { DPSCONSENTReq: { Type: 'INIT' as const } };
  const consent = (await callBank(fetchConsent, request, { silent: true }))?.DPSConsentRes;
  const { Languages = [], DPSPaymentSecurityConsentBase64: base64 } = consent ?? {};
  const isThere = Languages.length > 0 || consent?.DPSPaymentSecurityConsentAvail === 'Y';
  if (!base64 || !isThere) return false;
  paymentConsent.open({ base64, Languages });
  return true;
}

publish(fernlight.app.common, { getDSPConsenetData });
