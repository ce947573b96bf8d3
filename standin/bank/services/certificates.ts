/*
 * Produces the interest and tax certificates for the deposits in a phone's ledger. Both take the
 * accounts of kind TD and work out their figures through interestOf, so the two certificates agree
 * with each other. Nothing is stored: the figures follow the current balance at each request.
 */
import {
  type DepositInterest,
  fetchCertificate,
  fetchCertificateYears,
} from '../../../src/bank/certificates.ts';
import { fetchTaxCertificate } from '../../../src/bank/tax.ts';
import { financialYear } from '../days.ts';
import type { Account } from '../ledger.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { bankFile } from '../statementFiles.ts';

const interestRate = 0.065;
const taxRate = 0.1;

/** This service writes amounts with commas. */
const written = (amount: number) =>
  (amount / 100).toLocaleString('en-IN', { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/**
 * Balances are in hundredths of a rupee, and each step is rounded to a whole one before it is
 * written. A balance of 10000000 gives interest of 650000, written 6,500.00, tax of 65000, written
 * 650.00, and an AccrAmt of 162500, written 1,625.00.
 */
function interestOf({ number, balance }: Account): DepositInterest {
  const interest = Math.round(balance * interestRate);
  return {
    AcctBranch: 'Bengaluru, MG Road',
    AcctNoDepNo: number,
    PrincAmt: written(balance),
    IntAmt: written(interest),
    TaxAmt: written(Math.round(interest * taxRate)),
    BaseRatTDS: String(taxRate * 100),
    AccrAmt: written(Math.round(interest / 4)),
  };
}

export const searchable: Searchable[] = [
  { name: 'Interest certificate', action: 'Interest Certificate', words: 'tax income interest paid' },
];

export const services: Services = {
  ICFinancialYearcall: answers(fetchCertificateYears, () => ({
    statusCode: '0',
    status: 'success',
    paramvalue: 'Y',
    response: [0, 1, 2].map((ago) => ({ Financial_Year: financialYear(ago) })),
    FromDate: '01/04/',
    ToDate: '31/03/',
  })),
  InterestCertificate_InitValidator: answers(fetchCertificate, ({ FromDate, ToDate }, { ledger }) => {
    // The dates of the request reach only the title and file name; they do not limit or scale the
    // interest.
    const deposits = ledger.filter(({ kind }) => kind === 'TD').map(interestOf);
    const sheet = {
      title: `Interest certificate, ${FromDate} to ${ToDate}, in INR`,
      rows: deposits.flatMap(({ AcctNoDepNo, IntAmt, TaxAmt }) => [
        ['Deposit', AcctNoDepNo],
        ['Interest', IntAmt],
        ['Tax', TaxAmt],
      ]),
    };
    // The same figures go out twice, as the rows of the file and as structured details.
    return {
      statusCode: '0',
      FinalResponse: {
        ...bankFile(`Interest_${ToDate}`, sheet),
        ESTCertificateResponse: { Response: { TDSCertificateDetails: deposits } },
      },
    };
  }),
  Form16A_Download: answers(fetchTaxCertificate, ({ FromDate, ToDate }, { ledger, customer }) => ({
    statusCode: '0',
    FinalResponse: bankFile(`Form16A_${ToDate.slice(-4)}`, {
      title: `Form 16A, ${FromDate} to ${ToDate}, in INR`,
      rows: [
        ['Name', customer.name],
        ...ledger
          .filter(({ kind }) => kind === 'TD')
          .map(interestOf)
          .map(({ AcctNoDepNo, TaxAmt }) => [`Deposit ${AcctNoDepNo}`, TaxAmt]),
      ],
    }),
  })),
};
