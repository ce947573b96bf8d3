import { checkPin } from '../checkPin';
import type { Phone } from '../phone';
import { refuse, type Services } from '../service';
import { customerRecord } from './accounts';

interface LoginRequest {
  loginRequest: { userId: string; pin: string; isBiometric?: 'Y' };
}

function logIn({ loginRequest: { userId, pin, isBiometric } }: LoginRequest, phone: Phone): object {
  const { customer, loginPin } = phone;
  if (userId !== customer.id) return refuse('VYL-SMS-EX-001', 'Invalid user');
  const verdict = isBiometric === 'Y' ? { status: 'true' } : checkPin(loginPin, pin);
  if (verdict.status !== 'true') return { loginResponse: verdict };
  const lastLogin = phone.lastLogin?.toISOString().replace('T', ' ').slice(0, 19) ?? '';
  phone.lastLogin = new Date();
  phone.isLoggedIn = true;
  return {
    loginResponse: { ...verdict, userId, userName: customer.name, lastLogin },
    customerDetails: customerRecord(phone),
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

export const sessionServices: Services = {
  fernlightAuthenticationRequest: logIn,
  fernlightReLoginRequest: logIn,
  fernlightFetchPrivilegeService: () => ({
    authorizationResponse: { screens: ['*'], interfaces: ['*'], controls: ['*'] },
  }),
  fernlightChangePassword: changePassword,
  fernlightLogoutRequest: (_request, phone) => {
    phone.isLoggedIn = false;
    return { logoutResponse: { status: 'true' } };
  },
  UPISessionCheck: (_request, phone) =>
    phone.isLoggedIn ? {} : refuse('VYL-SMS-EX-003', 'A valid session does not exist...'),
};
