/*
 * Shows the loans against one piece of gold and closes the chosen one. The gold and its loans are
 * handed over by the screen of pledged gold and aren't fetched again here. Choosing a loan
 * repaints its rows, and the order flow takes up the chosen loan after the form step, has it
 * confirmed and sends the closure.
 */
import { closeGoldLoan, type GoldLoan } from '../../bank/goldLoans.ts';
import { offerRecords } from '../../kit/carousel/records.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { endOfRefusal } from '../../kit/order/refusal.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { owedSum } from '../../shell/amounts/moneySums.ts';
import { chosenRecord } from '../../shell/chosenRecord.ts';
import { daysOf, grams, numbersOf } from './shared/orders.ts';
import { goldLoans } from './shared/screens.ts';

interface Closure {
  loan: GoldLoan;
}

/**
 * CollateralLoans fetches the loans just before it opens this screen, and read here they stay as
 * they were at that moment.
 */
const { collateral, loans: listed } = goldLoans.given();
/**
 * The loans are copied with their outstanding amount passed through owedSum, so the cards, rows
 * and confirmation show the same figure while the objects handed over stay unchanged.
 */
const loans = listed.map((loan) => ({ ...loan, LoanOSAmt: owedSum(loan.LoanOSAmt) }));

export const { proceed, leave, backPressed } = orderFlow<Closure>({
  steps: [
    'form',
    () => ({ loan: chosenRecord<GoldLoan>('loan') }),
    'confirm',
    order(closeGoldLoan, {
      // No amount is sent. The loan is named by its account number, together with the gold behind
      // it.
      request: ({ loan }) => ({
        Request: {
          userId: Qzr.custDetails.userId,
          collateralId: collateral.collateralId,
          loanAccNo: loan.LoanAcctNo,
          applnId: collateral.applnId,
          interfaceId: 'collateralLoanClosure',
        },
      }),
      titles: { success: 'Loan Closure success', failure: 'Loan Closure failed' },
      kind: 'money',
      refused: endOfRefusal,
      // The outcome isn't used, so a failure lists the same rows as a success. Both amounts were
      // read before the order and aren't refreshed, which is why their labels say so.
      result: (_outcome, { loan }) => ({
        rows: [
          ...numbersOf(collateral),
          ['Loan account', loan.LoanAcctNo],
          ['Weight', grams(loan.TotalUsedWeight)],
          ['Pay from', loan.SavingAccountNo],
          ['Available for a loan before closing', rupees(collateral.loanavailableAmount)],
          ['Outstanding before closing', rupees(loan.LoanOSAmt), { total: true }],
        ],
      }),
    }),
    'result',
  ],
  rows: ({ loan }) => [
    ...numbersOf(collateral),
    ['Loan account', loan.LoanAcctNo],
    ['Weight', grams(loan.TotalUsedWeight)],
    ...daysOf(loan.OpenDate, loan.EndDate),
    ['Loan amount', rupees(loan.DisbAmt)],
    ...debited(loan),
    ['Outstanding amount', rupees(loan.LoanOSAmt), { total: true }],
  ],
  exit: { screen: 'LandingPage' },
  views: { form: { back: { screen: 'OGL_Collaterals' } } },
  panelBack: 'close',
});

/**
 * Shared by the confirmation and the details. It is a const declared after the flow that uses it,
 * which works because rows is called later; a call while the module is still loading would fail.
 */
const debited = ({ SavingAccountNo, SavingAccountType }: GoldLoan): Row[] => [
  ['Pay from', SavingAccountNo],
  ['Account type', SavingAccountType],
];

export function OGL_LoanClosures_Shown(): void {
  offerRecords('loan', loans, { changed: showLoan });
  // Paints the first loan, so that there are details before the customer changes the choice. An
  // empty list has none to paint.
  if (loans.length > 0) showLoan(loans[0]);
}

function showLoan(loan: GoldLoan): void {
  paintRows('loanRows', [
    ...numbersOf(collateral),
    ['Scheme', loan.ProductCode],
    ['Outstanding amount', rupees(loan.LoanOSAmt)],
    ['Rate per gram', rupees(loan.PerGramRate)],
    ['Weight', grams(loan.TotalUsedWeight)],
    ...daysOf(loan.OpenDate, loan.EndDate),
    ['Status', loan.LoanStatus],
    ...debited(loan),
  ]);
}
