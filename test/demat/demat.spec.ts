/*
 * Leads a customer from the demat menu through statements and bills, the opening of a demat
 * account and the opening of a trading account with two brokers. A last test hands raw answers to
 * the readers directly, without a page. An answer given to orderFault replaces the bank's usual
 * one for a single request, so it must be ordered before the tap that sends that request.
 * requestsTo collects what the app sends from the moment it is called, and the tests compare that
 * list after the screens have settled.
 */
import type { Page } from '@playwright/test';
import { readAnswer } from '../../src/bank/answers.ts';
import { listDematBills, orderDematAccount, proveToBroker } from '../../src/bank/demat.ts';
import { fetchRewardsToken } from '../../src/bank/offers.ts';
import type { Said } from '../../src/bank/service.ts';
import { expect, onPhone, requestsTo, test } from '../desk.ts';
import {
  answer,
  authorise,
  onScreen,
  openService,
  pressBack,
  read,
  seeTitle,
  tap,
  tick,
  turnTo,
} from '../hands.ts';

const back = pressBack;
/**
 * Lists the addresses that the app has asked the phone to open outside itself, in order.
 */
const opened = (page: Page) => onPhone(page, (phone) => phone.opened);

test('the customer can read holdings, transactions and bills of the selected demat account', async ({
  openApp,
  desk,
}) => {
  const page = await openService(openApp, 'Demat', 'DematMenu');
  const sent = requestsTo(page, 'Demat');
  // Each menu entry asks for the demat account again. Going back from the result leads to the menu
  // and skips that choice.
  const choose = async (entry: string, screen: string) => {
    await tap(page, new RegExp(`^${entry}`));
    await onScreen(page, 'DematDP_ID');
    await tap(page, /^IN300126/);
    await onScreen(page, screen);
  };
  await choose('Holding Details', 'HoldingDetails');
  await expect(page.locator('#statement')).toContainText('Total value: ₹ 96,584.00');
  await expect(page.locator('#statementOf')).toHaveText('Demat account IN300126 40087719');
  await back(page);
  await onScreen(page, 'DematMenu');

  // The bank sends a statement as markup. Here a single cell of text is surrounded by scripts,
  // event handlers and form controls: the text has to survive, and the rest must be gone from the
  // page.
  const body = {
    OMBRINERESP: {
      RESPONSEFROMESB:
        '<table><tr><td style="color:red" onclick="seen()" data-run="seen" data-on-pointerdown="seen">Sold</td></tr></table><script>seen()</script><form><input></form><img src="x" onerror="seen()">',
    },
  };
  desk.bank.orderFault(test.info().testId, 'Demat', { body });
  await choose('Statement of Transaction', 'StatementOfTransaction');
  await expect(page.locator('#statement td')).toHaveText('Sold');
  await expect(
    page
      .locator('#statement')
      .locator('script, form, input, [onclick], [onerror], [data-run], [data-on-pointerdown]'),
  ).toHaveCount(0);
  await back(page);
  await onScreen(page, 'DematMenu');

  // An empty statement may come as an empty record.
  desk.bank.orderFault(test.info().testId, 'Demat', { body: { OMBRINERESP: { RESPONSEFROMESB: {} } } });
  await choose('Account Details', 'AccountDetails');
  await expect(page.locator('#emptyStatement')).toBeVisible();
  await back(page);
  await onScreen(page, 'DematMenu');

  await choose('Billing Statement', 'BillingStatement');
  // A bill's button starts with its period, contains its number and ends with its amount, so the
  // pattern checks these three parts in their order.
  await tap(page, /^\d.* to \d.*DB2040.*88\.50$/);
  await onScreen(page, 'DEMATBillDetails');
  await expect(page.locator('#statement')).toContainText('88.50');
  const asked = sent.map(({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }) => OMBRINEREQUEST);
  // The requests are in the order of the taps. The first four name the demat account by both of
  // its parts, with a space between them. The fifth asks for one bill, so REMARKSID holds another
  // number and the bill's own number travels in fldNarration.
  expect(asked.map(({ SERVICE_ID, REMARKSID }) => [SERVICE_ID, REMARKSID])).toEqual([
    ['0013', 'IN300126 40087719'],
    ['0015', 'IN300126 40087719'],
    ['0011', 'IN300126 40087719'],
    ['0016', 'IN300126 40087719'],
    ['0014', '76543201'],
  ]);
  expect(asked[4].fldNarration).toBe('DB2040');
  await back(page);
  await onScreen(page, 'BillingStatement');

  // After a refused bill, the customer returns to the list.
  await expect(page.getByRole('button', { name: /Bill DB2040/ })).toBeVisible();
  desk.bank.orderFault(test.info().testId, 'Demat', { code: 'REX_0' });
  await tap(page, /Bill DB2040/);
  // Any wording will do here, because what counts is the screen that remains once the message is
  // read.
  await read(page, /./);
  await onScreen(page, 'BillingStatement');
});

test('a demat account is opened on the page of the depository, once its terms are accepted', async ({
  openApp,
  desk,
}) => {
  const page = await openService(openApp, 'Demat', 'DematMenu');
  const sent = requestsTo(page, 'NSDLDEMATOrderRequest');
  const checked = requestsTo(page, 'CheckDematAccountStatusAPI');
  await tap(page, /^Open Demat Account/);
  await onScreen(page, 'DematAccount');
  await turnTo(page, 'FromAccRow', '50100087654321');
  // The terms aren't ticked yet, so this tap must end in an error. Ticking them hides the error
  // without another tap.
  await tap(page, 'Open');
  await expect(page.locator('#ERROR_CONFIRM')).toHaveText('Please check the Terms & Conditions to continue');
  await tick(page.locator('#chkDemat'));
  await expect(page.locator('#ERROR_CONFIRM')).toBeHidden();

  const url = 'https://depository.example/';
  const numbers = { reqRefNo: 'DR1', transactionNo: 'DT1' };
  // A complete answer, from which the cases below each spoil one part. The two numbers come back
  // at the end, when the app asks for the state of the order.
  const response = { posturl: url, enckey: 'key', url, ...numbers };
  // The reply is spread last, so a case can replace the successful statusCode with its own.
  const order = (reply: object) =>
    desk.bank.orderFault(test.info().testId, 'NSDLDEMATOrderRequest', {
      body: { statusCode: '0', ...reply },
    });
  // An empty key and an address without https are both turned down although the bank reports
  // success. With statusCode 1, the customer reads the bank's own message. After each message the
  // same screen is ready for another try.
  for (const [reply, text] of [
    [{ response: { ...response, enckey: '' } }, /./],
    [{ response: { ...response, url: 'http://depository.example/' } }, 'Invalid Response Received'],
    [{ statusCode: '1', errorMessage: 'Your PAN is missing' }, 'Your PAN is missing'],
  ] as const) {
    order(reply);
    await tap(page, 'Open');
    await read(page, text);
  }
  // respCode 1 turns respMessage into a question. Answering No must leave the phone without an
  // opened page, even though the answer already contains the address.
  order({ respCode: '1', respMessage: 'Another one?', response });
  await tap(page, 'Open');
  await answer(page, 'No');
  await expect.poll(() => opened(page)).toEqual([]);
  order({ response });
  await tap(page, 'Open');
  await read(page, /re-directed to a partner web page/, 'Yes');
  await expect.poll(() => opened(page)).toEqual([url]);
  expect(sent[0]).toEqual({ accountNo: '50100087654321', accountType: 'SB' });
  // The depository's page would report its end like this if it opened above the app.
  await onPhone(page, (phone) => phone.callApp('DematURLSuccess', { ISDEMATURL: '1' }));
  await onScreen(page, 'DematMenu');
  // Exactly one check is sent, with the reference numbers of the accepted order and not those of a
  // later request.
  expect(checked).toEqual([numbers]);
});

test('a broker opens a trading account for a customer who has proved their identity', async ({ openApp }) => {
  const page = await openService(openApp, 'Demat', 'DematMenu');
  await tap(page, /^Open Trading Account/);
  await onScreen(page, 'OpenTradingAccount');
  await tap(page, 'Geojit Investments Limited');
  // Cancelling leaves the customer on the same screen, so the broker can be chosen again.
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();
  await tap(page, 'Geojit Investments Limited');
  await page.getByRole('dialog').getByRole('button', { name: 'Accept' }).click();
  await authorise(page);
  // The customer is logged out of the app when the broker's page opens, so the login screen is
  // expected before the address is looked up.
  await onScreen(page, 'Login');
  await expect.poll(() => opened(page)).toEqual([expect.stringContaining('partner=Broker')]);
});

test('a customer whose phone has no browser reads so after the logout', async ({ openApp }) => {
  const page = await openService(openApp, 'Demat', 'DematMenu');
  await tap(page, /^Open Trading Account/);
  // The function has to go before the broker is accepted, since the app calls it during the logout
  // that follows.
  await page.evaluate(() => delete Android.openBrowser);
  await tap(page, 'Geojit Investments Limited');
  await page.getByRole('dialog').getByRole('button', { name: 'Accept' }).click();
  await authorise(page);
  await onScreen(page, 'Login');
  await read(page, /^The page could not be opened/);
});

test('the other broker needs the account and the depository ID', async ({ openApp, desk }) => {
  const page = await openService(openApp, 'Demat', 'DematMenu');
  const accounts = await page.evaluate(() => Qzr.AccountList.slice(0, 2));
  // The bank doesn't always ask for a proof.
  await tap(page, /^Open Trading Account/);
  // Without an ordered answer the bank offers the accounts at once, with no terms or proof in
  // between.
  await tap(page, 'Religare Broking Limited');
  await expect(page.locator('#FromAccRow .swiper-slide-active')).toBeVisible();
  await back(page);
  // This answer, in contrast, makes the app ask for proof first and then offer these two accounts.
  const body = { statusCode: '0', response: { statusCode: '2', CASAAccList: accounts } };
  await tap(page, /^Open Trading Account/);
  await onScreen(page, 'OpenTradingAccount');
  // It may also send the customer straight to its own page, once they have proved their identity.
  const direct = { statusCode: '0', response: { URL: 'https://broker.example/', religare: '2' } };
  desk.bank.orderFault(test.info().testId, 'OnlineTradingAccountInitValidator', { body: direct });
  await tap(page, 'Religare Broking Limited');
  await page.getByRole('dialog').getByRole('button', { name: 'Accept' }).click();
  await seeTitle(page, 'Authorise');
  // Leaving the proof unfinished drops the broker's address, and the next attempt starts with a
  // new answer from the bank.
  await pressBack(page);
  desk.bank.orderFault(test.info().testId, 'OnlineTradingAccountInitValidator', { body });
  await tap(page, 'Religare Broking Limited');
  await authorise(page);
  await expect(page.locator('#FromAccRow .swiper-slide-active')).toContainText('50100012345678');
  // The bank may put a sentence where the list of IDs should be. It must be read as no IDs, not
  // offered as a choice.
  const none = { statusCode: '0', response: { DpIdList: ['Invalid Cust Id'] } };
  desk.bank.orderFault(test.info().testId, 'DematDPIdAPI', { body: none });
  await tap(page, 'Proceed');
  await read(page, 'No DP IDs mapped to the customer id');
  // The ordered answer is used up, so the same button now brings the usual list.
  await tap(page, 'Proceed');
  await tap(page, /^IN302814/);
  // Declining sends nothing further, and the customer can still go back and choose another
  // account.
  await answer(page, 'No');
  await back(page);
  await expect(page.locator('#FromAccRow .swiper-slide-active')).toBeVisible();
  await tap(page, 'Proceed');
  // Collecting starts before the ID is chosen. The request carries the full ID with both parts,
  // although the tap matches only its beginning.
  const sent = requestsTo(page, 'OnlineTradingAccountInquiry');
  await tap(page, /^IN300126/);
  await answer(page, 'Yes');
  await onScreen(page, 'Login');
  expect(sent).toEqual([{ OnlineTradingAccntInqReq: { DpId: 'IN300126 40087719' } }]);
});

test("a refusal of an investment service never counts as done, and an empty list isn't a refusal", () => {
  // Each case holds an answer, the verdict expected of it and the reason expected with it. An
  // empty record is an empty list and so a success, while text in place of the records is a
  // failure with that text as its reason. The order with statusCode 7 gets no verdict, only a
  // reason. The rewards answer reports success outside but a refusal inside, and the inner one
  // decides.
  const cases: [said: Said, verdict?: string, reason?: string][] = [
    [readAnswer(listDematBills, { OMBRINERESP: {} }), 'success'],
    [
      readAnswer(listDematBills, { OMBRINERESP: { RESPONSEFROMESB: 'Closed' as never } }),
      'failure',
      'Closed',
    ],
    [
      readAnswer(orderDematAccount, { statusCode: '7', errorMessage: 'PAN missing' }),
      undefined,
      'PAN missing',
    ],
    [
      readAnswer(fetchRewardsToken, { Status: '0', Response: [{ Code: '401', Message: 'No' }] }),
      'failure',
      'No',
    ],
    [readAnswer(proveToBroker(''), { applnResponse: { status: 'SUCCESS' } }), 'success'],
  ];
  for (const [said, verdict, reason] of cases)
    expect([said.verdict, said.reason || undefined]).toEqual([verdict, reason]);
});
