import { authorised, sendOtp } from '../authorised.ts';
import type { Services } from '../service.ts';
import { accountRecords } from './accounts.ts';

export const services: Services = {
  ThreeFactorAuth_GenerateOTP: (_request, phone) => sendOtp(phone),
  ThreeFactorAuth_PreLoginGenerateOTP: (_request, phone) => sendOtp(phone),
  /** Who pays before login shows with it that he is the customer, and gets his accounts. */
  ThreeFactorAuth_PreLoginServices: authorised((_request, phone) => ({
    status: 'success',
    AccountDet: accountRecords(phone).filter(({ DebitEnabled }) => DebitEnabled === 'Y'),
    MobileNumber: phone.customer.mobile,
    emailId: phone.customer.email,
    userName: phone.customer.name,
    PanNo: '',
    AadhaarNo: '',
  })),
};
