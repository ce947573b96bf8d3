import {
  beginAccount,
  checkLoginPhone,
  checkVersion,
  fetchConsent,
  fetchExpiryNotices,
  finishAccount,
  listInsurers,
  listSharingApps,
  reportWarning,
  sendConsent,
} from '../../../src/bank/login.ts';
import { isRemoved } from '../devices.ts';
import { answers, type Services } from '../service.ts';
import { switches } from './accounts.ts';

const removedText = 'This phone was removed from your registered devices. Please register it again.';

/** What customers agree to after a login, by its language. */
const consents: Record<string, string> = {
  English:
    'The bank never asks for your PIN, your OTP or your card details, not by phone, message or e-mail.\n\nNever share your screen while you pay. Report a payment that you did not make at once: call the bank or block your card in this app.\n\nI have read this and will pay attention to it.',
  हिंदी: 'बैंक आपसे फ़ोन, संदेश या ई-मेल से कभी पिन, ओटीपी या कार्ड का विवरण नहीं माँगता।\n\nभुगतान करते समय अपनी स्क्रीन कभी साझा न करें। जो भुगतान आपने नहीं किया, उसकी सूचना तुरंत दें: बैंक को फ़ोन करें या इस ऐप में अपना कार्ड ब्लॉक करें।\n\nमैंने यह पढ़ लिया है और इसका ध्यान रखूँगा।',
};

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
  AosServices: answers(beginAccount, () => ({
    uniqueRefNo: 'AOS0001',
    url: 'https://accounts.mavro.example/new',
  })),
  'AosServices encryptedString': answers(finishAccount, () => ({ status: 'success' })),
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
  UpdateSecurityConsent: answers(fetchConsent, ({ DPSCONSENTReq: { Language = 'English' } }) => ({
    DPSConsentRes: {
      statusCode: '0',
      Languages: Object.keys(consents),
      DPSPaymentSecurityConsentBase64: Buffer.from(consents[Language]).toString('base64'),
      DPSPaymentSecurityConsentAvail: 'Y',
    },
  })),
  'UpdateSecurityConsent UPDATE': answers(sendConsent, ({ DPSCONSENTReq: { Consent } }, { customer }) => {
    if (Consent === 'Y') customer.owesConsent = 'N';
    return { DPSConsentRes: { statusCode: '0' } };
  }),
};
