/*
 * Pays loans through the app's own screens and checks both what the customer sees and what the
 * bank receives. The first test follows one payment from the checks of the amount to the changed
 * balances. The second follows the selected loan, the paying account and the typed amount through
 * detours and two payments that don't succeed. Special answers of the bank are ordered under the
 * test's ID shortly before the step that asks for them. Each step relies on the selection and the
 * amount that the steps before it have left.
 */
import type { Page } from '@playwright/test';
import type { LoanPaymentTerms } from '../../src/bank/loans.ts';
import { credit, openAccount } from '../../standin/bank/ledger.ts';
import { answered, demoUser, expect, requestsTo, test } from '../desk.ts';
import {
  answer,
  authorise,
  changeGiven,
  logIn,
  onScreen,
  open,
  openGroup,
  pressBack,
  read,
  tap,
  tick,
  turnTo,
} from '../hands.ts';

/** The bank knows gold loans by their product, which is part of the number. */
const gold = '50500958223344';

/**
 * Goes through the menu instead of the list of accounts, so no loan has been tapped when the form
 * opens.
 */
async function openLoan(page: Page): Promise<void> {
  await logIn(page);
  await page.evaluate(() => fernlight.app.launchMenu('Loan Payment'));
  await onScreen(page, 'LoanPayment');
}

test('a loan is paid within its limits, the overdue amount is filled in, and the balances are updated', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  // Both lists fill up while the test runs, so they have to be set up before the first request
  // they should catch.
  const sent = requestsTo(page, 'LoanPaymentThreefactorAuth');
  const checked = requestsTo(page, 'LoanPaymentService');
  await openLoan(page);
  // "No" leads back to the choice of payments, where the same entry can be tapped again. Only the
  // "Yes" after it opens the form.
  await tap(page, /^Repayment – Normal/);
  await answer(page, 'No');
  await expect(page.getByText('How would you like to pay?')).toBeVisible();
  await tap(page, /^Repayment – Normal/);
  await answer(page, 'Yes');
  await expect(page.locator('.pt-page-current #header_title')).toHaveText('Repayment – Normal');
  const amount = page.locator('#amt_Pay');
  // Each amount lies just beyond one limit, and the order of the checks shows where several are
  // broken. 500000.01 also exceeds the loan and the balance, but the general maximum is reported.
  // 350000.01 exceeds the balance too, but the loan is reported. 1000.01 is within all limits
  // except the balance of 1000.00.
  for (const [typed, text] of [
    ['', 'Amount cannot be empty'],
    ['99', 'Minimum loan amount to be Rs.100.00'],
    ['500000.01', 'Maximum loan amount to be Rs.5,00,000.00'],
    ['350000.01', 'Amount cannot be higher than loan amount'],
    ['1000.01', 'Insufficient funds in the source account'],
  ]) {
    await amount.fill(typed);
    await tap(page, 'Proceed');
    await expect(page.locator('#amt_Pay_error')).toHaveText(text);
  }
  // Another account may hold enough.
  await turnTo(page, 'payingAccount', '50100087654321');
  // Turning to an account with more money withdraws the message at once, without another tap on
  // Proceed.
  await expect(page.locator('#amt_Pay_error')).toBeHidden();
  // The first account has to pay in the end, because the request and the balances below are
  // checked against it.
  await page.locator('#payingAccount .swiper').press('ArrowLeft');
  await expect(page.locator('#payingAccount .swiper-slide-active')).toContainText('50100012345678');
  await tap(page, 'Enter the overdue amount');
  await expect(amount).toHaveValue('350.00');
  // Without the bank's consent, the customer can't continue.
  const refusal = { statusCode: '1', errorMessage: 'Your EMI is on its way.' };
  // The ordered refusal is used up by one request. The first Proceed shows its message, and the
  // second gets the bank's normal consent.
  desk.bank.orderFault(testId, 'LoanPaymentService', { body: { loanPymServiceRes: refusal } });
  await tap(page, 'Proceed');
  await read(page, 'Your EMI is on its way.');
  await tap(page, 'Proceed');
  // Confirming without the declaration only shows an error beside the box. The payment goes on to
  // the authorisation once the box is ticked.
  await tap(page, 'Confirm');
  await expect(page.locator('#declrationLP_error')).toBeVisible();
  await tick(page.locator('#declrationLP'));
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Repayment – Normal Successfully' })).toBeVisible();
  // The amount travels as text with two decimals, exactly as the button for the overdue amount
  // filled it in.
  expect(sent[0].threeFactorAuthReq.Request).toEqual({
    TransactionBranch: '123',
    AccountId: '50500044332211',
    Amount: '350.00',
    LoanPaymentMode: '2',
    CASAAccountNumber: '50100012345678',
  });
  // The last check is the one that the bank agreed to. The one before it was refused.
  expect(checked.at(-1).loanPymServiceReq).toMatchObject({ txnBranch: '123', LoanAccNo: '50500044332211' });
  // The balances change some time after the success is shown, hence the polling. The account falls
  // from 1000.00 to 650.00, and the loan from 350000.00 to 349650.00. The other accounts and the
  // order of the list don't matter here.
  await expect
    .poll(() => page.evaluate(() => Qzr.AccountList.map(({ BalAvailable }) => BalAvailable)))
    .toEqual(expect.arrayContaining(['650.00', '349650.00']));
  // From the result, the back button leads to the dashboard and not into the form of a payment
  // already made.
  await pressBack(page);
  await onScreen(page, 'LandingPage');
});

test('the loan tapped among the accounts is selected until the customer selects another, even for another try', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const { ledger } = desk.bank.phone(testId);
  // The second loan has to be in the ledger before the login, whose answer brings the app its list
  // of accounts.
  ledger.push(openAccount('LN', gold, 'Gold Loan', 89990_00));
  credit(ledger, gold, 10_00, 'First instalment');
  await logIn(page);
  // "void" drops the result of the call, so the test doesn't wait for it and can go on to read the
  // message that the call puts up.
  const payLoan = (loan: string) =>
    page.evaluate((number) => void fernlight.app.common.callInitLoanPayment(number), loan);
  await openGroup(page, 'Loans');
  await onScreen(page, 'MyAccounts');
  // The loans open at the first one, so a step to the right reaches the gold loan. Its number and
  // its own transaction prove that the whole screen has followed before Pay is tapped.
  await page.locator('#myAccounts_main_div .swiper').press('ArrowRight');
  await expect(page.locator('#myAccounts_main_div .swiper-slide-active')).toContainText(gold);
  await expect(page.getByText('First instalment')).toBeVisible();
  await tap(page, 'Pay');
  await onScreen(page, 'LoanPayment');
  // A link leads to the accounts, where another loan can't be paid. This one still can.
  await open(page, 'Accounts');
  // The refused loan must not replace the one selected before. Going back from the accounts
  // returns to the form that is still meant for the gold loan.
  await payLoan('50500099887766');
  await read(page, /^Selected loan product is not eligible/);
  await pressBack(page);
  // The terms handed to the screen now name the second account as the active one, and the form
  // opened next starts with it as the payer.
  await changeGiven<LoanPaymentTerms>(page, { ActiveAccNo: '50100087654321' });
  await tap(page, /^Advance payment/);
  const payer = page.locator('#payingAccount .swiper-slide-active');
  await expect(payer).toContainText('50100087654321');
  // A locator is looked up again at each use, so this one and the payer's stay valid while forms
  // are left and opened.
  const front = page.locator('#loanAccount .swiper-slide-active');
  await expect(front).toContainText(gold);
  // From here on, the customer's own choice counts more than the loan they came with, also in the
  // form for another kind of payment.
  await page.locator('#loanAccount .swiper').press('ArrowLeft');
  await expect(front).toContainText('50500044332211');
  await pressBack(page);
  await tap(page, /^Partial payment/);
  await expect(front).toContainText('50500044332211');

  // What is overdue for one loan is neither the other's, nor another kind of payment.
  await pressBack(page);
  await tap(page, /^Repayment – Normal/);
  await answer(page, 'Yes');
  const amount = page.locator('#amt_Pay');
  await tap(page, 'Enter the overdue amount');
  await expect(amount).toHaveValue('350.00');
  await page.locator('#loanAccount .swiper').press('ArrowRight');
  // 350.00 was filled in for the first loan. Turning to the gold loan empties the field, and the
  // button then fills in that loan's own 90.00.
  await expect(amount).toHaveValue('');
  await tap(page, 'Enter the overdue amount');
  await expect(amount).toHaveValue('90.00');
  await pressBack(page);
  await tap(page, /^Partial payment/);
  // An amount filled in as overdue doesn't follow the customer to a partial payment, which doesn't
  // offer the button either.
  await expect(amount).toHaveValue('');
  await expect(page.getByRole('button', { name: 'Enter the overdue amount' })).toBeHidden();
  // What the customer has typed is theirs.
  await amount.fill('700.00');
  await pressBack(page);
  await tap(page, /^Advance payment/);
  await page.locator('#loanAccount .swiper').press('ArrowLeft');
  await expect(front).toContainText('50500044332211');
  await expect(amount).toHaveValue('700.00');
  await page.locator('#loanAccount .swiper').press('ArrowRight');
  await expect(front).toContainText(gold);
  await pressBack(page);
  await tap(page, /^Partial payment/);
  await expect(front).toContainText(gold);
  // Puts the first account back as the payer, since the rows of the order and the next try are
  // checked against it.
  await page.locator('#payingAccount .swiper').press('ArrowLeft');
  await expect(payer).toContainText('50100012345678');

  // Takes a partial payment of 500 up to the authorisation, with the given answer waiting for it.
  // It starts from the open form and leaves the result on the screen for the caller to check.
  const pay = async (applnResponse: object) => {
    desk.bank.orderFault(testId, 'LoanPaymentThreefactorAuth', answered({ applnResponse }));
    await page.locator('#amt_Pay').fill('500');
    await tap(page, 'Proceed');
    // Answering "No" keeps the form as it is, so Proceed can ask the same question again.
    await read(page, /^Do you want to proceed for repayment of loan\?/, 'No');
    await tap(page, 'Proceed');
    await read(page, /^Do you want to proceed for repayment of loan\?/);
    // The rows are compared in their order: amount, loan, paying account and kind of payment. The
    // typed 500 appears as ₹ 500.00.
    await expect(page.locator('#orderRows dd')).toHaveText([
      '₹ 500.00',
      gold,
      '50100012345678',
      'Partial payment',
    ]);
    await tick(page.locator('#declrationLP'));
    await tap(page, 'Confirm');
    await authorise(page);
  };
  // A clear refusal offers another try. It begins at the choice of payments, and both the loan and
  // the paying account are still selected.
  await pay({ status: 'failure', statusCode: '1', errorMessage: 'The loan is being renewed.' });
  await tap(page, 'Try again');
  await tap(page, /^Partial payment/);
  await expect(front).toContainText(gold);
  await expect(payer).toContainText('50100012345678');
  // A success without its code is none. But it may not be a refusal either, after which the customer would pay again.
  await pay({ status: 'success', errorMessage: 'Insufficient funds' });
  await expect(page.getByRole('heading', { name: 'Not confirmed yet' })).toBeVisible();
  await expect(page.getByText('Insufficient funds')).toBeVisible();
  // Customers look for it among the transactions. Those from before the payment mustn't seem to be the latest.
  desk.bank.orderFault(testId, 'CasaLoanStatementView', 'unreachable');
  await pressBack(page);
  await onScreen(page, 'MyAccounts');
  await expect(page.getByText("We couldn't load the transactions")).toBeVisible();
});
