import { listed, lookedUp } from './answers.ts';
import type { Enveloped } from './envelope.ts';
import type { UserId } from './ids.ts';
import type { Service } from './service.ts';

/** The financial years that have certificates. */
export const fetchFinancialYears: Service<
  { custId: UserId; appVersion: string },
  { FinancialYearDetails: string[] }
> = {
  name: 'FetchFinancialYear',
  callId: '',
  says: ({ FinancialYearDetails: years }) => ({ verdict: years.length > 0 ? 'success' : 'empty' }),
};

/** Kind of an account: current, savings, overdraft, cash credit, term or recurring deposit, loan, other. */
export type AccountKind = 'CA' | 'SB' | 'OD' | 'CC' | 'TD' | 'RD' | 'LN' | 'OT';

export interface AccountRecord {
  Flg: AccountKind;
  /** A deposit has the account's number, "/" and its own. */
  Accountno: string;
  BalAvailable: string;
  CurrencyCode: string;
  NetWithdrawablebalance: string;
  /** Set by screens that offer a loan to be repaid: its card shows what is owed, not what could still be drawn. */
  isOwed?: true;
  DebitEnabled: string;
  /** The customer's relation to the account: sole owner, joint holder and so on. */
  RelationType: string;
  ProductCode: string;
  Productname: string;
  IFSC_CODE: string;
  BRANCH_DET: string;
  BRN_CODE: string;
}

export interface CustomerRecord {
  CUSTOMERDET: Record<string, string>;
  AccountDet: AccountRecord[];
}

export const fetchCustomerRecord: Service<object, Enveloped<CustomerRecord>> = {
  name: 'Customer360_Req',
  callId: 'Customer360',
  says: (reply) => lookedUp(reply, ({ CUSTOMERDET }) => CUSTOMERDET),
};

/** Asks the payment switch for a balance, whose elements have numbers. */
export const fetchBalance: Service<
  { Message_Req: { 2: string; 102: string; type: string; header: string } },
  { Message_Res: { 39?: string; 54?: string } }
> = {
  name: 'BalanceEnquiry_Req',
  callId: 'BalanceEnquiry',
  says: ({ Message_Res: message }) => ({ verdict: Number(message[39] || NaN) === 0 ? 'success' : 'failure' }),
};

/** The relations to an account that allow a customer to pay from it. */
export const fetchPayingRelations: Service<
  { tbMbRelationtype: { appid: string } },
  { tbMbRelationtype?: { relationtype: string }[] }
> = {
  name: 'RelationTypeVal_Query',
  callId: 'RelationTypeVal',
  says: (answer) => ({ verdict: listed(answer, answer.tbMbRelationtype) }),
};

/** One of the bank's switches: "N" blocks the screen or feature that it names. */
export interface BlockParameter {
  PARAM_NAME: string;
  PARAM_VALUE: string;
  MESSAGE?: string;
}

export const fetchSwitches: Service<object, BlockParameter[]> = {
  name: 'FetchQZRBlockOutParam',
  says: (switches) => ({ verdict: switches.every(({ PARAM_NAME }) => PARAM_NAME) ? 'success' : undefined }),
};
