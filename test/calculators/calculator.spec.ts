/*
 * Checks the sums of the deposit and loan calculators to the last digit, together with their
 * messages. A case fills the form, taps Calculate and reads either the messages or the result;
 * readResult also closes the result, so that the next case can go on in the same form. Fields that
 * a case doesn't fill keep their value from the one before, so the order of the cases matters.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, test } from '../desk.ts';
import { fillById, logIn, onScreen, pressBack, read, tap, tick } from '../hands.ts';

const rows = (page: Page) => page.locator('#resultRows');
const faults = (page: Page) => page.locator('.row-errormsg:not(.dispnone)');

async function openCalculator(page: Page): Promise<void> {
  await page.evaluate(() => fernlight.app.preCalc());
  await onScreen(page, 'Calculator');
}

async function readResult(page: Page): Promise<string> {
  // The wait is needed because allTextContents reads whatever is there at once. The amounts are
  // joined without their rupee signs, such as '1,005.80 5.80 1,000.00' for total, interest and
  // deposits.
  await expect(rows(page)).toBeVisible();
  const text = (await rows(page).locator('dd').allTextContents()).join(' ').replaceAll('₹\u00a0', '');
  await page.getByRole('button', { name: 'Close' }).tap();
  return text;
}

test('deposits are exact to the last digit, and all errors are shown at once', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await openCalculator(page);
  await tap(page, 'Calculate');
  await expect(faults(page)).toHaveText([
    'Please enter a valid deposit amount.',
    'Please enter a valid rate of interest.',
    'Please enter a valid No. of months.',
  ]);
  await tick(page.getByLabel('Recurring', { exact: true }));
  await expect(faults(page)).toHaveCount(0);

  // Interest is compounded by the quarter, and a month counts as a third of one: 1000 at 7%
  // becomes 1000 × 1.0175^(1/3) = 1,005.80 after one month.
  const results = [
    ['1000', '7', '12', '12,462.13 462.13 12,000.00'],
    ['1000', '7', '1', '1,005.80 5.80 1,000.00'],
  ];
  for (const [instaAmount, depositInterestRate, depositTenure, result] of results) {
    await fillById(page, { instaAmount, depositInterestRate, depositTenure });
    await tap(page, 'Calculate');
    expect(await readResult(page)).toBe(result);
  }

  const rateFault = 'Please enter ROI in the range of 1-15';
  const monthsFault = 'Please enter months in the range of 1-240';
  // The check is a little wider than its message: the rates 0.5 and 15.05 pass, 0 and 15.1 don't.
  // For months, 1 and 240 pass, 0 and 241 don't.
  const limits = [
    ['15.05', '240', []],
    ['0.5', '1', []],
    ['15.1', '241', [rateFault, monthsFault]],
    ['0', '0', [rateFault, monthsFault]],
  ] as const;
  for (const [depositInterestRate, depositTenure, said] of limits) {
    await fillById(page, { depositInterestRate, depositTenure });
    await tap(page, 'Calculate');
    await expect(faults(page)).toHaveText([...said]);
    if (said.length === 0) await readResult(page);
  }

  await tick(page.getByLabel('Fixed', { exact: true }));
  await fillById(page, { depositAmount: '10000', depositInterestRate: '8' });
  // At 8% a quarter earns 2%: 10,000 × 1.02^4 = 10,824.32 at maturity, or 200.00 paid out after a
  // quarter. A monthly payout is 10,000 × (1.02^(1/3) − 1) = 66.23.
  for (const [payout, depositTenure, result] of [
    ['Mat', '12', '10,824.32 824.32 10,000.00'],
    ['Qtr', '3', '200.00 10,000.00'],
    // It ends before the first quarter does.
    ['Qtr', '2', '10,132.89 132.89 10,000.00'],
    ['Mon', '2', '66.23 10,000.00'],
  ]) {
    await page.locator('#payableInterest').selectOption(payout);
    await fillById(page, { depositTenure });
    await tap(page, 'Calculate');
    expect(await readResult(page)).toBe(result);
  }
});

test('loans are exact to the last digit, after login too', async ({ desk, openApp }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openCalculator(page);
  await page.getByRole('tab', { name: 'Loans' }).tap();

  await fillById(page, { loanAmount: '100000', interestRateLoan: '10', tenureLoan: '12' });
  await tap(page, 'Calculate');
  await expect(page.locator('#instalmentRows')).toContainText('8,791.59');
  const months = page.locator('#emiTable_tbody tr:visible');
  await expect(months).toHaveCount(12);
  // The table counts in whole rupees: month 1 repays 7,959 and costs 833 in interest, which leaves
  // 92,041. The rounding adds up, so 8,714 is left before a last repayment of 8,719, and the
  // balance still ends at 0.
  await expect(months.first()).toHaveText('17,95983392,041');
  await expect(months.nth(10)).toContainText('8,714');
  await expect(months.last()).toHaveText('128,719730');
  await pressBack(page);

  const kind = page.locator('#Loan_Calculator');
  await kind.selectOption('reverseEmi');
  await expect(page.locator('#interestRateLoan')).toHaveValue('');
  await fillById(page, { loanInstalment: '10000', interestRateLoan: '10', tenureLoan: '12' });
  await tap(page, 'Calculate');
  // The first case turned round: 100,000 × 10,000 / 8,791.59 gives about 1,13,745.
  expect(await readResult(page)).toBe('1,13,745.08');

  // The figures fit a limit of 60% of the monthly income, here 60,000 of 100,000. Other
  // instalments of 60,000 leave nothing; 10,000 leave 50,000 a month, which repays the loan below
  // in 240 months at 9%.
  await kind.selectOption('housingloan');
  await fillById(page, {
    annualIncome: '1200000',
    otherInstalments: '60000',
    interestRateLoan: '9',
    tenureLoan: '300',
  });
  await tap(page, 'Calculate');
  await expect(faults(page)).toHaveText(["With these instalments, your income doesn't allow another loan."]);
  await fillById(page, { otherInstalments: '10000', tenureLoan: '301' });
  await tap(page, 'Calculate');
  await expect(faults(page)).toHaveText(['Please enter months in the range of 1-300']);
  await fillById(page, { tenureLoan: '240' });
  await tap(page, 'Calculate');
  expect(await readResult(page)).toBe('55,57,247.70');

  // The bank's list may not arrive at the first try.
  await kind.selectOption('GoldLoan');
  desk.bank.orderFault(testId, 'GoldLoanCalculator', {
    body: { StatusCode: '1', ErrorMessage: 'Prices come at 10.' },
  });
  await page.locator('#rd_type').tap();
  await read(page, 'Prices come at 10.');
  await page.locator('#rd_type').tap();
  await page.getByRole('button', { name: 'Business' }).tap();
  await fillById(page, { g22CaratGold: '10' });
  await tap(page, 'Calculate');
  expect(await readResult(page)).toBe('Business 41,500.00 41,500.00');
  await page.locator('#rd_type').tap();
  await page.getByRole('button', { name: 'Personal' }).tap();
  await expect(page.locator('#g22CaratGold')).toHaveValue('');
  // An empty weight drops its row, and the last amount is the total. 2.01 × 4,000 is slightly
  // below 8,040 in floating point, so cutting off decimals would show 8,039.99.
  for (const [g22CaratGold, g24CaratGold, result] of [
    ['10', '5', 'Personal 40,000.00 22,500.00 62,500.00'],
    ['', '5', 'Personal 22,500.00 22,500.00'],
    ['10', '', 'Personal 40,000.00 40,000.00'],
    ['2.01', '', 'Personal 8,040.00 8,040.00'],
  ]) {
    await fillById(page, { g22CaratGold, g24CaratGold });
    await tap(page, 'Calculate');
    expect(await readResult(page)).toBe(result);
  }
  await kind.selectOption('emi');
  await expect(page.locator('#g22CaratGold')).toBeHidden();

  await page.getByRole('tab', { name: 'Deposits' }).tap();
  await pressBack(page);
  await onScreen(page, 'LandingPage');
});
