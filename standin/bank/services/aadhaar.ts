import type { AadhaarAddress } from '../../../src/screens/kyc/aadhaarAddress.ts';
import { register } from '../devices.ts';
import type { Phone } from '../phone.ts';
import type { Services } from '../service.ts';

const otp = process.env.MAVRO_DEMO_AADHAAR_OTP ?? '654321';

interface Request {
  aadhaar: { functionId: string; adharNo?: string; eotpNumber?: string };
}

/** The Aadhaar system: sends OTPs to the number that it knows, and says whose number a Virtual ID stands for. */
function proveAadhaar({ aadhaar }: Request, phone: Phone): { result: string; [member: string]: string } {
  const { functionId, adharNo = phone.customer.aadhaar, eotpNumber } = aadhaar;
  if (functionId === 'VALIDATEOTP') {
    return eotpNumber === otp
      ? { result: 'success', aadharNo: phone.customer.aadhaar || adharNo.slice(0, 12) }
      : { result: 'failure', errmsgs: 'QZR-AAD-004' };
  }
  const digits = functionId === 'VIDAPI' ? 16 : 12;
  if (adharNo && !/^\d+$/.test(adharNo)) return { result: 'failure', errmsgs: 'QZR-AAD-001' };
  if (adharNo.length !== digits) return { result: 'failure', errmsgs: 'QZR-AAD-001' };
  phone.sms.push(`Your Aadhaar OTP is ${otp}. Do not share it with anybody.`);
  return { result: 'success', mobNum: phone.customer.mobile };
}

const AadhaarDetails: AadhaarAddress = {
  houseNumber: '7',
  street: 'Lake View Road',
  locality: 'Ulsoor',
  vtc: 'Bengaluru',
  district: 'Bengaluru Urban',
  state: 'Karnataka',
  pinCode: '560008',
};

export const services: Services = {
  AadhaarServices: proveAadhaar,
  /** Whoever renews his KYC can take over the address. */
  'AadhaarServices REKYC': (request, phone) => {
    const answer = proveAadhaar(request, phone);
    const isProof = request.aadhaar.functionId === 'VALIDATEOTP' && answer.result === 'success';
    return isProof ? { ...answer, AadhaarDetails } : answer;
  },
  /** In a registration, and for a forgotten MPIN. */
  'PreLoginWorkflowWrapper aadhaar': (request, phone) => {
    const answer = proveAadhaar(request, phone);
    if (answer.result === 'success') register(phone);
    return answer;
  },
};
