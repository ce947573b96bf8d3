import type { AccountRecord } from './accounts.ts';
import { carriedOut, codes, meant, reasonOf, type ServiceResult, verdictOf } from './answers.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { CustomerId } from './ids.ts';
import type { ChangeService, OrderService, Said, Service } from './service.ts';

/** Orders the regular statements of an account by mail. */
export const registerForMail: ChangeService<Envelope<{ selAcct: string; frq: string }>, Enveloped<string>> = {
  name: 'EmailRegistration',
  changes: [],
  says: carriedOut,
};

const told = (answer: ServiceResult): Said => ({ verdict: verdictOf(answer), ...reasonOf(answer) });

/** The bank's answer to a customer who wants no more statements by post. */
export interface PaperStatements {
  CASAAccList?: AccountRecord[];
  physicalDergisterFrequency?: { value: string; type: string }[];
  ZERINDATA?: { isZerinDataAvail: string; ZerinData?: string };
  EMAILDATA?: {
    isEMAILAvail: string;
    EMAILID?: string;
    /** Why the address can't be used. */
    isEmailValid?: string;
  };
  /** Offers statements by e-mail instead of paper. */
  EstatementMsg?: string;
  /** What to do without an e-mail address. */
  EmailUpdate?: string;
}

export const fetchPaperStatements: Service<
  { DeRegistertionInitReq: object; srxfnxds: 'PXL_SXT_DXE_RXN'; appVersion: string },
  ServiceResult & { response: PaperStatements }
> = {
  name: 'PostLoginWorkflowWrapper',
  callId: '',
  says: ({ statusCode, ...answer }) => ({ verdict: meant(statusCode, codes), ...reasonOf(answer) }),
};

export const endPaperStatements: OrderService<
  { Request: { AccntNum: string } } & ({ srxopxgnx: string } | { srxnhxmd: string }),
  ServiceResult & { response?: { statusMessage?: string } }
> = {
  name: 'PSDeregistrationThreefactorAuth',
  changes: [],
  alias: 'SERVICE_REQUEST_PHYSICAL_STMT_DEREGISTER',
  names: ['PhysicalStatmentDeregister.callOpenauth', 'PhysicalStatmentDeregister.validateDeregAuthCB'],
  says({ response, ...answer }) {
    const said = told(answer);
    return { ...said, reason: response?.statusMessage || said.reason };
  },
};

/** Instead of paper statements. This service names its text differently. */
export const registerInstead: OrderService<
  {
    pxdxexrxg: 'PXD_DXG_EXL_RXG';
    emailRegister: { AccntNum: string; Custid: CustomerId; frequency: string; regdate: string };
  },
  ServiceResult & { response?: { StatusMessage?: string } }
> = {
  name: 'EstatementRegistration',
  changes: [],
  proof: 'none',
  says({ response, ...answer }) {
    const said = told(answer);
    const isTold = answer.statusCode === '1' || said.reason;
    return { ...said, reason: isTold ? response?.StatusMessage || said.reason : undefined };
  },
};
