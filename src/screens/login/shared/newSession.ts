import { bank } from '../../../appconfig/bank.ts';
import type { LoginReply } from '../../../bank/session.ts';
import { findFunction } from '../../../runtime/hooks.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { store } from '../../../runtime/store.ts';
import { accounts } from '../../../shell/accounts/list.ts';
import { renewSwitches, restoreBlockList } from '../../../shell/availability/switches.ts';
import { openEnvelope } from '../../../shell/requests/envelope.ts';
import { forgetCustomer } from '../../../shell/session/end.ts';
import { startIdleTimer } from '../../../shell/session/idleTimer.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import type { CustomerDetails } from '../../../shell/session/state.ts';
import { contactPayment, letContactWait } from '../../../shell/users/contactPayment.ts';
import { forgiveLoginFails } from '../../../shell/users/loginRecords.ts';

/** What the reply to a login says, for later screens. */
interface Said {
  QZRRLoginExpriyPriorMsg: string;
  QZRUSERLASTUNSUCCESSLOGIN: string;
  AndroidreRegisterPriorAlert: string;
  AUTOREADFUNCTION: string;
  /** "N", or until when the customer must complete the KYC. */
  KYC_COMPLIANT: string;
  reKycMandatoryMessage: string;
  isReKycDateReached: string;
}

declare module '../../../runtime/store.ts' {
  interface Stored extends Said {}
}
belongsTo('session', { keys: ['QZRUSERLASTUNSUCCESSLOGIN'] });
/** Asked before a user is removed from the phone. */
export const removal = belongsTo('phone', { members: () => ({ ANDRIODPROFILEDELETECONFALERT: '' }) });

const said = ({ RekycMandatoryDtls: reKyc, ...reply }: LoginReply): Said => ({
  QZRRLoginExpriyPriorMsg: reply.QZRRLoginExpriyPriorMsg ?? '',
  QZRUSERLASTUNSUCCESSLOGIN: reply.unsuccessfulLoginTs ?? '',
  AndroidreRegisterPriorAlert: reply.ANDRIODREREGISTERPRIORALERT ?? '',
  AUTOREADFUNCTION: reply.autoreadenable || bank.readsOtp,
  KYC_COMPLIANT: reply.KYC_COMPLIANT ?? '',
  reKycMandatoryMessage: reKyc?.reKycEnforcementMessage ?? '',
  isReKycDateReached: reKyc ? (reKyc.isReKycDateReached ?? '') : 'N',
});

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
  const { user } = fernlight;
  forgetFormerCustomer();
  for (const [key, value] of Object.entries(said(reply))) store(key as keyof Said, value);
  // The phone needn't be registered again before somebody can use it.
  for (const key of ['MAVRO_REREGISTER_NOW', 'MAVRO_REREGISTER_USERID', 'DELETE_PROFILE_FLOW'] as const)
    store(key, '');
  keepNotices(reply);
  Qzr.regn.usrImg = picture;
  user.profilePic = picture;
  user.lastLogin = reply.loginResponse.lastLogin ?? '';
  void forgiveLoginFails('fingerprint');

  const record = openEnvelope(reply.customerDetails);
  keepCustomer(reply.loginResponse.userId, record?.CUSTOMERDET);
  startIdleTimer();
  if (!record?.AccountDet?.length) return false;
  accounts.keep(record);
  findFunction('Rate_us.Customer_feedback')?.();
  return true;
}

/** Clears all data of the previous customer, but keeps a payment that began before the login. */
function forgetFormerCustomer(): void {
  const payment = contactPayment();
  forgetCustomer();
  restoreBlockList();
  void renewSwitches({ background: true });
  letContactWait(payment);
}

/** Notices and texts that the dashboard and the KYC screens show. */
function keepNotices(reply: LoginReply): void {
  removal.ANDRIODPROFILEDELETECONFALERT = reply.ANDRIODPROFILEDELETECONFALERT ?? '';
  Qzr.alert = { message: reply.alertMsg };
  Qzr.Cust_Number = reply.customerSupportNum || Qzr.CustomerCareMobNo;
  Qzr.digital_rekyc_msg = reply.digital_rekyc_msg ?? '';
  Qzr.EmailVerifyStatus = reply.EmailVerifyStatus || 'N';
  Qzr.mandateREKYC = { isReKycMandatory: reply.isReKycMandatory };
  Qzr.Rekycmessage = reply.rekycmessage ?? '';
  Qzr.vkycmessage = reply.vkycmessage || bank.videoKycText;
}

function keepCustomer(userId = '', texts?: Record<string, string>): void {
  Qzr.custDetails.userId = userId;
  if (!texts) return;
  for (const [name, field] of Object.entries(customerFields)) {
    Qzr.custDetails[name as keyof CustomerDetails] = texts[field] ?? '';
  }
}
