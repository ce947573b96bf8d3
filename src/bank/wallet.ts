import { allOf, codes, meant, statuses } from './answers.ts';
import { type FundsRefusal, fundsNotice } from './funds.ts';
import type { UserId } from './ids.ts';
import { type PaymentAnswer, readPaid } from './paid.ts';
import type { ChangeService, Notice, OrderService, Said, Service } from './service.ts';

/** A prepaid card, bound to a mobile number: the customer's own, or that of somebody they top up. */
export interface WalletCard {
  cardName: string;
  /** "self" or "beneficiary", in any case. */
  type: string;
  cardId: string;
  mobileNo: string;
}

export const typeOf = ({ type }: Pick<WalletCard, 'type'>): string => String(type ?? '').toLowerCase();

export const isOwn = (card: Pick<WalletCard, 'type'>): boolean => typeOf(card) === 'self';

interface Answer {
  status: string;
  code?: string;
  message?: string;
  response?: WalletCard[];
}

const done = ({ status, code, message }: Answer): Said => ({
  verdict: allOf(meant(status, statuses), meant(code, codes)),
  reason: message,
});

/** Whether the customer has a wallet: code "0", with its cards, or "1". */
export const findWallet: Service<{ action: 'validate' }, Answer> = {
  name: 'OnUsWalletAPI_Register',
  says: ({ status, code, message }) => ({
    verdict: allOf(meant(status, statuses, 'failure'), meant(code, { '0': 'success', '1': 'success' })),
    reason: message,
  }),
};

/** The bank needn't say more than that it has run well. */
export const registerWallet: ChangeService<{ action: 'register' }, Answer> = {
  name: 'OnUsWalletAPI_Register',
  changes: ['walletCards'],
  says: (answer) => (answer.code ? done(answer) : done({ ...answer, code: '0' })),
};

const manage = { name: 'OnUsWalletAPI_ManageBeneficiary', callId: 'ManageBeneficiary' };

export const listCards: Service<{ action: 'FETCHCARDS' }, Answer> = {
  ...manage,
  says(answer) {
    const said = done(answer);
    const isRemark = said.reason && said.verdict !== 'success' && answer.status === 'success';
    return isRemark ? { verdict: 'empty', notice: ['PLQ-INFORMATION', said.reason] } : said;
  },
};

/** The answer has the remaining cards. The reason of any refusal except "1" isn't written for customers. */
export const removeWalletCard: ChangeService<
  { action: 'DELETECARD'; cardId: string; MobileNo: string },
  Answer
> = {
  ...manage,
  changes: ['walletCards'],
  says(answer) {
    const reason = answer.code === '1' ? answer.message : '';
    const notice: Notice = ['PLQ-INFORMATION', reason || 'Please try again later'];
    return { verdict: done(answer).verdict, reason, notice };
  },
};

export const fetchCardBalance: Service<
  { PZWalletReq: { Service: 'GETBAL'; Request: { 'ns2:cardQuery': string } } },
  { PZWalletRes: { Status: string; Response?: { cardBalance?: string }; ErrorMessage?: string } }
> = {
  name: 'OnUsWalletAPI',
  says({ PZWalletRes: { Status, ErrorMessage: reason } }) {
    return {
      verdict: meant(Status, codes, 'failure'),
      notice: reason ? ['PLQ-INFORMATION', reason] : undefined,
    };
  },
};

/** The bank's own check: of the account, of the day's limits, and of what the wallet may hold. */
export const checkTopUp: Service<
  { AvlBal: { AcctNum: string; tranAmount: string; cardBalance: string; transactionType: string } },
  FundsRefusal & { response: string }
> = {
  name: 'AvlBalServerValidation_Req',
  callId: 'FundTransferVal',
  says: (answer) => ({
    verdict: meant(answer.response, statuses, 'failure'),
    notice: fundsNotice(answer, {
      'QZR-FTVAL-002': 'Maximum number of allowed transactions per day is <#> .You have exceeded the limit.',
      'QZR-FTVAL-006': 'Wallet balance should not exceed Per day Limit of Rs.<#> at any point of time.',
    }),
  }),
};

export const topUpCard: OrderService<
  {
    FromAcc: string;
    UserId: UserId;
    FromAccType: string;
    FromProdCode: string;
    cardId: string;
    cardName: string;
    cardMobileNo: string;
    productCode: string;
    TranAmt: string;
    cardBalance: string;
    TranType: string;
  },
  PaymentAnswer & { transUrnNo?: string }
> = {
  name: 'ThreeFactorAuth_PZWallet_Recharge',
  changes: [],
  alias: undefined,
  names: ['PZWallet.Recharge.launchAuthDiv', 'PZWallet.Recharge.validateAuthCB'],
  isOlder: true,
  says: (answer) => readPaid(answer, answer.transUrnNo),
};

export const transactionKinds = { payments: 'Sale', topUps: 'Recharge' } as const;

export interface WalletTransaction {
  transactionDate: string;
  description: string;
  amount: string;
}

/** Without transactions, the answer is empty or has its own status. */
export const fetchWalletStatement: Service<
  { mobileNo: string; walletNumber: string; startDate: string; endDate: string; tranType: string },
  { response: '' | { status: string; currentTransactions?: WalletTransaction[] } }
> = {
  name: 'PZwallet_StatementView_Req',
  says({ response }) {
    const verdict = meant(response ? response.status : '', statuses) ?? 'empty';
    const none = 'No transaction available for the selected period.';
    return {
      verdict,
      notice: verdict === 'failure' ? ['PLQ-INFORMATION', 'Cannot view statement'] : ['PLQ-ERROR', none],
    };
  },
};
