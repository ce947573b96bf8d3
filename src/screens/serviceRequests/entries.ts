import { fetchConsent } from '../../bank/serviceRequests.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { callBank } from '../../shell/callBank.ts';
import { openScreen } from '../../shell/screens.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import './shared/claims.ts';
import './shared/grievances.ts';

/** The text that the customer is asked to agree to, for the screen that shows it. */
belongsTo('customer', { members: () => ({ lTermandConditions: '' }) });

/** Shows that text after the login. Returns false if there is none, or if anything fails: then the login continues. */
async function getDSPConsenetData(): Promise<boolean> {
  const request = { DPSCONSENTReq: { Type: 'INIT' as const } };
  const consent = (await callBank(fetchConsent, request, { paint: true, silent: true }))?.DPSConsentRes;
  const { Languages = [], DPSPaymentSecurityConsentBase64: base64 } = consent ?? {};
  const isThere = Languages.length > 0 || consent?.DPSPaymentSecurityConsentAvail === 'Y';
  if (!base64 || !isThere) return false;
  Qzr.lTermandConditions = Languages.length > 0 ? { base64, Languages } : base64;
  openScreen('DigitalPaymentSecurity');
  return true;
}

publish(fernlight.app.common, { getDSPConsenetData });
