import { financialYear } from '../../standin/bank/days.ts';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { answer, atHome, authorise, logIn, open, pressBack, read, tap, tick } from '../hands.ts';

test('a tax form for several deposits shows the outcome of each', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'ThreeFactorAuth_GenerateOTP', 'Form15GHK091ThreefactorAuth');
  await logIn(page);
  await page.evaluate(() => fernlight.app.DepositMenu.callForm15GH());
  await tap(page, 'Yes, I declare');
  await tap(page, 'Next');
  await answer(page, 'Yes');
  await tick(page.getByLabel('No', { exact: true }));
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await expect(page.locator('#contactDeclaration_error')).toContainText('please declare');
  await tick(page.locator('#contactDeclaration'));
  await tap(page, 'Confirm');
  await authorise(page);
  const outcomes = page.locator('#fgp_outcomes_ul .list-row:visible');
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
});

test('customers declare that they turn 60 in the financial year', async ({ desk, openApp }, { testId }) => {
  const lastYear = Number(financialYear().split('-')[1]);
  desk.bank.phone(testId).customer.born = `01-04-${lastYear - 60}`;
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(() => fernlight.app.DepositMenu.callForm15GH());
  await expect(page.locator('#form15H')).toBeVisible();
  await expect(page.locator('#form15G')).toBeHidden();
});

test('the tax of a year is shown, and a year without any says so', async ({ desk, openApp }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const refusal = { statusCode: '1', response: { ErrorMessage: 'Invalid Request' } };
  desk.bank.orderFault(testId, 'TDSInitValidator', { body: { TDSInitRes: refusal } });
  await page.evaluate(() => fernlight.app.launchMenu('TDS Inquiry'));
  await read(page, 'No records to display for the current financial year');
  await page.evaluate(() => fernlight.app.launchMenu('TDS Inquiry'));
  const year = page.locator('#Yearval');
  const rows = page.locator('#taxRows');
  for (const [index, isRunning] of [
    [1, true],
    [2, false],
    [1, true],
  ] as const) {
    await year.selectOption({ index });
    await tap(page, 'Show tax');
    await expect(rows).toContainText(`Financial year${await year.inputValue()}`);
    await expect(rows.getByText('Projected income')).toHaveCount(isRunning ? 1 : 0);
    await tap(page, 'Back');
  }
  desk.bank.orderFault(testId, 'TDSListener', { body: refusal });
  await tap(page, 'Show tax');
  await read(page, 'No records to display for the selected financial year');
  desk.bank.orderFault(testId, 'TDSListener', {
    body: { statusCode: '0', response: {}, FinancialYear: '2025-2026' },
  });
  await tap(page, 'Show tax');
  await read(page, /technical/i);
});
