/*
 * Reads and changes the MMID of an account, and the default account for payments to the customer's
 * mobile number. Each pair of services shares one name, so the request itself tells the bank what
 * is wanted: `Option` for an MMID, `Action` or `RequestType` for the default account.
 */
import { meant } from './answers.ts';
import type { Envelope } from './envelope.ts';
import type { CustomerId } from './ids.ts';
import type { ChangeService, Notice, Service } from './service.ts';

type AboutMmid<Option> = Envelope<{ Option: Option; selAcct: string; mobno: string; Module: '1' }>;

interface MmidAnswer {
  result: {
    ResponseCode: string;
    /** The MMID, or a text about it. */
    ResponseDesc?: string;
  };
}

const mmid = { name: 'GenerateMMID_Req', callId: 'GenerateMMID' };

/** The MMID of an account, or a refusal if it has none. */
export const fetchMmid: Service<AboutMmid<'MMIDRev'>, MmidAnswer> = {
  ...mmid,
  // Any non-empty code counts as success, even a refusal, so callers must read `ResponseCode`
  // themselves before they take `ResponseDesc` for an MMID.
  says: ({ result }) => ({ verdict: result.ResponseCode ? 'success' : undefined }),
};

export const changeMmid: ChangeService<AboutMmid<'MMIDGen' | 'MMIDCan'>, MmidAnswer> = {
  ...mmid,
  changes: [],
  says: ({ result: { ResponseCode, ResponseDesc } }) => ({
    verdict: meant(ResponseCode, { '00': 'success' }, 'failure'),
    reason: ResponseDesc,
  }),
};

const accountUnknown: Notice = [
  'PLQ-ERROR',
  'We are facing some technical difficulties in processing your request. Kindly try again later.',
];

/** The account that receives payments to the customer's mobile number, if the customer has chosen one. */
export const fetchDefaultAccount: Service<
  { Action: 'CHECK_DEFAULT'; CustomerId: CustomerId },
  { status: string; response?: { AccountNo: string } }
> = {
  name: 'IMPSMMIDMaintenance',
  // Status "1" succeeds without an account, while "0" needs an `AccountNo`. A "0" with an empty
  // one leaves the verdict undefined.
  says: ({ status, response }) => ({
    verdict: status === '1' || (status === '0' && response?.AccountNo) ? 'success' : undefined,
    notice: accountUnknown,
  }),
  failure: { any: accountUnknown, network: accountUnknown, otherStatus: accountUnknown },
};

const notProcessed = 'Failed to process the MMID maintenance request. Please try again later.';
const difficulties = 'We are facing some technical difficulties. Please try again later.';

export const changeDefaultAccount: ChangeService<
  { AccountID: string; MobileNumber: string; RequestType: '0' | '1'; CustomerId: CustomerId },
  { status: string; response?: { ErrorCode?: string; ErrorMessage?: string; ReplyText?: string } }
> = {
  name: 'IMPSMMIDMaintenance',
  changes: [],
  says({ status, response = {} }) {
    if (status !== '0') return { verdict: 'failure', reason: notProcessed };
    const { ErrorCode = '', ErrorMessage: said = '' } = response;
    // Code and text must agree: "00" with "SUCCESS" passes, but "00" with "Failure" is a failure.
    if (['00', '0'].includes(ErrorCode) && /^success$/i.test(said)) return { verdict: 'success' };
    // A bare "Technical Error" tells the customer nothing, so `difficulties` replaces it. An empty
    // text counts as plain and falls through to `notProcessed`. `ReplyText` goes before both.
    const isPlain = !/^(failure|technical error)$/i.test(said);
    return {
      verdict: 'failure',
      reason: response.ReplyText || (isPlain ? said || notProcessed : difficulties),
    };
  },
};
