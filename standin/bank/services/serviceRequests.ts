import { randomUUID } from 'node:crypto';
import type { Services } from '../service';
import { sendTextOtp, takeTextOtp } from '../textOtp';

/** An OTP that lets a customer ask for something, or see a number of hers. */
const sendOtp: Services[string] = (_request, phone) => {
  sendTextOtp(phone);
  const DispMessage = `Please enter the OTP sent to your mobile number ending in ${phone.customer.mobile.slice(-4)}`;
  return { Status: '0', Response: { desc: 'SENT' }, UniqueTXNID: randomUUID(), DispMessage };
};

const checkOtp: Services[string] = ({ Request: { GenerateOTP } }, phone) =>
  takeTextOtp(phone, GenerateOTP)
    ? { Status: '0', Response: { desc: 'ACCESS_OK' } }
    : {
        Status: '1',
        Response: { desc: 'ACCESS_DENIED_OTT_INVALID' },
        ErrorMessage: 'Incorrect OTP. Please try again.',
      };

const documents = ['Passport', 'Driving licence', 'Voter id card', 'Aadhaar card', 'Marriage certificate'];

/** What comes before a service request. */
export const services: Services = {
  'PostLoginWorkflowWrapper SXE_RXT_AXN_SXS': () => ({ appRes: { Status: '0', ErrorMessage: 'Allowed' } }),
  'PostLoginWorkflowWrapper SXE_RXT_OXP_GXN': sendOtp,
  'PostLoginWorkflowWrapper SXE_RXT_OXP_VXN': checkOtp,
  'PostLoginWorkflowWrapper CXN_OXP_GXN': sendOtp,
  'PostLoginWorkflowWrapper CXN_OXP_VXN': checkOtp,
  'PostLoginWorkflowWrapper SXE_RXT_DXC_TXE': () => ({
    status: 'success',
    docType: documents.map((DOCTYPE) => ({ DOCTYPE, BOTHSIDE: 'Y' })),
  }),
};
