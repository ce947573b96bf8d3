/*
 * Keeps alert settings by account for each phone and answers the requests to read and replace
 * them. Both handlers go through the same map, so an enquiry gives back what was saved last.
 */
import type { AlertSettings } from '../../../src/screens/documents/shared/alerts';
import { perPhone } from '../phone';
import type { Services } from '../service';

/**
 * The enquiry's answer for an account without an entry. The object is shared between replies, so
 * don't change it in place.
 */
const without: AlertSettings = { Debit: 'None', Credit: 'None', bal: 'None', frq: '', CRED: '', DEB: '' };

/** By account. */
const alerts = perPhone(
  ({ ledger }) =>
    new Map<string, AlertSettings>([
      [ledger[0].number, { ...without, bal: 'BOTH', frq: 'WEEKLY', Credit: 'SMS', CRED: '10000.00' }],
    ]),
);

export const services: Services = {
  EmailRegistration: () => ({ OMBRINMOBRES: { Response: 'Success' } }),
  'AlertRegistrationEnquiry alertregenq': ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }, phone) => ({
    OMBRINMOBRES: { Response: alerts(phone).get(OMBRINEREQUEST.selAcct) ?? without },
  }),
  'AlertRegistrationEnquiry alertreq': ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }, phone) => {
    // Takes the six settings by name, so that selAcct doesn't end up among them.
    const { selAcct, Debit, Credit, bal, frq, CRED, DEB } = OMBRINEREQUEST;
    alerts(phone).set(selAcct, { Debit, Credit, bal, frq, CRED, DEB });
    return { OMBRINMOBRES: { Response: 'Success' } };
  },
};
