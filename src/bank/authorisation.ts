import { codes, meant, type Reason, reasonOf, statuses } from './answers.ts';
import type { UserId } from './ids.ts';
import type { Said, Service } from './service.ts';

/** An OTP is on its way. The order that it authorises is sent with the same checksum and number. */
interface OrderOtp extends Reason {
  status: string;
  checksum?: string;
  UniqueTXNID?: string;
}

const says = (answer: OrderOtp): Said => ({
  verdict: meant(answer.status, { ...statuses, ...codes }),
  ...reasonOf(answer),
});

export const sendOtp: Service<{ threeFactorAuthReq: object }, OrderOtp> = {
  name: 'ThreeFactorAuth_GenerateOTP',
  says,
};

export const sendOtpBeforeLogin: Service<{ custId: UserId; threeFactorAuthReq: object }, OrderOtp> = {
  name: 'ThreeFactorAuth_PreLoginGenerateOTP',
  says,
};

export interface CredentialFailure {
  errMsgs?: string;
  actErrorMsg?: string;
  /** Wrong attempts so far, and how many are allowed before the credential locks. */
  FailCount?: string;
  Nooffailedcounts?: string;
  /** Seconds. */
  timeforUserGetLock?: string;
}

/** A reply with the bank's verdict on the MPIN. */
export interface Judged {
  loginResponse?: CredentialFailure;
  twoFactorAuthRes?: { loginResponse?: CredentialFailure };
}

/** An order authorised by MPIN and OTP. The order's own row reads what its service answers. */
export type AuthorisedService = Service<
  { threeFactorAuthReq: object; checksum: string },
  {
    threeFactorAuthRes?: {
      loginResponse?: CredentialFailure & { status?: string };
      transferresponse?: unknown;
      errorMessage?: string;
    };
  }
>;
