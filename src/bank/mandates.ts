import {
  type Answer,
  codes,
  meant,
  type Reason,
  reasonOf,
  remarkOf,
  type ServiceResult,
  technical,
  verdictOf,
  vouchedReasonOf,
} from './answers.ts';
import type { UserId } from './ids.ts';
import type { OrderService, Service } from './service.ts';

/** Allows a company to collect from one of the customer's accounts. */
export interface Mandate {
  PROCESS_TYPE: string;
  CORPORATE_ACCT_NUMBER: string;
  MANDATE_TYPE: string;
  /** The number by which all banks know it. */
  UMRN: string;
  /** The bank's own number. */
  TRNM_ID: string;
  FREQUENCY: string;
  AMOUNT: string;
  /** Of its cancellation. */
  ExternalRefNo?: string;
}

export interface Mandates {
  CUSTOMERS?: Mandate[];
  errorMessage?: string;
}

/** A customer without mandates reads so on the mandates screen, which also leads to the cancelled ones. */
export const hasNone = ({ errorCode }: Reason): boolean => errorCode === 'VYL-ACTIONS-INFO';

export const fetchMandates: Service<
  { NPCIInitReq: { Type: 'Init' }; srxfnxds: 'SXE_NXH_MXE_IXT'; appVersion: string },
  { NPCIInitRes: Answer & { response?: Mandates } }
> = {
  name: 'PostLoginWorkflowWrapper',
  says({ NPCIInitRes: answer }) {
    if (hasNone(answer)) return { verdict: 'success' };
    const isBlocked = answer.errorCode === 'VYL-ACTIONS-BLOCKOUT';
    return {
      verdict: meant(answer.statusCode, codes, 'failure'),
      ...(isBlocked ? remarkOf(answer) : vouchedReasonOf(answer)),
    };
  },
};

export const fetchCancelledMandates: Service<
  { NPCIgetCanceledMandate: { CustomerID: UserId } },
  { NPCICancelMandateRes: Answer & Mandates }
> = {
  name: 'NPCIViewCancelledMandateService',
  says: ({ NPCICancelMandateRes: answer }) => ({
    // The page shows what the bank says instead of a list.
    verdict: vouchedReasonOf(answer).errorCode
      ? 'success'
      : answer.CUSTOMERS && meant(answer.statusCode, codes, 'failure'),
  }),
  failure: { otherStatus: technical },
};

export const cancelMandate: OrderService<
  { Request: Record<'UMRN' | 'TRNM_ID' | 'CORPORATE_ACCT_NUMBER' | 'PROCESS_TYPE' | 'MANDATE_TYPE', string> },
  { applnResponse: ServiceResult & { ExternalReferenceNo?: string } }
> = {
  name: 'NPCIMandateThreeFactorAuth',
  changes: ['mandates'],
  alias: 'NPCI_MANDATE_CANCEL',
  names: ['NPCI_Mandate_Management.launchNPCIAuth', 'NPCI_Mandate_Management.validateNPCIAuthCB'],
  says: ({ applnResponse: answer }) => ({
    verdict: verdictOf(answer),
    reference: answer.ExternalReferenceNo,
    ...reasonOf(answer),
  }),
};
