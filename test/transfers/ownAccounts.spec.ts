/*
 * Drives transfers between a customer's own accounts through the page, from the form over
 * confirmation and authorisation to the receipt, and compares three views of the same money: what
 * the page shows, what requestsTo collects and what the test bank's ledger holds. desk.bank is
 * addressed by testId, so a ledger or an ordered fault belongs to the running test. Faults and
 * held answers are arranged before the step that sends the request, and the page's own account
 * list in Qzr is changed directly where a test needs an unusual account.
 */
import type { Page } from '@playwright/test';
import { credit } from '../../standin/bank/ledger.ts';
import { demoUser, expect, holdAnswer, requestsTo, test } from '../desk.ts';
import { atHome, isRead, logIn, onScreen, open, pressBack, read, seeTitle, tap, typeKeys } from '../hands.ts';
import { formIsReady, openForm } from './form.ts';

/**
 * Same order as the ledger and the page's account list, which the tests rely on: savings is at
 * index 0 and pays unless the form is told otherwise, second is at 1, current at 2.
 */
const [savings, second, current] = ['50100012345678', '50100087654321', '50200011223344'];

/** Moves through the page with the Tab key until the control has the focus. */
async function tabTo(page: Page, role: 'button' | 'textbox', name: string | RegExp): Promise<void> {
  // Looks only in the current page, so a control of the same name elsewhere in the document can't
  // match. exact applies to string names; Playwright ignores it for a regular expression, which
  // has to anchor itself with ^.
  const control = page.locator('.pt-page-current').getByRole(role, { name, exact: true });
  const isThere = () => control.evaluate((element) => element === document.activeElement);
  // Tab is pressed at least once, so a control that already has the focus is reached again only
  // after a full round. The loop has no limit of its own: a control that Tab can't reach keeps it
  // going until the test times out.
  do await page.keyboard.press('Tab');
  while (!(await isThere()));
  await isRead(control);
}

test('a lakh moves from one account to another, by keyboard alone', async ({ openApp, desk }, { testId }) => {
  const { ledger } = desk.bank.phone(testId);
  // The ledger counts paise: 250_000_00 is ₹ 2,50,000.00. Without this credit savings holds ₹
  // 1,000.00, too little for a lakh.
  credit(ledger, savings, 250_000_00, 'Bonus');
  const page = await openApp({ users: demoUser });
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  const sent = requestsTo(page, 'FundTransferVal', 'ThreeFactorAuth_ValidateTransaction');
  await logIn(page);
  await tabTo(page, 'button', 'Fund Transfer');
  await page.keyboard.press('Enter');
  await tabTo(page, 'button', /^Between your accounts/);
  await page.keyboard.press('Enter');
  await formIsReady(page);
  await tabTo(page, 'textbox', 'Amount');
  // The keys after 200000 edit its front: the 2 gives way to a 1, and the amount becomes 100000. A
  // field that threw the caret to the end would give another number.
  await typeKeys(page, '200000⇤⌫1');
  await tabTo(page, 'textbox', /^Remarks/);
  await page.keyboard.type('Rent');
  await tabTo(page, 'button', 'Proceed');
  await page.keyboard.press('Enter');
  await expect(page.locator('#orderRows')).toContainText('₹ 1,00,000.00');
  await tabTo(page, 'button', 'Confirm');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('heading', { name: 'Authorise' })).toBeVisible();
  // No Tab first: the panel itself must have put the focus into its field, or these digits are
  // lost.
  await page.keyboard.type('2468');
  await tabTo(page, 'button', /^OTP/);
  await page.keyboard.press('Enter');
  await page.keyboard.type('12345678');
  await tabTo(page, 'button', 'Submit');
  await page.keyboard.press('Enter');

  await expect(page.getByRole('heading', { name: 'Payment Successful' })).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText(/Reference numberMAVR\d+.*₹\s1,51,000.00/);
  const [{ FundsTransfer }, { threeFactorAuthReq }] = sent;
  expect(FundsTransfer).toMatchObject({ fromAcctNum: savings, toAcctNum: second, tranAmount: '100000' });
  expect(threeFactorAuthReq).toMatchObject({
    FromAcc: savings,
    ToAcc: second,
    TranAmt: '100000',
    TXN_Amt: '1,00,000.00',
    TXN_Module_Alias: 'TRANSFER_OWN_TRANSFER',
  });
  // Savings: 1,000.00 + 2,50,000.00 − 1,00,000.00 = 1,51,000.00. Second: 500.50 + 1,00,000.00 =
  // 1,00,500.50.
  expect(ledger.slice(0, 2).map(({ balance }) => balance)).toEqual([151_000_00, 100_500_50]);
  await tabTo(page, 'button', 'Done');
  await page.keyboard.press('Enter');
  await atHome(page);
  const accounts = await page.evaluate(() => Qzr.AccountList.map(({ BalAvailable }) => BalAvailable));
  expect(accounts.slice(0, 2)).toEqual(['151000.00', '100500.50']);
});

test('a form keeps what was typed if the bank refuses; every mistake is shown at its field', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'FundTransferVal');
  await logIn(page);
  await page.evaluate(() => {
    Qzr.AccountList[0].CurrencyCode = 'USD';
  });
  await openForm(page);
  await expect(page.locator('#ftLimit')).toContainText('4,50,000.00 per transaction');
  const amount = page.locator('#amt_Within');
  // '0' and '0.00' count as no amount, just like an empty field. Given an array, toHaveText also
  // wants the same number of alerts, so both mistakes must show together and nothing else.
  for (const typed of ['', '0', '0.00']) {
    await amount.fill(typed);
    await page.locator('#desc_Within').fill('<b>');
    await tap(page, 'Proceed');
    const faults = [
      'Please enter a valid transfer amount.',
      "Please enter a valid Remarks . “< >” can't be used here.",
    ];
    await expect(page.getByRole('alert')).toHaveText(faults);
  }
  expect(sent).toEqual([]);

  await amount.fill('250.50');
  await page.locator('#desc_Within').fill('');
  // The bank sends a code and a bare number; the page makes the sentence and turns 500000 into
  // Rs.5,00,000.00.
  const body = { response: 'failure', errorcode: 'QZR-FTVAL-001', amount: '500000' };
  desk.bank.orderFault(testId, 'FundTransferVal', { body });
  await tap(page, 'Proceed');
  await read(page, 'You have exceeded your daily transaction limit of Rs.5,00,000.00');
  await expect(amount).toHaveValue('250.50');
  // The ordered fault served one request, so the unchanged form now gets through and 250.50 has
  // been sent twice.
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(/₹\s250\.50.*\$\s1,000\.00/);
  expect(sent.map(({ FundsTransfer }) => FundsTransfer.tranAmount)).toEqual(['250.50', '250.50']);
});

const payAgain = (page: Page, favourite: object): Promise<void> =>
  page.evaluate((given) => fernlight.util.launchScreen('TransferOwnAcc', 9, given), favourite);

test("a form without the bank's data can only be fetched again", async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const loseAnswer = () => desk.bank.orderFault(testId, 'RelationTypeVal_Query', { code: 'REX_0' });
  const favourite = { fromaccount: savings, toaccount: second, amount: 75 };
  loseAnswer();
  await payAgain(page, favourite);
  await read(page, /temporarily unavailable/);
  loseAnswer();
  await open(page, 'TransferOwnAcc');
  await read(page, /temporarily unavailable/);
  const proceed = page.locator('.pt-page-current').getByRole('button', { name: 'Proceed' });
  await expect(proceed).toBeHidden();
  await tap(page, 'Try again');
  await expect(page.locator('#fromAccount .swiper-slide').first()).toContainText(savings);
  await expect(proceed).toBeVisible();
  // A favourite that couldn't be paid must not fill the next transfer.
  await expect(page.locator('#amt_Within')).toHaveValue('');
  await payAgain(page, { ...favourite, toaccount: 'closed' });
  await expect(page.getByRole('button', { name: /can't receive this money/ })).toBeVisible();
});

test('only the customer changes the account that receives the money', async ({ openApp, desk }, {
  testId,
}) => {
  const { ledger } = desk.bank.phone(testId);
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const answerInstructions = await holdAnswer(page, 'SIAddInitServiceValidator');
  await openForm(page);
  const cards = page.locator('#toAccount .swiper-slide');
  const payee = page.locator('#toAccount .swiper-slide-active');
  const question = page.getByRole('button', { name: /can't receive this money/ });
  const payFrom = page.locator('#fromAccount .swiper');
  await expect(cards).toContainText([second, current]);
  // Second was the payee until now. As payer it leaves the payee cards, and the page asks instead
  // of moving on to another account.
  await payFrom.press('ArrowRight');
  await expect(question).toBeVisible();
  await tap(page, 'Proceed');
  await page.getByRole('dialog').getByRole('button', { name: savings }).click();
  await expect(cards).toContainText([savings, current]);
  await expect(payee).toContainText(savings);
  await expect(question).toBeHidden();
  await payFrom.press('ArrowLeft');
  await expect(question).toBeVisible();
  // It is offered again, and the customer hasn't selected another one since.
  await payFrom.press('ArrowRight');
  await expect(payee).toBeVisible();
  await expect(payee).toContainText(savings);

  // The bank says late that an account can't receive money. The only remaining one isn't the customer's choice.
  await page.locator('#amt_Within').fill('1');
  await tap(page, 'Proceed');
  await seeTitle(page, 'Confirm transfer');
  // Takes effect when the held answer is released: second pays, savings drops out, and current is
  // the one card left.
  await page.evaluate((barred) => {
    Qzr.AccountList.find(({ Accountno }) => Accountno === barred)!.RelationType = 'GUR';
  }, savings);
  answerInstructions();
  await expect(cards).toContainText([current]);
  await pressBack(page);
  await expect(question).toBeVisible();

  // Removes the account at the bank, then waits until the page's list is as short as the ledger; a
  // form opened earlier could still offer the closed account. Closing index 2 before 1 leaves the
  // remaining indexes as they were.
  const closeAccount = async (place: number) => {
    ledger.splice(place, 1);
    await page.evaluate(() => fernlight.app.common.getCust360AccountList());
    await expect.poll(() => page.evaluate(() => Qzr.AccountList.length)).toBe(ledger.length);
  };
  // Of two accounts, one pays and the other always receives the money.
  await closeAccount(2);
  await openForm(page);
  await payFrom.press('ArrowRight');
  await expect(payee).toContainText(savings);
  await expect(question).toBeHidden();
  await closeAccount(1);
  await page.evaluate(() => fernlight.util.launchScreen('TransferOwnAcc', 10));
  await read(page, 'Two or more Accounts are required to carry out this transaction.');
  await onScreen(page, 'TransferMenu');
});

test('a favourite fills the form; if its payee account is gone, the form asks for another', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'FundTransferVal');
  await logIn(page);
  const pay = async (fromaccount: string, toaccount: string) => {
    await payAgain(page, { fromaccount, toaccount, amount: 120.5 });
    await expect(page.locator('#amt_Within')).toHaveValue('120.50');
    await tap(page, 'Proceed');
    await expect(page.locator('#orderRows')).toContainText('₹ 120.50');
    const { fromAcctNum, toAcctNum } = sent.pop().FundsTransfer;
    return [fromAcctNum, toAcctNum];
  };
  expect(await pay(current, second)).toEqual([current, second]);
  // A payer that no longer exists is replaced by the first account without a question, unlike a
  // missing payee, which needs the customer's decision.
  expect(await pay('closed', second)).toEqual([savings, second]);
  await openForm(page);
  await expect(page.locator('#amt_Within')).toHaveValue('');
});
