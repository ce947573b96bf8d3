import { codes, meant, type Reason, reasonOf, statuses } from './answers.ts';
import type { Said, Service } from './service.ts';

/** An OTP is on its way. What it authorises goes out with the same checksum and number. */
interface SentOtp extends Reason {
  status: string;
  checksum?: string;
  UniqueTXNID?: string;
}

const says = (answer: SentOtp): Said => ({
  verdict: meant(answer.status, { ...statuses, ...codes }),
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

/** What the bank says about a PIN that it refused. */
export interface CredentialFailure {
  errMsgs?: string;
  actErrorMsg?: string;
  /** Wrong attempts so far, and how many are allowed before the credential locks. */
  FailCount?: string;
  Nooffailedcounts?: string;
  /** Seconds. */
  timeforUserGetLock?: string;
}

/** A reply that says what the bank thinks of the MPIN in it. */
export interface Judged {
  loginResponse?: CredentialFailure;
  twoFactorAuthRes?: { loginResponse?: CredentialFailure };
}

/** An order as MPIN and OTP authorise it. What its own service answers is read by the row of the order. */
export type Authorised = Service<
  { threeFactorAuthReq: object; checksum: string },
  {
    threeFactorAuthRes?: {
      loginResponse?: CredentialFailure & { status?: string };
      transferresponse?: unknown;
      errorMessage?: string;
    };
  }
>;
