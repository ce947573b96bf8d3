import { readPin } from '../../../src/shell/credentials/cipher';
import { checkPin } from '../checkPin';
import type { Phone } from '../phone';
import { refuse, type Services } from '../service';
import { customerRecord } from './accounts';

interface LoginRequest {
  loginRequest: { userId: string; pin: string; isBiometric?: 'Y' };
}

function logIn({ loginRequest: { userId, pin, isBiometric } }: LoginRequest, phone: Phone): object {
  const { customer, mpin, loginPin } = phone;
  if (userId !== customer.id) return refuse('VYL-SMS-EX-001', 'Invalid user');
  // Customers log in with either PIN; only their lengths differ.
  const kept = readPin(pin, customer.id)?.length === mpin.pin.length ? mpin : loginPin;
  const verdict = isBiometric === 'Y' ? { status: 'true' } : checkPin(kept, pin, customer.id);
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
  const verdict = checkPin(phone.loginPin, request.pin, phone.customer.id);
  const fresh = readPin(request.newPassword, phone.customer.id);
  if (verdict.status !== 'true' || !fresh) return refuse('VYL-SMS-EX-002', 'Invalid PIN');
  phone.loginPin.pin = fresh;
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
