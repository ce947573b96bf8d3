import { readInnerAnswer } from '../runtime/server/usualForms.ts';
import { asText } from '../runtime/values.ts';
import { meant, statuses, technical } from './answers.ts';
import type { CustomerId } from './ids.ts';
import type { ChangeService, FailureRules, Service } from './service.ts';

/** What the bank keeps a daily limit for. */
export const limitTypes = ['IMPS_IFSC', 'PAYMENT', 'FASTAG', 'NEFT', 'RTGS', 'WITHIN'] as const;
export type LimitType = (typeof limitTypes)[number];

/** A limit as the bank keeps it, in rupees a day. */
export interface LimitRecord {
  TxnType: LimitType;
  CurrentLimit: string;
  MinLimit: string;
  MaxLimit: string;
}

/** Without records there are no limits, which can't be. */
const failure: FailureRules = {
  codes: { 'VYL-FM-EX-038': ['QZR-REX-0'] },
};

const limits = { name: 'GetTransferLimit', callId: 'ChangeTransferLimit', failure };

interface Asked<Request> {
  ChangeTransferLimit: { Request: Request & { CustomerId: CustomerId; Channel: 'MOBILE' } };
}

/** The reply has the limits as a text, which `limitsIn` reads. */
export const fetchDailyLimits: Service<
  Asked<{ InterfaceId: 'GetTransferLimit' }>,
  { Status: string; Response?: string }
> = {
  ...limits,
  says: (answer) => ({
    verdict: limitsIn(answer).length > 0 ? meant(answer.Status, statuses) : undefined,
    notice: ['PLQ-ERROR-001', 'Unable to retrive data.'],
  }),
};

export const limitsIn = ({ Response }: { Response?: string }): LimitRecord[] =>
  [readInnerAnswer<LimitRecord[]>(Response || '[]')].flat();

interface Change {
  InterfaceId: 'DecreaseLimit' | 'IncreaseLimit';
  CurrentLimit: string;
  NewLimit: string;
  TxnType: LimitType;
  /** The MPIN for a lower limit; for a higher one the internet banking password, an Aadhaar OTP or a debit card. */
  AuthType: 'mPIN' | 'IB' | 'AC' | 'DC';
  PinNo?: string;
  LimitType: 'D' | 'I';
}

const refused =
  'We are facing some technical difficulties in processing your request. Kindly try again later.';

export const changeDailyLimit: ChangeService<
  Asked<Change>,
  {
    CTLResponse?: { Error?: string; Status?: string; Response?: string };
    loginResponse?: { status?: string; RESULT?: string };
  }
> = {
  ...limits,
  changes: [],
  /** The answer is "Success", or "Failure~" followed by a reason. */
  says({ CTLResponse: answer, loginResponse }) {
    const error = answer?.Error;
    if (error || !answer) return { verdict: 'failure', reason: error || loginResponse?.RESULT || refused };
    if (meant(answer.Status, statuses) !== 'success') return { verdict: 'failure', reason: refused };
    const { Result } = readInnerAnswer<{ Result?: string }>(answer.Response!);
    const [word, reason] = asText(Result).split('~');
    return meant(word, statuses) === 'success'
      ? { verdict: 'success' }
      : { verdict: 'failure', reason: reason || refused };
  },
};

/** Limits above the highest that customers can set themselves: the bank decides on them. */
interface HigherLimit<Request> {
  changeTransferMoreLimit: Request & { custId: CustomerId; appId: string; channel: 'MOBILE' };
}

const higher = { name: 'MoreTransferLimit', failure };

export const listHigherLimits: Service<
  HigherLimit<{ ifaceId: 'MoreTransferLimit_Query' }>,
  { status: string; ResponseArray?: { trans_type: LimitType; auth_status: string }[] }
> = {
  ...higher,
  says: ({ status }) => ({
    verdict: meant(status, statuses),
    notice: ['PLQ-ERROR', 'Geting error while fetching the data.'],
  }),
};

export const askHigherLimit: ChangeService<
  HigherLimit<{ ifaceId: 'MoreTransferLimit_New'; transactionType: LimitType; reqLimitAmount: string }>,
  { status: string }
> = {
  ...higher,
  changes: [],
  says({ status }) {
    const verdict = meant(status, statuses);
    if (verdict === 'success') return { verdict };
    return { verdict, reason: 'We are facing some technical dificulties, Please try again after some time.' };
  },
};

export const checkBankingPassword: Service<
  { IBRequest: { UserId: CustomerId; IBPin: string } },
  { loginResponse: { Status: string; RESULT?: string } }
> = {
  name: 'IBPinValidation',
  says: ({ loginResponse: { Status, RESULT } }) => ({
    verdict: meant(Status, statuses),
    notice: RESULT ? ['PLQ-ERROR-001', RESULT] : technical,
  }),
  failure: { any: technical, network: technical, otherStatus: technical },
};

export interface TypedCard {
  cardNumber: string;
  expDateMonth: string;
  expDateYear: string;
}

export const checkDebitCard: Service<
  { CardValReq: TypedCard & { UserID: CustomerId; cardPin: string } },
  { CardValRes: { status?: string; error?: string } }
> = {
  name: 'DebitCardValidation_Req',
  callId: 'DebitCardValidation',
  // An error counts, whatever the status beside it.
  says: ({ CardValRes: { status, error } }) => ({
    verdict: error ? 'failure' : meant(status, statuses),
    notice: error ? ['PLQ-ERROR-001', error] : technical,
  }),
};
