import { meant, statuses } from './answers.ts';
import {
  aggregatorUnavailable,
  answeredByBillDesk,
  type BillDeskAnswer,
  type BillDeskHeader,
  type BillDeskReply,
  noAnswer,
  type PayingAccount,
} from './billDesk.ts';
import type { Biller, BillerRegistration, ParameterValue } from './billerRecords.ts';
import type { CustomerId } from './ids.ts';
import type { OrderService, Said, Service } from './service.ts';

export const listRegistrations: Service<
  { BillDeskReqHeader: BillDeskHeader },
  BillDeskReply<(BillerRegistration & { billerObj?: Biller[] })[]>
> = {
  name: 'DIZViewBillerAccount',
  callId: 'ViewBiller',
  ...answeredByBillDesk(),
};

interface Changed {
  billeraccountid?: string;
  registration_date?: string;
  modified_date?: string;
  deletion_date?: string;
}

interface ChangeAnswer {
  status?: string;
  errorMessage?: string;
  exectime?: string;
  BillDeskRes?: BillDeskAnswer<Changed> & { error_code?: string };
}

/** The outcome of a change. A success may come without any details. */
function readChange({ status, errorMessage, exectime, BillDeskRes }: ChangeAnswer = {}): Said {
  const { StatusCode, Status, error_code, ErrorResponse, Response } = BillDeskRes ?? {};
  const code = error_code || ErrorResponse?.error_code;
  const message = ErrorResponse?.message;
  // A reason without a code is a refusal too, unless the change comes with it.
  if (code || (message && !Response) || meant(status, statuses) === 'failure') {
    return { verdict: 'failure', reason: message || errorMessage };
  }
  const said = [status, Status].filter(Boolean).map((word) => meant(word, statuses));
  const isDone =
    said.length > 0 && said.every((verdict) => verdict === 'success') && (StatusCode || '200') === '200';
  if (!BillDeskRes || !isDone) return { isUnclear: true, reason: message || errorMessage };
  const { registration_date, modified_date, deletion_date } = Response ?? {};
  // A registration keeps the dates of earlier changes.
  return { verdict: 'success', time: deletion_date || modified_date || registration_date || exectime };
}

/** A change to a registration, or to a payment that is still to come. */
interface PlainRequest<Action extends string> {
  Request: { BillDeskReqHeader: BillDeskHeader; ActionType: Action };
}

interface RequestWith<Action extends string, Body> {
  Request: PlainRequest<Action>['Request'] & { BillDeskReqBody: Body };
}

export interface ChangeReply {
  applnResponse?: ChangeAnswer;
}

type Names = [opened: string, result: string];

const changing = <Request extends object>(
  alias: string | undefined,
  names: Names,
): OrderService<Request, ChangeReply> => ({
  name: 'HBDBBPSThreefactorAuth',
  changes: ['registeredBillers'],
  alias,
  names,
  says: ({ applnResponse }) => readChange(applnResponse),
});

/** The terms on which a biller is registered, and the values by which it knows the customer. */
interface Terms {
  authenticators: ParameterValue[];
  autopay_status?: string;
  autopay_amount?: string;
  payment_account?: PayingAccount;
  currency?: string;
  metadata?: object;
}
interface NewTerms extends Terms {
  billerid: string;
  biller_category: string;
  short_name: string;
}

export type Addition = RequestWith<'ADDBILLER' | 'ADDBILLER_AUTOPAY', NewTerms>;
export const addBiller = changing<Addition>('BILL_PAY_ADD_BILLER', ['launchOTPAuthDiv', 'addBillerCallback']);
export const addAutopay = changing<Addition>('BILL_PAY_AUTO_PAYMENT_ADD', [
  'launchAutoPayAuthDiv',
  'addAutoPayCallback',
]);

export type BillerChange = RequestWith<'MODIFIYBILLER', NewTerms>;
export const changeAutopay = changing<BillerChange>('BILL_PAY_AUTO_PAYMENT_MODIFY', [
  'launchAutoPayAuthDiv',
  'modifyAutoPayCallback',
]);
/** The biller stays registered, with all the values by which it knows the customer. */
export const stopAutopay = changing<RequestWith<'MODIFIYBILLER', Terms>>('BILL_PAY_AUTO_PAYMENT_STOP', [
  'launchOTPAuthDivDelete',
  'stopAutoPayCallback',
]);

type Deletion = PlainRequest<'DELETEBILLER'>;
export const deleteBiller = changing<Deletion>('BILL_PAY_DELETE_BILLER', [
  'launchOTPAuthDivDelete',
  'deleteBillerCallback',
]);
/** This request says itself what it is. */
export const deleteAutopay = changing<
  Deletion & { TXN_Type: string; TXN_Module: string; TXN_ShortName: string }
>(undefined, ['launchOTPAuthDivDelete', 'deleteBillerAutoPayCallback']);

const scheduling = <Request extends object>(action: string): OrderService<Request, ChangeReply> => ({
  ...changing(action, [
    'BBPS_Threefactor.launchAuthPreApproved',
    'BBPS_Threefactor.validatePreApprovedLoansAuthCB',
  ]),
  // The dates beside the payment are those of the biller's registration.
  says: ({ applnResponse }) => ({ ...readChange(applnResponse), time: applnResponse?.exectime }),
});

/** Pays a bill of a registered biller on a later day. */
export const schedulePayment =
  scheduling<
    RequestWith<
      'MODIFY_SCHEDULE_PAYMENT',
      {
        billid: string;
        payment_amount: string;
        payment_account: PayingAccount;
        schedule_date: string | undefined;
      }
    >
  >('MODIFY_SCHEDULE_PAYMENT');
export const movePayment =
  scheduling<RequestWith<'RE_SCHEDULE_PAYMENT', { schedule_date: string | undefined }>>(
    'RE_SCHEDULE_PAYMENT',
  );
export const stopPayment = scheduling<PlainRequest<'STOP_SCHEDULE_PAYMENT'>>('STOP_SCHEDULE_PAYMENT');

interface OlderReply {
  applnResponse?: Omit<ChangeAnswer, 'BillDeskRes'> & {
    response?: Pick<ChangeAnswer, 'BillDeskRes'> & {
      BillerResp?: { billerAccountId?: string; registration_date?: string };
    };
  };
}

/** The older screen doesn't name the change: with a body it adds, without one it deletes. */
const changingOlder = <Request extends object>(taken: string): OrderService<Request, OlderReply> => ({
  name: 'HBDBBPSThreefactorAuth',
  changes: ['registeredBillers'],
  alias: undefined,
  names: ['launchOTPAuthDiv', taken],
  isOlder: true,
  // This service puts the aggregator's answer in another envelope.
  says({ applnResponse: { response, ...answer } = {} }) {
    const BillDeskRes = { ...response?.BillDeskRes, Response: response?.BillerResp };
    return readChange({ ...answer, BillDeskRes });
  },
});

export const addOlderBiller = changingOlder<{
  BillDeskReqHeader: BillDeskHeader;
  BillDeskReqBody: Omit<NewTerms, 'autopay_status' | 'autopay_amount' | 'payment_account' | 'currency'>;
}>('addBillerCallback');
export const deleteOlderBiller = changingOlder<{ BillDeskReqHeader: BillDeskHeader }>('deleteBillerCallback');

const ownText = { any: 'own text', withoutText: aggregatorUnavailable } as const;

/** Removes a biller from the aggregator, and its autopay too. The aggregator may answer without details. */
export const forgetBiller: OrderService<
  { BillDeskReqHeader: BillDeskHeader },
  { BillDeskRes?: { billeraccountid?: string; ErrorResponse?: { message?: string } } }
> = {
  name: 'DIZDeleteBillerAccount',
  changes: ['registeredBillers'],
  proof: 'none',
  says({ BillDeskRes: answer }) {
    if (!answer) return {};
    const { billeraccountid: reference, ErrorResponse } = answer;
    const isRefused = Object.values(ErrorResponse ?? {}).some(Boolean);
    return isRefused
      ? { verdict: 'failure', reason: ErrorResponse?.message || noAnswer[1] }
      : { verdict: 'success', reference };
  },
  failure: ownText,
};

/*
 * The bank's own billers, which it had before it joined the national network.
 */

export interface OwnParameter {
  LableName: string;
  RegExValidation: string;
  ValidationMessage: string;
}

export interface OwnBiller {
  BillerId: string;
  BillerFullName: string;
  BillerCategory: string;
  /** "Y": the biller's bills are fetched, and it is registered elsewhere. */
  BillfetchFlag: string;
  /** One part for each parameter, separated by "#". */
  NoOfAuthenticators: string;
  Authenticators: Record<string, OwnParameter[]>;
}

export const listOwnBillers: Service<
  { Biller: { userId: CustomerId; customerId: CustomerId; billerId: 'ALL' } },
  { Valid?: string; ErrorMessage?: string; BillerDetail: OwnBiller[] }
> = {
  name: 'FetchBillerList',
  says: ({ Valid, ErrorMessage }) =>
    Valid === 'Y'
      ? { verdict: 'success' }
      : {
          verdict: 'failure',
          notice: ErrorMessage ? ['PLQ-ERROR-001', ErrorMessage] : aggregatorUnavailable,
        },
  failure: ownText,
};

const changingOwn = <Request extends object>(
  name: string,
): OrderService<
  Request,
  { BillerResp?: { valid?: string; billerAccountId?: string; errorMessage?: string } }
> => ({
  name,
  changes: ['registeredBillers'],
  proof: 'none',
  says({ BillerResp: { valid, billerAccountId: reference, errorMessage } = {} }) {
    if (valid === 'Y') return { verdict: 'success', reference };
    return { verdict: 'failure', reason: errorMessage || aggregatorUnavailable[1] };
  },
  failure: ownText,
});

interface OwnRequest {
  userId: CustomerId;
  customerId: CustomerId;
}
/** The parameters follow as "AuthRef1" and so on. */
export const addOwnBiller = changingOwn<{
  Biller: OwnRequest & { billerId: string; shortName: string; [parameter: `AuthRef${number}`]: string };
}>('AddBiller');
export const deleteOwnBiller = changingOwn<{ Biller: OwnRequest & { billerAccountId: string } }>(
  'DeleteBiller',
);
