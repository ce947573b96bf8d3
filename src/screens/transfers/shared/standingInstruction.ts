import { bank } from '../../../appconfig/bank';
import { askPhone } from '../../../bridge/askPhone';
import { isFilled } from '../../../kit/rules/amounts';
import { daysBetween, isInOrder, type Period } from '../../../kit/rules/periods';
import { checkAll, checkField, type Rule } from '../../../kit/rules/rules';
import { fernlight, publish } from '../../../runtime/namespace';
import { typedIn } from '../../../runtime/page/text';
import { show, showIf } from '../../../runtime/page/visibility';
import { asList, callBank } from '../../../shell/callBank';
import { readDay } from '../../../shell/dates';
import type { Route } from './description';
import type { Transfer } from './record';

/*
 * Instead of paying now, the customer can have the bank repeat a transfer. `InstructionFields` and
 * `InstructionTerms` are its parts of the page.
 */

export interface Instruction {
  /** Pay now, or set up a standing instruction. */
  selectedTransferValue: 'PN' | 'SI';
  frequency: string;
  frequencyDesc: string;
  firstexecdate: string;
  expirydate: string;
}

const noInstruction: Instruction = {
  selectedTransferValue: 'PN',
  frequency: '',
  frequencyDesc: '',
  firstexecdate: '',
  expirydate: '',
};

/** What the bank allows. */
interface SetUp {
  statusCode: string;
  response?: { standingInsFrequency: { value: string; type: string }[] };
  /** Relations to accounts that may not get the money. */
  negativeRelationType?: string[];
}

/** Offers standing instructions if the bank allows them. Without its answer the customer can still pay now. */
export async function offerInstructions(): Promise<SetUp | undefined> {
  const request = { SIAddServiceReq: { Type: 'INIT' } };
  const options = { callId: '', paint: true, background: true };
  const reply = await callBank('SIAddInitServiceValidator', request, options);
  const answer: SetUp | undefined = reply?.SIAddServiceRes;
  if (!answer?.response) return undefined;
  if (answer.statusCode === '0') {
    const frequencies = asList(answer.response.standingInsFrequency);
    const list = frequencyList();
    const [prompt] = list.options;
    list.replaceChildren(prompt, ...frequencies.map(({ value, type }) => new Option(type, value)));
    show('transferKind');
  }
  return answer;
}

function frequencyList(): HTMLSelectElement {
  return document.getElementById('SI_frequency') as HTMLSelectElement;
}

function isInstructionChosen(): boolean {
  return document.querySelector('[name=fund_Tansfer_Type]:checked[value="2"]') !== null;
}

/** The customer has turned from paying now to an instruction, or back. */
export function checkfundTransferType(): void {
  for (const id of ['instruction', 'instructionTerms']) showIf(isInstructionChosen(), id);
  for (const id of ['SI_firrst_exec', 'SI_expiry', 'desc_Within']) {
    (document.getElementById(id) as HTMLInputElement).value = '';
  }
  for (const id of ['SI_frequency', 'SI_firrst_exec', 'SI_expiry', 'desc_Within', 'amt_Within']) {
    checkField(id, '', []);
  }
}

const required: [member: keyof Instruction, field: string, text: string][] = [
  ['frequency', 'SI_frequency', 'Please Select the Frequency'],
  ['firstexecdate', 'SI_firrst_exec', 'Please Enter the First Execution Date'],
  ['expirydate', 'SI_expiry', 'Please Enter the Expiry Date'],
];

const periodRules: Rule<Period>[] = [
  [(period) => daysBetween(period) !== 0, 'First Execution date and Expiry Date is not to be same'],
  [isInOrder, 'Expiry date should be greater than First Execution date'],
];

/** When to pay, as it stands in the form; nothing once the customer has been told what is wrong. */
export async function readInstruction(): Promise<Instruction | undefined> {
  if (!isInstructionChosen()) return noInstruction;
  const { value, selectedOptions } = frequencyList();
  const instruction: Instruction = {
    selectedTransferValue: 'SI',
    frequency: value,
    frequencyDesc: value && selectedOptions[0].text,
    firstexecdate: typedIn('SI_firrst_exec'),
    expirydate: typedIn('SI_expiry'),
  };
  const checked = required.map(([member, field, text]) =>
    checkField(field, instruction[member], [[isFilled, text]]),
  );
  if (checked.includes(false)) return undefined;
  const [from, to] = [instruction.firstexecdate, instruction.expirydate].map((day) => readDay(day)!);
  return (await checkAll({ from, to }, periodRules, 'PLQ-INFO-001')) ? instruction : undefined;
}

/** The transfer as an instruction to the bank. `fromTransfer` tells it which screen has asked. */
export function standingInstruction<Kind extends Transfer & Instruction>(
  fromTransfer: 'OWN' | 'WITHIN',
): Route<Kind> {
  return {
    flow: 'instructionWithTransfer',
    name: 'Setup Standing Instruction',
    titles: {
      success: 'Standing Instruction added successfull ',
      failure: 'Setup Standing Instruction failed',
    },
    authRequest: (transfer) => ({
      Request: {
        amount: transfer.amount ? String(Number(transfer.amount)) : '-',
        beneficiaryAccountId: transfer.ToAccNo,
        frequency: transfer.frequency,
        accountId: transfer.fromAccNo,
        instrStartDate: transfer.firstexecdate,
        instrEndDate: transfer.expirydate,
        codMntAction: 'a',
        remarks: transfer.message,
      },
      fromTransfer,
    }),
    isFinal: Boolean,
    rows: ({ frequencyDesc, firstexecdate, expirydate }) => [
      ['Frequency', frequencyDesc],
      ['First execution date', firstexecdate],
      ['Expiry date', expirydate],
    ],
    movesMoney: false,
    isAgreed: () => {
      const { checked } = document.getElementById('TnC') as HTMLInputElement;
      const text = 'Please check the Terms and Conditions to continue';
      return checkField('TnC', checked ? 'y' : '', [[isFilled, text]]);
    },
  };
}

function opentermsandcondiSI(): void {
  void askPhone('launchWebview', {
    URL: bank.instructionTermsPage,
    titleText: 'Terms & Conditions',
    showAlert: 'NO',
    alertMsg: '',
    cancelButton: 'Y',
  });
}

const common = { opentermsandcondiSI };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../../runtime/namespace' {
  interface Common extends Published {}
}
