import { authoriseView } from '../../kit/authorise/authorise.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { orDash, paintRows, type Row } from '../../kit/rows/rows.ts';
import { checkField } from '../../kit/rules/rules.ts';
import { defineViews } from '../../kit/views/views.ts';
import { store } from '../../runtime/store.ts';
import { asList } from '../../shell/callBank.ts';
import { changeFields } from './instructionFields.ts';
import {
  frequencyName,
  type InstructionRecord,
  openAddition,
  orderInstruction,
  readTerms,
  termRows,
} from './instructions.ts';
import { fillInAmount } from './shared/fields.ts';
import { offerFrequencies, type Terms } from './shared/standingInstruction.ts';

export { openInstructions } from './instructions.ts';

const hub = { screen: 'StandingInstruction_Maintenence' };

const views = defineViews({
  list: { back: hub },
  details: { title: 'Standing instruction', back: 'list' },
  form: { title: 'Modify instruction', back: 'details' },
  confirmChange: { title: 'Confirm changes', back: 'form' },
  confirmEnd: { title: 'Delete instruction', back: 'details' },
  authorise: authoriseView,
  result: { header: false, back: hub },
});
export const backPressed = views.back;

/** The instruction that the customer has opened, and what it is to say from now on. */
let chosen: InstructionRecord;
let terms: Terms;

export function StandingInstruction_View_Shown(): void {
  store('QZR-AUTH-SCR-BACK', 'StandingInstruction_View');
  setDatilsofSI();
  offerFrequencies(changeFields.frequency, Qzr.StandingInstruction?.standingInsFrequency);
}

export function setDatilsofSI(): void {
  fillList(
    'StandingInstruction',
    asList<InstructionRecord>(Qzr.StandingInstruction?.SiLists).map((record) => ({
      ...record,
      frequencyDesc: getFrequencyData(record.SiFrq),
    })),
  );
}

function getFrequencyData(code: string | undefined): string {
  return frequencyName(code, Qzr.StandingInstruction.standingInsFrequency);
}

/** The bank's date for what has never happened. */
const never = '01-Jan-1800';

function SIDetails(row: Element): void {
  chosen = recordOf(row) as unknown as InstructionRecord;
  const { CustShrtName, dateSiNext, dateSiLast } = chosen;
  const runs: Row[] = [
    ['Next execution', dateSiNext],
    ['Last execution', dateSiLast === never ? '' : dateSiLast],
  ];
  paintRows('instructionDetails', [['Name', CustShrtName], ...termRows(termsOf(chosen), runs)]);
  views.show('details');
}

/** What an instruction says now. The bank wants a dash for what it lacks. */
function termsOf(record: InstructionRecord): Terms {
  return {
    fromAccNo: orDash(record.codAccountNo),
    ToAccNo: orDash(record.CodAccountNoBenef),
    amount: record.SiAmount,
    frequency: orDash(record.SiFrq),
    frequencyDesc: getFrequencyData(record.SiFrq),
    firstexecdate: orDash(record.dateSiStart),
    expirydate: orDash(record.dateSiEnd),
    message: orDash(record.txtSiNarr),
  };
}

function modifydata(): void {
  const { codAccountNo, CodAccountNoBenef, SiAmount, SiFrq, dateSiStart, dateSiEnd, txtSiNarr } = chosen;
  paintRows('instructionAccounts', [
    ['Pay from', codAccountNo],
    ['Pay to', CodAccountNoBenef],
  ]);
  const values = { frequency: SiFrq, firstexecdate: dateSiStart, expirydate: dateSiEnd, message: txtSiNarr };
  for (const [name, value = ''] of Object.entries(values)) {
    const field = document.getElementById(changeFields[name as keyof typeof values]) as HTMLInputElement;
    field.value = value;
  }
  fillInAmount(SiAmount, changeFields.amount);
  // What was wrong with another instruction is not wrong with this one.
  for (const id of Object.values(changeFields)) checkField(id, '', []);
  views.show('form');
}

async function submitModify(): Promise<void> {
  const changed = await readTerms(changeFields);
  if (!changed) return;
  terms = { ...termsOf(chosen), ...changed, message: orDash(changed.message) };
  const codes: Row[] = [
    ['Frequency code', terms.frequency],
    ['Instruction number', chosen.instr_no],
    ['Priority', chosen.priority_no],
  ];
  paintRows('changedRows', termRows(terms, codes));
  views.show('confirmChange');
}

function deletedata(): void {
  terms = termsOf(chosen);
  paintRows('endedRows', termRows(terms, [['Instruction number', chosen.instr_no]]));
  views.show('confirmEnd');
}

const order = {
  views,
  terms: () => terms,
  known: () => ({ instructionNumber: orDash(chosen.instr_no), priority: orDash(chosen.priority_no) }),
};

export const { start: confirmChange } = orderInstruction('m', {
  ...order,
  titles: { success: 'Standing instruction modified', failure: 'Standing instruction not modified' },
});

export const { start: confirmEnd } = orderInstruction('d', {
  ...order,
  titles: { success: 'Standing instruction deleted', failure: 'Standing instruction not deleted' },
});

export const StandingInstruction_View = {
  SIDetails,
  modifydata,
  submitModify,
  deletedata,
  getFrequencyData,
  callInitSIAddition: openAddition,
};
