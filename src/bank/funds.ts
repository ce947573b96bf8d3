import { figures } from '../runtime/formats/numbers.ts';
import { meant, statuses, technical, unclear } from './answers.ts';
import type { UserId } from './ids.ts';
import type { HolderAnswer, HolderSearch } from './payees.ts';
import type { Notice, Service } from './service.ts';

/** Why the bank has refused a transaction. "<#>" is the amount or number that it names. */
const refusals: Record<string, string> = {
  'QZR-FTVAL-001': 'You have exceeded your daily transaction limit of Rs.<#>',
  'QZR-FTVAL-002': 'You have exceeded the maximum number of transactions per day <#>',
  'QZR-FTVAL-003': 'Minimum transaction amount should be Rs.<#>',
  'QZR-FTVAL-004': 'Maximum per transaction amount Rs.<#> exceeded',
  'QZR-FTVAL-005': 'Insufficient Balance in your account',
};

export interface FundsRefusal {
  errorcode?: string;
  amount?: string;
  error?: string;
}

/** Why an account can't pay. `own` has a payment's own texts for these codes, or for further ones. */
export function fundsNotice(reply?: FundsRefusal, own: Record<string, string> = {}): Notice {
  const { errorcode = '', amount, error } = reply ?? {};
  const isCount = errorcode === 'QZR-FTVAL-002';
  const named = (isCount ? amount : figures(amount)) ?? '';
  const text = (own[errorcode] ?? refusals[errorcode])?.replace('<#>', () => named) ?? error;
  return text ? ['PLQ-INFORMATION', text] : technical;
}

interface FundsAnswer extends FundsRefusal {
  response?: string;
}

const refusalOf = (answer: FundsAnswer) => (answer.response === 'failure' ? fundsNotice(answer) : undefined);

export const checkBalance: Service<
  { AvlBal: { custId: UserId; AcctNum: string; tranAmount: string } },
  FundsAnswer & { isBillerFlucating?: string; message?: string }
> = {
  name: 'AvailBalVal_Req',
  callId: 'AvailBalVal',
  says: (answer) => ({ verdict: meant(answer.response, statuses), notice: refusalOf(answer) ?? unclear }),
  // The verdict counts even if the bank calls the whole reply a failure.
  failure: { reason: refusalOf, any: unclear, otherStatus: unclear, network: unclear },
};

/** What the debited account holds, now and after the payment. */
export interface Balances {
  tranAvlBal: string;
  remAvlBal: string;
}

/** A transfer or payment, before the customer confirms it. */
export interface CheckedPayment {
  custId: UserId;
  fromAcctNum: string;
  fromprodcode: string;
  toAcctNum: string;
  toprodcode: string;
  tranAmount: string;
  channel: 'MOBILE';
  transactionType: string;
  /** How a payee is found by mobile number. */
  impsFlowType?: 'IMPS MMID' | 'IMPS BankName';
  /** An instruction moves no money yet. */
  selectedTransferValue?: 'SI';
}

/** Whether a payment is within the customer's limits and balance. */
export const checkLimits: Service<{ FundsTransfer: CheckedPayment }, FundsAnswer & Partial<Balances>> = {
  name: 'FundTransferVal_Req',
  callId: 'FundTransferVal',
  says: (answer) => ({ verdict: meant(answer.response, statuses, 'failure'), notice: fundsNotice(answer) }),
};

/** How much the customer may send with one kind of payment, in rupees, or why they can't. */
interface Allowed {
  MAX_LIMIT_PER_TXN?: string;
  PER_DAY_LIMIT?: string;
  MIN_LIMIT_PER_TXN?: string;
  errorMessage?: string;
}

/** The first record has the limits. The second has the holder of the payee's account, if the request asked for it. */
export type LimitReply = (Allowed & { BenfNameSearchRes?: HolderAnswer })[];

export const fetchLimits: Service<
  {
    TRANSACTIONTYPE: string;
    CHANNEL?: string;
    appVersion?: string;
    FETCHTYPE?: 'FT_LIMIT' | 'BEN_NAME' | 'FT_LIMIT_BEN_NAME';
    BenefNameSearch?: HolderSearch;
  },
  LimitReply
> = { name: 'FetchFTLimit' };
