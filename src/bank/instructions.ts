import {
  type Answer,
  allOf,
  codes,
  given,
  meant,
  reasonOf,
  statuses,
  technical,
  verdictOf,
  vouchedReasonOf,
} from './answers.ts';
import type { CustomerId } from './ids.ts';
import type { OrderService, Service } from './service.ts';

export interface Frequency {
  value: string;
  type: string;
}

/** A standing instruction as the bank keeps it. */
export interface InstructionRecord {
  CustShrtName: string;
  codAccountNo: string;
  CodAccountNoBenef: string;
  SiAmount: string;
  SiFrq?: string;
  dateSiStart: string;
  dateSiEnd: string;
  dateSiNext?: string;
  dateSiLast?: string;
  txtSiNarr?: string;
  /** The two numbers together identify an instruction. */
  instr_no: string;
  priority_no: string;
}

/** These services are steps of a workflow, each with its own code. */
export interface InstructionStep {
  atvqyynu: string;
  appVersion: string;
}

const workflow = { name: 'PostLoginWorkflowWrapper', callId: '' };

export const listInstructions: Service<
  InstructionStep & { StandingInsReq: { CustomerID: CustomerId } },
  {
    standingInsRes: Answer & {
      response?: { SiLists?: InstructionRecord[]; standingInsFrequency?: Frequency[] };
    };
  }
> = {
  ...workflow,
  says: ({ standingInsRes: answer }) => ({
    verdict: given(answer.response, meant(answer.statusCode, codes)),
    ...vouchedReasonOf(answer),
  }),
  failure: { any: technical },
};

/** What the bank allows for a new instruction. */
interface SetUp {
  SIAddServiceRes: Answer & {
    response?: { standingInsFrequency?: Frequency[] };
    /** Relations to accounts that can't receive the money. */
    negativeRelationType?: string[];
  };
}
interface AskSetUp {
  SIAddServiceReq: { Type: 'INIT' };
}

export const fetchInstructionTerms: Service<InstructionStep & AskSetUp, SetUp> = {
  ...workflow,
  says: ({ SIAddServiceRes: answer }) => ({
    verdict: allOf(meant(answer.statusCode, codes), answer.response && 'success'),
    ...vouchedReasonOf(answer),
  }),
};

/** The same for a transfer, which needs the barred relations even if the bank allows no instruction. */
export const fetchTransferTerms: Service<AskSetUp, SetUp> = { name: 'SIAddInitServiceValidator', callId: '' };

/** Whether the customer may pay a new payee by an instruction. */
export const checkInstructedPayee: Service<
  InstructionStep & { BenefAdditionVal: { custId: CustomerId; bentype: 'W'; transtype: 'WITHINQZR' } },
  { response?: string; error?: string }
> = {
  name: workflow.name,
  says: ({ response, error }) => ({
    verdict: meant(response, statuses),
    notice: error ? ['PLQ-ERROR-001', error] : undefined,
  }),
};

/** The change to an instruction: add, modify or delete. */
export type Action = 'a' | 'm' | 'd';

interface InstructionOrder {
  Request: {
    amount: string;
    beneficiaryAccountId: string;
    frequency: string;
    accountId: string;
    instrStartDate: string;
    instrEndDate: string;
    codMntAction: Action;
    /** They identify an existing instruction. */
    instructionNumber?: string;
    priority?: string;
    remarks: string;
  };
  /** The transfer to repeat. */
  fromTransfer?: 'OWN' | 'WITHIN';
  /** The workflow's steps, one for each of the two requests. */
  srxopxgnx?: string;
  srxsgxin?: string;
}

type InstructionService = OrderService<
  InstructionOrder,
  {
    applnResponse: Answer & {
      status: string;
      exectime?: string;
      response?: { externalReferenceNo?: string };
    };
  }
>;

const aliased = (action: string, names: InstructionService['names']): InstructionService => ({
  name: 'StandingInstructionThreefactorAuth',
  changes: ['instructions'],
  alias: `SERVICE_REQUEST_STANDING_INSTRUCTION_${action}`,
  names,
  says: ({ applnResponse: answer }) => ({
    verdict: verdictOf(answer),
    reference: answer.response?.externalReferenceNo,
    time: answer.exectime,
    ...reasonOf(answer),
  }),
});

export const repeatTransfer = aliased('ADDITION', ['launchAuthDiv', 'validateSIAddAuthCB']);

const changeNames: InstructionService['names'] = [
  'launchSIAuthDiv',
  'StandingInstruction_View.validateSIAuthCB',
];

export const instructionServices: Record<Action, InstructionService> = {
  a: aliased('ADDITION', [
    'StandingInstruction_Addition.launchSIAdditionAuthDiv',
    'StandingInstruction_Addition.validateSIAddAuthCB',
  ]),
  m: aliased('MODIFY', changeNames),
  d: aliased('DELETE', changeNames),
};
