import type { AccountRecord } from './accounts.ts';
import {
  allOf,
  codes,
  meant,
  type Reason,
  reasonOf,
  remarkOf,
  statuses,
  technical,
  vouchedReasonOf,
} from './answers.ts';
import type { CustomerId } from './ids.ts';
import type { OrderService, Said, Service } from './service.ts';

/** Payments that an agency has filed together. */
export interface FiledBatch {
  PFMSFileName: string;
  PFMSBatchNo: string;
  /** Account that pays. */
  C6021: string;
  /** Agency. */
  C6091: string;
  /** Total, and the number of payments. */
  C4063: string;
  C1106: string;
  /** The last day for the customer to decide. */
  C7002: string;
  BatchStatus: string;
}

export interface BatchPayment {
  BeneficiaryName: string;
  CreditAccountNumber: string;
  Amount: string;
}

interface Answer extends Reason {
  statusCode: string;
  status?: string;
}

const says = (answer: Answer): Said => ({
  verdict: allOf(meant(answer.statusCode, codes), answer.status ? meant(answer.status, statuses) : 'success'),
  // Without a code, the service hasn't looked at the request at all.
  ...(answer.statusCode ? remarkOf(answer) : reasonOf(answer)),
});

export const fetchBatches: Service<
  { GetBatchDetailsReq: { DebitAccountNumber: string; RequestID: string } },
  Answer & { Response?: { batchDetails?: FiledBatch[] } }
> = { name: 'PFMSEPAGetBatchDetails', callId: '', says };

/** Locks the batch, so that nobody else authorises it, and nobody twice. */
export const lockBatch: Service<{ BatchLockReq: { PFMSBatchNo: string; RequestID: string } }, Answer> = {
  name: 'PFMSBatchLockRequest',
  callId: '',
  says,
};

export const fetchBatchPayments: Service<
  { FetchTransactionReq: { PFMSBatchNo: string; RequestID: string } },
  { FetchTransactionRes: Answer & { Response?: { BatchDetails?: BatchPayment[] } } }
> = {
  name: 'PFMSEPAFetchTransactions',
  callId: '',
  says: ({ FetchTransactionRes: answer }) => says(answer),
};

export const authoriseBatch: OrderService<
  {
    Request: {
      AuthDetails: object[];
      RequestID: string;
      PFMSBatchNo: string;
      BatchStatus: string | undefined;
      CustomerID: CustomerId;
    };
  },
  { FinalResponse: { statusCode: string; Response?: { PFMSBatchNo?: string } } }
> = {
  name: 'PFMSAuthorizeThreeFactorAuth',
  changes: [],
  alias: 'PFMSEPA_AUTHORIZEPAYMENT',
  names: ['PFMSEPA_AuthorizePayment.launchAuthDiv', 'PFMSEPA_AuthorizePayment.validateAuthCB'],
  says({ FinalResponse: { statusCode, Response } }) {
    const verdict = meant(statusCode, codes, 'failure');
    // A success that doesn't name the authorised batch proves nothing.
    return { verdict: verdict === 'success' && !Response?.PFMSBatchNo ? undefined : verdict };
  },
};

/** The accounts that agencies may ask to pay from. */
export const listAgencyAccounts: Service<
  { DepositLoanInitReq: { Type: 'INIT' } },
  {
    PFMSAuthorizationResp: Reason & { statusCode: string; response?: { CASAAccountArray?: AccountRecord[] } };
  }
> = {
  name: 'PFMSEPAInitValidator',
  callId: '',
  says: ({ PFMSAuthorizationResp: answer }) => ({
    verdict: meant(answer.statusCode, codes),
    ...vouchedReasonOf(answer),
  }),
  failure: { otherStatus: technical },
};
