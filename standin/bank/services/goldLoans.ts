/*
 * Plays the bank's loans against pledged gold: it lists the pledges, checks and pays out a loan,
 * closes one and releases the gold. The pledges of a phone are the state that these steps share
 * and change in place. What is owed or still available is not stored but added up from the loans
 * each time. The check comes before the draw, which compares its request with the loan remembered
 * there, and loans must be closed before their gold is released.
 */
import {
  checkGoldLoan,
  closeGoldLoan,
  drawGoldLoan,
  fetchCollateralInfo,
  fetchGoldLoans,
  fetchPledgedGold,
  fetchSchemes,
  type GoldLoan,
  type LoanDetails,
  type PledgedGold,
  releaseGold,
  type Scheme,
} from '../../../src/bank/goldLoans.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { hundredths, plainAmount } from '../../../src/shell/amounts/moneySums.ts';
import { agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { daysFromNow, inDays } from '../days.ts';
import { credit, debit } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';

/** Amounts are whole hundredths of a rupee, weights are grams. */
interface Gold {
  id: string;
  value: number;
  grams: number;
  /**
   * Both dates of the pledge are kept as yyyy-MM-dd texts and go into replies as they are, while a
   * loan's opened is a Date that detailsOf formats.
   */
  from: string;
  until: string;
  /**
   * Loans live inside their gold, so removing a pledge would remove them too.
   */
  loans: {
    number: string;
    amount: number;
    account: string;
    accountType: string;
    scheme: string;
    opened: Date;
  }[];
}

const schemes: Scheme[] = [
  { schemeCode: 'GOLD12', interestRate: '9.25', tenure: '12', perGramRate: '5200.00' },
  { schemeCode: 'GOLD06', interestRate: '8.90', tenure: '6', perGramRate: '4800.00' },
];
/**
 * The rate of GOLD12 in hundredths. The sample pledges are valued at it as well: 15 grams make
 * 78000 rupees, so change them together.
 */
const perGram = 5200_00;

const pledged = perPhone(({ ledger: [savings] }): Gold[] => [
  {
    id: 'OGL100567',
    value: 78000_00,
    grams: 15,
    from: inDays(-186, 'yyyy-MM-dd'),
    until: inDays(178, 'yyyy-MM-dd'),
    loans: [],
  },
  {
    id: 'OGL100234',
    value: 208000_00,
    grams: 40,
    from: inDays(-315, 'yyyy-MM-dd'),
    until: inDays(49, 'yyyy-MM-dd'),
    loans: [
      {
        number: '50700012340001',
        amount: 500_00,
        account: savings.number,
        accountType: 'Savings',
        scheme: 'GOLD12',
        opened: daysFromNow(-294),
      },
    ],
  },
  {
    id: 'OGL100891',
    value: 41600_00,
    grams: 8,
    from: inDays(-20, 'yyyy-MM-dd'),
    until: inDays(344, 'yyyy-MM-dd'),
    loans: [],
  },
]);

/**
 * The starting 0 is needed, as reduce throws on an empty array without one.
 */
const owed = ({ loans }: Gold) => loans.reduce((sum, { amount }) => sum + amount, 0);
/**
 * Grams rounded to two decimals. The sample loan gives 50000 / 520000 = 0.096, which becomes
 * "0.1".
 */
const weight = (amount: number) => String(Math.round((amount / perGram) * 100) / 100);

/** The application with which the customer has pledged the gold. */
const applicationOf = ({ id }: Gold) => `APP${id.slice(3)}`;

/**
 * The available and the used amount add up to the value. For OGL100234 with its sample loan they
 * are 207500 and 500 rupees.
 */
const collateralOf = (gold: Gold): PledgedGold => ({
  collateralId: gold.id,
  applnId: applicationOf(gold),
  collateralValue: plainAmount(gold.value),
  availableAmount: plainAmount(gold.value - owed(gold)),
  utilizationAmount: plainAmount(owed(gold)),
  perGramRate: plainAmount(perGram),
  netWeight: String(gold.grams),
  utilizedGold: weight(owed(gold)),
  startDate: gold.from,
  endDate: gold.until,
  activeLoans: String(gold.loans.length),
});

/**
 * The loans travel as JSON text inside the reply, so the reader has to parse them, and gold
 * without loans gives "[]". The outstanding and the paid-out amount are equal because a loan is
 * only ever repaid whole.
 */
const detailsOf = (gold: Gold): LoanDetails => ({
  collateralId: gold.id,
  availableAmt: plainAmount(gold.value - owed(gold)),
  jewelDetails: JSON.stringify(
    gold.loans.map(
      ({ number, amount, account, accountType, scheme, opened }): GoldLoan => ({
        LoanAcctNo: number,
        ProductCode: scheme,
        LoanOSAmt: plainAmount(amount),
        PerGramRate: plainAmount(perGram),
        TotalUsedWeight: weight(amount),
        OpenDate: writeDate(opened, 'yyyy-MM-dd HH:mm:ss'),
        EndDate: gold.until,
        LoanStatus: 'Active',
        SavingAccountNo: account,
        SavingAccountType: accountType,
        DisbAmt: plainAmount(amount),
      }),
    ),
  ),
});

/**
 * Gives undefined for gold that is released or not among this phone's pledges, so callers must
 * test the result.
 */
const find = (phone: Phone, id: string) => pledged(phone).find((gold) => gold.id === id);
const answered = <Content>(Response: Content) => ({ status: 'success', statusCode: '0', Response });
/**
 * Takes a Response even for a failure, so that the reply can keep the fields its reader expects.
 */
const refused = <Content>(ErrorMessage: string, Response: Content, statusCode = '2') => ({
  status: 'failure',
  statusCode,
  ErrorMessage,
  Response,
});
const done = (Response: object) => ({ applnResponse: answered(Response) });
/** Loans and the release of gold report their reasons in different fields. */
const notDone = (reason: string) => ({
  applnResponse: { status: 'failure', statusCode: '1', errorMsg: reason, errorMessage: reason },
});

/**
 * Starts at 1 because the sample loan's number ends in 0001. It is raised before use, so the first
 * new loan is 50700012340002.
 */
let count = 1;

/** The loan that the bank has checked last. */
const checked = perPhone(() => ({ loan: {} }));

/**
 * The refusal and the comparison come before the first change, so a request that fails there
 * leaves pledges and ledger as they were.
 */
const draw = authorised(drawGoldLoan, ({ Request }, phone) => {
  const gold = find(phone, Request.collateralId);
  const amount = hundredths(Request.requestedLoanAmt);
  // Tests the amount again, since another loan may have been drawn after the check. A loan of
  // exactly the available amount passes.
  if (!gold || amount > gold.value - owed(gold)) return notDone('The gold does not cover this loan.');
  // The scheme must be one of the list above: for another name find gives undefined, and taking
  // tenure from it throws.
  const { tenure } = schemes.find(({ schemeCode }) => schemeCode === Request.schemeName)!;
  // Holds the request against the loan checked last on this phone, with the tenure and application
  // worked out here and not taken from the request.
  agree(Request, { ...checked(phone).loan, tenure, applnId: applicationOf(gold) });
  count += 1;
  const number = `5070001234${String(count).padStart(4, '0')}`;
  gold.loans.push({
    number,
    amount,
    account: Request.accountNo,
    accountType: Request.accountType,
    scheme: Request.schemeName,
    opened: new Date(),
  });
  // Uses the same amount as the new loan, so the balance gains what the gold loses in available
  // value.
  credit(phone.ledger, Request.accountNo, amount, `Gold loan ${number}`);
  const loanDetail = { accountId: number, refNo: `GL${String(Date.now()).slice(-8)}` };
  return done({ message: 'Your loan is in your account.', AvailmentResponse: { loanDetail } });
});

const close = authorised(closeGoldLoan, ({ Request }, phone) => {
  const gold = find(phone, Request.collateralId);
  const loan = gold?.loans.find(({ number }) => number === Request.loanAccNo);
  // Covers missing gold and a missing loan alike, so a repeated closure is not debited a second
  // time.
  if (!gold || !loan) return notDone('This loan is closed already.');
  agree(Request, { applnId: applicationOf(gold), userId: phone.customer.id });
  // The money comes from the account stored with the loan. The loan is taken off the gold only
  // afterwards, so it stays open if the debit throws.
  debit(phone.ledger, loan.account, loan.amount, `Closure of gold loan ${loan.number}`);
  gold.loans.splice(gold.loans.indexOf(loan), 1);
  return done({});
});

const release = authorised(releaseGold, ({ threeFactorAuthReq: { Request } }, phone) => {
  const gold = find(phone, Request.collateralId);
  if (!gold) return notDone('This gold is released already.');
  agree(Request, { applnId: applicationOf(gold), custId: phone.customer.id });
  // Without this test the loans would vanish together with the gold, and nobody would repay them.
  if (gold.loans.length > 0) return notDone('Please close the loans against this gold first.');
  pledged(phone).splice(pledged(phone).indexOf(gold), 1);
  return done({});
});

export const searchable: Searchable[] = [
  { name: 'Gold loan', action: 'Online Gold Loan', words: 'jewel loan' },
  { name: 'Gold loan rate', action: 'GoldLoanRate', words: 'price of gold, per gram' },
];

export const services: Services = {
  OGL_Collateral: answers(fetchPledgedGold, (_request, phone) => {
    const Collaterals = pledged(phone).map(collateralOf);
    // No pledges at all is answered as a failure with code 2, not as an empty list.
    return { appRes: Collaterals.length > 0 ? answered({ Collaterals }) : refused('No Data Available', {}) };
  }),
  OGL_Schemes: answers(fetchSchemes, () => ({ appRes: answered({ Schemes: schemes }) })),
  OGL_ValidateLoan: answers(checkGoldLoan, ({ appReq }, phone) => {
    // Drops loanCatcode and renames schemeCode, because draw compares the remembered fields with a
    // request that calls the scheme schemeName.
    const { loanCatcode: _category, schemeCode, ...loan } = appReq;
    // Remembers the loan before its cover is tested, so a refused one also replaces the last. That
    // is why draw tests the cover itself.
    checked(phone).loan = { ...loan, schemeName: schemeCode };
    const gold = find(phone, loan.collateralId);
    // Undefined for unknown gold, which ends in the same refusal as a loan that is too large.
    const isCovered = gold && hundredths(loan.requestedLoanAmt) <= gold.value - owed(gold);
    return {
      appRes: isCovered
        ? { status: 'success', statuscode: '0' }
        : { status: 'failure', statuscode: '2', ErrorMessage: 'The gold does not cover this loan.' },
    };
  }),
  OGL_FetchCollatInfo: answers(fetchCollateralInfo, ({ appReq }, phone) => {
    const gold = find(phone, appReq.collateralId);
    // Zeros keep the three figures in the reply even when the gold is gone.
    const none = { availableAmt: '0', noOfAccAvailable: '0', totalOutstandingAmt: '0' };
    if (!gold) return refused('This gold is released already.', none, '5');
    return answered({
      availableAmt: plainAmount(gold.value - owed(gold)),
      noOfAccAvailable: String(gold.loans.length),
      totalOutstandingAmt: plainAmount(owed(gold)),
    });
  }),
  OGL_BalanceEnquiry: answers(fetchGoldLoans, (_request, phone) => answered(pledged(phone).map(detailsOf))),
  'OGLClosureServiceThreefactorAuth OGL_LOAN_AVAILMENT': draw,
  'OGLClosureServiceThreefactorAuth OGL_CLOSURE': close,
  // Its alias, "OGL COLLATERALS", can't be part of the key: a blank separates the words to look for.
  OGLClosureServiceThreefactorAuth: release,
};
