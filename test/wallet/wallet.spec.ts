/*
 * Follows a prepaid wallet from registration through top-ups and statements to the removal of its
 * cards, in a browser page with a bank whose answers can be ordered per test. An ordered answer
 * serves one request, so it is placed right before the step that asks for it. The helpers log in,
 * register and open a top-up, and each waits for the screen it leads to. The last test needs no
 * page: it passes raw answers through readAnswer and compares the verdicts.
 */
import type { Page } from '@playwright/test';
import { readAnswer } from '../../src/bank/answers.ts';
import type { Service } from '../../src/bank/service.ts';
import { listCards, registerWallet, removeWalletCard, topUpCard } from '../../src/bank/wallet.ts';
import { demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import { authorise, enterDay, logIn, onScreen, pressBack, read, tap, tick, turnTo } from '../hands.ts';

const own = { cardName: 'Asha Rao', cardId: '6070930025513864' };
const others = { cardName: 'Kiran Rao', cardId: '6070930014478215' };

/**
 * Card numbers appear masked: 6070930025513864 becomes 6070xxxxxxxx3864. The beginning is fixed
 * text, so a test card must start with 6070.
 */
const shown = ({ cardId }: typeof own) => `6070xxxxxxxx${cardId.slice(-4)}`;
/**
 * Finds a card by its masked number, since the list does not show the full one.
 */
const row = (page: Page, card: typeof own) =>
  page.locator('#walletCards_list_div li', { hasText: shown(card) });
const amount = (page: Page) => page.getByLabel('Amount', { exact: true });

/**
 * The same entry leads to the registration or to the dashboard, depending on the customer, so the
 * caller names the screen it expects.
 */
async function openWallet(page: Page, screen: string): Promise<void> {
  await page.evaluate(() => fernlight.app.common.validatePZWallet());
  await onScreen(page, screen);
}

/**
 * Logs in by itself, so it needs a page that has just been opened, and it ends on the dashboard.
 */
async function register(page: Page): Promise<void> {
  await logIn(page);
  await openWallet(page, 'PZWallet_Register');
  await tick(page.getByLabel('I accept the terms'));
  await tap(page, 'Register');
  await onScreen(page, 'PZWallet_Dashboard');
}

async function openTopUp(page: Page, card: typeof own): Promise<void> {
  await row(page, card).getByRole('button', { name: card.cardName }).click();
  await onScreen(page, 'PZWallet_Recharge');
  // The limit is filled in on the opened screen; waiting for it keeps the next steps from meeting
  // a half-filled form.
  await expect(page.locator('#ftLimit')).toContainText('per day');
}

test('a new wallet is registered, topped up from an account, and its statement lists that', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(
    page,
    'OnUsWalletAPI_Register',
    'ThreeFactorAuth_PZWallet_Recharge',
    'PZwallet_StatementView',
  );
  await logIn(page);
  await openWallet(page, 'PZWallet_Register');
  await tap(page, 'Register');
  await expect(page.getByText('Please accept terms & conditions.')).toBeVisible();
  await tick(page.getByLabel('I accept the terms'));
  await tap(page, 'Register');
  await onScreen(page, 'PZWallet_Dashboard');
  await expect(row(page, own)).toContainText('(self)');
  await row(page, own).getByRole('button', { name: 'Show balance' }).click();
  // The amount is separated from the currency sign by a non-breaking space, which a plain space in
  // the expected text would not make obvious.
  await expect(row(page, own).getByRole('status')).toHaveText('₹\u00a00.00');

  await openTopUp(page, own);
  await turnTo(page, 'FromAccRow', '50100087654321');
  // The first account has more, and could pay this.
  await amount(page).fill('600');
  await tap(page, 'Proceed');
  await read(page, /insuficcient funds/);
  // Two top-ups of 100 and 150 have to add up to the 250.00 that the statement screen shows later.
  for (const text of ['100', '150']) {
    await amount(page).fill(text);
    await tap(page, 'Proceed');
    await expect(page.locator('#orderRows')).toContainText(`${shown(own)}NameAsha RaoPay from50100087654321`);
    await tap(page, 'Confirm');
    await authorise(page);
    await expect(page.getByRole('heading', { name: 'Recharge Successful' })).toBeVisible();
    // Just the first round goes on to another top-up, where the account has to be chosen again.
    // The second stays on its result for Done.
    if (text === '100') {
      await tap(page, 'New top-up');
      await turnTo(page, 'FromAccRow', '50100087654321');
    }
  }
  await tap(page, 'Done');
  await onScreen(page, 'PZWallet_Dashboard');

  await tap(page, 'Statement');
  await onScreen(page, 'PZWallet_ViewStatementMenu');
  await expect(page.locator('#walletCard')).toContainText('₹\u00a0250.00');
  // Of the wallet's cards, just the customer's own is offered for a statement.
  await expect(page.locator('#walletCard .swiper-slide')).toHaveCount(1);
  await tap(page, 'View');
  await onScreen(page, 'PzWallet_StatementView');
  await expect(page.locator('#walletStatement_list_div')).toContainText('From account 50100087654321');
  // No way leads back to the registration.
  for (const screen of ['PZWallet_ViewStatementMenu', 'PZWallet_Dashboard', 'LandingPage']) {
    await pressBack(page);
    await onScreen(page, screen);
  }

  // The first request precedes the registration and is skipped. The third is the top-up of 100, so
  // its cardBalance is still 0.00.
  const [, registration, { threeFactorAuthReq: topUp }] = sent;
  expect(registration).toEqual({ action: 'register' });
  expect(topUp).toMatchObject({
    FromAcc: '50100087654321',
    UserId: '10234567',
    FromAccType: 'SB',
    FromProdCode: 'SB',
    productCode: '087',
    cardId: own.cardId,
    cardName: own.cardName,
    cardMobileNo: '9845012345',
    TranAmt: '100.00',
    cardBalance: '0.00',
    TranType: 'PELZOA',
  });
  // The comparison above ignores additional fields, so the absence of one needs its own check.
  expect(topUp).not.toHaveProperty('newapp');
  expect(sent.at(-1)).toMatchObject({ mobileNo: '9845012345', tranType: 'Recharge' });
});

test('the cards of others can be topped up, but show no balance, and each card can be removed', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'OnUsWalletAPI', 'OnUsWalletAPI_ManageBeneficiary', 'AvlBalServerValidation');
  // Status success with code 1 is a refusal whose message is meant for the customer.
  const none = { status: 'success', code: '1', message: 'No card is linked.' };
  await register(page);
  // Cards that are known don't go because the wallet lists none now.
  await tap(page, 'Add a card');
  await onScreen(page, 'PZWallet_AddBeneficiary');
  desk.bank.orderFault(testId, 'OnUsWalletAPI_ManageBeneficiary', { body: none });
  await tap(page, 'Refresh my cards');
  await read(page, 'No card is linked.');
  await onScreen(page, 'PZWallet_Dashboard');
  await expect(row(page, others)).toContainText('(beneficiary)');
  await expect(row(page, others).getByRole('button', { name: 'Show balance' })).toBeHidden();
  await openTopUp(page, others);
  // The balance of 350 must not appear for someone else's card, although the app knows it and
  // sends it in the check below.
  await expect(page.locator('#toppedCard')).not.toContainText('350');
  // One hundredth below the minimum of 100; the exact minimum is accepted next.
  await amount(page).fill('99.99');
  await tap(page, 'Proceed');
  await expect(amount(page)).toHaveAccessibleDescription(
    /Min. ₹\s100. .* Please enter a valid recharge amount./,
  );
  await amount(page).fill('100');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(others.cardName);
  // Proceed alone already asks the bank to check the amount, before anything is confirmed. The
  // typed 100 is sent as 100.00.
  expect(sent.at(-1)).toEqual({
    AvlBal: {
      AcctNum: '50100012345678',
      tranAmount: '100.00',
      cardBalance: '350.00',
      transactionType: 'PELZOA',
    },
  });
  // The first press returns from the confirmation to the form, and the second leaves the form.
  await onPhone(page, (phone) => phone.pressBack());
  await expect(amount(page)).toBeVisible();
  await onPhone(page, (phone) => phone.pressBack());
  await onScreen(page, 'PZWallet_Dashboard');

  const remove = async (card: typeof own, question: RegExp) => {
    // Answering NO must leave the card in the list, or the second round would find no button to
    // click.
    for (const answer of ['NO', 'YES']) {
      await row(page, card).getByRole('button', { name: 'Remove this card' }).click();
      await read(page, question, answer);
    }
  };
  // The balance is shown before the removal so that the later check can tell whether it slips onto
  // the card that remains.
  await row(page, own).getByRole('button', { name: 'Show balance' }).click();
  await expect(row(page, own)).toContainText('₹');
  await remove(own, /de-link your wallet/);
  await read(page, 'Your wallet is successfully de-linked from Mavro');
  // Searches the whole list, as the request need not be the latest one by now.
  expect(sent).toContainEqual({ action: 'DELETECARD', cardId: own.cardId, MobileNo: '9845012345' });
  await expect(row(page, own)).toHaveCount(0);
  await expect(row(page, others).first()).not.toContainText('₹');
  await tap(page, 'Statement');
  await read(page, 'Cannot view statement');
  await remove(others, /remove Kiran Rao's card/);
  await read(page, 'Beneficiary deleted successfully.');
  // With the last card gone the dashboard has nothing to show, so the customer ends up on the
  // LandingPage.
  await onScreen(page, 'LandingPage');

  // The wallet exists but its answer names no cards, and the list ordered next is refused too. The
  // two messages are read in that order.
  desk.bank.orderFault(testId, 'OnUsWalletAPI_Register', {
    body: { status: 'success', code: '0', response: {} },
  });
  desk.bank.orderFault(testId, 'OnUsWalletAPI_ManageBeneficiary', { body: none });
  // The call is not awaited, because its messages have to be read while it is still under way.
  await page.evaluate(() => void fernlight.app.common.validatePZWallet());
  await read(page, 'Beneficiary list not available');
  await read(page, 'No card is linked.');
  await expect(page.getByText('No cards yet')).toBeVisible();
});

test('a refused top-up says why, and a lost one is never sent again', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const order = (service: string, body: object) => desk.bank.orderFault(testId, service, { body });
  await register(page);

  // Without the card's details the form opens and shows its limit, but Proceed stops with a
  // message. That is why openTopUp, which expects no message, is not used here.
  order('OnUsWalletAPI', { PZWalletRes: { Status: '1', ErrorMessage: 'Not now.' } });
  await row(page, own).getByRole('button', { name: own.cardName }).click();
  await read(page, 'Not now.');
  await expect(page.locator('#ftLimit')).toContainText('per day');
  await amount(page).fill('100');
  await tap(page, 'Proceed');
  await read(page, 'Something went wrong while fetching the details');
  await onPhone(page, (phone) => phone.pressBack());
  await onScreen(page, 'PZWallet_Dashboard');

  // Opening the form again fetches the details anew, now without an ordered failure.
  await openTopUp(page, own);
  await amount(page).fill('100');
  const refusals: [string, string | RegExp][] = [
    ['QZR-FTVAL-002', 'Maximum number of allowed transactions per day is 5 .You have exceeded the limit.'],
    ['QZR-FTVAL-006', 'Wallet balance should not exceed Per day Limit of Rs.5.00 at any point of time.'],
    ['QZR-FTVAL-003', 'Minimum transaction amount should be Rs.5.00'],
  ];
  for (const [errorcode, text] of refusals) {
    // The amount of 5 is put into each text in its own way: as the plain count 5 for the number of
    // transactions, and as Rs.5.00 for the two sums. The form stays open after each refusal, so
    // Proceed can be tapped again.
    order('AvlBalServerValidation', { response: 'failure', errorcode, amount: 5 });
    await tap(page, 'Proceed');
    await read(page, text);
  }

  const service = 'ThreeFactorAuth_PZWallet_Recharge';
  const answer = (transferresponse: object) => ({ threeFactorAuthRes: { transferresponse } });
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  // A refused transfer still carries a reference, which the result has to show.
  order(service, answer({ status: 'failure', error: 'transfer failed', transUrnNo: 'PZ77' }));
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Recharge Failed' })).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText('PZ77');
  await tap(page, 'Try again');
  await expect(page.locator('#ftLimit')).toContainText('per day');
  await amount(page).fill('100');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  // Without any answer it is unknown whether the money has moved. The customer is pointed to the
  // balance and taken to the LandingPage, instead of to a result that offers another try.
  desk.bank.orderFault(testId, service, 'silence');
  await authorise(page);
  await read(page, /your balance/);
  await onScreen(page, 'LandingPage');
});

test('a statement needs days in order, and is as long as the bank allows', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await register(page);
  await tap(page, 'Statement');
  await onScreen(page, 'PZWallet_ViewStatementMenu');
  const [from, to] = [page.locator('#FromDate'), page.locator('#ToDate')];
  // The screen starts with today as its last day, which saves the test from formatting a date.
  const today = await to.inputValue();
  await enterDay(page, 'FromDate', '01-Jan-2025');
  // Choosing the first day sets the last one: 1 January to 30 June 2025 is 181 days, both ends
  // included.
  await expect(to).toHaveValue('30-Jun-2025');
  await enterDay(page, 'FromDate', today);
  // Starting today, the period ends today as well, because it does not reach into the future.
  await expect(to).toHaveValue(today);
  // The field accepts a day before the first one; the order is checked when View is tapped.
  await enterDay(page, 'ToDate', '01-Jan-2025');
  await tap(page, 'View');
  await read(page, 'To Date cannot be less than From Date.');
  await enterDay(page, 'FromDate', '');
  await tap(page, 'View');
  await read(page, 'Please select a valid from date');
  // Also moves the last day from 1 January back to 30 June, as the heading of the statement
  // confirms below.
  await enterDay(page, 'FromDate', '01-Jan-2025');

  // The response can be an empty text instead of an object, which means no transactions and not a
  // failure.
  const statement = (response: object | '') =>
    desk.bank.orderFault(testId, 'PZwallet_StatementView', { body: { response } });
  statement({ status: 'failure' });
  await tap(page, 'View');
  await read(page, 'Cannot view statement');
  statement('');
  await tap(page, 'View');
  await read(page, 'No transaction available for the selected period.');
  await tick(page.getByLabel('Payments'));
  const tea = { transactionDate: '05 Jan 2026', description: 'Tea house', amount: '40' };
  // A single transaction arrives as an object and not as a list, and still has to become one row.
  statement({ status: 'success', currentTransactions: tea });
  await tap(page, 'View');
  await expect(page.locator('.pt-page-current #header_title')).toHaveText('Payments');
  await expect(page.locator('#statementRows')).toContainText('From1 Jan 2025To30 Jun 2025');
  await expect(page.locator('#walletStatement_list_div')).toContainText('Tea house');
  await expect(page.locator('#walletStatement_list_div .amount-out')).toHaveText('₹40.00');
  // The form has left the document by the time the statement is shown.
  await expect(from).toHaveCount(0);
});

test('a refusal by the wallet is neither a success nor an empty list', () => {
  // Each case holds a service, a raw answer and the part of the reading that matters. A status of
  // success without a code counts as a success, while code 1 turns the same status into a failure,
  // or into a notice for the card list. A top-up with an empty error succeeds.
  const cases: [Service<object, never>, answer: object, said: Record<string, unknown>][] = [
    [registerWallet, { status: 'success' }, { verdict: 'success' }],
    [
      registerWallet,
      { status: 'success', code: '1', message: 'Not yet.' },
      { verdict: 'failure', reason: 'Not yet.' },
    ],
    [removeWalletCard, { status: 'failure', code: '7', message: 'E-77' }, { verdict: 'failure' }],
    [
      listCards,
      { status: 'success', code: '1', message: 'Later.' },
      { notice: ['PLQ-INFORMATION', 'Later.'] },
    ],
    [
      topUpCard,
      { status: 'success', error: '', transUrnNo: 'PZ1' },
      { verdict: 'success', reference: 'PZ1' },
    ],
    [topUpCard, { error: 'transfer failed' }, { verdict: 'failure' }],
  ];
  for (const [service, answer, said] of cases) {
    // The answer is passed along as the message, so a failing case can be told from the others in
    // the loop.
    expect(readAnswer(service as Service<object, object>, answer), JSON.stringify(answer)).toMatchObject(
      said,
    );
  }
});
