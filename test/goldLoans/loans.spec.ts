import type { Page } from '@playwright/test';
import { inDays } from '../../standin/bank/days.ts';
import { openAccount } from '../../standin/bank/ledger.ts';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { authorise, logIn, onScreen, open, pressBack, read, seeTitle, tap, turnTo } from '../hands.ts';

const goBack = pressBack;

async function openGold(page: Page): Promise<void> {
  await page.evaluate(() => fernlight.app.OnlineGoldLoan());
  await onScreen(page, 'OGL_Collaterals');
}

/** Turns to the gold against which there are loans. */
async function openPledgedGold(page: Page): Promise<void> {
  // turnTo moves on by one card and then expects this number, so the pledged gold has to be the
  // second card.
  await openGold(page);
  await turnTo(page, 'collateral', 'OGL100234');
}

test('a loan is drawn against gold and closed, and the gold released', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  // Starts collecting before anything is sent; the last entry is looked at once the gold is
  // released.
  const sent = requestsTo(page, 'OGLClosureServiceThreefactorAuth');
  // The account has to be in the ledger before the login, so that the app can meet it among the
  // customer's accounts. It is there to be left out when a loan is paid out.
  const dollars = openAccount('SB', '50100055667789', 'Dollar savings', 100_00, 'USD');
  desk.bank.phone(testId).ledger.push(dollars);
  await logIn(page);
  await openPledgedGold(page);
  // The start lies 315 days back and the end 49 days ahead, counted from today, so the test
  // doesn't age. Labels and values follow each other without a space in the text of the rows.
  const days = [-315, 49].map((day) => inDays(day, 'd MMM yyyy'));
  const period = `Start date${days[0]}End date${days[1]}`;
  await tap(page, /^Release this gold/);
  await seeTitle(page, 'Release this gold');
  await expect(page.locator('#orderRows')).toContainText(period);
  await tap(page, 'Confirm');
  await authorise(page);
  await seeTitle(page, 'Gold not released');
  await expect(page.getByText('Please close the loans against this gold first.')).toBeVisible();
  await tap(page, 'Try again');

  // The selected gold stays selected when the customer comes back from its loan.
  const rows = page.locator('#collateralRows');
  // 2,08,000.00 less the 500.00 already lent leaves 2,07,500.00. That is also the upper limit for
  // the amounts tried below.
  await expect(rows).toContainText(/2,08,000.00Available for a loan₹\s2,07,500.00Used by loans₹\s500.00/);
  await expect(rows).toContainText(period);
  await tap(page, 'Take a loan');
  await onScreen(page, 'OGL_LoanAvailment');
  await expect(page.locator('#offer')).toContainText('OGL100234');
  await goBack(page);
  await onScreen(page, 'OGL_Collaterals');
  await expect(rows).toContainText('2,08,000.00');

  // Changes the app's own list while the loan screen is closed; opened again, the screen has to
  // leave this account out.
  await page.evaluate(() => {
    Qzr.AccountList.find(({ Flg }) => Flg === 'CA')!.RelationType = 'AUS';
  });
  await tap(page, 'Take a loan');
  await onScreen(page, 'OGL_LoanAvailment');
  // 999 is just under the lowest amount that passes, 1000, and 207500.01 is a hundredth over what
  // is available. Each refusal also empties the field, so nothing of one amount is left for the
  // next.
  for (const [amount, text] of [
    ['0', 'Please enter a valid  amount.'],
    ['999', 'Please enter amount greater than 1000'],
    ['207500.01', 'Please enter the amount less than or equal to avaliable amount.'],
  ]) {
    await page.locator('#amount').fill(amount);
    await tap(page, 'Proceed');
    await expect(page.getByRole('alert').filter({ visible: true })).toHaveText(text);
    await expect(page.locator('#amount')).toHaveValue('');
  }
  await page.locator('#amount').fill('1000');
  // Neither the dollars nor the account of a firm can receive it.
  await expect(page.locator('#account .swiper-slide')).toHaveCount(2);
  await turnTo(page, 'account', '50100087654321');
  await turnTo(page, 'scheme', 'GOLD06');
  await tap(page, 'Proceed');
  // The values must match in number and order. After the loan, 2,07,500.00 less 1,000.00 leaves
  // 2,06,500.00.
  await expect(page.locator('#orderRows dd')).toHaveText([
    ...['₹ 1,000.00', 'OGL100234', '10234567', 'Gold loan', 'GOLD06', '8.90 %', '6 months'],
    ...['₹ 4,800.00', '40.00 g'],
    ...['1', '₹ 500.00', '₹ 2,07,500.00', '₹ 2,06,500.00', '50100087654321'],
  ]);
  await tap(page, 'Confirm');
  await authorise(page);
  await seeTitle(page, 'Loan Availment Success');
  // Polled, because the balance may change only after the result is on the screen.
  await expect.poll(() => page.evaluate(() => Qzr.AccountList[1].BalAvailable)).toBe('1500.50');
  // The page before the result shows the gold as it was before the loan, so no way leads back to it.
  await open(page, 'DematMenu');
  await goBack(page);
  await onScreen(page, 'LandingPage');

  await openPledgedGold(page);
  // The newer loan goes first. While there are two it is the second card and has to be turned to;
  // afterwards the older one is alone and already in front. The test chooses no payer, so the
  // account shown is the one the app proposes for that loan.
  for (const [loan, owed, payer] of [
    ['50700012340002', '1,000.00', '50100087654321'],
    ['50700012340001', '500.00', '50100012345678'],
  ]) {
    await tap(page, /^Loans against this gold/);
    await onScreen(page, 'OGL_LoanClosures');
    // The other loan remains.
    if (loan.endsWith('2')) await turnTo(page, 'loan', loan);
    await expect(page.locator('#loanRows')).toContainText(`Outstanding amount₹\u00a0${owed}`);
    await expect(page.locator('#loanRows')).toContainText(`End date${days[1]}StatusActive`);
    await tap(page, 'Close this loan');
    await expect(page.locator('#orderRows')).toHaveText(
      new RegExp(`^Outstanding amount₹\\s${owed}.*Loan account${loan}.*Pay from${payer}`),
    );
    await tap(page, 'Confirm');
    await authorise(page);
    await seeTitle(page, 'Loan Closure success');
    await expect(page.locator('#result_rows')).toContainText(`Outstanding before closing₹\u00a0${owed}`);
    await expect(page.locator('#result_rows')).toContainText(`Paid from${payer}`);
    await tap(page, 'Done');
    await onScreen(page, 'LandingPage');
    // Opens the gold afresh for the next round and, after the last one, for the steps below the
    // loop.
    await openPledgedGold(page);
  }
  // With both loans closed there is nothing to list, so a message comes instead of the screen. The
  // release that was refused at the start now goes through.
  await tap(page, /^Loans against this gold/);
  await read(page, 'No loan Accounts are available for this collateral');
  await tap(page, /^Release this gold/);
  await tap(page, 'Confirm');
  await authorise(page);
  await seeTitle(page, 'Gold released');
  // Only the named parts are compared; the request may carry more.
  expect(sent.at(-1).threeFactorAuthReq).toMatchObject({
    TXN_Module_Alias: 'OGL COLLATERALS',
    threeFactorAuthReq: { Request: { collateralId: 'OGL100234', custId: '10234567' } },
  });
  await goBack(page);
  await onScreen(page, 'LandingPage');

  // The bank's own words have to reach the customer here.
  desk.bank.orderFault(testId, 'OGL_Collateral', {
    body: { appRes: { status: 'failure', statusCode: '5', ErrorMessage: 'The gold desk is closed today.' } },
  });
  await page.evaluate(() => fernlight.app.OnlineGoldLoan());
  await read(page, 'The gold desk is closed today.');
});

test('data that the gold loan desk fails to send is fetched again, or left out', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // One object instead of a list, without an end date or a weight. The app has to take it all the
  // same and show "-" for the weight.
  const gold = { collateralId: 'OGL100234', startDate: '2026-01-05', endDate: null, activeLoans: 1 };
  const appRes = { status: 'success', statusCode: '0', Response: { Collaterals: gold } };
  desk.bank.orderFault(testId, 'OGL_Collateral', { body: { appRes } });
  await openGold(page);
  await expect(page.locator('#collateralRows')).toContainText('Weight used-');
  // The details of the loans come as JSON inside a text. This one breaks off after its first
  // character, so it can't be parsed.
  const unreadable = [{ collateralId: 'OGL100234', jewelDetails: '[' }];
  desk.bank.orderFault(testId, 'OGL_BalanceEnquiry', {
    body: { status: 'success', statusCode: '0', Response: unreadable },
  });
  await tap(page, /^Loans against this gold/);
  await read(page, 'Something went wrong while fetching the details');
  // This code's texts are written for the desk.
  const refusal = { status: 'failure', statusCode: '1', ErrorMessage: 'SocketTimeoutException' };
  desk.bank.orderFault(testId, 'OGL_BalanceEnquiry', { body: refusal });
  await tap(page, /^Loans against this gold/);
  await read(page, /technical problem/);
  // The customer repays a part at a branch.
  for (const LoanOSAmt of ['60000', '20000']) {
    const jewelDetails = JSON.stringify([{ LoanAcctNo: '50700012340001', LoanOSAmt }]);
    desk.bank.orderFault(testId, 'OGL_BalanceEnquiry', {
      body: { status: 'success', statusCode: '0', Response: [{ ...unreadable[0], jewelDetails }] },
    });
    await tap(page, /^Loans against this gold/);
    await expect(page.locator('#loanRows')).toContainText(`${LoanOSAmt[0]}0,000.00`);
    await goBack(page);
  }

  desk.bank.orderFault(testId, 'OGL_Schemes', {
    body: { appRes: { status: 'failure', ErrorMessage: 'The desk is busy.' } },
  });
  await tap(page, 'Take a loan');
  await read(page, 'The desk is busy.');
  await page.locator('#amount').fill('1000');
  // The schemes failed to come when the screen opened, so this tap fetches them and stays here.
  // Only the next one has the loan checked.
  await tap(page, 'Proceed');
  await expect(page.getByText('GOLD12')).toBeVisible();
  desk.bank.orderFault(testId, 'OGL_ValidateLoan', {
    body: { appRes: { status: 'failure', statuscode: '2', ErrorMessage: 'One loan a day.' } },
  });
  await tap(page, 'Proceed');
  await read(page, 'One loan a day.');
  // The fault held for one answer, so the same form now gets through to the order.
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('GOLD12');
});
