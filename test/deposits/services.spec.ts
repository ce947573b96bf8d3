/*
 * Goes through what a customer can do with deposits they already have: close them, top them up or
 * pay ahead, borrow against them, look up rates and save a tax certificate. One test works without
 * a browser and feeds answers straight to the reader that turns them into a verdict. The others
 * fill in a form, compare the order's rows, authorise and then look at the result, the balances or
 * the requests collected on the way. Refusals are ordered just before the step that meets them,
 * and a second attempt relies on the normal answer being back.
 */
import type { Page } from '@playwright/test';
import { readAnswer } from '../../src/bank/answers.ts';
import { closeLoan, fetchDrawingPower, repayLoan } from '../../src/bank/depositLoans.ts';
import { closeTermDeposit, topUpDeposit } from '../../src/bank/depositServices.ts';
import { removeNominee } from '../../src/bank/nominees.ts';
import { financialYear } from '../../standin/bank/days.ts';
import { credit, openAccount } from '../../standin/bank/ledger.ts';
import type { Desk } from '../../standin/bank/server.ts';
import { answered, demoUser, expect, requestsTo, test } from '../desk.ts';
import {
  alerts,
  authorise,
  logIn,
  onScreen,
  open,
  pressBack,
  read,
  seeTitle,
  tap,
  tick,
  turnTo,
} from '../hands.ts';

/** The bank's own check refuses once, so the customer can't continue. */
async function beRefused(page: Page, { bank }: Desk, service: string, answer: string): Promise<void> {
  // Services wrap their result in members of different names, so the caller passes that name along
  // with the service.
  const refusal = { statusCode: '1', errorMessage: 'The loan desk is closed.' };
  // The test id comes from the running test, which spares the callers a parameter. The fault has
  // to be in place before the tap, and the next Proceed gets the usual answer again.
  bank.orderFault(test.info().testId, service, { body: { [answer]: refusal } });
  await tap(page, 'Proceed');
  await read(page, refusal.errorMessage);
}

/** What the customer reads before they confirm. */
const facts = (page: Page) => page.locator('#orderRows dd');

/**
 * The entry is matched at its beginning alone, so further text after the title in the menu doesn't
 * matter.
 */
async function openMenu(page: Page, entry: string): Promise<void> {
  await open(page, 'DepositMenu');
  await tap(page, new RegExp(`^${entry}`));
}

/** Numbers and balances of the customer's accounts of a kind, as the app has them. */
const accounts = (page: Page, kind: string) =>
  page.evaluate(
    (Flg) => Qzr.AccountList.filter((account) => account.Flg === Flg).map(({ BalAvailable }) => BalAvailable),
    kind,
  );

test('answers are read as each service means them', () => {
  // Called without an argument it yields an answer that reports success but has no statusCode,
  // which is not enough to say that the nominee is gone.
  const removed = (statusCode?: string) => ({
    twoFactorAuthRes: { applnResponse: { status: 'success', statusCode, errorMessage: 'Open request.' } },
  });
  const said = [
    readAnswer(closeTermDeposit, { applnResponse: { status: 'success', errorMessage: 'Closed.' } }),
    readAnswer(closeTermDeposit, { applnResponse: { status: 'servererror' } }),
    readAnswer(closeTermDeposit, { applnResponse: { status: '', errorMessage: 'It is pledged.' } }),
    readAnswer(topUpDeposit, { applnResponse: { status: '1', response: { ErrorMessage: 'Paid up.' } } }),
    readAnswer(removeNominee, removed('0')),
    readAnswer(removeNominee, removed()),
    readAnswer(repayLoan, { statusCode: '2', errorMessage: 'Repaid already.' }),
    // The loan may be repaid, so the customer must not read that it isn't.
    readAnswer(repayLoan, { statusCode: '0' }),
    readAnswer(repayLoan, { statusCode: '0', response: '' } as never),
    readAnswer(topUpDeposit, { applnResponse: { status: 'servererror', errorMessage: 'Timed out.' } }),
    // Without a limit any loan would pass.
    readAnswer(fetchDrawingPower, {
      eDLDrawPowCalcResp: { statusCode: '0', response: { AvailableDrawingPower: '' } },
    } as never),
    readAnswer(closeLoan, {
      statusCode: '0',
      response: { CBSReferenceNo: '', BankRefNumber: 'LC1' },
    } as never),
  ];
  // The verdicts follow the order of the answers above. No verdict means that the outcome is
  // unknown, which is neither success nor refusal. A servererror stays unknown even when it has a
  // message, whereas an empty status with a reason counts as a refusal.
  expect(said.map(({ verdict }) => verdict)).toEqual([
    'success',
    undefined,
    'failure',
    'failure',
    'success',
    undefined,
    'failure',
    undefined,
    undefined,
    undefined,
    undefined,
    'success',
  ]);
  // This reason lies one level deeper than in the other answers, in the response under
  // ErrorMessage.
  expect(said[3].reason).toBe('Paid up.');
  // The first reference is empty, so the bank's other number has to take its place instead of an
  // empty one being shown.
  expect(said.at(-1)?.reference).toBe('LC1');
});

test('deposits are closed with a reason and a warning, and their money arrives', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'FDClosureThreefactorAuth', 'RDClosureThreefactorAuth');
  // The login part succeeds and the transfer part refuses, so the authorisation itself is fine and
  // the order is what fails. An empty message selects the plain failure, any other text the
  // rejection with its reason.
  const refuse = (service: string, errorMessage: string) =>
    desk.bank.orderFault(testId, service, {
      body: {
        threeFactorAuthRes: {
          loginResponse: { status: 'true' },
          // If these services have a reason, they use their own word for a refusal.
          transferresponse: {
            applnResponse: { status: errorMessage ? 'rejected' : 'failure', errorMessage },
          },
        },
      },
    });
  await logIn(page);
  await openMenu(page, 'Term deposit closure');
  await turnTo(page, 'account', '50100087654321');
  await tap(page, 'Proceed');
  // The feedback is required, and the choice of Others makes the remarks required too. The two
  // alerts come one after the other because the second depends on that choice.
  await expect(alerts(page)).toHaveText('Please select the feedback');
  await page.locator('#reason').selectOption('Others');
  await tap(page, 'Proceed');
  await expect(alerts(page)).toHaveText('Please enter the remarks');
  await page.locator('#remarks').fill('Moving abroad');
  await tap(page, 'Proceed');
  // Closing early costs 1 % here: 25,000.00 less 250.00 leaves 24,750.00. The last row still shows
  // the full amount of the deposit.
  await expect(facts(page)).toHaveText([
    ...['₹ 24,750.00', '50400099887766/1', '1', '50100087654321', 'Others', 'Moving abroad', 'Full'],
    '₹ 25,000.00',
  ]);
  await tap(page, 'Confirm');
  await expect(page.locator('#popup_content')).toHaveText(/^As you are preclosing/);
  // Cancelling the warning must leave the order unsent and the page usable, so Confirm is tapped a
  // second time and brings the warning back.
  await page.locator('#popup_cancel').click();
  await tap(page, 'Confirm');
  await read(page, /^As you are preclosing/);
  refuse('FDClosureThreefactorAuth', '');
  await authorise(page);
  await read(page, /technical/i);
  // A refusal without a reason leaves the customer at the authorisation. The PIN field is tapped
  // again so that a new entry can be made for the same order.
  await page.locator('#auth_mpin_val_row_sec_row_div').click();
  await authorise(page);
  await seeTitle(page, 'Deposit closed');
  // The account list is refreshed on its own time after the result is shown, hence the polling.
  // Once the deposit has gone from it, the savings balance includes the 24,750.00: 500.50 before,
  // 25,250.50 after.
  await expect.poll(() => accounts(page, 'TD')).toEqual([]);
  expect(await accounts(page, 'SB')).toContain('25250.50');
  // The order names the full 25,000.00 and not the reduced sum the customer receives. The reason
  // goes out as the code of the option, and the transaction amount keeps its thousands separator.
  expect(sent[0].threeFactorAuthReq).toMatchObject({
    Request: {
      DepositAccNo: '50400099887766/1',
      DepositNo: '1',
      feedback: '12',
      remarks: 'Moving abroad',
      Amount: '25000.00',
    },
    TXN_Amt: '25,000.00',
  });
  await tap(page, 'Done');
  await onScreen(page, 'DepositMenu');
  // The void drops what the call returns, so evaluate doesn't wait for it and the test is free to
  // deal with the popup. No term deposit is left by now, which is why nothing suitable is found.
  await page.evaluate(() => void fernlight.app.common.callTDRedemptionValidator());
  await expect(page.locator('#popup_title')).toHaveText('No suitable deposit');
  await read(page, 'You are not allowed for this transaction.');

  // Another deposit doesn't replace the one that was tapped.
  await page.evaluate(() => void fernlight.app.common.callRDRedemptionVal('50400099887766'));
  await read(page, /^This deposit cannot be closed in the app/);
  const tapped = '50300099112233/1';
  // The ledger counts in hundredths, so this is 700.00. The deposit is added after the login, and
  // the app has to find it by its number although its list didn't contain it until now.
  desk.bank.phone(testId).ledger.push(openAccount('RD', tapped, 'Recurring Deposit', 700_00));
  await page.evaluate((number) => void fernlight.app.common.callRDRedemptionVal(number), tapped);
  await onScreen(page, 'RD_Redemption');
  await page.locator('#reason').selectOption('Others');
  await page.locator('#remarks').fill('Moving abroad');
  // The remarks were typed for Others. With another reason they no longer belong to the order, and
  // none of the rows below shows them. 1 % is taken off here as well: 700.00 becomes 693.00.
  await page.locator('#reason').selectOption('I need the money');
  await tap(page, 'Proceed');
  await expect(facts(page)).toHaveText([
    ...['₹ 693.00', tapped, '50100012345678', 'I need the money', '₹ 700.00', '-'],
  ]);
  await tap(page, 'Confirm');
  await read(page, /^As you are preclosing/);
  // With a reason the refusal ends on the result page and not at the authorisation. That page must
  // not promise any money.
  refuse('RDClosureThreefactorAuth', 'Your deposit is pledged.');
  await authorise(page);
  await seeTitle(page, 'RD Closure Failed');
  await expect(page.getByText('Your deposit is pledged.')).toBeVisible();
  await expect(page.locator('#result_rows')).not.toContainText('You will receive');
  await tap(page, 'Try again');
  // Another try starts with the reason unselected, so it is chosen once more before Proceed.
  await page.locator('#reason').selectOption('I need the money');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await read(page, /^As you are preclosing/);
  await authorise(page);
  await seeTitle(page, 'RD Closed Successfully');
  await expect.poll(() => accounts(page, 'RD')).toEqual(['6000.00']);
  // The order's checksum covers its members in this order.
  const [members] = sent.map(({ threeFactorAuthReq: { Request } }) => Object.keys(Request)).slice(-1);
  // The comparison of objects used elsewhere ignores the order of members, so the keys are
  // compared as a list. The last request sent is the one looked at.
  expect(members.slice(-3)).toEqual(['Amount', 'feedback', 'remarks']);

  // No money leaves the customer's account for that, even if the answer is lost.
  await page.evaluate(() => void fernlight.app.common.callRDRedemptionVal('50300055667788/1'));
  await page.locator('#reason').selectOption('I need the money');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await read(page, /^As you are preclosing/);
  // Without an answer the closure may or may not have happened, so the message points to the
  // balance instead of reporting a failure.
  desk.bank.orderFault(testId, 'RDClosureThreefactorAuth', 'silence');
  await authorise(page);
  await read(page, /Your request may already have been carried out. Please check your balance/);
});

test('a recurring deposit is topped up and paid ahead', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'RDFlexiTopUpThreefactorAuth', 'RDAdvancePaymentThreefactorAuth');
  await logIn(page);
  await openMenu(page, 'Flexi recurring');
  await expect(page.locator('#topUpAmt')).toBeVisible();
  // A link to another service of these deposits doesn't affect this one, but money that has come since counts.
  await page.evaluate(() => fernlight.app.launchMenu('RD Closure'));
  // The closure opens on top of the top-up form, which is still there when the test goes back. It
  // must keep its own deposits but use the balance fetched in the meantime.
  await onScreen(page, 'RD_Redemption');
  // 500.00 arrives while the form is open and the app then fetches its accounts again. With that
  // money the account covers the 1300 topped up below but not the 1501.
  credit(desk.bank.phone(testId).ledger, '50100012345678', 500_00, 'Refund');
  await page.evaluate(() => fernlight.app.common.getCust360AccountList());
  await pressBack(page);
  for (const [amount, text] of [
    ['', 'Please enter the Amount.'],
    ['1000.50', 'Amount cannot be in decimals'],
    ['1501', 'Insufficient funds in the source account'],
  ]) {
    await page.locator('#topUpAmt').fill(amount);
    await tap(page, 'Proceed');
    await expect(alerts(page)).toHaveText(text);
  }
  // Another account may hold enough.
  await page.locator('#account .swiper').press('ArrowRight');
  // The alert about funds belongs to the account it was raised for, so turning to another one
  // removes it.
  await expect(alerts(page)).toHaveCount(0);
  await page.locator('#account .swiper').press('ArrowLeft');
  await page.locator('#topUpAmt').fill('1300');
  // A request that the phone refuses to send can be made again.
  for (const [button, service] of [
    ['Proceed', 'RDDepositServiceValidator'],
    ['Confirm', 'ThreeFactorAuth_GenerateOTP'],
  ]) {
    // The fault stands in for one answer, as text and not as a body. The first tap gets the error
    // and the second goes through, which shows that the button isn't left blocked. Confirm is what
    // requests the one-time password.
    desk.bank.orderFault(testId, service, { text: '{"errorCode":"VYL-CNT-230"}' });
    await tap(page, button);
    await read(page, /could not be sent securely/);
    await tap(page, button);
  }
  await expect(facts(page)).toHaveText(['₹ 1,300.00', '50300055667788/1', '50100012345678']);
  await authorise(page);
  await seeTitle(page, 'Deposit topped up');
  // 6,000.00 and the 1,300.00 topped up make 7,300.00.
  await expect.poll(() => accounts(page, 'RD')).toEqual(['7300.00']);

  await openMenu(page, 'Recurring deposit advance');
  await page.locator('#topUpAmt').fill('100');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  // The reason lies inside the response here and not beside the status, and it still has to reach
  // the result page.
  const refusal = { applnResponse: { status: 'failure', response: { ErrorMessage: 'Paid up already.' } } };
  desk.bank.orderFault(testId, 'RDAdvancePaymentThreefactorAuth', {
    body: { threeFactorAuthRes: { loginResponse: { status: 'true' }, transferresponse: refusal } },
  });
  await authorise(page);
  await seeTitle(page, 'RD Advance Payment Failed');
  await expect(page.getByText('Paid up already.')).toBeVisible();
  // The branch is the deposit's.
  expect(sent.map(({ threeFactorAuthReq }) => threeFactorAuthReq.Request)).toMatchObject([
    { InstalAmount: '1300.00', TransactionBranch: '456' },
    { InstalAmount: '100.00', TransactionBranch: '456' },
  ]);
});

test('a loan against a deposit is opened with its terms, repaid and closed', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  // Opening, repaying and closing a loan go through this one service. The orders differ by the
  // member that holds their data, so a single list collects all of them.
  const sent = requestsTo(page, 'DepoAccLoanCreationThreeFactorAuth');
  await logIn(page);
  await openMenu(page, 'Deposit loan');
  await tap(page, /^Open deposit loan/);
  await tap(page, 'How much can I borrow?');
  await expect(page.locator('#drawingPower')).toContainText('22,500.00');
  // The limits come from two sides: a fixed minimum of 1,000.00 and the drawing power of
  // 22,500.00, which is 90 % of the 25,000.00 deposit. Both amounts miss their limit by one rupee.
  for (const [amount, text] of [
    ['999', 'Minimum Amount for Loan is Rs.1,000.00'],
    ['22501', /^Loan Amount exceeds .* Rs.22,500.00$/],
  ] as const) {
    await page.locator('#amount').fill(amount);
    await tap(page, 'Proceed');
    await expect(alerts(page)).toHaveText(text);
  }
  await page.locator('#amount').fill('2000');
  // The bank's answer applies only to these two accounts.
  await page.locator('#account .swiper').press('ArrowRight');
  await tap(page, 'How much can I borrow?');
  // Turning the account withdrew the earlier answer, and the amount entered with it is gone, so
  // both are supplied again.
  await expect(page.locator('#amount')).toHaveValue('');
  await page.locator('#amount').fill('2000');
  await page.locator('#remarks').fill('For the roof');
  // The helper taps Proceed itself and is refused. The Proceed after it sends the same form again
  // and gets through.
  await beRefused(page, desk, 'eDLCreationInquiryValidator', 'DepositLoanInqResp');
  await tap(page, 'Proceed');
  await tap(page, 'Read the terms and conditions');
  await expect(page.locator('#loanTerms li')).toHaveText(/^Interest is charged every month – 1 %/);
  await expect(page.locator('#loanTerms td')).toHaveText(['1,00,000', '500', '2,00,000', '900']);
  await pressBack(page);
  await tap(page, 'Confirm');
  await expect(alerts(page)).toHaveText('Please accept the Terms and Conditions.');
  await expect(facts(page)).toHaveText([
    ...['₹ 2,000.00', '50400099887766', '1', '50100087654321', '8.5 %', 'For the roof'],
  ]);
  await tick(page.getByLabel('I accept the terms and conditions'));
  await tap(page, 'Confirm');
  // The loan is refused at the very end, after the authorisation, because the limit has changed
  // since it was asked for.
  const reduced = { statusCode: '1', errorMessage: 'Your deposit covers less now.' };
  desk.bank.orderFault(testId, 'DepoAccLoanCreationThreeFactorAuth', answered(reduced));
  await authorise(page);
  const offer = { LendableMargin: '90', Varience: '1' };
  const response = { AvailableDrawingPower: '2100', InterestRate: '8.5' };
  const eDLDrawPowCalcResp = { statusCode: '0', response, ...offer };
  // Another try asks for the drawing power by itself, so the lower one is ordered before the tap.
  // 2,100 still covers the 2,000 in the form, and Proceed works without a new amount.
  desk.bank.orderFault(testId, 'eDLCreationCalculate', { body: { eDLDrawPowCalcResp } });
  await tap(page, 'Try again');
  await expect(page.locator('#drawingPower')).toContainText('2,100.00');
  await tap(page, 'Proceed');
  await tick(page.getByLabel('I accept the terms and conditions'));
  await tap(page, 'Confirm');
  await authorise(page);
  await seeTitle(page, 'Loan credited');
  await tap(page, 'Done');

  await tap(page, /^Repayment/);
  await expect(page.locator('#deposit .swiper-slide-active')).toContainText(
    /^Loan50600011223344.*Loan against deposit$/,
  );
  await page.locator('#deposit').getByRole('button', { name: 'Show balance' }).click();
  await expect(page.locator('#deposit')).toContainText('₹\u00a0150.00');
  // 150.00 is owed, so 151 is the first whole amount too many.
  await page.locator('#Repayment_Amount').fill('151');
  await tap(page, 'Proceed');
  await expect(alerts(page)).toHaveText('Please Enter Less than equal to Repayment Amount Rs.150.00');
  // The amount was meant for this loan alone.
  await page.locator('#deposit .swiper').press('ArrowRight');
  await expect(page.locator('#Repayment_Amount')).toHaveValue('');
  await page.locator('#deposit .swiper').press('ArrowLeft');
  await turnTo(page, 'account', '50100087654321');
  await page.locator('#Repayment_Amount').fill('50');
  await beRefused(page, desk, 'eDLRepaymentInquiry', 'DepositRepayInqResp');
  await tap(page, 'Proceed');
  await expect(facts(page)).toHaveText(['₹ 50.00', '50600011223344/1', '50100087654321']);
  await tick(page.getByLabel('I accept the terms and conditions'));
  // Going back withdraws the acceptance. The terms must be accepted for the order as it is
  // confirmed, not for one that might have been changed since.
  await pressBack(page);
  await tap(page, 'Proceed');
  await expect(page.getByLabel('I accept the terms and conditions')).not.toBeChecked();
  await tick(page.getByLabel('I accept the terms and conditions'));
  await tap(page, 'Confirm');
  await authorise(page);
  await seeTitle(page, 'Deposit Loan Repaid Successfully');
  await tap(page, 'Done');

  await tap(page, /^Pre-closure/);
  await tap(page, 'How much do I owe?');
  // What is owed for one loan closes no other.
  await turnTo(page, 'deposit', '5060');
  await tap(page, 'How much do I owe?');
  // This is the loan of 2,000 opened earlier in the test. The sum has to be asked for again after
  // turning, as the answer for the first loan doesn't carry over.
  await expect(page.locator('#owed')).toContainText('2,000.00');
  await page.locator('#deposit .swiper').press('ArrowLeft');
  await tap(page, 'How much do I owe?');
  await beRefused(page, desk, 'eDLClosureInquiry', 'DepositClosureInqResp');
  await tap(page, 'Proceed');
  // 150 owed less the 50 repaid leaves 100, shown with the minus sign that the bank gives to a
  // debt.
  await expect(facts(page)).toHaveText(['₹ -100.00', '50600011223344/1', '50100012345678']);
  await tick(page.getByLabel('I accept the terms and conditions'));
  await tap(page, 'Confirm');
  const refusal = { statusCode: '1', errorMessage: 'The interest of today is missing.' };
  desk.bank.orderFault(testId, 'DepoAccLoanCreationThreeFactorAuth', answered(refusal));
  await authorise(page);
  // Interest has raised the debt by 0.05 since the first attempt. Another try fetches the sum
  // without a tap on the question, so the new answer must be ready beforehand.
  const eDLOSInquiryResp = { statusCode: '0', response: { OutstandingLoanAmt: '-100.05' } };
  desk.bank.orderFault(testId, 'eDLOSInquiryAPIcall', { body: { eDLOSInquiryResp } });
  await tap(page, 'Try again');
  await expect(page.locator('#owed')).toContainText('100.05');
  await tap(page, 'Proceed');
  await tick(page.getByLabel('I accept the terms and conditions'));
  await tap(page, 'Confirm');
  await authorise(page);
  await seeTitle(page, 'Deposit Loan Closed Successfully');
  // Nothing is outstanding any more.
  await expect(page.locator('#result_rows')).toContainText('Amount₹\u00a0-100.05');
  // Five orders were sent: the refused opening, the opening, the repayment, the refused closure
  // and the closure. The two gaps skip the refused ones.
  const [, opened, repaid, , closed] = sent.map(({ threeFactorAuthReq }) => threeFactorAuthReq);
  expect(opened.eDLCreationReq).toMatchObject({
    DepositAccountNumber: '50400099887766',
    CASAAccountNumber: '50100087654321',
    LimitAmount: '2000',
  });
  expect(repaid.eDLRepaymentReq).toMatchObject({ DepositNumber: '1', OutstandingLoanAmt: '50' });
  // The closure carries the sum fetched for the second attempt, sign included. Ordering the
  // earlier -100.00 would leave 0.05 unpaid.
  expect(closed.eDLClosureReq).toMatchObject({ OutstandingLoanAmount: '-100.05' });
});

test('interest rates lead back to where they were opened; the tax certificate is saved', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openMenu(page, 'Deposit interest rates');
  await expect(page.locator('#rates')).toBeVisible();
  // The rates can be reached from two places. Opened from the deposit menu they lead back to it,
  // and launched from the landing page, as at the end of this test, they lead back there.
  await pressBack(page);
  await onScreen(page, 'DepositMenu');
  await tap(page, /^Form 16 A/);
  const sent = requestsTo(page, 'Form16A_Download');
  // The running year has no certificate yet.
  await expect(page.locator('#year option')).toHaveText([1, 2, 3].map(financialYear));
  await page.locator('#year').selectOption(financialYear(2));
  // The two halves of the year become the limits of the period: 2023-2024 would ask for 01/04/2023
  // to 31/03/2024 and name the file after 2024.
  const [first, second] = financialYear(2).split('-');
  // The wait begins before the tap and is awaited after it, because a download that starts at once
  // would otherwise be missed.
  const file = page.waitForEvent('download');
  await tap(page, 'Download');
  expect((await file).suggestedFilename()).toBe(`Form16A_${second}.pdf`);
  // Comparing the whole list also proves that one tap sent exactly one request, with no members
  // besides the two dates.
  expect(sent).toEqual([{ FromDate: `01/04/${first}`, ToDate: `31/03/${second}` }]);
  await pressBack(page);
  await onScreen(page, 'DepositMenu');
  await pressBack(page);
  await onScreen(page, 'LandingPage');
  await page.evaluate(() => fernlight.app.launchMenu('Interest Rates'));
  await expect(page.locator('#rates')).toBeVisible();
  await pressBack(page);
  await onScreen(page, 'LandingPage');
});
