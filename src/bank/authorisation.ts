import { codes, meant, type Reason, reasonOf, statuses } from './answers.ts';
import type { Said, Service } from './service.ts';

/** An OTP is on its way. What it authorises goes out with the same checksum and number. */
interface SentOtp extends Reason {
  status: string;
  checksum?: string;
  UniqueTXNID?: string;
}

const says = (answer: SentOtp): Said => ({
  look: meant(answer.status, { ...statuses, ...codes }),
  ...reasonOf(answer),
});

/** Sends the customer an OTP for a request that he confirms. */
export const sendOtp: Service<{ threeFactorAuthReq?: object }, SentOtp> = {
  name: 'ThreeFactorAuth_GenerateOTP',
  says,
};

/** The same for somebody who hasn't logged in. */
export const sendOtpBeforeLogin: Service<{ custId: string; threeFactorAuthReq?: object }, SentOtp> = {
  name: 'ThreeFactorAuth_PreLoginGenerateOTP',
  says,
};
