/*
 * Runs the deposit and loan calculators: it switches the forms, checks what was typed and shows
 * what formulas.ts computes. A Calculate button calls its validate function, which stops if
 * readFields returns nothing and otherwise picks the calculation by the amount that is filled in.
 * That works because a change of type or tab empties the fields first. Results open in one sheet,
 * except a loan's instalment, which fills the schedule view. The gold loan goes its own way,
 * through the product kept in goldProduct.
 */
import type { GoldProduct } from '../../bank/calculators.ts';
import { clearFields, fillField } from '../../kit/field/values.ts';
import { fillList } from '../../kit/list/list.ts';
import { pick } from '../../kit/picker/picker.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { isAmount, isPositiveAmount } from '../../kit/rules/amountRules.ts';
import { type Rule, readFields, showFault } from '../../kit/rules/rules.ts';
import { openSheet } from '../../kit/sheet/sheet.ts';
import { defineViews } from '../../kit/views/views.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees, withoutCommas } from '../../shell/amounts/amountTexts.ts';
import { reportStep } from '../../shell/analytics.ts';
import {
  instalmentOf,
  interestPaidOut,
  loanFor,
  monthlyCapacity,
  recurringDeposit,
  repayments,
  termDeposit,
  withoutNoise,
} from './formulas.ts';
import { fetchGoldProducts } from './goldProducts.ts';

const views = defineViews({
  forms: { back: { screen: 'Login' } },
  schedule: { title: 'Repayment' },
});
export const backPressed = views.back;

/** Every change of tab empties both forms. */
export function changeCalculator(tab: Element): void {
  // The footer holds a button for each form, and the tab's id decides which one shows. The chosen
  // deposit type and loan calculation are left alone, so the two calls below set up the forms for
  // those choices.
  showIf(tab.id === 'depositTab', 'DepositeFooter');
  showIf(tab.id === 'loanTab', 'LoanFooter');
  depositTypeChange();
  startLoanForm();
}

/**
 * Cleared together at each change of type. The payout isn't among them because it goes back to Mat
 * instead of being empty.
 */
const depositFields: ElementId[] = ['depositAmount', 'instaAmount', 'depositInterestRate', 'depositTenure'];

/**
 * Shows one of the two amounts and clears both. The clearing matters beyond looks:
 * validateDepositDetails takes a filled depositAmount as a sign of a fixed deposit, so a leftover
 * one would lead to the wrong calculation.
 */
export function depositTypeChange(): void {
  const isTerm = typedIn('depositProduct') === 'FD';
  showIf(isTerm, 'depositAmount', 'payableInterest');
  showIf(!isTerm, 'instaAmount');
  clearFields(...depositFields);
  fillField('payableInterest', 'Mat');
}

/** Rules for a typed number. An empty field asks for one, and a wrong number gets the limits. */
const between = (least: number, most: number, missing: string, wrong: string): Rule[] => [
  [Boolean, missing],
  [(typed) => Number(typed) > least && Number(typed) < most, wrong],
];
/**
 * Tests the number's own text and not what was typed: "012" and "12.0" are both tested as "12",
 * while "12.5" stays "12.5".
 */
const whole = (text: string): Rule => [(typed) => QzrPattern.number.test(String(Number(typed))), text];

/**
 * Both limits of between are excluded, so the months are given as 0 and 241 to let 1 and 240
 * through.
 */
export function validateDepositDetails(): void {
  // Reported before the fields are read, so a click with wrong input counts too.
  reportStep('pre_login_calc_depoitcalculate_click');
  const wrongMonths = 'Please enter months in the range of 1-240';
  const form = readFields({
    deposit: ['depositAmount', [isPositiveAmount, 'Please enter a valid deposit amount.']],
    instalment: ['instaAmount', [isPositiveAmount, 'Please enter a valid installment amount.']],
    rate: [
      'depositInterestRate',
      ...between(0, 15.1, 'Please enter a valid rate of interest.', 'Please enter ROI in the range of 1-15'),
    ],
    months: [
      'depositTenure',
      ...between(0, 241, 'Please enter a valid No. of months.', wrongMonths),
      whole(wrongMonths),
    ],
    payout: ['payableInterest'],
  });
  if (!form) return;
  const { deposit, instalment, rate, months, payout } = form;
  if (deposit) FixdepositCalculate(deposit, rate, months, payout);
  else ReccdepositCalculate(instalment, rate, months);
}

/**
 * The interest is what the maturity amount exceeds the instalments by: 1,000 a month for 12 months
 * is 12,000 paid in, and the rest is interest.
 */
export function ReccdepositCalculate(instalment: string, rate: string, months: string): void {
  const { maturity, interest, paidIn } = recurringDeposit(Number(instalment), Number(rate), Number(months));
  showResult('Recurring Deposit', [
    ['Maturity Amount', rupees(maturity)],
    ['Interest Amount', rupees(interest)],
    ['Total Installment Amount', rupees(paidIn)],
  ]);
}

export function FixdepositCalculate(amount: string, rate: string, months: string, payout: string): void {
  // Number ignores the index that map passes as a second argument. parseInt would take it for the
  // radix.
  const [sum, percent, term] = [amount, rate, months].map(Number);
  // A deposit that ends before the first payout pays everything at maturity.
  if (payout === 'Mat' || (payout === 'Qtr' && term < 3)) {
    // At 8% a year, 10,000 grows by 2% a quarter, so 12 months give 10,824.32, of which 824.32 is
    // interest. A quarterly payout with a term of 2 months ends up here as well.
    const { maturity, interest, paidIn } = termDeposit(sum, percent, term);
    showResult('Fixed Deposit', [
      ['Maturity Amount', rupees(maturity)],
      ['Interest Amount', rupees(interest)],
      ['Deposit amount', rupees(paidIn)],
    ]);
    return;
  }
  // The interest is paid out and doesn't grow, so the deposit itself comes back at maturity. For
  // 10,000 at 8% that is 200 every quarter, or 66.23 every month.
  const every = payout === 'Mon' ? 'month' : 'quarter';
  showResult('Fixed Deposit', [
    [`Interest every ${every}`, rupees(interestPaidOut(sum, percent, every))],
    ['Maturity Amount', rupees(sum)],
  ]);
}

/**
 * Fields of each calculation, by the value selected in Loan_Calculator. The gold weights are
 * missing on purpose: they appear only once a product is chosen, which chooseProduct sees to.
 */
const loanFields: Record<string, ElementId[]> = {
  emi: ['loanAmount', 'interestRateLoan', 'tenureLoan'],
  reverseEmi: ['loanInstalment', 'interestRateLoan', 'tenureLoan'],
  housingloan: ['annualIncome', 'otherInstalments', 'interestRateLoan', 'tenureLoan'],
  GoldLoan: ['rd_type'],
};

/**
 * Gives the placeholder and the rule for months the same limit. It reads the selection at each
 * call, since the term field is shared by three calculations.
 */
const longestTerm = (): number => (typedIn('Loan_Calculator') === 'housingloan' ? 300 : 240);

/**
 * The rates for a gold loan come from here, while rd_type shows just the category. Only
 * chooseProduct sets it, which keeps the two in step.
 */
let goldProduct: GoldProduct | undefined;

/** Shows the selected calculation's form, empty. */
export function startLoanForm(): void {
  const kind = typedIn('Loan_Calculator');
  // Goes through the fields of all calculations, so those of the previous selection are hidden and
  // emptied too. The Set handles a shared field such as tenureLoan once.
  for (const id of new Set(Object.values(loanFields).flat())) {
    showIf(loanFields[kind].includes(id), id);
    fillField(id);
  }
  (document.getElementById('tenureLoan') as HTMLInputElement).placeholder = `1 - ${longestTerm()}`;
  showIf(kind === 'GoldLoan', 'goldDisclaimer');
  // Also forgets the product and hides the weights. Without this, goldProduct would outlive the
  // emptied rd_type.
  chooseProduct(undefined);
}

function chooseProduct(product: GoldProduct | undefined): void {
  goldProduct = product;
  fillField('rd_type', product?.Category);
  clearFields('g22CaratGold', 'g24CaratGold');
  showIf(product !== undefined, 'goldWeights');
}

/**
 * The weights are cleared before the list is there, so they are gone even if nothing is picked,
 * while the earlier product stays. When no reply comes, fetchGoldProducts keeps nothing, and the
 * next tap asks again.
 */
export async function DepTypeselectGL(): Promise<void> {
  clearFields('g22CaratGold', 'g24CaratGold');
  const products = await fetchGoldProducts();
  if (!products) return;
  const product = await pick({
    title: 'Loan product',
    from: products,
    show: ({ Category }) => ({ title: Category }),
  });
  if (product) chooseProduct(product);
}

/**
 * One set of rules serves three calculations, of which each shows its own fields. The gold loan is
 * handled first because it depends on a chosen product.
 */
export function validateLoanDetails(): void {
  if (typedIn('Loan_Calculator') === 'GoldLoan') {
    validateGold();
    return;
  }
  const most = longestTerm();
  const wrongMonths = `Please enter months in the range of 1-${most}`;
  const wrongRate = 'Please enter a valid rate of interest.';
  const form = readFields({
    loan: ['loanAmount', [isPositiveAmount, 'Please enter a valid loan amount.']],
    instalment: ['loanInstalment', [isPositiveAmount, 'Please enter a valid installment amount.']],
    income: ['annualIncome', [isPositiveAmount, 'Please enter a valid annual income.']],
    others: [
      'otherInstalments',
      [(typed) => typed === '' || isAmount(typed), 'Please enter a valid installment amount.'],
      [
        (typed) => {
          // The rule compares two fields, so it reads the income itself. With an invalid income it
          // passes and leaves the message to that field. An income of 600,000 a year allows 30,000
          // a month: existing instalments of 29,000 leave 1,000, but 30,000 leave 0 and are
          // refused. An empty field counts as 0.
          const income = typedIn('annualIncome');
          return !isAmount(income) || monthlyCapacity(Number(income), Number(typed)) > 0;
        },
        "With these instalments, your income doesn't allow another loan.",
      ],
    ],
    rate: ['interestRateLoan', ...between(0, 100, wrongRate, wrongRate)],
    months: [
      'tenureLoan',
      ...between(0, most + 1, 'Please enter a valid No. of months.', wrongMonths),
      whole(wrongMonths),
    ],
  });
  if (!form) return;
  const { loan, instalment, income, others, rate, months } = form;
  if (loan) calculateLoanEMI(loan, rate, months);
  else if (instalment) calculateReverseEMI(instalment, rate, months);
  else calculateHouseLoan(income, others, rate, months);
}

/**
 * Needs a rate above 0, or the formula divides zero by zero, and at least one month, or
 * schedule[0] doesn't exist. For 100,000 at 12% over 12 months the exact instalment is 8,884.88
 * and the whole one 8,885; the first row then has 1,000 interest, 7,885 principal and 92,115
 * outstanding.
 */
export function calculateLoanEMI(amount: string, rate: string, months: string): void {
  const terms = [Number(withoutCommas(amount)), Number(rate), Number.parseInt(months, 10)] as const;
  const schedule = repayments(...terms);
  paintRows('instalmentRows', [
    ['EMI Amount', rupees(instalmentOf(...terms))],
    ['EMI in whole rupees', rupees(schedule[0].Emi)],
  ]);
  fillList('emiTable', schedule);
  showEmiTable();
}

export const showEmiTable = (): void => views.show('schedule');
export const closeEmiTable = (): void => views.show('forms');

/**
 * The reverse of calculateLoanEMI: 8,884.88 a month at 12% over 12 months leads back to about
 * 100,000.
 */
export function calculateReverseEMI(instalment: string, rate: string, months: string): void {
  showEligible(loanFor(Number(withoutCommas(instalment)), Number(rate), Number(months)));
}

/**
 * Treats what the income leaves free each month as the instalment of the new loan. An income of
 * 600,000 with 10,000 of other instalments leaves 20,000.
 */
export function calculateHouseLoan(income: string, instalments: string, rate: string, months: string): void {
  const capacity = monthlyCapacity(Number(withoutCommas(income)), Number(withoutCommas(instalments)));
  showEligible(loanFor(capacity, Number(rate), Number(months)));
}

function showEligible(amount: number): void {
  showResult('Loan', [['Eligible Loan Amount', rupees(amount), { total: true }]]);
}

function validateGold(): void {
  showFault('rd_type', !goldProduct && 'Please select a loan product.');
  if (!goldProduct) return;
  const isWeight: Rule = [(typed) => typed === '' || isAmount(typed), 'Please enter a valid weight.'];
  // Either weight is enough, so the sum is tested, with an empty field as 0. The rule hangs on the
  // 22 carat field alone, which keeps the message from appearing twice.
  const hasGold = () => Number(typedIn('g22CaratGold')) + Number(typedIn('g24CaratGold')) !== 0;
  const weights = readFields({
    grams22: ['g22CaratGold', isWeight, [hasGold, 'Please enter the weight of your gold.']],
    grams24: ['g24CaratGold', isWeight],
  });
  if (weights) calculateGoldLoan(weights.grams22, weights.grams24);
}

export function calculateGoldLoan(grams22: string, grams24: string): void {
  if (!goldProduct) return;
  const { Category, '22CartGramRate': rate22, '24CartGramRate': rate24 } = goldProduct;
  // A product such as 4.35 * 100 comes out as 434.99999999999994; withoutNoise makes it 435 before
  // it is turned into text.
  const amount22 = withoutNoise(Number(grams22) * Number(rate22));
  const amount24 = withoutNoise(Number(grams24) * Number(rate24));
  // A carat without an amount gets no row. If both amounts are 0, the 24 carat row stays, so there
  // is a row above the total.
  showResult('Gold loan', [
    ['Loan product', Category],
    amount22 !== 0 && ['22 carat gold', rupees(amount22)],
    (amount24 !== 0 || amount22 === 0) && ['24 carat gold', rupees(amount24)],
    ['Total', rupees(withoutNoise(amount22 + amount24)), { total: true }],
  ]);
}

function showResult(title: string, rows: Row[]): void {
  setText('result_title', title);
  paintRows('resultRows', rows);
  openSheet('result');
}

/**
 * The same function under a second name: a caller of Calculator_Shown gets an empty loan form with
 * no product chosen.
 */
export { startLoanForm as Calculator_Shown };
