/*
 * Lists the customer's standing instructions and lets one be modified or deleted through a single
 * order flow. Loading keeps the bank's frequency names and fills the list; tapping a row begins a
 * draft with that record. Modifying and deleting both start from the draft's `chosen` record, so
 * they depend on SIDetails having run. They differ in `action`, which decides the steps, the rows
 * and the title of the confirmation.
 */
import type { Frequency, InstructionRecord } from '../../bank/instructions.ts';
import { fillField, fillKnown } from '../../kit/field/values.ts';
import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { orDash, paintRows, type Row } from '../../kit/rows/rows.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { unsigned } from '../../shell/amounts/amountTexts.ts';
import { finishPage } from '../../shell/navigation/way.ts';
import type { CallOptions } from '../../shell/requests/callBank.ts';
import { showAgain } from '../../shell/requests/records.ts';
import { moneyFields } from './shared/fields.ts';
import {
  frequencyName,
  type InstructionOrder,
  instructions,
  openNewInstruction,
  orderInstruction,
  readTerms,
  termRows,
} from './shared/instructions.ts';
import { type InstructionDetails, offerFrequencies, repetitionFields } from './shared/standingInstruction.ts';

export { openInstructions as leave } from './shared/instructions.ts';

interface Change extends InstructionOrder {
  chosen: InstructionRecord;
}

/**
 * The form belongs to action 'm' alone. A deletion passes from the details to the confirmation,
 * and its terms come from deletedata instead of readForm.
 */
const flow = orderFlow<Change>({
  steps: [
    'list',
    'details',
    { view: 'form', only: ({ action }) => action === 'm', read: readForm },
    'confirm',
    ...orderInstruction,
    'result',
  ],
  rows: ({ action, terms, chosen: { CustShrtName, instr_no, priority_no } }) => {
    const isChange = action === 'm';
    const numbers: Row[] = [
      ['Name', CustShrtName],
      isChange && ['Frequency code', terms.frequency],
      ['Instruction number', instr_no],
      isChange && ['Priority', priority_no],
    ];
    return termRows(terms, numbers, action);
  },
  exit: { screen: 'StandingInstruction_Maintenence' },
  views: {
    details: { title: 'Standing instruction' },
    form: { title: 'Modify instruction' },
    confirm: { title: (): string => (flow.draft.action === 'd' ? 'Delete instruction' : 'Confirm changes') },
  },
});
export const { proceed, backPressed } = flow;

/**
 * Undefined until the first successful load. Both the list and termsOf take the readable names of
 * frequencies from here.
 */
let frequencies: Frequency[] | undefined;

export type ShownInstruction = ReturnType<typeof shownInstruction>;

const shownInstruction = (one: InstructionRecord) => ({
  ...one,
  frequencyDesc: frequencyName(one.SiFrq, frequencies),
});

export function load_StandingInstruction_View(): Promise<void> {
  showAgain('instructions', () => showInstructions({ background: true }));
  return showInstructions();
}

async function showInstructions(options?: CallOptions): Promise<void> {
  const known = await instructions.latest(options);
  if (!known) {
    listFailed('StandingInstruction');
    return;
  }
  // Must be set before the list is filled: shownInstruction reads it while mapping the records,
  // and would otherwise name the frequencies from the previous load or from none.
  frequencies = known.standingInsFrequency;
  fillList('StandingInstruction', (known.SiLists ?? []).map(shownInstruction));
  offerFrequencies(frequencies);
}

/** The bank's date for "never". */
const never = /^01-jan-1800/i;

function SIDetails(row: Element): void {
  const chosen = recordOf<ShownInstruction>(row);
  const { CustShrtName, dateSiNext, dateSiLast, instr_no, priority_no } = chosen;
  // A last execution such as "01-Jan-1800 00:00:00" matches `never` and is passed on as an empty
  // text, so the customer doesn't read a date from 1800. The pattern tests only the beginning, so
  // a time may follow.
  const runs: Row[] = [
    ['Next execution', momentText(dateSiNext)],
    ['Last execution', momentText(never.test(dateSiLast ?? '') ? '' : dateSiLast)],
  ];
  paintRows('instructionDetails', [['Name', CustShrtName], ...termRows(termsOf(chosen), runs)]);
  const known = { instructionNumber: orDash(instr_no), priority: orDash(priority_no) };
  // Begins the draft that modifydata and deletedata read. Without it they would have no chosen
  // record.
  flow.begin({ chosen, known }, 'details');
}

/** The current details of an instruction. The bank expects a dash for missing ones. */
function termsOf(record: InstructionRecord): InstructionDetails {
  return {
    fromAccNo: orDash(record.codAccountNo),
    ToAccNo: orDash(record.CodAccountNoBenef),
    amount: record.SiAmount,
    frequency: orDash(record.SiFrq),
    frequencyDesc: frequencyName(record.SiFrq, frequencies),
    firstexecdate: orDash(record.dateSiStart),
    expirydate: orDash(record.dateSiEnd),
    message: orDash(record.txtSiNarr),
  };
}

function modifydata(): void {
  // The fields are filled from the record itself, not from termsOf, whose dashes for missing
  // values would end up in the form as if they were dates or remarks.
  const { codAccountNo, CodAccountNoBenef, SiAmount, SiFrq, dateSiStart, dateSiEnd, txtSiNarr } =
    flow.draft.chosen;
  paintRows('instructionAccounts', [
    ['Pay from', codAccountNo],
    ['Pay to', CodAccountNoBenef],
  ]);
  fillField(moneyFields.amount, unsigned(SiAmount));
  fillField(repetitionFields.frequency, SiFrq);
  fillField(repetitionFields.firstexecdate, dateSiStart);
  fillField(repetitionFields.expirydate, dateSiEnd);
  fillKnown(moneyFields.message, txtSiNarr);
  // Only the action is given here. readForm still needs `chosen`, so the draft begun by SIDetails
  // must keep it.
  flow.begin({ action: 'm' }, 'form');
}

/**
 * Lays the typed terms over the current ones, so whatever the form doesn't ask for, such as the
 * two accounts, keeps its present value. Undefined means that the terms couldn't be read.
 */
async function readForm({ chosen }: Change): Promise<Partial<Change> | undefined> {
  const known = termsOf(chosen);
  const changed = await readTerms(known);
  if (!changed) return undefined;
  // The dash stands for remarks that never existed, not for those that the customer has removed.
  const message = changed.message || (known.message === '-' ? '-' : '');
  // `message` comes last because an empty one in `changed` would otherwise win. If the remarks
  // were "-" and nothing is typed, "-" is kept; if they were "Rent" and have been cleared, the
  // result is empty; typed remarks replace either.
  return { terms: { ...known, ...changed, message } };
}

function deletedata(): void {
  // The deletion carries the terms as they stand, so the confirmation shows the instruction that
  // will go.
  flow.begin({ action: 'd', terms: termsOf(flow.draft.chosen) }, 'confirm');
}

function callInitSIAddition(): void {
  // A customer who has added an instruction and returns, for instance from a link, must not read that there are none.
  finishPage();
  void openNewInstruction();
}

export const StandingInstruction_View = { SIDetails, modifydata, deletedata, callInitSIAddition };
