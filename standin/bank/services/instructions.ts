import {
  checkInstructedPayee,
  fetchInstructionTerms,
  fetchTransferTerms,
  type InstructionRecord,
  instructionServices,
  listInstructions,
} from '../../../src/bank/instructions.ts';
import type { ReplyOf, RequestOf } from '../../../src/bank/service.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { findAccount } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { nameOf } from './payees.ts';

const standingInsFrequency = [
  { value: '1', type: 'Weekly' },
  { value: '2', type: 'Monthly' },
  { value: '3', type: 'Quarterly' },
];

function monthsFromNow(months: number): string {
  const now = new Date();
  return writeDate(new Date(now.getFullYear(), now.getMonth() + months, 5), 'dd-MMM-yyyy');
}

/** The standing instructions from before the demo. Customers with a single account have none. */
const instructions = perPhone(({ ledger: [first, second] }): InstructionRecord[] =>
  !second
    ? []
    : [
        {
          CustShrtName: 'Ravi Menon',
          codAccountNo: first.number,
          CodAccountNoBenef: '50100033445566',
          SiAmount: '6500.00',
          SiFrq: '2',
          dateSiStart: monthsFromNow(-7),
          // Until the customer stops it.
          dateSiEnd: '',
          dateSiNext: monthsFromNow(1),
          dateSiLast: monthsFromNow(0),
          txtSiNarr: 'Rent',
          instr_no: '1',
          priority_no: '1',
        },
        {
          CustShrtName: 'Savings',
          codAccountNo: first.number,
          CodAccountNoBenef: second.number,
          SiAmount: '250.00',
          SiFrq: '3',
          dateSiStart: monthsFromNow(2),
          dateSiEnd: monthsFromNow(26),
          dateSiNext: monthsFromNow(2),
          dateSiLast: '01-Jan-1800',
          instr_no: '1',
          priority_no: '2',
        },
      ],
);

type Instructing = (typeof instructionServices)['a'];

let orders = 0;

function carryOut({ Request: order }: RequestOf<Instructing>, phone: Phone): ReplyOf<Instructing> {
  const known = instructions(phone);
  const place = known.findIndex(
    ({ instr_no, priority_no }) => instr_no === order.instructionNumber && priority_no === order.priority,
  );
  const isNew = order.codMntAction === 'a';
  if (!isNew && place < 0) {
    return { applnResponse: { status: 'success', statusCode: '1', errorMessage: 'No such instruction.' } };
  }
  findAccount(phone.ledger, order.accountId);
  if (!standingInsFrequency.some(({ value }) => value === order.frequency))
    throw new Error(`There is no frequency ${order.frequency}`);
  const old = known[place];
  // Who pays whom can't change.
  if (old) agree(order, { accountId: old.codAccountNo, beneficiaryAccountId: old.CodAccountNoBenef });
  orders += 1;
  const said = {
    codAccountNo: order.accountId,
    CodAccountNoBenef: order.beneficiaryAccountId,
    SiAmount: order.amount,
    SiFrq: order.frequency,
    dateSiStart: order.instrStartDate,
    dateSiEnd: order.instrEndDate,
    txtSiNarr: order.remarks,
  };
  if (order.codMntAction === 'd') known.splice(place, 1);
  else if (!isNew) Object.assign(known[place], said);
  else {
    const isOwn = phone.ledger.some(({ number }) => number === order.beneficiaryAccountId);
    known.push({
      ...said,
      CustShrtName: isOwn ? 'Own account' : nameOf(order.beneficiaryAccountId),
      dateSiNext: order.instrStartDate,
      dateSiLast: '01-Jan-1800',
      instr_no: String(orders + 1),
      priority_no: '1',
    });
  }
  const externalReferenceNo = `SI${String(orders).padStart(8, '0')}`;
  const exectime = new Date().toLocaleString('en-IN');
  return {
    applnResponse: { status: 'success', statusCode: '0', response: { externalReferenceNo }, exectime },
  };
}

const terms = () => ({
  SIAddServiceRes: {
    statusCode: '0',
    response: { standingInsFrequency },
    negativeRelationType: ['GUR'],
  },
});

export const searchable: Searchable[] = [
  {
    name: 'Standing instructions',
    action: 'SI Maintanence',
    words: 'auto debit, repeat, monthly, every month, recurring transfer, standing order, pay rent',
  },
];

export const services: Services = {
  SIAddInitServiceValidator: answers(fetchTransferTerms, terms),
  StandingInstructionThreefactorAuth: authorised(instructionServices.a, carryOut),
  'PostLoginWorkflowWrapper SXI_AXD_IXT_VXL': answers(fetchInstructionTerms, terms),
  'PostLoginWorkflowWrapper SXI_MXE_FXH_CXL': answers(listInstructions, (_request, phone) => ({
    standingInsRes: { statusCode: '0', response: { SiLists: instructions(phone), standingInsFrequency } },
  })),
  'PostLoginWorkflowWrapper SXI_MXE_BXL_VXL': answers(checkInstructedPayee, () => ({ response: 'success' })),
};
