import type { AccountRecord } from './accounts.ts';
import { codes, meant, unclear } from './answers.ts';
import type { CredentialFailure } from './authorisation.ts';
import type { UserId } from './ids.ts';
import { type PaymentAnswer as PaidAnswer, readPaid, wrongPin } from './paid.ts';
import type { OrderService, Said, Service } from './service.ts';

/*
 * To pay without a login, customers first prove who they are, which unlocks their accounts. The payment then asks for
 * the MPIN again.
 */

/** The payer, with all their accounts. */
export interface Unlocked {
  status?: string;
  error?: string;
  AccountDet?: AccountRecord[];
  emailId?: string;
  MobileNumber?: string;
  PanNo?: string;
  userName?: string;
}

/** Unlocks the accounts for the payment that the alias names. */
export const unlocking = (
  alias: string,
  names?: [opened: string, result: string],
): OrderService<object, Unlocked> => ({
  name: 'ThreeFactorAuth_PreLoginServices',
  unlocks: true,
  changes: [],
  alias,
  names,
  says: ({ status, error }) =>
    status === 'success'
      ? { verdict: 'success' }
      : {
          verdict: 'failure',
          reason: error || unclear[1],
        },
});

export const unlockWithMpin: Service<
  { preloginreq: { userId: UserId; pin: string; functionId: 'VALIDATETPINACCDETS' } },
  { preloginResponse?: Unlocked & { loginResponse?: CredentialFailure & { status?: string } } }
> = {
  name: 'PreLoginServices_Req',
  callId: 'PreLoginServices',
  failure: { any: unclear, network: unclear, otherStatus: unclear },
};

interface Paid extends Pick<PaidAnswer, 'exectime' | 'error'> {
  /** "0" when the payment was made. */
  statuscode?: string;
  bankRefno?: string;
  rechargeUrnNo?: string;
}

/** A payment from unlocked accounts. `More` is what its service answers in addition. */
export type PaymentBeforeLogin<Request extends object = object, More = unknown> = OrderService<
  { threeFactorAuthReq: Request & { PinNo: string } },
  { threeFactorAuthRes?: { loginResponse?: { status?: string }; transferresponse?: Paid & More } }
>;

export const payingBeforeLogin = <Request extends object, More>(
  name: string,
): PaymentBeforeLogin<Request, More> => ({
  name,
  changes: [],
  proof: 'none',
  callId: 'TransferAuth',
  says({ threeFactorAuthRes: { loginResponse, transferresponse: answer } = {} }): Said {
    if (!answer) {
      const isRefused = loginResponse?.status === 'false';
      return isRefused ? { verdict: 'failure', reason: wrongPin } : {};
    }
    const { statuscode, bankRefno, rechargeUrnNo, exectime, error } = answer;
    const status = meant(statuscode, codes, 'failure');
    return readPaid({ status, exectime, error }, rechargeUrnNo || bankRefno);
  },
});
