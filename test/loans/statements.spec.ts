/*
 * Checks the two lists that a loan offers, its schedule and its statement, starting from the loans
 * among the accounts. The usual answers come from the bank's ledger. The unusual ones, an empty
 * schedule and a statement with odd entries, are ordered for the phone just before the tap that
 * asks for them. Each test also goes back afterwards, to make sure that the customer lands on the
 * screen they came from.
 */
import type { Page } from '@playwright/test';
import { openAccount } from '../../standin/bank/ledger.ts';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { logIn, onScreen, openGroup, read, turnTo } from '../hands.ts';

async function openLoan(page: Page): Promise<void> {
  await openGroup(page, 'Loans');
  await onScreen(page, 'MyAccounts');
}

test('a loan has a schedule, unless the bank has none', async ({ desk, openApp }, { testId }) => {
  const page = await openApp({ users: demoUser });
  // A second loan shows that the schedule belongs to the selected loan and not simply to the
  // first. It has to be in the ledger before the login.
  const second = openAccount('LN', '50500055667788', 'Gold Loan', 90000_00);
  desk.bank.phone(testId).ledger.push(second);
  await logIn(page);
  await openLoan(page);
  await turnTo(page, 'myAccounts_main_div', second.number);
  const schedule = page.getByRole('button', { name: 'Schedule' });
  const asked = requestsTo(page, 'LoanSchedule');
  await schedule.tap();
  const first = page.locator('#fgp_loan_schedule_list_ul .list-row').first();
  // The instalment is the sum of its parts: 8,712.50 + 637.50 = 9,350.00.
  await expect(first).toContainText(/Principal 8,712.50.*Interest 637.50.*₹9,350.00/);
  // The core system reads the members in this order.
  expect(JSON.stringify(asked[0])).toContain('"CUSTOMREMARK":"2","DATETIMESTAMP":null,"Module":"1"');
  await onScreen(page, 'LoanSchedule');
  await expect(page.locator('#loanAccount')).toContainText(second.number);
  await page.getByRole('button', { name: 'Back' }).tap();
  await onScreen(page, 'MyAccounts');

  // The ordered answers are filed under the phone's ID, which the app itself can tell.
  const phoneId = await page.evaluate(() => fernlight.plugin.deviceId());
  // An empty object stands where the instalments would be. The app has to take it for "none" and
  // stay on the accounts instead of opening an empty list.
  const none = { OMBRINERESP: { RESPONSEFROMESB: { REPAMENT_SCHEDULE: { REPAMENT: {} } } } };
  desk.bank.orderFault(phoneId, 'LoanSchedule', { body: none });
  await schedule.tap();
  await read(page, 'No schedule found for this account.', 'OK');
  await onScreen(page, 'MyAccounts');
});

test('a loan statement tells repayments from charges', async ({ desk, openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openLoan(page);
  // The entry's sheet has to be closed again, as the next button is on the screen behind it.
  await page.getByRole('button', { name: 'Instalment received' }).first().tap();
  await expect(page.locator('#entryRows')).toHaveText(/^Repayment/);
  await page.locator('#entrySheet').getByRole('button', { name: 'Close' }).tap();
  await page.getByRole('button', { name: 'Details' }).tap();
  await onScreen(page, 'LoanAccountDetails');
  const phoneId = await page.evaluate(() => fernlight.plugin.deviceId());
  // One entry of each awkward kind: amounts as text, nothing at all, and null beside a plain
  // number. The side that isn't zero decides, so a credit of 9350.00 is a repayment and a debit of
  // 250.00 a charge.
  const Loanstmt = [
    { trandate: '2023-04-01 00:00:00.0', debit: '0.00', credit: '9350.00' },
    {},
    { trandate: '2023-04-01 00:00:00.0', debit: null, credit: 50 },
    { trandate: '2023-03-31 00:00:00.0', debit: '250.00', credit: '0.00' },
  ];
  desk.bank.orderFault(phoneId, 'LoanStatement', { body: { OMBRINMOBRES: { Response: { Loanstmt } } } });
  await page.getByRole('button', { name: 'Loan statement' }).tap();
  const rows = page.locator('#fgp_loan_stmt_list_ul .list-row:visible');
  // Four entries give three rows, because the empty one is left out. The number 50 gets its
  // decimals, and the time of day is dropped from the dates.
  await expect(rows).toHaveText([
    /Repayment1 Apr 2023.*9,350.00/,
    /Repayment1 Apr 2023.*50.00/,
    /Charged to the loan31 Mar 2023.*250.00/,
  ]);
  // Only the two repayments carry the look of incoming money. The charge doesn't.
  await expect(page.locator('#fgp_loan_stmt_list_ul > [data-look=in]')).toHaveText([/9,350.00/, /50.00/]);
  await onScreen(page, 'LoanStatement');
  await page.getByRole('button', { name: 'Back' }).tap();
  await onScreen(page, 'LoanAccountDetails');
});
