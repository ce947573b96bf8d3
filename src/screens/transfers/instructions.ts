import type { Flow } from '../../kit/authorise/authorise.ts';
import type { Sending } from '../../kit/order/order.ts';
import { endOfRefusal } from '../../kit/order/refusal.ts';
import { orDash, type Row } from '../../kit/rows/rows.ts';
import { openService, type ServiceEntry } from '../../kit/serviceEntry/serviceEntry.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { rupees } from '../../shell/amountTexts.ts';
import { asList, type CallOptions, callBank } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';
import { type MoneyFieldIds, readAmount, readRemarks } from './shared/fields.ts';
import {
  type Action,
  type Frequency,
  instructionRequest,
  type Repetition,
  type RepetitionFieldIds,
  readRepetition,
  type Terms,
} from './shared/standingInstruction.ts';

/*
 * What the screens for standing instructions have in common.
 */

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
  /** The two numbers together tell it from all others. */
  instr_no: string;
  priority_no: string;
}

function workflow(code: string, request: object): object {
  return { ...request, atvqyynu: code, appVersion: fernlight.plugin.getAppversion() };
}

const service = 'PostLoginWorkflowWrapper';
const options: CallOptions = { callId: '', paint: true };

const list: ServiceEntry = {
  service,
  body: () => workflow('SXI_MXE_FXH_CXL', { StandingInsReq: { CustomerID: Qzr.custDetails.custId } }),
  options: { ...options, result: { node: 'standingInsRes' }, failure: { any: ['QZR-LOGIN-TECH'] } },
  keep: ({ response }) => {
    Qzr.StandingInstruction = response;
  },
  screen: 'StandingInstruction_View',
};

const form: ServiceEntry = {
  service,
  body: () => workflow('SXI_AXD_IXT_VXL', { SIAddServiceReq: { Type: 'INIT' } }),
  options: { ...options, result: { node: 'SIAddServiceRes' } },
  // It brings the frequencies, without which nobody can fill in the form.
  needs: 'response',
  keep: ({ response }) => {
    Qzr.SIAddition = response;
  },
  screen: 'StandingInstruction_Addition',
};

/** Fetches the customer's instructions and shows them. */
export function openInstructions(): Promise<void> {
  return openService(list);
}

/** Opens the form for a new instruction, if the bank allows one. */
export function openAddition(): Promise<void> {
  return openService(form);
}

/** Whether the bank lets the customer pay somebody new. Otherwise he has been told why not. */
export async function isPayeeAllowed(): Promise<boolean> {
  const { custId } = Qzr.custDetails;
  const request = { BenefAdditionVal: { custId, bentype: 'W', transtype: 'WITHINQZR' } };
  const reply = await callBank(service, workflow('SXI_MXE_BXL_VXL', request));
  if (!reply) return false;
  const { response, error, status, errormessage } = reply;
  if (response === 'success') return true;
  if (response === 'failure') await tell('PLQ-ERROR-001', error);
  else if (status === 'failure' && errormessage) await tell('PLQ-ERROR', errormessage);
  else await tell('QZR-LOGIN-TECH');
  return false;
}

export function frequencyName(code: string | undefined, frequencies: Frequency[] | undefined): string {
  return orDash(asList(frequencies).find(({ value }) => value === code)?.type);
}

export type TermFieldIds = MoneyFieldIds & RepetitionFieldIds;

/** What a form holds; nothing once the customer has been told what is wrong. */
export async function readTerms(
  ids: TermFieldIds,
  known?: Repetition,
): Promise<(Repetition & Pick<Terms, 'amount' | 'message'>) | undefined> {
  const [amount, message] = [readAmount(ids.amount), readRemarks(ids.message)];
  const repetition = await readRepetition(ids, known);
  if (amount === undefined || message === undefined || !repetition) return undefined;
  return { amount, message, ...repetition };
}

/** An instruction as the customer reads it. `more` stands above the amount, which nobody pays by deleting it. */
export function termRows(terms: Terms, more: Row[] = [], action?: Action): Row[] {
  return [
    ['Pay from', terms.fromAccNo],
    ['Pay to', terms.ToAccNo],
    ['Frequency', terms.frequencyDesc],
    ['First execution date', momentText(terms.firstexecdate)],
    ['Expiry date', momentText(terms.expirydate)],
    ['Remarks', terms.message],
    ...more,
    ['Amount', terms.amount && rupees(terms.amount), { total: action !== 'd' }],
  ];
}

/** What the bank is to do with an instruction. */
export interface InstructionOrder {
  action: Action;
  terms: Terms;
  /** Which instruction is meant, when the bank has it already. */
  known?: object;
}

interface Kind {
  alias: string;
  names: Flow['names'];
  /** The bank's workflow has a step for each of the two requests. */
  steps: object[];
  done: string;
}

const addition: Kind = {
  alias: 'ADDITION',
  names: [
    'StandingInstruction_Addition.launchSIAdditionAuthDiv',
    'StandingInstruction_Addition.validateSIAddAuthCB',
  ],
  steps: [{ srxopxgnx: 'SI_ADDITION' }, { srxsgxin: 'SXI_AXD_3XF_AXN' }],
  done: 'added',
};
const change: Kind = {
  alias: 'MODIFY',
  names: ['launchSIAuthDiv', 'StandingInstruction_View.validateSIAuthCB'],
  steps: [{ srxopxgnx: 'SI_MAINTENANCE' }, { srxsgxin: 'SXI_MXN_3XF_AXN' }],
  done: 'modified',
};
const kinds: Record<Action, Kind> = {
  a: addition,
  m: change,
  d: { ...change, alias: 'DELETE', done: 'deleted' },
};

/** The step of a road in which the bank does it. */
export const orderInstruction: Sending<InstructionOrder> = {
  flow: ({ action }) => ({
    alias: `SERVICE_REQUEST_STANDING_INSTRUCTION_${kinds[action].alias}`,
    service: 'StandingInstructionThreefactorAuth',
    names: kinds[action].names,
  }),
  request: ({ action, terms, known }, step) => ({
    Request: instructionRequest(action, terms, known),
    ...kinds[action].steps[step === 'otp' ? 0 : 1],
  }),
  result: ({ look }, { action, terms }) => ({
    title: `Standing instruction ${look === 'failure' ? 'not ' : ''}${kinds[action].done}`,
    rows: termRows(terms, [], action),
  }),
  refused: endOfRefusal,
  kind: 'change',
  seenIn: ['your standing instructions', 'StandingInstruction_Maintenence'],
};
