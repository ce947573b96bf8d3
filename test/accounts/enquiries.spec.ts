/*
 * Visits the smaller enquiries about accounts, cheques, loans and a locker, with an answer and
 * without one. Where the bank has nothing, a fault with the matching body is ordered just before
 * the tap that asks, and the customer must read a sentence instead of seeing an empty screen. The
 * faults are used up by one request, so repeating the same tap afterwards gets the bank's usual
 * answer.
 */
import { financialYear } from '../../standin/bank/days.ts';
import { demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import { logIn, onScreen, open, pressBack, read, tap, tick, turnTo } from '../hands.ts';

test('locker and uncleared funds are shown, or the customer reads that there are none', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(() => fernlight.app.launchMenu('Locker Facility'));
  await expect(page.getByText('B-114')).toBeVisible();
  // The first visit showed the locker; now an empty answer stands for "none", and the customer
  // ends up on the landing page.
  desk.bank.orderFault(testId, 'LockerDetails', { body: { OMBRINMOBRES: { Response: '' } } });
  await open(page, 'LockerDetails');
  await read(page, 'You have no locker with us.');
  await onScreen(page, 'LandingPage');

  await page.evaluate(() => fernlight.app.launchAccounts());
  await tap(page, 'Details');
  // Neither the bank's reason nor its text for "none" is a limit.
  for (const [Response, text] of [
    [{ ErrorMessage: 'Closed at night.' }, 'Closed at night.'],
    ['No Record Found', 'There is no cash remittance limit for this account.'],
  ] as const) {
    // A reason from the bank is shown word for word, while "No Record Found" is replaced by a
    // sentence of the app's. Both leave the customer on the account's details.
    desk.bank.orderFault(testId, 'CashRemittanceLimit', { body: { OMBRINMOBRES: { Response } } });
    await tap(page, 'Cash remittance limit');
    await read(page, text);
    await onScreen(page, 'SavingAccDetails');
  }
  await tap(page, 'Cash remittance limit');
  // No fault is waiting any more, so the limit appears: 2,00,000.00 less 25,000.00 used leaves
  // 1,75,000.00.
  await expect(page.locator('#remittanceLimit')).toHaveText(
    /Daily limit₹\s2,00,000.00Used today₹\s25,000.00Remaining today₹\s1,75,000.00/,
  );
  await pressBack(page);
  await tap(page, 'Uncleared funds');
  await expect(page.locator('#unclearedAccount')).toContainText('1,250.50');
  // The back key goes one screen at a time, first to the details and then to the accounts.
  for (const screen of ['SavingAccDetails', 'MyAccounts']) {
    await pressBack(page);
    await onScreen(page, screen);
  }
  // The next account has no uncleared funds, so a message comes and the details stay.
  await page.locator('#myAccounts_main_div .swiper').press('ArrowRight');
  await tap(page, 'Details');
  await tap(page, 'Uncleared funds');
  await read(page, 'No Uncleared details found for this Account');
  await onScreen(page, 'SavingAccDetails');
});

test("a cheque's picture and a loan's certificate are mailed, and account details shared", async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  // One list records both services in the order of their requests: the first entry is a cheque's,
  // the last a loan certificate's.
  const sent = requestsTo(page, 'InwardChequeImage', 'GetLoanInterestCertificateDetails');
  await logIn(page);
  await open(page, 'InwardCheque');
  await tap(page, 'Show cheques');
  await tap(page, /^Cheque 000030/);
  await read(page, /the cheque image has been sent/);
  desk.bank.orderFault(testId, 'InwardChequeImage', {
    body: { OMBRINERESP: { RESPONSEFROMESB: 'Older than a year' } },
  });
  await tap(page, /^Cheque 000031/);
  await read(page, 'Older than a year');
  // Here the field holds an empty object instead of a text, so there is no reason to show and the
  // app uses its own sentence.
  desk.bank.orderFault(testId, 'InwardChequeImage', { body: { OMBRINERESP: { RESPONSEFROMESB: {} } } });
  await tap(page, /^Cheque 000031/);
  await read(page, 'No information found for this cheque.');
  expect(sent[0].getOMBRINMOBAPPDetails.OMBRINEREQUEST).toMatchObject({
    CHQNO: '000030',
    NARRATION: '50100012345678',
    AMOUNT: '12,000.00',
  });
  // Cheques belong to the account they were listed for, so turning to another one clears them.
  await turnTo(page, 'selectAccount', '50100087654321');
  await expect(page.getByRole('button', { name: /^Cheque 0000/ })).toHaveCount(0);

  desk.bank.orderFault(testId, 'LoanInterestCertificate', { body: { status: 'failure' } });
  await open(page, 'HousingLoanDetails');
  await read(page, 'Please check the service.');
  // A failed connection offers "Try again", which must bring up the form without opening the
  // screen anew.
  desk.bank.orderFault(testId, 'FetchFinancialYear', 'unreachable');
  await open(page, 'HousingLoanDetails');
  await read(page, /^Unable to connect/);
  await tap(page, 'Try again');
  await tap(page, 'Send by e-mail');
  // Loan type, account and year are all empty, and each has its own message.
  await expect(page.locator('.row-errormsg:not(.dispnone)')).toHaveCount(3);
  for (const id of ['loan_typ', 'loanType__accnu']) await page.locator(`#${id}`).selectOption({ index: 1 });
  await page.locator('#fin_year').selectOption(financialYear(1));
  // An answer without content must not pass for a mailed certificate; the same form, sent again,
  // then succeeds.
  desk.bank.orderFault(testId, 'GetLoanInterestCertificateDetails', { body: { response: {} } });
  await tap(page, 'Send by e-mail');
  await read(page, 'No information found for this account.');
  await tap(page, 'Send by e-mail');
  await read(page, 'Housing Loan Certificate has been mailed to registered mail id');
  expect(sent.at(-1)).toMatchObject({ accountNumber: '50500044332211', financialYear: financialYear(1) });

  // The account loses its branch in the page, to show that the shared text leaves the name empty
  // and doesn't say "undefined".
  await page.evaluate(() => {
    const current = Qzr.AccountList.find(({ Flg }) => Flg === 'CA')!;
    Object.assign(current, { BRANCH_DET: undefined });
  });
  await open(page, 'AccountDetailsSharing');
  await tap(page, 'Share');
  await read(page, 'Please select atleast one account to share');
  const boxes = page.getByRole('checkbox');
  // The second box stays empty, so its account must be missing from the shared text.
  await tick(boxes.nth(0));
  await tick(boxes.nth(2));
  await tap(page, 'Share');
  // The text reaches the phone some time after the tap, so the check is repeated until it is
  // there. Both accounts go out as one text.
  await expect
    .poll(() => onPhone(page, (phone) => phone.shared))
    .toEqual([
      'Account No - 50100012345678, Branch Name - Bengaluru, MG Road, IFSC - MAVR0000123\n Account No - 50200011223344, Branch Name - , IFSC - MAVR0000123\n ',
    ]);
});
