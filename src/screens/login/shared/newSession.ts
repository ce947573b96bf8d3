import type { LoginReply } from '../../../bank/session.ts';
import { findFunction } from '../../../runtime/hooks.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { keepAccounts } from '../../../shell/accounts/list.ts';
import { renewSwitches, restoreBlockList } from '../../../shell/blockList.ts';
import { openEnvelope } from '../../../shell/envelope.ts';
import { forgetCustomer } from '../../../shell/session/end.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import type { CustomerDetails } from '../../../shell/session/state.ts';
import { forgiveLoginFails } from '../../../shell/users/loginRecords.ts';

belongsTo('session', { keys: ['QZRUSERLASTUNSUCCESSLOGIN', 'QZRUSERNAME', 'REKYC_DUE'] });
/** Asked before a user is removed from the phone. */
belongsTo('phone', { members: () => ({ ANDRIODPROFILEDELETECONFALERT: undefined }) });

/** Texts and switches of the reply that later screens read from the store, with their defaults. */
const storedFields: [key: string, value: (reply: LoginReply) => unknown][] = [
  ['QZRRLoginExpriyPriorMsg', (reply) => reply.QZRRLoginExpriyPriorMsg],
  ['QZRUSERLASTUNSUCCESSLOGIN', (reply) => reply.unsuccessfulLoginTs],
  ['QZRUSERLASTLOGIN', (reply) => reply.loginResponse.lastLogin],
  ['CURRLOGINTIME', () => ''],
  // A customer without a record must not find the previous customer's.
  ['QZRUSERDTL', () => ''],
  ['USERACCOUNTS', () => ''],
  ['DigitalConsentEnable', (reply) => reply.DigitalConsentEnable],
  ['MAVRO_REREGISTER_NOW', () => ''],
  ['MAVRO_REREGISTER_USERID', () => ''],
  ['DELETE_PROFILE_FLOW', () => ''],
  ['AndroidreRegisterPriorAlert', (reply) => reply.ANDRIODREREGISTERPRIORALERT],
  ['AndroidreProfileDeleteConfAlert', (reply) => reply.ANDRIODPROFILEDELETECONFALERT],
  ['AUTOREADFUNCTION', (reply) => reply.autoreadenable || Qzr.autoreadenable],
  ['KYC_COMPLIANT', (reply) => reply.KYC_COMPLIANT],
  ['isReKycMandatory', (reply) => reply.isReKycMandatory || 'N'],
  ['reKycMandatoryMessage', (reply) => reply.RekycMandatoryDtls?.reKycEnforcementMessage],
  ['reKycRedirConfMsg', (reply) => reply.RekycMandatoryDtls?.reKycRedirConfMsg],
  ['reKycPriorAlertView', (reply) => reply.RekycMandatoryDtls?.reKycPriorAlertView || 'ENABLE'],
  [
    'isReKycDateReached',
    (reply) => (reply.RekycMandatoryDtls ? reply.RekycMandatoryDtls.isReKycDateReached : 'N'),
  ],
];

/** The fields of the bank's customer record, by their names in the app. */
const customerFields: Record<Exclude<keyof CustomerDetails, 'userId'>, string> = {
  custId: 'CUSTOMERID',
  custName: 'NAM_CUST_SHRT',
  mobNo: 'MOBILENUMBER',
  DailingCode: 'DailingCode',
  eMail: 'EMAILID',
  otpMode: 'DELIVERYMODE',
  panNumber: 'PAN_NUMBER',
  aadhaarNumber: 'AADHAARNUMBER',
  kycCompliant: 'KYC_COMPLIANT',
  custType: 'CUST_TYPE',
  DateofBirth: 'DAT_BIRTH_CUST',
  rekyc: 'REKYC',
};

/** Keeps what the reply to a granted login says. Returns whether the customer has any accounts. */
export function beginSession(reply: LoginReply, picture: string): boolean {
  const { app, user } = fernlight;
  forgetFormerCustomer();
  for (const [key, value] of storedFields) store(key, value(reply) ?? '');
  keepNotices(reply);
  Qzr.regn.usrImg = picture;
  user.profilePic = picture;
  user.lastLogin = reply.loginResponse.lastLogin ?? '';
  void forgiveLoginFails('fingerprint');

  const { CUSTOMERDET: customer, AccountDet } = openEnvelope(reply.customerDetails) ?? {};
  keepCustomer(reply.loginResponse.userId, customer);
  app.startidletimeout();
  if (!AccountDet?.length) return false;
  keepAccounts(AccountDet);
  findFunction('Rate_us.Customer_feedback')?.();
  return true;
}

/** Clears all data of the previous customer, but keeps a payment that began before the login. */
function forgetFormerCustomer(): void {
  const { PayToContacts } = Qzr;
  forgetCustomer();
  restoreBlockList();
  void renewSwitches({ background: true });
  Object.assign(Qzr, { PayToContacts });
}

/** Notices and texts that the dashboard and the KYC screens show. */
function keepNotices(reply: LoginReply): void {
  const { reKycEnforcementMessage = '', reKycRedirConfMsg = '' } = reply.RekycMandatoryDtls ?? {};
  Object.assign(Qzr, {
    alert: { message: reply.alertMsg ?? '' },
    Cust_Number: reply.customerSupportNum || Qzr.CustomerCareMobNo,
    AutoreadEnableDisable: retrieve('AUTOREADFUNCTION'),
    ANDRIODREREGISTERPRIORALERT: reply.ANDRIODREREGISTERPRIORALERT ?? '',
    ANDRIODPROFILEDELETECONFALERT: reply.ANDRIODPROFILEDELETECONFALERT ?? '',
    digital_rekyc_msg: reply.digital_rekyc_msg ?? '',
    EmailVerifyStatus: reply.EmailVerifyStatus || 'N',
    mandateREKYC: {
      isReKycMandatory: reply.isReKycMandatory ?? '',
      reKycEnforcementMessage,
      reKycRedirConfMsg,
      RekycMandatoryDtls: reply.RekycMandatoryDtls,
    },
  });
  if (reply.rekycmessage) Qzr.Rekycmessage = reply.rekycmessage;
  Qzr.vkycmessage = reply.vkycmessage || Qzr.Vkycmessage;
}

function keepCustomer(userId = '', texts?: Record<string, string>): void {
  Qzr.custDetails.userId = userId;
  if (!texts) return;
  for (const [name, field] of Object.entries(customerFields)) {
    Qzr.custDetails[name as keyof CustomerDetails] = texts[field] ?? '';
  }
  store('QZRUSERNAME', texts.NAM_CUST_SHRT ?? '');
  store('QZRUSERDTL', JSON.stringify(texts));
  store('REKYC_DUE', texts.REKYC ?? '');
}
