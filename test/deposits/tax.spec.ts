/*
 * Takes the demo customer through the app's tax pages: the declaration that deposits need no tax
 * deducted (Form 15G or 15H), and the inquiry about tax deducted in a year. Each test logs in
 * first and then shapes what the bank holds or answers through desk.bank, under its own testId.
 * Such a change has to come before the tap or menu call whose request should meet it. The form's
 * opening steps are shared by startForm, which needs a customer who is logged in.
 */
import type { Page } from '@playwright/test';
import { beginOfYear } from '../../src/screens/deposits/shared/financialYear.ts';
import { financialYear } from '../../standin/bank/days.ts';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { answer, atHome, authorise, logIn, open, pressBack, read, seeTitle, tap, tick } from '../hands.ts';

/**
 * Stops at the list of deposits, before the question about being assessed to tax, so that the
 * caller can choose Yes or No there.
 */
async function startForm(page: Page): Promise<void> {
  await page.evaluate(() => fernlight.app.DepositMenu.callForm15GH());
  await tap(page, 'Yes, I declare');
  await expect(page.locator('#assesseeRows')).toContainText('NameAsha RaoPANABCPR1234F');
  await tap(page, 'Next');
  await answer(page, 'Yes');
}

test('a tax form for several deposits shows the outcome of each', async ({ desk, openApp }, { testId }) => {
  const page = await openApp({ users: demoUser });
  // requestsTo collects only what leaves after this call, so it comes before the form is opened.
  const sent = requestsTo(page, 'ThreeFactorAuth_GenerateOTP', 'Form15GHK091ThreefactorAuth');
  await logIn(page);
  await startForm(page);
  // A list of patterns needs exactly as many visible rows, in this order. The row's number and the
  // account number run together in the text: "Account 1" and "50300055667788/1".
  await expect(page.locator('#fgp_deposits_ul .list-row:visible')).toHaveText([
    /^Account 150300055667788\/1.*6,000\.00$/,
    /^Account 250400099887766\/1.*25,000\.00$/,
  ]);
  await tick(page.getByLabel('No', { exact: true }));
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toHaveText(
    /^Assessed to taxNo.*₹\s1,80,000\.00.*₹\s2,50,000\.00.*DeclarationForm 15G: I am under 60/,
  );
  // The first try is without the tick, to see that the form isn't sent until the customer has
  // declared.
  await tap(page, 'Confirm');
  await expect(page.locator('#contactDeclaration_error')).toContainText('please declare');
  await tick(page.locator('#contactDeclaration'));
  await tap(page, 'Confirm');
  await authorise(page);
  await seeTitle(page, 'Form 15G submitted');
  const outcomes = page.locator('#fgp_outcomes_ul .list-row:visible');
  // One deposit that succeeds is enough for the title "submitted", although the other one failed.
  await expect(outcomes).toHaveText([/^50300055667788\/1.*Failure$/, /^50400099887766\/1.*Success$/]);
  // OTP and form use different steps of the bank.
  expect(sent.map(({ threeFactorAuthReq: { srxopxgnx, fx1x5xgxh } }) => [srxopxgnx, fx1x5xgxh])).toEqual([
    ['FORM_15_GH', undefined],
    [undefined, 'FXM_1X5_3XF_AXN'],
  ]);
  // A customer who returns from a notification must not find the form as if it hadn't been sent.
  await open(page, 'EmailStatement');
  await pressBack(page);
  await atHome(page);

  // The form applies to none of the deposits that are left.
  const { ledger } = desk.bank.phone(testId);
  // The ledger is changed in place. It must hold a TD entry here: without one findIndex gives -1,
  // and splice would take out the last entry instead.
  ledger.splice(
    ledger.findIndex(({ kind }) => kind === 'TD'),
    1,
  );
  await startForm(page);
  await tick(page.getByLabel('Yes', { exact: true }));
  await tap(page, 'Proceed');
  await tick(page.locator('#contactDeclaration'));
  await tap(page, 'Confirm');
  await authorise(page);
  await seeTitle(page, 'Form 15G not accepted');
});

test('customers declare that they turn 60 in the financial year', async ({ desk, openApp }, { testId }) => {
  // A financial year begins on 1 April, so 31 March 2027 still belongs to 2026.
  expect(['2027-03-31', '2027-04-01'].map((day) => beginOfYear(new Date(day)))).toEqual([2026, 2027]);
  // The year in which the financial year ends: 2026 for "2025-2026". The births below are then 1
  // and 2 April 1966. Whoever is born on 1 April still counts as 60 by 31 March and gets Form 15H,
  // while one day later means Form 15G.
  const lastYear = Number(financialYear().split('-')[1]);
  const page = await openApp({ users: demoUser });
  await logIn(page);
  for (const [born, form, other] of [
    ['01-04', '#form15H', '#form15G'],
    ['02-04', '#form15G', '#form15H'],
  ]) {
    // Changed between two openings of the form without a new login, so the form can't rely on a
    // birth date that the app read earlier.
    desk.bank.phone(testId).customer.born = `${born}-${lastYear - 60}`;
    await page.evaluate(() => fernlight.app.DepositMenu.callForm15GH());
    await expect(page.locator(form)).toBeVisible();
    await expect(page.locator(other)).toBeHidden();
    await pressBack(page);
  }
});

test('the tax of a year is shown, and a year without any says so', async ({ desk, openApp }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const refusal = { statusCode: '1', response: { ErrorMessage: 'Invalid Request' } };
  desk.bank.orderFault(testId, 'TDSInitValidator', { body: { TDSInitRes: refusal } });
  await page.evaluate(() => fernlight.app.launchMenu('TDS Inquiry'));
  await read(page, 'No records to display for the current financial year');
  const rows = page.locator('#taxRows');
  const sums = {
    projectedIncome: '1625',
    totalTaxDeducted: '162.50',
    totalInterestEarned: '1500',
    taxRefunded: '12.50',
    waivedInterest: '300',
    savingsInterestEarned: '35.40',
  };
  // One set of sums that comes with its year is shown at once, without a choice of years.
  const only = { paramvalue: 'N', FinancialYear: financialYear(), response: [sums] };
  desk.bank.orderFault(testId, 'TDSInitValidator', { body: { TDSInitRes: { statusCode: '0', ...only } } });
  await page.evaluate(() => fernlight.app.launchMenu('TDS Inquiry'));
  // The year comes first, then the amounts in the order of the sums above, with grouping and two
  // decimals: 1625 becomes 1,625.00.
  await expect(rows.locator('dd')).toHaveText([
    financialYear(),
    ...['₹ 1,625.00', '₹ 162.50', '₹ 1,500.00', '₹ 12.50', '₹ 300.00', '₹ 35.40'],
  ]);
  await pressBack(page);
  await atHome(page);
  await page.evaluate(() => fernlight.app.launchMenu('TDS Inquiry'));
  const year = page.locator('#Yearval');
  // Only the running year has a projected income. It is chosen again after the past one, to see
  // that its row and tax come back.
  for (const [index, isRunning, tax] of [
    [1, true, '40.63'],
    [2, false, '162.50'],
    [1, true, '40.63'],
  ] as const) {
    await year.selectOption({ index });
    await tap(page, 'Show tax');
    await expect(rows).toContainText(`Financial year${await year.inputValue()}`);
    await expect(rows.getByText('Projected income')).toHaveCount(isRunning ? 1 : 0);
    await expect(rows).toContainText(`Tax deducted₹\u00a0${tax}`);
    await tap(page, 'Back');
  }
  desk.bank.orderFault(testId, 'TDSListener', { body: refusal });
  await tap(page, 'Show tax');
  await read(page, 'No records to display for the selected financial year');
  // A success without sums isn't taken for a year without tax: the customer reads of a technical
  // problem instead.
  desk.bank.orderFault(testId, 'TDSListener', {
    body: { statusCode: '0', response: {}, FinancialYear: '2025-2026' },
  });
  await tap(page, 'Show tax');
  await read(page, /technical/i);
});
