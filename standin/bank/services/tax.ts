/*
 * Answers the requests about tax on deposit interest and about the form that waives it. The
 * customer's details and deposits come from the phone, while the income and interest figures are
 * fixed. Filing the form sets a flag for that phone, and taxOf then adds the waived interest to
 * the current year. Which year a request means is found by comparing its text with what
 * financialYear gives.
 */
import {
  type Assessee,
  type FiledForm,
  fetchAssessee,
  fetchTax,
  fetchTaxYears,
  fileTaxForm,
  inquireTax,
  type TaxDetails,
  type TaxInquiry,
} from '../../../src/bank/tax.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { plainAmount } from '../../../src/shell/amounts/moneySums.ts';
import { agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { financialYear } from '../days.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';

/**
 * Spread into the replies beside their own fields.
 */
const ok = { status: 'success', statusCode: '0' };

/**
 * Filing compares the request with the branch and year from here, so the app has to send back what
 * it was given.
 */
const assesseeOf = ({ customer }: Phone): Assessee => ({
  nameOfAssessee: customer.name,
  panOfAssessee: customer.pan,
  dateofBirth: customer.born,
  status: 'Individual',
  currentFinYear: financialYear(),
  residentialStatus: 'Resident',
  emailId: customer.email,
  commAddress: '12 MG Road, Bengaluru 560001',
  BranchCode: '123',
});

/**
 * Holds fixed and recurring deposits alike. The inquiry shows both, and file treats them
 * differently.
 */
const termDeposits = ({ ledger }: Phone) => ledger.filter(({ kind }) => kind === 'TD' || kind === 'RD');

/**
 * Worked out once, when the module loads. For a year written as 2025-2026 the waiver runs from
 * 01-Apr-2025 to 31-Mar-2026.
 */
const [begins, ends] = financialYear().split('-');
const waiver = { WaivedFrom: `01-Apr-${begins}`, WaivedTo: `31-Mar-${ends}` };

const inquire = (phone: Phone): TaxInquiry => ({
  FormInquiryResponse: {
    TdsInquiryArray: {
      TdsInquiry: termDeposits(phone).map(({ number, balance }) => {
        // A deposit's number in the ledger joins the account and the deposit with a slash, and the
        // app wants the two apart.
        const [TDaccountNumber, DepositNumber] = number.split('/');
        return {
          TDaccountNumber,
          DepositNumber,
          DepositStartDate: `12-Jun-${begins}`,
          MaturityDate: `12-Jun-${ends}`,
          PrincipalAmount: plainAmount(balance),
        };
      }),
    },
  },
  TotalIncome: '180000',
  ExemptLimit: '250000',
  ...waiver,
});

/** What a customer has declared about the current year. */
const declared = perPhone(() => ({ isFiled: false }));

/** Recurring deposits are taxed elsewhere, so that the form fails for them. */
function file(phone: Phone): FiledForm {
  // The UIN counts places among all deposits, the rejected ones included: a fixed, a recurring and
  // a fixed deposit get G000001, an empty text and G000003.
  const deposits = termDeposits(phone).map(({ number, kind }, index) => {
    const [DepositAccountNumber, DepositNumber] = number.split('/');
    const isDone = kind === 'TD';
    return {
      DepositAccountNumber,
      DepositNumber,
      DepositType: isDone ? 'Fixed deposit' : 'Recurring deposit',
      UIN: isDone ? `G00000${index + 1}` : '',
      Status: isDone ? 'success' : 'rejected',
    };
  });
  // The summary names the first deposit that succeeded. If there is none, its account and UIN are
  // empty, and the list still shows each rejection.
  const filed = deposits.find(({ Status }) => Status === 'success');
  return {
    ...waiver,
    DepositAccountNumber: filed?.DepositAccountNumber ?? '',
    UIN: filed?.UIN ?? '',
    WaiverCriteriaCode: '15G',
    ReferenceNumber: `TX${String(Date.now()).slice(-8)}`,
    depositAccountArray: deposits,
  };
}

/**
 * The figures of the current year belong together: 406.25 earned so far and 1218.75 waived make
 * the projected 1625. Until the form is filed the spread adds no waivedInterest at all. Any other
 * value of ago gets the figures of a full year.
 */
const taxOf = (ago: number, phone: Phone): TaxDetails => ({
  ...(ago === 0 && declared(phone).isFiled && { waivedInterest: '1218.75' }),
  // Worth showing only for the current year.
  projectedIncome: '1625',
  exectime: writeDate(new Date(), 'dd-MMM-yyyy HH:mm'),
  totalTaxDeducted: ago === 0 ? '40.63' : '162.50',
  totalInterestEarned: ago === 0 ? '406.25' : '1625',
  savingsInterestEarned: '35.40',
});

export const searchable: Searchable[] = [
  { name: 'Form 15G or 15H', action: 'Form 15G/H', words: 'tax tds exemption' },
  { name: 'Tax on your interest', action: 'TDS Inquiry', words: 'tds, tax deducted' },
  { name: 'Form 16 A', action: 'Form 16 A', words: 'tds certificate, tax certificate' },
];

/** The tax on the interest of deposits, and the form that avoids it. */
export const services: Services = {
  'PostLoginWorkflowWrapper NCN_3B0_AFC_DZB': answers(fetchAssessee, (_request, phone) => ({
    form15GHServiceRes: { ...ok, response: assesseeOf(phone) },
  })),
  'PostLoginWorkflowWrapper FXM_1X5_IXQ_AXN': answers(inquireTax, (_request, phone) => ({
    form15GHServiceRes: { ...ok, response: inquire(phone) },
  })),
  Form15GHK091ThreefactorAuth: authorised(fileTaxForm, ({ Request }, phone) => {
    const { BranchCode: txnBranch, currentFinYear: assesseyear } = assesseeOf(phone);
    // Compared before the flag is set, so that if this throws, the form does not count as filed.
    agree(Request, { txnBranch, assesseyear });
    declared(phone).isFiled = true;
    return { applnResponse: { ...ok, response: { UIDisplay: file(phone) } } };
  }),
  TDSInitValidator: answers(fetchTaxYears, () => ({
    TDSInitRes: {
      ...ok,
      paramvalue: 'Y',
      response: [0, 1, 2].map((ago) => ({ Financial_Year: financialYear(ago) })),
      CurrentFinYear: financialYear(),
      Note: 'The bank deposits the tax with the Income Tax Department every quarter.',
    },
  })),
  TDSListener: answers(fetchTax, ({ TDSInquiryReq: { FinancialYear } }, phone) => {
    // Turns the year's text back into how many years ago it was, over the same three years that
    // TDSInitValidator offers. A year outside them gives -1, which taxOf handles like a past year.
    const ago = [0, 1, 2].findIndex((years) => financialYear(years) === FinancialYear);
    return { ...ok, response: taxOf(ago, phone), FinancialYear };
  }),
};
