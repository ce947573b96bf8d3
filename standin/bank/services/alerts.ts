/*
 * Keeps alert settings for each phone, by account number, with one row that reads them and one
 * that saves them. A saved entry is what the next enquiry about that account gets.
 */
import { type AlertSettings, fetchAlerts, saveAlerts } from '../../../src/bank/alerts.ts';
import { perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';

/**
 * Stands for an account without an entry. The enquiry hands out this very object, so nothing may
 * change it in place.
 */
const without: AlertSettings = { Debit: 'None', Credit: 'None', bal: 'None', frq: '', CRED: '', DEB: '' };

/** By account. */
const alerts = perPhone(
  ({ ledger }) =>
    new Map<string, AlertSettings>([
      [ledger[0].number, { ...without, bal: 'BOTH', frq: 'WEEKLY', Credit: 'SMS', CRED: '10000.00' }],
    ]),
);

const said = <Response>(Response: Response) => ({ OMBRINMOBRES: { Response } });

export const searchable: Searchable[] = [
  {
    name: 'Your alerts',
    action: 'AlertRegistration',
    words: 'register for alerts, sms alerts, notifications, balance alert',
  },
  {
    name: 'Change or stop alerts',
    action: 'Alerts',
    words: 'sms alerts, notifications, balance alert',
  },
];

export const services: Services = {
  'AlertRegistrationEnquiry alertregenq': answers(
    fetchAlerts,
    ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }, phone) =>
      said(alerts(phone).get(OMBRINEREQUEST.selAcct) ?? without),
  ),
  'AlertRegistrationEnquiry alertreq': answers(
    saveAlerts,
    ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }, phone) => {
      // Picked one by one, so that the account number and whatever else the request holds stay out
      // of the settings.
      const { selAcct, Debit, Credit, bal, frq, CRED, DEB } = OMBRINEREQUEST;
      // Replaces the whole entry: a setting that the request leaves out is not carried over from
      // the old one.
      alerts(phone).set(selAcct, { Debit, Credit, bal, frq, CRED, DEB });
      return said('Success');
    },
  ),
};
