import {
  type Action,
  checkInstructedPayee,
  type Frequency,
  fetchInstructionTerms,
  type InstructionStep,
  instructionServices,
  listInstructions,
} from '../../../bank/instructions.ts';
import { type OrderStep, order } from '../../../kit/order/order.ts';
import { endOfRefusal } from '../../../kit/order/refusal.ts';
import { orDash, type Row } from '../../../kit/rows/rows.ts';
import { openService } from '../../../kit/serviceEntry/serviceEntry.ts';
import { momentText } from '../../../runtime/formats/days.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { rupees } from '../../../shell/amounts/amountTexts.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { bankRecord } from '../../../shell/requests/records.ts';
import { readMoney } from './fields.ts';
import { newInstruction } from './screens.ts';
import {
  type InstructionDetails,
  instructionRequest,
  type Repetition,
  readRepetition,
} from './standingInstruction.ts';

/* What the screens for standing instructions have in common. */

const step = (atvqyynu: string): InstructionStep => ({
  atvqyynu,
  appVersion: fernlight.plugin.getAppversion(),
});

/** The customer's standing instructions, and how often the bank can carry one out. */
export const instructions = bankRecord('instructions', async (options) => {
  const request = { StandingInsReq: { CustomerID: Qzr.custDetails.custId }, ...step('SXI_MXE_FXH_CXL') };
  const reply = await callBank(listInstructions, request, options);
  return reply && (reply.standingInsRes.response || {});
});

export async function openInstructions(): Promise<void> {
  if (await instructions.renew()) openScreen('StandingInstruction_View');
}

/** Opens the form for a new instruction, if the bank allows one. */
export function openNewInstruction(): Promise<void> {
  return openService({
    service: fetchInstructionTerms,
    body: () => ({ SIAddServiceReq: { Type: 'INIT' as const }, ...step('SXI_AXD_IXT_VXL') }),
    screen: newInstruction,
    given: ({ SIAddServiceRes }) => SIAddServiceRes.response?.standingInsFrequency,
  });
}

/** Whether the bank lets the customer pay a new payee. If not, the customer is told why. */
export async function isPayeeAllowed(): Promise<boolean> {
  const { custId } = Qzr.custDetails;
  const BenefAdditionVal = { custId, bentype: 'W' as const, transtype: 'WITHINQZR' as const };
  const request = { BenefAdditionVal, ...step('SXI_MXE_BXL_VXL') };
  return (await callBank(checkInstructedPayee, request)) !== undefined;
}

export function frequencyName(code: string | undefined, frequencies: Frequency[] = []): string {
  return orDash(frequencies.find(({ value }) => value === code)?.type ?? code);
}

/** The values of a form; undefined after telling the customer what is wrong. */
export async function readTerms(
  known?: Repetition,
): Promise<(Repetition & Pick<InstructionDetails, 'amount' | 'message'>) | undefined> {
  const money = readMoney();
  const repetition = await readRepetition(known);
  return money && repetition && { ...money, ...repetition };
}

/**
 * An instruction, as the customer reads it. `more` is shown above the amount, which is left out when an instruction is
 * deleted.
 */
export function termRows(terms: InstructionDetails, more: Row[] = [], action?: Action): Row[] {
  return [
    ['Pay to', terms.ToAccNo],
    ['Pay from', terms.fromAccNo],
    ['Frequency', terms.frequencyDesc],
    ['First execution date', momentText(terms.firstexecdate)],
    ['Expiry date', momentText(terms.expirydate)],
    ['Remarks', terms.message || '-'],
    ...more,
    ['Amount', terms.amount && rupees(terms.amount), { total: action !== 'd' }],
  ];
}

/** A change to an instruction. */
export interface InstructionOrder {
  action: Action;
  terms: InstructionDetails;
  /** Identifies an instruction that the bank already has. */
  known?: object;
}

const done: Record<Action, string> = { a: 'added', m: 'modified', d: 'deleted' };

/** The steps in which the bank makes the change. Each order takes one of them. */
export const orderInstruction: OrderStep<InstructionOrder>[] = (['a', 'm', 'd'] as const).map((kind) =>
  order(instructionServices[kind], {
    only: ({ action }) => action === kind,
    request: ({ terms, known }, purpose) => ({
      Request: instructionRequest(kind, terms, known),
      // The bank's workflow has a step for each of the two requests.
      ...(purpose === 'otp'
        ? { srxopxgnx: kind === 'a' ? 'SI_ADDITION' : 'SI_MAINTENANCE' }
        : { srxsgxin: kind === 'a' ? 'SXI_AXD_3XF_AXN' : 'SXI_MXN_3XF_AXN' }),
    }),
    titles: {
      success: `Standing instruction ${done[kind]}`,
      failure: `Standing instruction not ${done[kind]}`,
    },
    result: (_outcome, { terms }) => ({ rows: termRows(terms, [], kind) }),
    refused: endOfRefusal,
    kind: 'change',
    seenIn: ['your standing instructions', 'StandingInstruction_View'],
  }),
);
