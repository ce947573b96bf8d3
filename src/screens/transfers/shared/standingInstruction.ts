import { bank } from '../../../appconfig/bank.ts';
import {
  type Action,
  type Frequency,
  fetchTransferTerms,
  repeatTransfer,
} from '../../../bank/instructions.ts';
import type { ReplyOf } from '../../../bank/service.ts';
import { checkTerms, chosenText, clearFields, fillSelect } from '../../../kit/field/values.ts';
import { endOfRefusal } from '../../../kit/order/refusal.ts';
import { daysBetween, isInOrder, type Period } from '../../../kit/rules/periods.ts';
import { checkAll, type Rule, readFields, showFault } from '../../../kit/rules/rules.ts';
import { momentText, readDay } from '../../../runtime/formats/days.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { typedIn } from '../../../runtime/page/text.ts';
import { show, showIf } from '../../../runtime/page/visibility.ts';
import { withoutCommas } from '../../../shell/amounts/amountTexts.ts';
import { showBankPage } from '../../../shell/partners/webPages.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import type { Route } from './description.ts';
import type { Transfer } from './record.ts';

/*
 * Instead of paying now, the customer can have the bank repeat a transfer. `InstructionFields` and `InstructionTerms`
 * are its parts of the page.
 */

export interface Repetition {
  frequency: string;
  frequencyDesc: string;
  firstexecdate: string;
  expirydate: string;
}

export interface InstructionEntry extends Repetition {
  /** Pay now, or set up a standing instruction. */
  selectedTransferValue: 'PN' | 'SI';
}

export const repetitionFields = {
  frequency: 'SI_frequency',
  firstexecdate: 'SI_firrst_exec',
  expirydate: 'SI_expiry',
} as const;

const noInstruction: InstructionEntry = {
  selectedTransferValue: 'PN',
  frequency: '',
  frequencyDesc: '',
  firstexecdate: '',
  expirydate: '',
};

type TransferTerms = ReplyOf<typeof fetchTransferTerms>['SIAddServiceRes'];

/** Offers standing instructions if the bank allows them. Without its answer the customer can still pay now. */
export async function offerInstructions(): Promise<TransferTerms | undefined> {
  const request = { SIAddServiceReq: { Type: 'INIT' as const } };
  const reply = await callBank(fetchTransferTerms, request, { background: true });
  const answer = reply?.SIAddServiceRes;
  if (answer?.response === undefined) return undefined;
  if (answer.response && answer.statusCode === '0') {
    offerFrequencies(answer.response.standingInsFrequency);
    show('fund_Tansfer_Type');
  }
  return answer;
}

export function offerFrequencies(frequencies: Frequency[] = []): void {
  const options = frequencies.map(({ value, type }) => ({ val: value, desc: type }));
  fillSelect(repetitionFields.frequency, options);
}

function isInstructionChosen(): boolean {
  return typedIn('fund_Tansfer_Type') === '2';
}

/** The customer has switched between paying now and an instruction. */
export function checkfundTransferType(): void {
  showIf(isInstructionChosen(), 'instruction', 'instructionTerms');
  clearFields('SI_firrst_exec', 'SI_expiry', 'desc_Within');
  showFault('SI_frequency');
  showFault('amt_Within');
}

const periodRules: Rule<Period>[] = [
  [(period) => daysBetween(period) !== 0, 'First Execution date and Expiry Date is not to be same'],
  [isInOrder, 'Expiry date should be greater than First Execution date'],
];

/** The choice between paying now and an instruction; undefined after telling the customer what is wrong. */
export async function readInstruction(): Promise<InstructionEntry | undefined> {
  if (!isInstructionChosen()) return noInstruction;
  const repetition = await readRepetition();
  return repetition && { selectedTransferValue: 'SI', ...repetition };
}

/** The repetition in a form; undefined after telling the customer what is wrong. */
export async function readRepetition(known?: Repetition): Promise<Repetition | undefined> {
  // What an instruction already lacks, such as a last day, it may go on lacking.
  const mayLack = (member: keyof typeof repetitionFields) => known?.[member] === '-';
  const typed = readFields({
    frequency: [
      repetitionFields.frequency,
      [(text) => text !== '' || mayLack('frequency'), 'Please Select the Frequency'],
    ],
    firstexecdate: [
      repetitionFields.firstexecdate,
      [(text) => text !== '' || mayLack('firstexecdate'), 'Please Enter the First Execution Date'],
    ],
    expirydate: [
      repetitionFields.expirydate,
      [(text) => text !== '' || mayLack('expirydate'), 'Please Enter the Expiry Date'],
    ],
  });
  if (!typed) return undefined;
  const repetition: Repetition = {
    frequency: typed.frequency || '-',
    frequencyDesc: (typed.frequency && chosenText(repetitionFields.frequency)) ?? '',
    firstexecdate: typed.firstexecdate || '-',
    expirydate: typed.expirydate || '-',
  };
  const [from, to] = [repetition.firstexecdate, repetition.expirydate].map((day) => readDay(day));
  if (!from || !to) return repetition;
  return (await checkAll({ from, to }, periodRules, 'PLQ-INFO-001')) ? repetition : undefined;
}

/** The details of an instruction, whether it is new or known to the bank. */
export type InstructionDetails = Repetition & Pick<Transfer, 'fromAccNo' | 'ToAccNo' | 'amount' | 'message'>;

/** An instruction, as the bank takes it. `known` identifies an instruction that the bank already has. */
export function instructionRequest(action: Action, terms: InstructionDetails, known: object = {}) {
  return {
    amount: terms.amount ? String(Number(withoutCommas(terms.amount))) : '-',
    beneficiaryAccountId: terms.ToAccNo,
    frequency: terms.frequency,
    accountId: terms.fromAccNo,
    instrStartDate: terms.firstexecdate,
    instrEndDate: terms.expirydate,
    codMntAction: action,
    ...known,
    remarks: terms.message,
  };
}

/** Whether the customer has accepted the terms. If not, they are asked to. */
export function isAgreed(): boolean {
  return checkTerms('TnC', 'Please check the Terms and Conditions to continue');
}

/** The transfer as an instruction to the bank. `fromTransfer` names the screen that sends it. */
export function standingInstruction<Kind extends Transfer & InstructionEntry>(
  fromTransfer: 'OWN' | 'WITHIN',
): Route<Kind> {
  const isOwn = fromTransfer === 'OWN';
  return {
    service: repeatTransfer,
    choice: 'Setup Standing Instruction',
    titles: {
      success: 'Standing Instruction added successfull ',
      failure: isOwn ? 'Setup Standing Instruction failed' : 'Standing Instruction addition failed ',
    },
    // It has paid nothing yet.
    result: ({ reference }) => ({ time: '', reference: isOwn ? reference : '' }),
    request: (transfer) => ({ Request: instructionRequest('a', transfer), fromTransfer }),
    kind: 'change',
    seenIn: ['your standing instructions', 'StandingInstruction_View'],
    refused: endOfRefusal,
    rows: ({ frequencyDesc, firstexecdate, expirydate }) => [
      ['Frequency', frequencyDesc],
      ['First execution date', momentText(firstexecdate)],
      ['Expiry date', momentText(expirydate)],
    ],
    isAgreed,
  };
}

export function opentermsandcondiSI(): void {
  showBankPage(bank.instructionTermsPage, 'Terms & Conditions');
}

publish(fernlight.app, { checkfundTransferType });
publish(fernlight.app.common, { opentermsandcondiSI });
