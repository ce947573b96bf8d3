/*
 * Opens fixed, recurring and Twin Harvest deposits, and offers the parameters and rates for them.
 * Each kind runs through the same stages: the parameters list accounts and choices, a check stores
 * the terms per phone, and the order is passed to agree together with them. All three orders end
 * in one function that moves the money and works out the maturity. Twin Harvest has a calculation
 * before its check, because there the customer names the final amount and the principal follows
 * from it.
 */
import {
  type CombinedParameters,
  calculatePrincipal,
  checkCombinedDeposit,
  checkRecurringDeposit,
  checkTermDeposit,
  type FundingRecord,
  fetchCombinedParameters,
  fetchRates,
  fetchRecurringParameters,
  fetchSpecials,
  fetchTermParameters,
  type Nominated,
  type Opened,
  openCombinedDeposit,
  openRecurringDeposit,
  openTermDeposit,
  type RecurringParameters,
  type TermParameters,
} from '../../../src/bank/deposits.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { hundredths, plainAmount } from '../../../src/shell/amounts/moneySums.ts';
import { accountOf, agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { financialYear } from '../days.ts';
import { credit, debit, openAccount } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { accountRecords } from './accounts.ts';
import { nameNominee } from './nominees.ts';

/**
 * The first account has a single holder, so the bank asks for a nominee there. The third one belongs to a firm for which
 * the customer signs, so it can't pay for deposits.
 */
function fundingRecords(phone: Phone): FundingRecord[] {
  // Accounts that can't be debited are dropped first, so the places below count only the remaining
  // ones.
  const records = accountRecords(phone).filter(({ DebitEnabled }) => DebitEnabled === 'Y');
  return records.map((record, place) => ({
    ...record,
    isNomineeRequired: place === 0 ? 'Y' : 'N',
    RelationType: place === 2 ? 'AUS' : record.RelationType,
  }));
}

/**
 * The messages go out in any case, and the flags tell whether the detail is there. An empty
 * address or PAN counts as absent.
 */
const common = ({ customer }: Phone) => ({
  RelationTypeList: ['SOW', 'JAF'],
  NoNomineeAvail: 'Would you like to open the deposit without a nominee?',
  EMAIL: customer.email ? 'Y' : 'N',
  EmailMsg: "The bank doesn't have your e-mail address, so it can't send you the receipt.",
  PAN: customer.pan ? 'Y' : 'N',
  PANMsg: "The bank doesn't have your PAN, so more tax is deducted from your interest.",
});

function termParameters(phone: Phone): TermParameters {
  // Both categories offer the same accounts, so the list is built once.
  const accounts = fundingRecords(phone);
  return {
    ...common(phone),
    DepositCatList: [
      { type: 'Domestic deposit', value: 'REGULAR_TD' },
      { type: 'Senior citizen deposit, from 60 years', value: 'SR_CITIZEN_TD' },
    ],
    REGULAR_TD_ACC: accounts,
    SR_CITIZEN_TD_ACC: accounts,
    MaturitInst: [
      { instType: 'Close on Maturity', instValue: '1' },
      { instType: 'Reinvest principal and interest', instValue: '2' },
      { instType: 'Reinvest Prinicipal and redeem interest to CASA', instValue: '3' },
    ],
    MaturitInst1: [{ instType: 'Close on Maturity', instValue: '1' }],
    DepositParams: { maxDepoTenor: '3650' },
  };
}

/** Small deposits earn too little interest for tax to be deducted. */
function waiverOffer(amount: string, { customer }: Phone) {
  // parseInt stops at the first character that isn't a digit, which leaves the year in which the
  // financial year starts. With 2025, the current year is 2025-2026, the assessment year
  // 2026-2027, and the waiver ends on 31-Mar-2026.
  const year = Number.parseInt(financialYear(), 10);
  // The limit is 500 rupees in hundredths, and it is included: 500.00 gets the offer and 499.99
  // doesn't. The details below are sent either way, so the flag alone decides.
  return {
    TDSWaiverDisFlag: hundredths(amount) >= 500_00 ? 'Y' : 'N',
    TDSWaiverRespone: {
      Status: 'SUCCESS',
      StatusCode: '0',
      TDSWaiverConfDtls: {
        nameOfAssessee: customer.name,
        panOfAssessee: 'ABCPR1234F',
        dateofBirth: customer.born,
        status: 'Individual',
        currentFinYear: `${year}-${year + 1}`,
        AssessYear: `${year + 1}-${year + 2}`,
        FinYearEnding: String(year + 1),
        WaivedFrom: writeDate(new Date(), 'dd-MMM-yyyy'),
        WaivedTo: `31-Mar-${year + 1}`,
        residentialStatus: 'Resident',
        emailId: customer.email,
        commAddress: '12 MG Road, Bengaluru 560001',
        exemptionType: 'Form 15G',
      },
    },
  };
}

function recurringParameters(phone: Phone): RecurringParameters {
  // As with fixed deposits, one list serves both categories.
  const accounts = fundingRecords(phone);
  return {
    ...common(phone),
    DepositCatList: [
      {
        subCategory: [
          { type: 'Normal RD', Value: 'NRD' },
          { type: 'Normal Flexi RD', Value: 'FRD' },
        ],
      },
      {
        subCategory: [
          { type: 'Normal RD', Value: 'NRD' },
          { type: 'Sr.Citizen NormalRD', Value: 'SRD' },
        ],
      },
    ],
    DOMESTIC_RD_ACC: accounts,
    SR_CITIZEN_TD_ACC: accounts,
    StaffProdList: ['154', '156'],
    DepositParams: { minDepoAmt: '100', minDepoAmtforstaff: '50', maxDepoAmt: '100000' },
  };
}

/**
 * The part that both Twin Harvest parameter requests share. The one for a category adds accounts,
 * terms and limits to it.
 */
const combinedTypes = (phone: Phone): CombinedParameters => ({
  ...common(phone),
  DepositCatList: [{ subCategory: [{ type: 'Normal TVH', Value: 'NTVH' }] }],
  NoteDetails: {
    Note0: 'You choose the maturity amount, and deposit the amount needed for it today.',
    Note1: 'The interest is paid together with the deposit at maturity.',
  },
});

/**
 * Simple interest of 7 % a year, used for the principal and for the maturity alike. The rates in
 * the answers are written out as 7.00 separately, so they have to change along with it.
 */
const yearly = 0.07;
/** What must be paid in today to have an amount after so many months, with all decimals. */
const principalOf = (maturityValue: string, months: string) =>
  Number(maturityValue) / (1 + (yearly * Number(months)) / 12);

function dayIn(months: number): Date {
  const day = new Date();
  // setMonth carries a day that the month lacks into the next one: a month after 31 January falls
  // in early March.
  day.setMonth(day.getMonth() + months);
  return day;
}

/** The terms that the bank has checked last for a kind of deposit, under the names that the order has for them. */
const checked = perPhone(() => ({ term: {}, recurring: {}, calculated: {}, combined: {} }));

/**
 * What the three kinds of order are reduced to before the common opening. The amount is text in
 * rupees, and for a recurring deposit it is a single instalment.
 */
interface NewDeposit {
  kind: 'TD' | 'RD';
  product: string;
  from: string;
  amount: string;
  months: number;
  /** The part that all kinds of deposits have in common. */
  order: Nominated;
}

/** Takes the money from the account that pays, and adds the deposit to the customer's accounts. */
function open(phone: Phone, { kind, product, from, amount, months, order }: NewDeposit): Opened {
  const paid = hundredths(amount);
  const isNominated = order.nominee !== undefined;
  // Whether a nominee has to be considered depends on the account that pays, not on the kind of
  // deposit.
  const mustDecide = fundingRecords(phone).some(
    ({ Accountno, isNomineeRequired }) => Accountno === from && isNomineeRequired === 'Y',
  );
  // There are three cases. With a nominee, the flags are Y and No. Without one, on an account that
  // asks for it, they are N and Yes, as the customer has declined. On other accounts both are
  // undefined. This precedes the debit, so an order that makes agree throw moves no money.
  agree(order, {
    nomineeFlag: isNominated ? 'Y' : mustDecide ? 'N' : undefined,
    NoNomineeDec: isNominated ? 'No' : mustDecide ? 'Yes' : undefined,
  });
  // A fixed deposit gets 50400 and a recurring one 50300, followed by nine digits of the clock and
  // /1.
  const accountNo = `${kind === 'TD' ? 5040 : 5030}0${String(Date.now()).slice(-9)}/1`;
  const { ledger } = phone;
  // The order of these steps matters. The debit comes first, so if it throws, no deposit appears.
  // The account has to be in the ledger before it can be credited by its number, and it starts at
  // 0 so that the credit isn't counted twice.
  debit(ledger, from, paid, `${product} ${accountNo}`);
  ledger.push(openAccount(kind, accountNo, product, 0));
  credit(ledger, accountNo, paid, 'Deposit opened');
  nameNominee(phone, accountNo, order.nominee);
  const ends = dayIn(months);
  // A recurring deposit is paid in once a month, so its total is the instalment times the months,
  // though only the first instalment is debited now.
  const instalments = kind === 'RD' ? months : 1;
  // Instalments arrive over the whole term and earn for about half of it on average, hence the
  // division by 2. Twelve instalments of 1,000 become 12,000 × 1.035 = 12,420, while a single
  // 1,000 becomes 1,070.
  const growth = 1 + (yearly * months) / 12 / (kind === 'RD' ? 2 : 1);
  // The waiver fields appear only if the order has the flag Y. The rest depends on the kind: a
  // fixed deposit has a deposit number and its end as yyyyMMdd, a recurring one has a reference
  // and its end with the month's name.
  return {
    status: 'success',
    statusCode: '0',
    ...(order.tdsWaiverFlag === 'Y' && {
      tdsWaiverAvailed: 'Y',
      tdsWaiverStatus: 'Your declaration is filed',
      tdsWaiverStatusCode: '0',
    }),
    response: {
      // The list of accounts has them as one number.
      ...(kind === 'TD' ? { depositNo: '1' } : { externalReferenceNo: `RD${Date.now()}` }),
      accountNo: accountNo.split('/')[0],
      netInterestRate: '7.00',
      interestRate: '7.00',
      depositStartDate: writeDate(new Date(), 'dd-MMM-yyyy'),
      maturityDate: writeDate(ends, kind === 'TD' ? 'yyyyMMdd' : 'dd-MMM-yyyy'),
      maturityAmount: plainAmount(Math.round(paid * instalments * growth)),
    },
  };
}

/**
 * Adds a surplus in percentage points to the four basic rates, so 0.5 turns 5.75 into 6.25. The
 * pairs mix text and numbers, so TypeScript sees both types in either place, which is why each is
 * converted.
 */
const rates = (more: number) =>
  [
    ['7 to 90 days', 4],
    ['91 days to 1 year', 5.75],
    ['1 to 3 years', 7],
    ['More than 3 years', 6.5],
  ].map(([Period, rate]) => ({ Period: String(Period), Rate: (Number(rate) + more).toFixed(2) }));

/**
 * Each action is the label of a dashboard tile, which lets the search list attach its words to
 * that tile instead of adding a second entry.
 */
export const searchable: Searchable[] = [
  {
    name: 'Open a fixed deposit',
    action: 'Open TD',
    words: 'fd, term deposit, open td, new deposit, interest, save money',
  },
  { name: 'Open a recurring deposit', action: 'Open RD', words: 'rd monthly save' },
  { name: 'Deposits', action: 'Deposits', words: 'all deposits, fd, rd' },
  { name: 'Twin Harvest deposit', action: 'Twin Harvest', words: 'fixed sum at the end' },
  {
    name: 'Interest rates',
    action: 'Interest Rates',
    words: 'deposit rates, fd rate, how much interest',
  },
  { name: 'Pay more into a recurring deposit', action: 'Flexi RD Topup', words: 'flexi rd, top up rd' },
  { name: 'Pay instalments in advance', action: 'RD Advance Payment', words: 'advance rd' },
  {
    name: 'Close a fixed deposit',
    action: 'TD Closure',
    words: 'break fd, withdraw fd, close fd, close deposit, premature closure',
  },
  {
    name: 'Close a recurring deposit',
    action: 'RD Closure',
    words: 'break rd, withdraw rd, close rd, close deposit',
  },
  { name: 'Loan against a deposit', action: 'Deposit Loan', words: 'borrow, overdraft on fd, money now' },
];

export const services: Services = {
  RDServiceValidator: answers(fetchTermParameters, (_request, phone) => ({
    depositValRes: { Status: '0', Response: termParameters(phone) },
  })),
  TDSpecialDepositCheck: answers(fetchSpecials, ({ SpecialDepoCheckReq: { TDType } }) => ({
    statusCode: '0',
    Response:
      TDType === 'REGULAR_TD'
        ? {
            isSpecialDepoAvail: 'Y',
            SpecialDepositDetails: [
              { DEP_TYPE: 'Monsoon 444', DEP_TENURE: '444', MATURITY_INSTRUCTION: '1' },
              { DEP_TYPE: 'Harvest 700', DEP_TENURE: '700', MATURITY_INSTRUCTION: '' },
            ],
          }
        : { isSpecialDepoAvail: 'N' },
  })),
  DepositServiceValidator: answers(checkTermDeposit, ({ depositValReq }, phone) => {
    // The type and the years are taken out only to keep them from the stored terms. The account
    // and the product code are taken out because the order has other names for them.
    const { type: _type, termYears: _years, depoCatType, fromAccNo, productCode, ...terms } = depositValReq;
    agree(depositValReq, {
      productCode: accountOf(phone, fromAccNo).ProductCode,
      // Only interest that stays in the deposit earns interest itself, every quarter.
      intCompoundingFrequency: terms.intPayoutFrequency === '0' ? '6' : '0',
    });
    // The remaining terms keep their names and are later compared one by one with the order.
    checked(phone).term = { ...terms, customerAccountNo: fromAccNo, productCodeString: productCode };
    // The minimum is included: 100 is accepted and 99.99 is refused with a message. An accepted
    // deposit also gets the waiver offer.
    return {
      depositValRes:
        Number(terms.depositAmount) < 100
          ? { Status: '1', ErrorMessage: 'Deposits begin at 100 rupees.' }
          : { Status: '0', Response: waiverOffer(terms.depositAmount, phone) },
    };
  }),
  DepositFDOpenThreeFacAuth: authorised(openTermDeposit, (order, phone) => {
    const { Request } = order;
    const { name, pan, email, id, born } = phone.customer;
    const { Accountno, BRN_CODE } = accountOf(phone, Request.customerAccountNo);
    // The order repeats the customer's details outside its inner request. The birth date has
    // slashes there instead of hyphens, and the two flags must repeat those inside.
    agree(order, {
      casaNum: Accountno,
      custName: name,
      panNumber: pan,
      emailId: email,
      dob: born.replaceAll('-', '/'),
      nomineeAvailed: Request.nomineeFlag,
      tdsAvailed: Request.tdsWaiverFlag,
    });
    // Adds what the check didn't store: the branch, the customer's id and the payout account,
    // which is the account that pays.
    agree(Request, {
      ...checked(phone).term,
      transactionBranch: BRN_CODE,
      payoutAccountNo: Accountno,
      customerIDString: id,
    });
    // A term given in days has no months, so Number yields 0 and the days are converted: 444 / 30
    // = 14.8 becomes 15 months. A term under 15 days rounds to 0 months and shows no growth.
    return {
      applnResponse: open(phone, {
        kind: 'TD',
        product: 'Fixed Deposit',
        from: Accountno,
        amount: Request.depositAmount,
        months: Number(Request.termMonths) || Math.round(Number(Request.termDays) / 30),
        order: Request,
      }),
    };
  }),
  RDInitServiceValidator: answers(fetchRecurringParameters, (_request, phone) => ({
    depositValRes: { Status: '0', Response: recurringParameters(phone) },
  })),
  'RDDepositServiceValidator OPENRD': answers(checkRecurringDeposit, ({ RDServiceValReq }, phone) => {
    const { CASANo, Amount, Tenure, CatType, SubCatType, ReferralCode } = RDServiceValReq;
    // The product code is derived from the chosen subcategory, so NRD gives RD-NRD. It is both
    // answered and stored, and the order has to bring it back.
    const ProductCode = `RD-${SubCatType}`;
    const BranchCode = accountOf(phone, CASANo).BRN_CODE;
    // The last check replaces the one before. Account, amount and term are renamed to the order's
    // fields.
    checked(phone).recurring = {
      CatType,
      SubCatType,
      ReferralCode,
      ProductCode,
      BranchCode,
      CasaAccountNumber: CASANo,
      InstalAmount: Amount,
      TermMonth: Tenure,
    };
    return {
      RDServiceValRes: {
        Status: '0',
        Response: { RDProductCode: ProductCode, BranchCode, ...waiverOffer(Amount, phone) },
      },
    };
  }),
  OpenRDThreeFacAuth: authorised(openRecurringDeposit, ({ Request }, phone) => {
    // The stored terms include the branch and the product code, so nothing has to be derived again
    // here.
    agree(Request, checked(phone).recurring);
    return {
      rdResponse: open(phone, {
        kind: 'RD',
        product: 'Recurring Deposit',
        from: Request.CasaAccountNumber,
        amount: Request.InstalAmount,
        months: Number(Request.TermMonth),
        order: Request,
      }),
    };
  }),
  TwinHarvestDepositInit: answers(fetchCombinedParameters, (_request, phone) => ({
    TVHServiceRes: { statusCode: '0', response: combinedTypes(phone) },
  })),
  'TwinHarvestDepositInit CatType': answers(fetchCombinedParameters, (_request, phone) => ({
    TVHServiceRes: {
      statusCode: '0',
      response: {
        ...combinedTypes(phone),
        NORMAL_TVH: fundingRecords(phone),
        TVHTenure: ['12', '24', '36', '60'],
        TVHMaturityVal: ['500', '1000', '5000', '10000'],
        TVHLimitRes: { minAmt: '100', maxAmt: '100000', minTerm: '12', maxTerm: '60' },
      },
    },
  })),
  TwinHarvestDepositCalculator: answers(calculatePrincipal, ({ TwinHarvestDepositRequest }, phone) => {
    const { maturityValue, noOfMonths: months, SubCatType, CatType } = TwinHarvestDepositRequest;
    // The amounts aren't kept. The order brings both of them, and they are checked against each
    // other there.
    checked(phone).calculated = { months, SubCatType, CatType };
    // The principal goes out with all its decimals: 1,000 after 12 months needs 1000 / 1.07 =
    // 934.5794 and so on. Rounding it is left to the receiver.
    return {
      statusCode: '0',
      response: {
        prinValue: String(principalOf(maturityValue, months)),
        interestRate: '7.00',
        maturityDate: writeDate(dayIn(Number(months)), 'dd-MMM-yyyy'),
      },
    };
  }),
  TwinHarvestInquiry: answers(checkCombinedDeposit, ({ TVHInquiryReq }, phone) => {
    const { AccntNum, amount, months, CatType, ReferralCode } = TVHInquiryReq;
    // Term and categories must still be those of the calculation, since the principal was worked
    // out for them.
    agree(TVHInquiryReq, checked(phone).calculated);
    // The single account of the inquiry fills two fields of the order, as the one that pays and
    // the one that is paid at maturity.
    checked(phone).combined = {
      customerAccountNo: AccntNum,
      depositAmount: amount,
      termMonths: months,
      CatType,
      ReferralCode,
      payoutAccountNo: AccntNum,
      transactionBranch: accountOf(phone, AccntNum).BRN_CODE,
    };
    return { TVHInquiryRes: { statusCode: '0', Response: waiverOffer(amount, phone) } };
  }),
  TwinHarvestDepositThreefactorAuth: authorised(openCombinedDeposit, (order, phone) => {
    const { Request } = order;
    const { depositAmount, termMonths, maturityAmount, nomineeFlag, tdsWaiverFlag } = Request;
    agree(order, { nomineeAvailed: nomineeFlag, tdsAvailed: tdsWaiverFlag });
    // The maturity amount isn't among the stored terms, so it gets its own test below.
    agree(Request, { ...checked(phone).combined, customerIDString: phone.customer.id });
    // Allows for a principal rounded to hundredths. For 1,000 in 12 months, 934.58 is within 0.01
    // of 934.5794 and passes, while 934.50 is about 0.08 off and throws before any money moves.
    if (Math.abs(principalOf(maturityAmount, termMonths) - Number(depositAmount)) > 0.01) {
      throw new Error(`${depositAmount} don't become ${maturityAmount} in ${termMonths} months`);
    }
    // To the ledger this is a fixed deposit under another product name, so it gets the same kind
    // of number and can be closed in the same way.
    return {
      applnResponse: open(phone, {
        kind: 'TD',
        product: 'Twin Harvest Deposit',
        from: Request.customerAccountNo,
        amount: depositAmount,
        months: Number(termMonths),
        order: Request,
      }),
    };
  }),
  FetchDepInterestRate: answers(fetchRates, () => ({
    DepositInterestRate: [
      { InterestRateTitle: 'DOMESTIC', InterestRate: rates(0) },
      { InterestRateTitle: 'FLEXI-TD', InterestRate: rates(-0.25) },
      { InterestRateTitle: 'NRE DEPOSITS', InterestRate: rates(0.1).slice(2) },
      { InterestRateTitle: 'SR CITIZEN', InterestRate: rates(0.5) },
    ],
  })),
};
