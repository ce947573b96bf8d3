import type { AccountRecord } from './accounts.ts';
import { codes, given, meant, type Reason, reasonOf, remarkOf, statuses, technical } from './answers.ts';
import type { OrderService, Said, Service } from './service.ts';

interface Answer extends Reason {
  status: string;
}

export interface AccountPairs {
  DepositAccList?: AccountRecord[];
  DebitAccList?: AccountRecord[];
}

/**
 * "success" always means success. Any other word, or none, is a refusal if there is a reason. Without one the money may
 * have moved, just as it may if the systems behind the service haven't answered.
 */
const done = (status: string, reason?: string): Said['verdict'] =>
  meant(status, statuses) ?? (reason && status !== 'servererror' ? 'failure' : undefined);

export interface ClosureReason {
  FeedBackCode: string;
  FeedBackDesc: string;
}

export interface Closures extends AccountPairs {
  FeedbackDetails?: ClosureReason[];
}

/** What a closure pays, under the names that the deposit's own service uses. */
export type ClosureAmounts = Record<string, string | undefined>;

interface ClosureAccounts {
  txnBranch: string;
  DepositAccNo: string;
  DepositNo: string;
  CreditAccNo: string;
}

interface ClosureRequest extends Partial<ClosureAccounts> {
  depositType: 'FD' | 'RD';
  /** The deposits that can be closed, or what the closure of one pays. */
  ValType: 'INIT' | 'VALIDATE';
}

/** The services for term and recurring deposits differ in the name of the member that holds everything. */
type AskClosure<Response> = Service<
  { NewVersion?: 'Y'; TDRedemptionValReq?: ClosureRequest; RDRedemptionValReq?: ClosureRequest },
  AboutClosure<Answer & { response: Response }>
>;

interface AboutClosure<Held> {
  TDRedemptionValRes?: Held;
  RDRedemptionValRes?: Held;
}

export const closureAnswer = <Held>(reply: AboutClosure<Held>): Held =>
  (reply.TDRedemptionValRes || reply.RDRedemptionValRes)!;

const fetchesClosures: AskClosure<Closures>['says'] = (reply) => {
  const answer = closureAnswer(reply);
  return { verdict: given(answer.response, meant(answer.status, codes, 'failure')), ...reasonOf(answer) };
};

export const fetchTermClosures: AskClosure<Closures> = {
  name: 'TDRedemptionValidator',
  callId: '',
  says: (reply) => ({ ...fetchesClosures(reply), ...remarkOf(closureAnswer(reply)) }),
};

export const fetchRecurringClosures: AskClosure<Closures> = {
  name: 'RDRedemptionValidator',
  callId: '',
  says: fetchesClosures,
  failure: { any: technical },
};

const checksClosure: AskClosure<{ DepositEnqRes: ClosureAmounts }>['says'] = (reply) => {
  const answer = closureAnswer(reply);
  const verdict = answer.response?.DepositEnqRes && meant(answer.status, codes, 'failure');
  return { verdict, ...reasonOf(answer) };
};

export const checkTermClosure: AskClosure<{ DepositEnqRes: ClosureAmounts }> = {
  name: 'TDRedemptionValidator',
  says: checksClosure,
};

export const checkRecurringClosure: AskClosure<{ DepositEnqRes: ClosureAmounts }> = {
  name: 'RDRedemptionValidator',
  says: checksClosure,
};

type CloseDeposit = OrderService<
  {
    Request: ClosureAccounts & {
      depositType: 'FD' | 'RD';
      newVersion?: 'Y';
      feedback: string;
      remarks: string;
      Amount: string;
    };
  },
  { applnResponse: Answer & { response?: { DepositEnqRes?: { externalReferenceNo?: string } } } }
>;

const closes: CloseDeposit['says'] = ({ applnResponse: answer }) => {
  const said = reasonOf(answer);
  const reference = answer.response?.DepositEnqRes?.externalReferenceNo;
  return { verdict: done(answer.status, said.reason), reference, ...said };
};

export const closeTermDeposit: CloseDeposit = {
  name: 'FDClosureThreefactorAuth',
  changes: ['nominees'],
  alias: 'DEPOSITS_FD_REDEMPTION',
  names: ['FD_Redemption.launchAuthDiv', 'FD_Redemption.validateAuthCB'],
  says: closes,
};

export const closeRecurringDeposit: CloseDeposit = {
  name: 'RDClosureThreefactorAuth',
  changes: ['nominees'],
  alias: 'DEPOSITS_RD_REDEMPTION',
  names: ['RD_Redemption.launchAuthDiv', 'RD_Redemption.validateAuthCB'],
  says: closes,
};

/** The recurring deposits that accept more than their instalments. */
export const fetchTopUps: Service<
  { RDTopUpValReq: { modeType: 'FLEXI_TOPUP' | 'ADVANCE_TOPUP'; ValType: 'INIT' } },
  { RDTopUpValRes: Answer & { response: AccountPairs } }
> = {
  name: 'RDFlexiAdvanceTopUpValidator',
  says: ({ RDTopUpValRes: answer }) => ({
    verdict: given(answer.response, meant(answer.status, codes, 'failure')),
    ...reasonOf(answer),
  }),
  failure: { any: technical },
};

export const checkDepositTopUp: Service<
  {
    RDServiceValReq: {
      DepositType: 'FLEXITOPUP' | 'ADVANCETOPUP';
      DepositAccNo: string;
      CASANo: string;
      Amount: string;
    };
  },
  { RDServiceValRes: Reason & { Status: string } }
> = {
  name: 'RDDepositServiceValidator',
  says: ({ RDServiceValRes: answer }) => ({
    verdict: meant(answer.Status, codes, 'failure'),
    ...reasonOf(answer),
  }),
};

type TopUpDeposit = OrderService<
  {
    Request: {
      TransactionBranch: string;
      RDAccountNumber: string;
      InstalAmount: string;
      CasaAccountNumber: string;
    };
  },
  { applnResponse: Answer & { response?: Reason & { ExternalReferenceNo?: string } } }
>;

const topsUp: TopUpDeposit['says'] = ({ applnResponse: answer }) => {
  const inner = reasonOf(answer.response);
  const said = inner.reason ? inner : reasonOf(answer);
  return {
    verdict: done(answer.status, said.reason),
    reference: answer.response?.ExternalReferenceNo,
    ...said,
  };
};

export const topUpDeposit: TopUpDeposit = {
  name: 'RDFlexiTopUpThreefactorAuth',
  changes: [],
  alias: 'DEPOSITS_RD_FLEXI_TOPUP',
  names: ['RD_FlexTopup.launchAuthDiv', 'RD_FlexTopup.validateAuthCB'],
  says: topsUp,
};

export const payDepositAhead: TopUpDeposit = {
  name: 'RDAdvancePaymentThreefactorAuth',
  changes: [],
  alias: 'DEPOSITS_RD_ADVANCEPAYMENT',
  names: ['RD_AdvancePayment.launchAuthDiv', 'RD_AdvancePayment.validateAuthCB'],
  says: topsUp,
};
