import { codes, given, listed, meant } from './answers.ts';
import { aggregatorUnavailable } from './billDesk.ts';
import type { CustomerId, UserId } from './ids.ts';
import { type PaymentAnswer, readPaid } from './paid.ts';
import type { Activation, PayeeRecord } from './payees.ts';
import type { ChangeService, FailureRules, Notice, OrderService, Service } from './service.ts';

/* The state electricity board. It answers with texts whose fields are separated by "|". */

const failure: FailureRules = {
  single: 'own text',
  otherCode: 'own text',
  withoutText: aggregatorUnavailable,
};

/** What a consumer has to pay. A letter at the end of the text says whether there is anything. */
export const fetchBoardBill: Service<
  { BillFetch: { consNo: string; mblCode: string; bnkCode: string } },
  { response?: string }
> = { name: 'TNEBBillFetch', failure };

export const trackBoardPayment: Service<
  { BillFetch: { trackid: string; consNo: string } },
  { data?: { status?: string } }
> = {
  name: 'TNEBbrokentxn',
  // The board may know nothing about a payment. Then the status is empty.
  says: ({ data }) => ({ verdict: given(data, 'success') }),
  failure: { ...failure, otherStatus: aggregatorUnavailable, network: aggregatorUnavailable },
};

export const payBoardBill: OrderService<
  {
    ConsumerNo: string;
    BillAmount: string;
    TrackId: string;
    FromAcc: string;
    FromAccType: string;
    TXN_Amt: string;
  },
  PaymentAnswer & { errorMsg?: string; tnebUrnNo?: string; tnebReceiptNo?: string; tnebBillAmt?: string }
> = {
  name: 'ThreeFactorAuth_TNEB',
  changes: [],
  alias: 'TNEB_BILL_PAYMENT',
  names: ['launchAuthDivTNEB', 'validateAuthTNEBCB'],
  says(answer) {
    const { errorMsg } = answer;
    const said = readPaid({ errorMessage: errorMsg, ...answer }, answer.tnebUrnNo);
    return { ...said, reason: errorMsg || said.reason };
  },
};

export interface BoardPayment {
  TRACKID: string;
  /** Begins with the region's code. */
  CONSUMERNO: string;
  /** As "05/09/2026". */
  TRANSACTIONDATE: string;
  AMOUNT?: string;
}

export const listBoardPayments: Service<{ custId: UserId }, { TNEBTransaction?: BoardPayment[] }> = {
  name: 'FetchTNEBTransaction',
  says: (answer) => ({ verdict: listed(answer, answer.TNEBTransaction) }),
};

/** How the list of payees marks consumers of the board. */
export const boardKind = 'T';

/**
 * A consumer whom the customer has saved, as the list of payees has them: `benaccno` is the consumer's number, beginning
 * with the region's code, and `branchname` the region's code and name, as "01-Chennai North".
 */
export interface BoardBiller extends Required<Pick<PayeeRecord, 'nickname' | 'benaccno' | 'branchname'>> {
  bentype: typeof boardKind;
  /** The consumer's name. */
  payeeadd1: string;
}

export interface NewBoardBiller extends Activation {
  custid: CustomerId;
  bentype: typeof boardKind;
  nickname: string;
  payeename: string;
  benaccno: string;
  branchname: string;
  payeeadd1: string;
  status: 'Inactive';
  verified: 'N';
  forceactivation: 'Y';
}

/** Saves a consumer. Any answer except a refusal is a success. */
export const saveBoardBiller: OrderService<{ tbMbAllpayee: NewBoardBiller }, { status?: string }> = {
  name: 'Beneficiary_New',
  changes: ['payees'],
  proof: 'none',
  callId: 'Beneficiary',
  says: ({ status }) => ({ verdict: meant(status, { failure: 'failure' }) ?? 'success' }),
  failure: {
    texts: { 'Database exception.': ['PLQ-PAY-ERR-001', 'Please provide unique nick name'] },
    any: ['PLQ-PAY-ERR-001', 'Network error. Please try again later.'],
  },
};

const notFound: Notice = ['PLQ-ERROR-001', 'Data not found'];
const closed: Notice = ['PLQ-ERROR-001', 'Service not available.'];

export const removeBoardBiller: ChangeService<
  { tbMbAllpayee: { custid: CustomerId; nickname: string; bentype: typeof boardKind } },
  { statusCode?: string }
> = {
  changes: ['payees'],
  name: 'Beneficiary_Delete',
  reply: 'Beneficiary',
  callId: 'Beneficiary',
  says: ({ statusCode = '0' }) => ({ verdict: meant(statusCode, codes, 'failure'), reason: notFound[1] }),
  failure: { any: notFound, network: closed, otherStatus: closed },
};
