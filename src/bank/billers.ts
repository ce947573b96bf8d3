import { meant, type Reason, reasonOf, statuses, technical, verdictOf } from './answers.ts';
import { type PaymentBeforeLogin, payingBeforeLogin, unlocking } from './beforeLogin.ts';
import {
  aggregatorUnavailable,
  answeredByBillDesk,
  type BillDeskHeader,
  type BillDeskReply,
  noAnswer,
  noDetails,
  type PayingAccount,
} from './billDesk.ts';
import type {
  Biller,
  BillerRegistration,
  BillerRow,
  BillPaymentRecord,
  ParameterValue,
} from './billerRecords.ts';
import type { CustomerId, UserId } from './ids.ts';
import { notTaken, type PaymentAnswer, readClearlyPaid } from './paid.ts';
import type { ConfirmedService, Notice, OrderService, Said, Service } from './service.ts';

interface MasterRequest {
  BillerCat?: string;
  BillerID?: string;
  pageNo?: string;
  searchStr?: string;
  paginationType?: string;
}

interface MasterReply<Item> {
  /** Beside the answer that it belongs to. */
  errorCode?: string;
  BBPSInitResp: Reason & {
    status: string;
    statusCode?: string;
    response?: { CategoryData?: Item[]; pageCountObj?: { totalPageSize: string } };
  };
}

const fromMaster = <Type extends string, Item>(): Service<
  { BBPSInitReq: MasterRequest & { Type: Type } },
  MasterReply<Item>
> => ({
  name: 'BillerFetchAPI',
  says: ({ errorCode, BBPSInitResp: answer }) => ({
    verdict: verdictOf(answer),
    ...reasonOf({ errorCode, ...answer }),
  }),
});

export const listCategories = fromMaster<'FETCHCATEGORY', { CATEGORY: string }>();
/** The billers of a category. A large one comes in pages, and can be searched. */
export const listBillers = fromMaster<'FETCHBILLER', BillerRow>();
export const findBiller = fromMaster<'FETCHBILLEROBJ', Biller>();

export const listAllBillers: Service<{ BillDeskReqHeader: BillDeskHeader }, BillDeskReply<Biller[]>> = {
  name: 'DIZRetrieveBillerList',
  callId: '',
  ...answeredByBillDesk<Biller[]>({
    reason: 'PLQ-ERROR-001',
    unclear: noDetails,
    content: ({ Response }) => Response?.[0],
  }),
  failure: { any: noDetails, otherStatus: noDetails, network: noDetails },
};

/** The bill of a biller, as far as the biller gives details. */
export interface Bill {
  biller_name: string;
  billerid: string;
  /** Identifies the bill that was found: the payment names it. */
  validationid?: string;
  /** The first one counts. Days are written as "20260905". */
  billlist?: {
    billnumber?: string;
    billdate?: string;
    billduedate?: string;
    net_billamount?: string;
    customer_name?: string;
  }[];
  early_billduedate?: string;
  early_billdiscount?: string;
  early_billamount?: string;
  late_payment_charges?: string;
  late_payment_amount?: string;
}

const noReason: Notice = ['PLQ-ERROR', 'No Response From the External System'];

export const fetchBill: Service<
  {
    BillDeskReqHeader: BillDeskHeader;
    BillDeskReqBody: {
      billerid: string;
      biller_category: string;
      biller_name: string;
      authenticators: ParameterValue[];
      pay_multiple_bills: 'N';
      currency: string;
      customer: object;
    };
  },
  BillDeskReply<Bill> & { isBillerFlucating?: string; message?: string }
> = {
  name: 'DIZValidateInstaPayment',
  callId: '',
  ...answeredByBillDesk<Bill>({
    unclear: noReason,
    odd: aggregatorUnavailable,
    missing: aggregatorUnavailable,
    content: ({ Response }) => Response?.validationid,
  }),
  failure: { reason: 'ErrorMessage', any: noReason, otherStatus: technical, network: technical },
};

export interface BillPaymentRequest {
  additionalData: {
    billerid: string;
    biller_name: string;
    biller_category: string;
    CustId: CustomerId;
    UserId: UserId;
    MobileNo: string;
    Email: string;
    authenticators: ParameterValue[];
  };
  BillDeskReqBody: {
    biller_name?: string;
    /** Only of a registered biller. */
    billid?: string;
    validationid?: string;
    payment_type: string;
    payment_remarks: string;
    payment_amount: string;
    debit_amount: string;
    payment_account: PayingAccount;
    customer: object;
  };
}

export interface Receipt {
  billDeskUrnNo?: string;
  response?: Partial<Omit<BillPaymentRecord, 'payment_account'>> & {
    payment_account?: { payment_method?: string };
    validationid?: string;
    bou_conv_fee?: string;
    source_ref_no?: string;
    additional_info?: ParameterValue[];
  };
}

interface Paid extends Receipt, PaymentAnswer {}

/** The biller has not accepted the customer's payment. */
export const hasRefused = ({ biller_status = '' }: { biller_status?: string } = {}): boolean =>
  /^fail/i.test(biller_status);

/** After a success the money has always left the account, but the biller may not have it yet. */
function readBillPaid(answer: Paid): Said {
  // A biller that hasn't confirmed yet is one thing, a bank that hasn't paid yet another.
  const said = readClearlyPaid(answer);
  if (said.verdict !== 'success') return said;
  const { time } = said;
  const { billDeskUrnNo: reference, response } = answer;
  if (hasRefused(response)) return { ...notTaken, reference, time };
  if (meant(response?.biller_status, statuses) === 'success') return { verdict: 'success', reference, time };
  return { verdict: 'pending', isPaid: true, reference, time };
}

const paying: ConfirmedService<BillPaymentRequest, Paid> = {
  name: 'DIZInstantBillPaythreefactorAuth',
  changes: [],
  says: readBillPaid,
};
export const payBill: OrderService<BillPaymentRequest, Paid> = {
  ...paying,
  alias: 'BILL_PAY_INSTANT_BILL_PAYMENT',
  names: ['launchAuthDivInstantBillPay', 'validateAuthInstantCB'],
};
export const payRegisteredBill: typeof payBill = {
  ...paying,
  alias: 'BILL_PAY_FETCH_PAY_BILLS',
  names: ['launchotpAuthDiv', 'validateAuthPaybillsCB'],
};

export const unlockForBill = unlocking('PRE_BILL_PAY', ['launchAuthDivPreInst', 'validateAuthpreInstCB']);
const payingUnlocked: PaymentBeforeLogin<BillPaymentRequest, Receipt> = payingBeforeLogin(
  'DIZPreLoginInstantBillPayAuth',
);
export const payBillBeforeLogin: typeof payingUnlocked = {
  ...payingUnlocked,
  says(reply) {
    const said = payingUnlocked.says?.(reply);
    // A biller can't refuse what the bank hasn't paid.
    const isNotTaken =
      said?.verdict === 'success' && hasRefused(reply.threeFactorAuthRes?.transferresponse?.response);
    return { ...said, ...(isNotTaken && notTaken) };
  },
};

/** A registered biller, with its bills for the customer. */
export interface RegisteredBill {
  billeraccount: BillerRegistration;
  /** The biller's record, as a list of one. Some replies leave it out. */
  billerObj?: Biller[];
  /** The first one counts. */
  billlist: {
    billid: string;
    billstatus: string;
    net_billamount: string;
    billdate: string;
    billduedate: string;
  }[];
  biller_name: string;
  /** "Yes", and until when, as "05-09-2026". */
  isPaylaterAllowed: string;
  isPaylaterDate: string;
}

export const listRegisteredBills: Service<
  { BillDeskReqHeader: BillDeskHeader },
  BillDeskReply<RegisteredBill[]>
> = {
  name: 'DIZOneViewAPI',
  callId: '124',
  ...answeredByBillDesk({ unclear: technical, missing: noAnswer }),
  failure: { any: technical, otherStatus: aggregatorUnavailable },
};

/** All payments between two days. */
export const listBillPayments: Service<
  { BillDeskReqHeader: BillDeskHeader },
  BillDeskReply<BillPaymentRecord[]>
> = {
  name: 'DIZListPayment',
  ...answeredByBillDesk(),
};

/** The payments to a registered biller, past and still to come. */
export const listPaymentsTo: Service<
  { BillDeskReqHeader: BillDeskHeader },
  BillDeskReply<BillPaymentRecord[]>
> = {
  name: 'DIZListPaymentWithFilter',
  ...answeredByBillDesk({ reason: 'PLQ-ERROR', unclear: technical, missing: technical }),
  failure: { otherStatus: technical },
};
