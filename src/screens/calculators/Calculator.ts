import type { GoldProduct } from '../../bank/calculators.ts';
import { chosenOption, fillField } from '../../kit/field/values.ts';
import { fillList } from '../../kit/list/list.ts';
import { pick } from '../../kit/picker/picker.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { isAmount, isPositive, typedAmount } from '../../kit/rules/amountRules.ts';
import { checkField, type Rule } from '../../kit/rules/rules.ts';
import { openSheet } from '../../kit/sheet/sheet.ts';
import { defineViews } from '../../kit/views/views.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees, withoutCommas } from '../../shell/amountTexts.ts';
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
  showIf(tab.id === 'depositTab', 'DepositeFooter');
  showIf(tab.id === 'loanTab', 'LoanFooter');
  depositTypeChange();
  startLoanForm();
}

const depositFields = ['depositAmount', 'instaAmount', 'depositInterestRate', 'depositTenure'];

export function depositTypeChange(): void {
  const isTerm = chosenOption('depositProduct') === 'FD';
  showIf(isTerm, 'depositAmountRow');
  showIf(isTerm, 'payableInterestRow');
  showIf(!isTerm, 'instaAmountRow');
  for (const id of depositFields) fillField(id);
  fillField('payableInterest', 'Mat');
}

/** Rules for a typed number. An empty field asks for one, and a wrong number gets the limits. */
const between = (least: number, most: number, missing: string, wrong: string): Rule[] => [
  [(typed) => typed !== '', missing],
  [(typed) => Number(typed) > least && Number(typed) < most, wrong],
];
const whole = (text: string): Rule => [(typed) => QzrPattern.number.test(String(Number(typed))), text];
const money = (text: string): Rule[] => [
  [isAmount, text],
  [isPositive, text],
];

export function validateDepositDetails(): void {
  reportStep('pre_login_calc_depoitcalculate_click');
  const [rate, months] = ['depositInterestRate', 'depositTenure'].map(typedAmount);
  const isTerm = chosenOption('depositProduct') === 'FD';
  const field = isTerm ? 'depositAmount' : 'instaAmount';
  const amount = typedAmount(field);
  const wrongMonths = 'Please enter months in the range of 1-240';
  const areRight = [
    checkField(field, amount, money(`Please enter a valid ${isTerm ? 'deposit' : 'installment'} amount.`)),
    checkField(
      'depositInterestRate',
      rate,
      between(0, 15.1, 'Please enter a valid rate of interest.', 'Please enter ROI in the range of 1-15'),
    ),
    checkField('depositTenure', months, [
      ...between(0, 241, 'Please enter a valid No. of months.', wrongMonths),
      whole(wrongMonths),
    ]),
  ];
  if (!areRight.every(Boolean)) return;
  if (isTerm) FixdepositCalculate(amount, rate, months, typedIn('payableInterest'));
  else ReccdepositCalculate(amount, rate, months);
}

export function ReccdepositCalculate(instalment: string, rate: string, months: string): void {
  const { maturity, interest, paidIn } = recurringDeposit(Number(instalment), Number(rate), Number(months));
  showResult('Recurring Deposit', [
    ['Maturity Amount', rupees(maturity)],
    ['Interest Amount', rupees(interest)],
    ['Total Installment Amount', rupees(paidIn)],
  ]);
}

export function FixdepositCalculate(amount: string, rate: string, months: string, payout: string): void {
  const [sum, percent, term] = [amount, rate, months].map(Number);
  // A deposit that ends before the first payout pays everything at maturity.
  if (payout === 'Mat' || (payout === 'Qtr' && term < 3)) {
    const { maturity, interest, paidIn } = termDeposit(sum, percent, term);
    showResult('Fixed Deposit', [
      ['Maturity Amount', rupees(maturity)],
      ['Interest Amount', rupees(interest)],
      ['Deposit amount', rupees(paidIn)],
    ]);
    return;
  }
  const every = payout === 'Mon' ? 'month' : 'quarter';
  showResult('Fixed Deposit', [
    [`Interest every ${every}`, rupees(interestPaidOut(sum, percent, every))],
    ['Maturity Amount', rupees(sum)],
  ]);
}

const loanFields: Record<string, string[]> = {
  emi: ['loanAmount', 'interestRateLoan', 'tenureLoan'],
  reverseEmi: ['loanInstalment', 'interestRateLoan', 'tenureLoan'],
  housingloan: ['annualIncome', 'otherInstalments', 'interestRateLoan', 'tenureLoan'],
  GoldLoan: ['rd_type'],
};

const longestTerm = (): number => (typedIn('Loan_Calculator') === 'housingloan' ? 300 : 240);

let goldProduct: GoldProduct | undefined;

/** Shows the selected calculation's form, empty. */
export function startLoanForm(): void {
  const kind = typedIn('Loan_Calculator');
  for (const id of new Set(Object.values(loanFields).flat())) {
    showIf(loanFields[kind].includes(id), `${id}Row`);
    fillField(id);
  }
  (document.getElementById('tenureLoan') as HTMLInputElement).placeholder = `1 - ${longestTerm()}`;
  showIf(kind === 'GoldLoan', 'goldDisclaimer');
  chooseProduct(undefined);
}

function chooseProduct(product: GoldProduct | undefined): void {
  goldProduct = product;
  fillField('rd_type', product?.Category);
  for (const id of ['g22CaratGold', 'g24CaratGold']) fillField(id);
  showIf(product !== undefined, 'goldWeights');
}

export async function DepTypeselectGL(): Promise<void> {
  for (const id of ['g22CaratGold', 'g24CaratGold']) fillField(id);
  const products = await fetchGoldProducts();
  if (!products) return;
  const product = await pick({
    title: 'Loan product',
    from: products,
    show: ({ Category }) => ({ title: Category }),
  });
  if (product) chooseProduct(product);
}

function loanRules(): Record<string, Rule[]> {
  const most = longestTerm();
  const wrongMonths = `Please enter months in the range of 1-${most}`;
  const wrongRate = 'Please enter a valid rate of interest.';
  return {
    loanAmount: money('Please enter a valid loan amount.'),
    loanInstalment: money('Please enter a valid installment amount.'),
    annualIncome: money('Please enter a valid annual income.'),
    otherInstalments: [
      [(typed) => typed === '' || isAmount(typed), 'Please enter a valid installment amount.'],
      [
        (typed) => {
          const income = typedAmount('annualIncome');
          return !isAmount(income) || monthlyCapacity(Number(income), Number(typed)) > 0;
        },
        "With these instalments, your income doesn't allow another loan.",
      ],
    ],
    interestRateLoan: between(0, 100, wrongRate, wrongRate),
    tenureLoan: [
      ...between(0, most + 1, 'Please enter a valid No. of months.', wrongMonths),
      whole(wrongMonths),
    ],
  };
}

/** Each takes the values of its `loanFields`. */
const calculations: Record<string, (...values: string[]) => void> = {
  emi: calculateLoanEMI,
  reverseEmi: calculateReverseEMI,
  housingloan: calculateHouseLoan,
};

export function validateLoanDetails(): void {
  const kind = typedIn('Loan_Calculator');
  if (kind === 'GoldLoan') {
    validateGold();
    return;
  }
  const values = loanFields[kind].map(typedAmount);
  const rules = loanRules();
  const areRight = loanFields[kind].map((id, index) => checkField(id, values[index], rules[id]));
  if (areRight.every(Boolean)) calculations[kind](...values);
}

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

export function calculateReverseEMI(instalment: string, rate: string, months: string): void {
  showEligible(loanFor(Number(withoutCommas(instalment)), Number(rate), Number(months)));
}

export function calculateHouseLoan(income: string, instalments: string, rate: string, months: string): void {
  const capacity = monthlyCapacity(Number(withoutCommas(income)), Number(withoutCommas(instalments)));
  showEligible(loanFor(capacity, Number(rate), Number(months)));
}

function showEligible(amount: number): void {
  showResult('Loan', [['Eligible Loan Amount', rupees(amount), { total: true }]]);
}

function validateGold(): void {
  const weights = ['g22CaratGold', 'g24CaratGold'].map(typedAmount);
  const hasProduct = checkField('rd_type', goldProduct?.Category ?? '', [
    [Boolean, 'Please select a loan product.'],
  ]);
  if (!hasProduct) return;
  const isWeight: Rule = [(typed) => typed === '' || isAmount(typed), 'Please enter a valid weight.'];
  const areRight = [
    checkField('g22CaratGold', weights[0], [
      isWeight,
      [() => weights.some((typed) => Number(typed) !== 0), 'Please enter the weight of your gold.'],
    ]),
    checkField('g24CaratGold', weights[1], [isWeight]),
  ];
  if (areRight.every(Boolean)) calculateGoldLoan(weights[0], weights[1]);
}

export function calculateGoldLoan(grams22: string, grams24: string): void {
  if (!goldProduct) return;
  const { Category, '22CartGramRate': rate22, '24CartGramRate': rate24 } = goldProduct;
  const amount22 = withoutNoise(Number(grams22) * Number(rate22));
  const amount24 = withoutNoise(Number(grams24) * Number(rate24));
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

export { startLoanForm as Calculator_Shown };
