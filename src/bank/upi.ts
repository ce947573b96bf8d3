import type { ChangeService, FailureRules, Notice, Said, Service } from './service.ts';

export interface UpiAnswer<Response = unknown> {
  /** "0" done, "1" refused, "3" not decided yet. */
  ResponseCode: string;
  ResponseMessage?: string;
  Response?: Response;
}

export interface UpiReply<Response = unknown> {
  out_msg?: {
    Response?: UpiAnswer<Response>;
    /** Why the server has not answered. */
    exception?: { ErrorMessage?: string };
    ResponseMessage?: string;
  };
}

/** A service of the UPI server, which knows it by the node of the request. `upiCall` makes the envelope. */
export interface UpiService<Fields extends object = object, Response = unknown, More = unknown>
  extends Service<{ inputVariables: { in_msg: Record<string, Fields> } }, UpiReply<Response> & More> {
  node: string;
}

/** One that changes something. `changeUpi` and `orderUpi` send it. */
export type UpiChange<Fields extends object = object, Response = unknown> = UpiService<Fields, Response> &
  Pick<ChangeService, 'changes'>;

const none = ['No Records Found', 'No Beneficiary A/c', 'No Linked Accounts Available'];

/**
 * Reads an answer. `isAnswer` is for a service whose other codes are answers too, on which the caller acts. `refusal`
 * is shown if the server doesn't say why; an empty one stands for the app's usual words.
 */
export function readUpi(
  { out_msg: { Response: answer, exception, ResponseMessage } = {} }: UpiReply,
  isAnswer: (code: string) => boolean = (code) => code === '0',
  refusal = 'Please check the service.',
): Said {
  const code = answer?.ResponseCode;
  const reason = (code ? answer?.ResponseMessage : exception?.ErrorMessage || ResponseMessage) ?? '';
  if (code && isAnswer(code)) return { verdict: 'success' };
  if (none.includes(reason)) return { verdict: 'empty', notice: ['PLQ-ERROR-001', reason] };
  return { verdict: 'failure', notice: ['PLQ-ERROR-001', reason || refusal] };
}

/** The server's own words. Its other failures are told as everywhere in the app. */
export const upiFailure: FailureRules = { codes: { 'VYL-UPI-ERR': 'own text' } };

const always = (notice: Notice): FailureRules => ({
  ...upiFailure,
  any: notice,
  network: notice,
  otherStatus: notice,
});

export const usualUpi = {
  says: (reply: UpiReply) => readUpi(reply),
  failure: always(['PLQ-ERROR-001', 'Service not available.']),
};

/** The network's text, and the app's, for an order with an unknown outcome. */
export const timedOut = 'Transaction Timed out. Please retry after verifying status of the transaction.';

export interface PaymentReport {
  'ns2:RespPay'?: {
    Head?: { '@ts'?: string };
    Txn?: { '@id'?: string; '@refId'?: string };
    Resp?: { '@result'?: string; Ref?: PaymentSide[] };
  };
}

export interface PaymentSide {
  '@type'?: string;
  '@addr'?: string;
  '@regName'?: string;
  '@orgAmount'?: string;
  '@respCode'?: string;
  '@approvalNum'?: string;
}

/** What the network has booked, if anything. */
export const reportOf = (reply?: UpiReply<PaymentReport>): PaymentReport['ns2:RespPay'] =>
  reply?.out_msg?.Response?.Response?.['ns2:RespPay'];

/** An order that is neither done nor refused is pending. An answer without a code is none. */
const orders = {
  says({ out_msg }: UpiReply<PaymentReport>): Said {
    const answer = out_msg?.Response as (UpiAnswer<PaymentReport> & { RefID?: string }) | undefined;
    const code = answer?.ResponseCode;
    const reason = answer?.ResponseMessage;
    if (!answer || !code) {
      return { reason: out_msg?.exception?.ErrorMessage || out_msg?.ResponseMessage };
    }
    const verdicts: Record<string, Said['verdict']> = { '0': 'success', '1': 'failure' };
    const verdict = (reason !== timedOut && verdicts[code]) || 'pending';
    const { Txn, Resp } = answer.Response?.['ns2:RespPay'] ?? {};
    const isDoubted = !/^(success)?$/i.test(Resp?.['@result'] ?? '');
    return {
      // If the network contradicts the server's success, the money may have left all the same.
      verdict: verdict === 'success' && isDoubted ? 'pending' : verdict,
      reference: Txn?.['@refId'] || answer.RefID,
      // Of an undecided order, the server only says "PENDING", or invites the customer to send it again.
      reason: verdict === 'failure' ? reason || 'Please check the service.' : undefined,
    };
  },
  failure: always(['PLQ-ERROR-001', timedOut]),
};

/** The network may have made a payment about which the server fails to answer. */
const payments = { ...orders, failure: { ...orders.failure, leavesDoubt: true } } as const;

/** A payment, or the customer's own request for money. The server reads the members in their order. */
export interface PayRequest {
  TxnID: string;
  Payeraddr: string;
  PayerAmount: string;
  Payeeaddr: string;
  Payeename: string;
  Cred_Data: string | undefined;
  TransactionType: 'PAY' | 'COLLECT';
  Remarks: string;
  /** For a payee who was paid by mobile number. */
  ContactDisplayName?: string;
  CMID?: string;
  /** Where the phone is, and what has begun the payment. */
  [member: string]: unknown;
}

export const payByAddress: UpiChange<PayRequest, PaymentReport> = {
  name: 'UPIReqPay',
  changes: [],
  node: 'ReqPay',
  callId: 'UPISendMoneyReq',
  ...payments,
};

export const requestMoney: typeof payByAddress = { ...payByAddress, ...orders, callId: 'UPICollectReq' };

export interface Approval {
  OrgTransId: string;
  Payeraddr: string;
  /** "0" pays what somebody has asked for, "1" declines. */
  Type: '0' | '1';
  CredData?: string;
}

export const payRequest: UpiChange<Approval, PaymentReport> = {
  name: 'UPIApproval',
  changes: ['upiRequests'],
  node: 'Approval',
  callId: 'UPIApproveReq',
  ...payments,
};

export const declineRequest: UpiChange<Approval> = {
  name: 'UPIApproval',
  changes: ['upiRequests'],
  node: 'Approval',
  says: (reply) => readUpi(reply, undefined, 'Please try after sometime.'),
  failure: orders.failure,
};

export interface CheckedAddress {
  /** "SUCCESS" when somebody can be paid there. */
  '@result'?: string;
  /** The holder's name, partly hidden. */
  '@maskName'?: string;
  '@addr'?: string;
  '@cmId'?: string;
}

/** The holder of an address. That it has none is an answer too. */
export const checkHolder: UpiService<
  { RPayeraddr: string; RPayername: string },
  { 'ns2:RespValAdd'?: { Resp?: CheckedAddress } }
> = {
  name: 'UPIReqValAdd',
  node: 'ReqValAdd',
  says: (reply) => readUpi(reply, Boolean),
  failure: usualUpi.failure,
};

/** The same, as containers know it from "Pay" and the contacts. */
export const checkPayee: typeof checkHolder = {
  ...checkHolder,
  name: 'UPIReqValAdd_Req',
  callId: 'UPIReqValAdd',
};

/** Banks write a balance in several ways. */
export type Balance = string | { Data?: string | { '#text'?: string } };

export interface BalanceReport {
  'ns2:RespBalEnq'?: { Payer?: { Bal?: Balance } };
}

export const fetchUpiBalance: UpiService<
  { TxnID: string | undefined; Payeraddr: string; Cred_Data: string | undefined },
  BalanceReport,
  { UPIBalAmt?: string }
> = {
  name: 'UPIBalanceEnquiry',
  node: 'ReqBalEnq',
  // Some banks write nothing but the amount.
  says: (reply) => (reply.UPIBalAmt ? { verdict: 'success' } : readUpi(reply)),
  failure: usualUpi.failure,
};

/** Lets the network send the OTP for a new UPI PIN. */
export const sendOtpForPin: UpiService<
  { Payeraddr: string },
  { 'ns2:RespOtp'?: { Resp?: { '@result'?: string } } }
> = {
  name: 'UPIReqOtp',
  node: 'ReqOtp',
  says(reply) {
    const said = readUpi(reply);
    const isSent = reply.out_msg?.Response?.Response?.['ns2:RespOtp']?.Resp?.['@result'] === 'SUCCESS';
    return said.verdict !== 'success' || isSent ? said : readUpi({});
  },
  failure: usualUpi.failure,
};

export const setPin: UpiChange<{ Payeraddr: string; Cred_DataMPIN: string }> = {
  name: 'UPIRequestMobileRegistration',
  changes: ['upiAccounts'],
  node: 'ReqRegMob',
  ...usualUpi,
};

export const replaceUpiPin: UpiChange<{ Payeraddr: string; Cred_Data: string; NewCred_Data: string }> = {
  name: 'UPIReqSetCre',
  changes: [],
  node: 'ReqSetCre',
  says: (reply) => readUpi(reply, undefined, 'Please try again later.'),
  failure: usualUpi.failure,
};

/** A payment that a scanned code or another app asks for. */
export interface PaymentLaunch {
  launchType: 'QR' | 'INTENT';
  status: string;
  payeeName: string;
  payeeAddr: string;
  /** Empty if the customer types the amount. */
  paymentAmt: string;
  minPaymentAmt: string;
  remarks: string;
  tranID?: string;
  qrType?: string;
  /** Kind of merchant. */
  mc?: string;
  refUrl?: string;
  RefID?: string;
  /** Fields that the customer filled in before login, and can still change. */
  typed?: string[];
  /** "Y" for the code of an ATM that pays out cash; the members below come with it. */
  isATMiccwFlow?: string;
  mode?: string;
  purpose?: string;
  tn?: string;
  mid?: string;
  [parameter: string]: unknown;
}

export const readCode: Service<
  { QRCodeReq: { scannedQR: string } },
  { QRCodeRes: Partial<PaymentLaunch> & { error?: string } }
> = {
  name: 'UPIQRCodeParser_Req',
  callId: 'UPIQRCodeParser',
  says: ({ QRCodeRes: code }) => readUpiStatus(code),
};

/** What the bank's own services for UPI say: done, or why not. */
export function readUpiStatus({ status, error: reason }: { status?: string; error?: string }): Said {
  if (status === 'success') return { verdict: 'success' };
  return { verdict: 'failure', notice: reason ? ['PLQ-ERROR-001', reason] : undefined };
}
