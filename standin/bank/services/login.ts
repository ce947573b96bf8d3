import {
  checkLoginPhone,
  checkVersion,
  fetchExpiryNotices,
  listInsurers,
  listSharingApps,
  openAccount,
  reportWarning,
} from '../../../src/bank/login.ts';
import { isRemoved } from '../devices.ts';
import { answers, type Services } from '../service.ts';
import { switches } from './accounts.ts';

const removedText = 'This phone was removed from your registered devices. Please register it again.';

/** What the app asks around a login. */
export const services: Services = {
  PreLoginConsolidateService: answers(checkVersion, () => ({
    AppDetailsRes: {
      status: 'success',
      ANDROIDSUBSCRIPTIONIDCHECKFLAG: 'N',
      UPITXN_MOBILEDATA_ONLY: 'N',
      BlockOutParam: switches,
    },
  })),
  PreLoginRegnDeregisteredDeviceCheck: answers(checkLoginPhone, (_request, phone) => ({
    ...(isRemoved(phone) ? { status: 'failure', errorMessage: removedText } : { status: 'success' }),
    IdleSessionTimeout: '300',
    PriorAlertSessionTimeout: '240',
    PrivacyPolicy_URL: 'https://www.example.com/privacy',
  })),
  AosServices: answers(openAccount, () => ({
    uniqueRefNo: 'AOS0001',
    url: 'https://accounts.mavro.example/new',
  })),
  URLMaintenance: answers(listInsurers, () => ({
    Status: '0',
    Response: [
      { Subcategory: 'Health insurance', logoUrl: '', siteUrl: '#' },
      { Subcategory: 'Motor insurance', logoUrl: '', siteUrl: 'https://insurance.example/motor' },
    ],
  })),
  PreLoginServices: answers(fetchExpiryNotices, (_request, { reminders }) => ({
    preloginResponse: {
      status: 'success',
      ...(reminders.has('mpin') && {
        QZRRetailExpriyPriorMsg: 'Your MPIN expires in 5 days.',
        QZRBothExpriyPriorMsg: 'Your login PIN and your MPIN expire in 5 days.',
      }),
    },
  })),
  PreFasTagInitService: () => ({ PreFastagRes: { statusCode: '0' } }),
  PlayProtectandUnsecureWifiConsent: answers(reportWarning, () => ({ status: 'success' })),
  RemoteShare: answers(listSharingApps, () => ({ status: 'success', IsExist: 'YES' })),
};
