import type { LoginReply } from '../../../src/bank/session.ts';
import { seal } from '../../sealed.ts';
import { checkPin } from '../checkPin.ts';
import { isRemoved, register } from '../devices.ts';
import { type Phone, perPhone } from '../phone.ts';
import { refuse, type Services } from '../service.ts';
import { customerRecord } from './accounts.ts';

interface LoginRequest {
  loginRequest: { userId: string; pin: string; isBiometric?: 'Y'; isVoiceBiometric?: 'Y' };
}

/** The PIN that a phone has kept for a finger or a face. */
const learnedPin = perPhone(() => ({ pin: '' }));

const learn = (_request: unknown, phone: Phone) => {
  learnedPin(phone).pin = phone.loginPin.pin;
  return {};
};

/** A real phone sends what it has kept; here the bank remembers, so that no PIN stays in the browser. */
function judgeLogin({ pin, isBiometric, isVoiceBiometric }: LoginRequest['loginRequest'], phone: Phone) {
  if (isVoiceBiometric === 'Y') return { status: 'true' };
  if (isBiometric !== 'Y') return checkPin(phone.loginPin, pin);
  // After a restart the bank has forgotten what the phone still knows.
  const kept = learnedPin(phone).pin || phone.loginPin.pin;
  return { status: kept === phone.loginPin.pin ? 'true' : 'false' };
}

/** What the app reminds the customer of on the dashboard. */
function notices({ reminders }: Phone): Partial<LoginReply> {
  return {
    KYC_COMPLIANT: reminders.has('videoKyc') ? '31-Dec-2030' : 'N',
    EmailVerifyStatus: reminders.has('email') ? 'N' : 'Y',
    rekycmessage: 'Your KYC is due for renewal. It takes a few minutes.',
    ...(reminders.has('register') && {
      ANDRIODREREGISTERPRIORALERT: 'Please register this phone again. Your registration ends this month.',
    }),
    ...(reminders.has('loginPin') && { QZRRLoginExpriyPriorMsg: 'Your login PIN expires in 5 days.' }),
  };
}

function logIn({ loginRequest }: LoginRequest, phone: Phone): Partial<LoginReply> {
  const { userId } = loginRequest;
  const { customer } = phone;
  if (userId !== customer.id || isRemoved(phone)) return refuse('VYL-SMS-EX-001', 'Invalid user');
  const verdict = judgeLogin(loginRequest, phone);
  if (verdict.status !== 'true') {
    phone.lastFailedLogin = new Date();
    return { loginResponse: verdict };
  }
  // Swedish dates begin with the year, as the app wants them.
  const lastLogin = phone.lastLogin.toLocaleString('sv-SE');
  phone.lastLogin = new Date();
  phone.isLoggedIn = true;
  phone.movedMoney = '';
  register(phone);
  return {
    loginResponse: {
      ...verdict,
      userId,
      userName: customer.name,
      lastLogin,
      addinfo: seal(JSON.stringify({ custId: userId, custName: customer.name }), phone.id),
    },
    // The app shows this as it is, below the last login: "5 Mar 24, 2:07 PM".
    unsuccessfulLoginTs: phone.lastFailedLogin.toLocaleString('en-AE', {
      day: 'numeric',
      month: 'short',
      year: '2-digit',
      hour: 'numeric',
      minute: '2-digit',
    }),
    customerDetails: customerRecord(phone),
    DigitalConsentEnable: customer.owesConsent,
    ...notices(phone),
    ...(customer.owesKyc === 'MANDATORY' && {
      isReKycMandatory: 'Y',
      RekycMandatoryDtls: {
        reKycEnforcementMessage: 'Your KYC has expired. Please renew it to continue using mobile banking.',
      },
    }),
  };
}

interface PasswordRequest {
  changePasswordRequest: { pin: string; newPassword: string };
}

function changePassword({ changePasswordRequest: request }: PasswordRequest, phone: Phone): object {
  const verdict = checkPin(phone.loginPin, request.pin);
  if (verdict.status !== 'true') return refuse('VYL-SMS-EX-002', 'Invalid PIN');
  phone.loginPin.pin = request.newPassword;
  return { changePasswordResponse: { status: 'true' } };
}

export const services: Services = {
  fernlightAuthenticationRequest: logIn,
  fernlightReLoginRequest: logIn,
  fernlightFetchPrivilegeService: () => ({
    authorizationResponse: { screens: ['*'], interfaces: ['*'], controls: ['*'] },
  }),
  fernlightChangePassword: changePassword,
  UpdateFingerPrint: learn,
  UpdateFaceID: learn,
  fernlightLogoutRequest: (_request, phone) => {
    phone.isLoggedIn = false;
    return { logoutResponse: { status: 'true' } };
  },
  UPISessionCheck: (_request, phone) =>
    phone.isLoggedIn ? {} : refuse('VYL-SMS-EX-003', 'A valid session does not exist...'),
};
