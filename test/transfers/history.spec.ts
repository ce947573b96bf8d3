/*
 * Checks the history of transfers in a browser: a fresh payment appears in it, the state of a
 * single transfer can be asked for, a custom period has limits, and payments to other banks are
 * listed by account. The tests compare the requests recorded by requestsTo with what the bank
 * should have been asked, which for refused periods is nothing. Recording has to start before the
 * request in question, and an answer has to be ordered before the tap that fetches it.
 */
import type { Page } from '@playwright/test';
import { credit } from '../../standin/bank/ledger.ts';
import { demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import { atHome, authorise, isReady, logIn, onScreen, open, pressBack, read, tap, tick } from '../hands.ts';
import { formIsReady } from './form.ts';

// Customers abroad too find payments on the bank's own day.
test.use({ timezoneId: 'America/New_York' });

/**
 * The history opens on savings. The payment in the first test goes from savings to second, so
 * second has no transfer of its own to show.
 */
const [savings, second] = ['50100012345678', '50100087654321'];

async function openHistory(page: Page): Promise<void> {
  await tap(page, 'Fund Transfer');
  await tap(page, /^Transfer history/);
  await historyIsReady(page);
}

/**
 * Waits for an active account slide as well as for the page, because the chosen account decides
 * whose transfers are asked for. It serves after each way back, too.
 */
async function historyIsReady(page: Page): Promise<void> {
  await expect(page.locator('#acc_savingss_row .swiper-slide-active')).toBeVisible();
  await isReady(page);
}

/**
 * Hidden rows are left out, so that counts and first() refer to what the customer sees.
 */
const rows = (page: Page) => page.locator('#transferLog_list_div .list-row:visible');

test('a payment appears in the history of its account, and the back key leads out again', async ({
  openApp,
  desk,
}, { testId }) => {
  // Booked before the app opens, so the money is there from the first request on.
  credit(desk.bank.phone(testId).ledger, savings, 5000_00, 'Bonus');
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'FetchTransAuditLog');
  await logIn(page);
  await tap(page, 'Fund Transfer');
  await tap(page, /^Between your accounts/);
  await formIsReady(page);
  await page.locator('#amt_Within').fill('1250.50');
  await page.locator('#desc_Within').fill('Books');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await authorise(page);
  await tap(page, 'Done');
  await atHome(page);

  await openHistory(page);
  await tap(page, 'Show transfers');
  await expect(rows(page).first()).toHaveText('Savings AccountToday · OWN₹1,250.50SUCCESS');
  // Exactly one request, with both dates in the bank's form, such as 05-Mar-2024. A further field
  // would make toEqual fail.
  expect(sent).toEqual([
    {
      debitAccountNo: savings,
      fromDate: expect.stringMatching(/^\d\d-\w{3}-\d{4}$/),
      toDate: expect.stringMatching(/^\d\d-\w{3}-\d{4}$/),
    },
  ]);
  await rows(page).first().click();
  // The pattern is built from a string, so its backslashes are doubled. The digits of the
  // reference are left open because the bank assigns them.
  await expect(page.locator('#transferDetails')).toContainText(
    new RegExp(
      `Account number${second}Paid from${savings}.*Reference numberMAVR\\d+RemarksBooksAmount₹\\s1,250.50`,
    ),
  );

  // The way back: details, statement, choice of account, menu.
  await onPhone(page, (phone) => phone.pressBack());
  await expect(page.locator('#transferSheet')).toBeHidden();
  await onPhone(page, (phone) => phone.pressBack());
  await historyIsReady(page);
  await page.locator('#acc_savingss_row .swiper').press('ArrowRight');
  await expect(page.locator('#acc_savingss_row .swiper-slide-active')).toContainText(second);
  await tap(page, 'Show transfers');
  await expect(page.getByText('No transfers found')).toBeVisible();
  await tap(page, 'Change');
  await historyIsReady(page);
  // "Change" has to return to the account chosen before, not to the first one.
  await expect(page.locator('#acc_savingss_row .swiper-slide-active')).toContainText(second);
  await onPhone(page, (phone) => phone.pressBack());
  await onScreen(page, 'TransferMenu');
});

test('the bank is asked about one transfer, and its answer stays with that one', async ({ openApp, desk }, {
  testId,
}) => {
  // credit joins account and name with a tilde. Without a name, the account itself becomes the
  // title, as with 333. The tags in Ravi's name show that it is displayed as text and not as
  // markup, and the negative amounts appear without their sign.
  const log = [
    {
      transId: 'R1',
      status: 'txn timeout',
      transAmount: '-20.00',
      credit: '111~Asha',
      transType: 'QUICK_IFSC',
    },
    {
      transId: 'R2',
      status: 'TXN INIT',
      transAmount: '-30.00',
      credit: '222~<b>Ravi</b>',
      transType: 'NEFT',
    },
    // It has no number, and its amount isn't a text.
    { transId: {}, status: 'TXN FAILED', transAmount: -40, credit: '333', transType: 'other' },
    { transId: 'R4', status: 'REVERSED', transAmount: '-50.00', credit: '444', transType: 'IMPS' },
  ].map((transfer) => ({ ...transfer, transDate: '05-Mar-2024' }));
  desk.bank.orderFault(testId, 'FetchTransAuditLog', { body: { transDetails: log } });
  const answers = [
    { statusCode: '1' },
    { statusCode: '0', responseDesc: 'IN PROCESS' },
    { statusCode: '0', responseDesc: 'FAILED' },
  ];
  // The answers queue up in this order, and each tap on "Check status" takes the next one.
  for (const body of answers) desk.bank.orderFault(testId, 'TransactionStatusImpl', { body });
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'TransactionStatusImpl');
  await logIn(page);
  await openHistory(page);
  await tap(page, 'Show transfers');
  // The parts of a row follow each other without a space: "3335 Mar 2024" is the account 333 and
  // then 5 Mar 2024.
  await expect(rows(page)).toHaveText([
    'Asha5 Mar 2024 · QUICK IMPS₹20.00TXN TIMEOUT',
    '<b>Ravi</b>5 Mar 2024 · NEFT₹30.00TXN INIT',
    '3335 Mar 2024 · Fund Transfer₹40.00TXN FAILED',
    '4445 Mar 2024 · IMPS₹50.00REVERSED',
  ]);
  const check = page.getByRole('button', { name: 'Check status' });
  await rows(page).nth(2).click();
  // transId is an empty object here, so the row for the reference has to be left out.
  await expect(page.locator('#transferDetails')).not.toContainText('Reference number');
  await expect(check).toBeHidden();
  await expect(page.getByText("If the money has left your account and doesn't come back")).toBeVisible();
  await onPhone(page, (phone) => phone.pressBack());
  // A state that the app doesn't know isn't a success.
  await rows(page).nth(3).click();
  await expect(page.locator('#transferDetails')).toContainText('Pay to444');
  await onPhone(page, (phone) => phone.pressBack());

  await rows(page).nth(1).click();
  await check.click();
  await read(page, 'The bank has no news of this transfer yet. Please try again later.');
  await check.click();
  await read(page, 'IN PROCESS');
  await check.click();
  // FAILED settles the matter and the button goes away. After the two earlier answers it was still
  // there to be clicked again.
  await expect(check).toBeHidden();
  // The requests name the account without the part after the tilde, and the number of the opened
  // transfer.
  expect(sent).toEqual(Array(3).fill({ accountNo: '222', retRefNumber: 'R2' }));
  // Only R2 has changed, from TXN INIT to FAILED. The other two keep their states, and REVERSED
  // isn't marked as bad.
  await expect(page.locator('#transferLog_list_div [data-look=bad] .badge')).toHaveText([
    'TXN TIMEOUT',
    'FAILED',
    'TXN FAILED',
  ]);
});

test("a custom period stays within the bank's records", async ({ openApp, desk, page }, { testId }) => {
  // Before the app opens: the fake clock can't clear timers of the browser's own clock.
  await page.clock.setFixedTime(new Date('2026-12-21T20:00:00Z'));
  await openApp({ users: demoUser });
  const sent = requestsTo(page, 'FetchTransAuditLog');
  await logIn(page);
  await openHistory(page);
  await expect(page.locator('#FromDate')).toBeDisabled();
  // At the fixed time it is 15:00 on 21 December in New York but already 01:30 on 22 December in
  // India. Thirty days before the 22nd is 22 November. Counted from the phone's own day, the field
  // would show the 21st.
  await expect(page.locator('#FromDate')).toHaveValue('22-Nov-2026');
  await tick(page.getByRole('radio', { name: '60 days' }));
  await expect(page.locator('#FromDate')).toHaveValue('23-Oct-2026');
  await tick(page.getByRole('radio', { name: 'Other dates' }));
  await expect(page.locator('#FromDate')).toHaveValue('22-Nov-2026');

  // The function given to evaluate runs in the browser and sees nothing of the test, so the dates
  // are passed as its argument. Setting value fires no input or change event, which means that the
  // page has to read the fields when the button is tapped.
  const show = async (from: string, to: string) => {
    await page.evaluate(
      (days) => {
        for (const [id, day] of Object.entries(days))
          (document.getElementById(id) as HTMLInputElement).value = day;
      },
      { FromDate: from, ToDate: to },
    );
    await tap(page, 'Show transfers');
  };
  // For the bank, 22 December is today, so only the first date lies in the future. This message
  // comes before the one about the order of the dates.
  await show('23-Dec-2026', '22-Dec-2026');
  await expect(page.getByRole('alert')).toHaveText('Please choose a date up to today.');
  await show('05-Mar-2026', '04-Mar-2026');
  await read(page, 'To date cannot be less than from date.');
  // From 31 December 2019 to 29 June 2020 is 181 days, one too many, and the start is a day too
  // early as well, so both messages appear. The period from 1 January used further down is exactly
  // 180 days and passes.
  await show('31-Dec-2019', '29-Jun-2020');
  await read(page, 'Date range cannot be greater than 180 days.');
  await read(page, 'Statement cannot be generated beyond 2020.');
  expect(sent).toEqual([]);

  // 42 transfers, of which the first is WITHIN and drops out when IMPS is chosen. Of the 41 left,
  // 40 are listed at first. Scrolling to the end brings the last one, index 41, the only one that
  // failed.
  const transDetails = ['WITHIN', ...Array(41).fill('IMPS_IFSC')].map((transType, index) => ({
    transId: 'R1',
    status: index < 41 ? 'SUCCESS' : 'TXN FAILED',
    transAmount: '-20.00',
    credit: '111~Asha',
    transDate: '25-Jun-2026',
    transType,
  }));
  desk.bank.orderFault(testId, 'FetchTransAuditLog', { body: { transDetails } });
  await page.getByLabel('Type of transfer').selectOption('IMPS');
  await show('01-Jan-2020', '29-Jun-2020');
  await expect(page.locator('#statementQuery')).toContainText(
    'Period1 Jan – 29 Jun 2020Type of transferIMPS',
  );
  // The last one only appears now, and in its own colour.
  await expect(rows(page)).toHaveCount(40);
  await rows(page).last().scrollIntoViewIfNeeded();
  await expect(page.locator('#transferLog_list_div [data-look=bad] .badge')).toHaveText(['TXN FAILED']);
  expect(sent).toMatchObject([{ fromDate: '01-Jan-2020', toDate: '29-Jun-2020' }]);
  await pressBack(page);
  await historyIsReady(page);
  // Coming back keeps the dates and the type. Switching to a preset period and back to "Other
  // dates" clears the type, as the last line checks.
  await expect(page.locator('#FromDate')).toHaveValue('01-Jan-2020');
  await expect(page.getByLabel('Type of transfer')).toHaveValue('IMPS');
  await tick(page.getByRole('radio', { name: '60 days' }));
  await tick(page.getByRole('radio', { name: 'Other dates' }));
  await expect(page.getByLabel('Type of transfer')).toHaveValue('');
});

test('transfers to other banks are listed by the account that paid', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'DomesticTE');
  await tap(page, /50100087654321/);
  // An account without transfers brings only a message and leaves the choice on the screen, so the
  // next account can be tapped right away.
  await read(page, 'There are no transfers to other banks from this account.');
  await tap(page, /50100012345678/);
  await expect(page.locator('#transfers_list_div .list-row:visible')).toHaveText(
    /Meera Nair.*NEFT.*18,000.00/,
  );
  await pressBack(page);
  // The list and the choice of accounts belong to the same screen, so the back key closes the list
  // without leaving DomesticTE.
  await onScreen(page, 'DomesticTE');
});
