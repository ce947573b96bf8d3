/*
 * Plays customers who bid for shares, change and withdraw bids, and register demat accounts. The
 * tests start from the menu that openMenu reaches after the login; openBids and placeBid go on
 * from there, one building on the other, while openUnlimited jumps straight to the bids without an
 * issue's limits. Expected amounts follow from the prices and shares entered, so a changed price
 * or discount at the bank changes many of them. Unusual replies are ordered under the test's id
 * before the tap that asks for them, and each serves one request.
 */
import type { Page } from '@playwright/test';
import { inDays } from '../../standin/bank/days.ts';
import { demoUser, expect, type OpenApp, requestsTo, test } from '../desk.ts';
import {
  alerts,
  isAnswered,
  isRead,
  isReady,
  logIn,
  onScreen,
  open,
  pick,
  pressBack,
  read,
  tap,
  tick,
  turnTo,
  typeKeys,
  typeMpin,
} from '../hands.ts';

async function openMenu(openApp: OpenApp): Promise<Page> {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(() => fernlight.app.common.BlockoutCheck('EasbaMenu'));
  await onScreen(page, 'EasbaMenu');
  return page;
}

/** From the menu to the bids for an issue, as an employee of its company. */
async function openBids(page: Page): Promise<void> {
  // Nilgiri is the issue that is bid for, with prices from 95 to 100; amounts in the tests below
  // rest on that range. On the way the list is checked for a missing category, an issue that isn't
  // open yet and one that has closed.
  await tap(page, /^Bid online/);
  await onScreen(page, 'EASBAIpoList');
  await tap(page, /^IPO/);
  await tap(page, /^Nilgiri/);
  await expect(page.getByRole('alert')).toHaveText(['Please select your investor category first.']);
  await page.getByLabel('Investor category').selectOption('Retail investor');
  await tap(page, /^Kaveri.*Bids from/);
  await expect(page.locator('#issueRows')).toContainText('₹ 310.00 to ₹ 325.00');
  await tap(page, 'Bid online');
  await read(page, /^IPO is not yet opened/);
  await tap(page, 'Back');
  await page.getByLabel('Investor category').selectOption('Employee of the company');
  await expect(page.getByRole('button', { name: /^Kaveri/ })).toHaveCount(0);
  await expect(page.getByRole('button', { name: /^Malabar.*Closed on/ })).toBeVisible();
  await tap(page, /^Nilgiri/);
  await expect(page.locator('#issueRows')).toContainText('₹ 95.00 to ₹ 100.00');
  await tap(page, 'Bid online');
  await onScreen(page, 'BidOnline');
  await expect(page.locator('#account .swiper-slide-active')).toBeVisible();
  await expect(page.locator('#clientRows')).toContainText('ABxxxxxx4F');
  await tap(page, 'Continue');
}

/** To the bids for an issue without limits. */
const openUnlimited = (page: Page) => open(page, 'BidOnline', { kind: 'IPO', issue: {}, terms: {} });

const bid = async (page: Page, place: number, price: string, shares: string) => {
  await page.locator(`#bidPrice${place}`).fill(price);
  await page.locator(`#noOfShare${place}`).fill(shares);
};

/**
 * Five shares at 96 lie within the limits, so the bid gets as far as the MPIN. It stops there and
 * reads no result, so the caller orders the bank's reply beforehand and checks what follows.
 */
async function placeBid(page: Page): Promise<void> {
  await openBids(page);
  await bid(page, 1, '96', '5');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await typeMpin(page);
}

test('a customer bids within the limits, changes the bid and withdraws it', async ({ openApp }) => {
  const page = await openMenu(openApp);
  const sent = requestsTo(page, 'eASBABidTwoFactorAuth', 'eASBABidUpdateTwoFactorAuth');
  await openBids(page);
  // Both values are over their limits, 101 against 100 and 60 against 50, and both messages must
  // appear together. The highest amount is 50 times 100, or 5,000.00.
  await bid(page, 1, '101', '60');
  await tap(page, 'Proceed');
  await expect(page.getByText('Please enter a price within the range.')).toBeVisible();
  await expect(page.locator('#txtbidPrice1')).toBeVisible();
  await expect(page.locator('#bid1')).toContainText(/95\.00.*100\.00.*b\/w 1 .* 50 .*5,000\.00/s);
  await expect(page.getByText('Please enter a number of shares within the range.')).toBeVisible();
  await tap(page, 'Apply Cut Off price');
  // Sixty shares at the highest price of 100 make 6,000.00, so the cut-off price takes over from
  // the 101 that was typed.
  await expect(page.locator('#shareAmount1')).toHaveText('₹ 6,000.00');
  await tap(page, 'Remove Cut Off price');
  await expect(page.locator('#bidPrice1')).toHaveValue('');
  await expect(page.locator('#bidPrice1')).toBeEnabled();
  await tap(page, 'Apply Cut Off price');
  // No share is no bid, but the price stays the cut-off price.
  await page.locator('#noOfShare1').fill('0');
  await page.locator('#noOfShare1').fill('50');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  // The balance is checked at the confirmation: 50 shares at 100 are too much for the account that
  // was active at first.
  await read(page, /available balance is less than the applied bid amount/);
  await tap(page, 'Back');
  // The customer goes back again, for another account.
  await tap(page, 'Back');
  await turnTo(page, 'account', '50100087654321');
  await tap(page, 'Continue');
  await expect(page.locator('#noOfShare1')).toHaveValue('50');
  // Four shares at 100 make 400.00: the cut-off price has outlived the way back to the accounts.
  await page.locator('#noOfShare1').fill('4');
  await expect(page.locator('#shareAmount1')).toHaveText('₹ 400.00');

  await tap(page, 'Add a bid');
  await read(page, /cutoff price will increase/);
  await bid(page, 2, '95', '5');
  // The text check alone would also pass on a hidden row, so the selector asks for a visible one.
  await expect(page.locator('#shareAmount2:visible')).toHaveText('₹ 475.00');
  await tap(page, 'Add a bid');
  await read(page, /cutoff price will increase/);
  await tap(page, 'Add a bid');
  await read(page, 'Only Maximum 3 Bids allowed for an IPO');
  // The third bid has stayed empty. It must not hold up the order, which goes on with the two that
  // are filled in.
  await tap(page, 'Proceed');
  // A tenth off the larger of the two.
  await expect(page.locator('#orderRows')).toContainText('Block the amount in50100087654321');
  // The larger bid counts, 5 times 95 or 475.00, against 4 times 100 or 400.00. A tenth of it is
  // 47.50, which leaves 427.50.
  await expect(page.locator('#orderRows')).toContainText('₹ 427.50');
  await expect(page.locator('#orderRows')).toContainText('Investor categoryEmployee of the company');
  await tap(page, 'Confirm');
  // A wrong MPIN must lead to another try with the same order.
  await typeMpin(page, '1111');
  await page.locator('#popup_ok').click();
  await typeMpin(page);
  await expect(page.locator('#result_title')).toHaveText('Bid Successful');
  await expect(page.locator('#result_rows')).toHaveText(/427\.50.*ASBA\d+.*Shares5/);
  await tap(page, 'Done');
  await onScreen(page, 'EasbaMenu');

  await tap(page, /^Application status/);
  await onScreen(page, 'ASBAPaymentStatus');
  await tap(page, /^IPO/);
  await tap(page, /^Nilgiri/);
  await expect(page.locator('#placedBidRows1')).toContainText('₹ 10.00');
  await tap(page, 'Edit');
  await tap(page, 'Apply Cut Off price');
  // Leaving the editor throws the change away, so the next Edit starts from the placed bids, with
  // the price open again.
  await pressBack(page);
  await tap(page, 'Edit');
  await expect(page.locator('#cutOff')).toHaveText('Apply Cut Off price');
  await expect(page.locator('#bidPrice1')).toBeEnabled();
  await expect(page.locator('#bidPrice2')).toHaveValue('95.00');
  await expect(page.locator('#shareAmount2')).toHaveText('₹ 475.00');
  await page.locator('#noOfShare1').fill('3');
  await tap(page, 'Save');
  // Three shares at 100 make 300.00, and less a tenth 270.00.
  await expect(page.locator('#newBidRows1')).toContainText('₹ 270.00');
  await tap(page, 'Confirm');
  await typeMpin(page);
  await read(page, 'Bid details updated succesfully');
  // One with the wrong MPIN, the bid and its change.
  expect(sent).toHaveLength(3);
  // The arrays must match in length, so the change carries two bids: the second goes along
  // although nothing in it has changed, and the empty third is not there.
  expect(sent.at(-1).twoFactorAuthReq.asbaWebService.request).toMatchObject({
    appRefNum: expect.stringMatching(/^ASBA/),
    appBidList: [
      { bidPrice: '100.00', bidQuantity: '3', bidAmount: '300.00', discountBidAmt: '270.00' },
      { bidPrice: '95.00', bidQuantity: '5' },
    ],
  });
  // The whole text is searched, so these digits would be found under whatever field they might
  // stand.
  expect(JSON.stringify(sent)).not.toContain('2468');
  await open(page, 'viewIPOdetail');
  await tap(page, /^Malabar/);
  await onScreen(page, 'IPOdetailmodify');
  await expect(page.locator('#applicationRows')).toContainText('Malabar Shipyard');

  await open(page, 'ASBAPaymentStatus');
  await onScreen(page, 'ASBAPaymentStatus');
  await tap(page, /^IPO/);
  await tap(page, /^Malabar/);
  // Goes back without waiting for the details of Malabar. If their answer comes late, it must not
  // end up in the view of Nilgiri.
  await tap(page, 'Back');
  await isAnswered(page);
  await tap(page, /^Nilgiri/);
  // The day is reckoned from today, so the expected text holds whenever the test runs.
  await expect(page.locator('#applicationRows')).toContainText(
    `Bids until5:00pm on ${inDays(2, 'd MMM yyyy')}`,
  );
  await tap(page, 'Withdraw');
  await read(page, /withdraw the bid/);
  await typeMpin(page);
  await read(page, 'Bid details Deleted succesfully');
  await onScreen(page, 'ASBAPaymentStatus');
  await tap(page, /^IPO/);
  // Seeing Malabar proves that the list has loaded; without that, the count of zero below would
  // also hold for a list still on its way.
  await expect(page.getByText('Malabar Shipyard')).toBeVisible();
  await expect(page.getByText('Nilgiri Tea Estates')).toHaveCount(0);
});

test('a refused bid is not placed, and one whose answer is lost leads to the applications', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openMenu(openApp);
  // The request itself succeeds and the login part is empty; the refusal is the flag of 0 with its
  // text. The order stays on the screen for another try.
  const response = { txnStatusFlg: 0, errMsg: 'The exchange is closed.' };
  const body = { twoFactorAuthRes: { loginResponse: {}, asbaWebService: { response } } };
  desk.bank.orderFault(testId, 'eASBABidTwoFactorAuth', { body });
  await placeBid(page);
  await read(page, 'The exchange is closed.');
  await expect(page.locator('#orderRows')).toBeVisible();
  desk.bank.orderFault(testId, 'eASBABidTwoFactorAuth', 'silence');
  // The second tap of a double tap leaves the cursor in the field for the MPIN.
  const confirm = page.getByRole('button', { name: 'Confirm' });
  await isRead(confirm);
  await confirm.dblclick();
  await typeMpin(page);
  // The money of a bid stays in the account.
  await read(page, /may already have been carried out\. Please check your applications/);
  await onScreen(page, 'ASBAPaymentStatus');
  // An application that doesn't say whether it is for an IPO is still shown.
  const ipoDetail = { appRefNum: 'ASBA1', issueName: 'Old Mills', appStatus: 'Withdrawn' };
  const applications = { asbaWebService: { response: { txnStatusFlg: 1, ipoDetail } } };
  desk.bank.orderFault(testId, 'eASBAIssueList', { body: applications });
  await tap(page, /^IPO/);
  // Orders the details first and then opens the application, since each order serves one view. The
  // status in the list stays Withdrawn throughout, so it is the bids that decide whether Edit is
  // offered.
  const openMills = async (bidDetails: object) => {
    const response = { txnStatusFlg: 1, bidDetails };
    desk.bank.orderFault(testId, 'eASBAIssueView', { body: { asbaWebService: { response } } });
    await tap(page, /^Old Mills/);
    await expect(page.locator('#applicationRows')).toBeVisible();
  };
  // It has no bids any more, and nothing to change.
  await openMills({});
  await expect(page.getByRole('button', { name: /^(Edit|Withdraw)$/ })).toHaveCount(0);
  await tap(page, 'Back');
  // A single bid comes as a record and not as a list, with numbers in place of texts, and must
  // still be open to change.
  await openMills({ appBidList: { bidPrice: 96, bidQuantity: 5 } });
  await tap(page, 'Edit');
  await expect(page.locator('#bidPrice1')).toBeVisible();
  // Nobody knows the cut-off price.
  await expect(page.locator('#cutOff')).toBeHidden();
});

test('the selected account stays when the customer selects another demat account', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openMenu(openApp);
  const holder = { firstAcctHolderName: 'Asha Rao', depositoryName: 'CDSL' };
  const registrationDetails = ['10293847', '20394857'].map((clientId) => ({ clientId, ...holder }));
  const body = { asbaWebService: { response: { txnStatusFlg: 1, registrationDetails } } };
  desk.bank.orderFault(testId, 'eASBACustRegView', { body });
  await openUnlimited(page);
  const account = page.locator('#account .swiper-slide-active');
  await pick(page, 'clientId', /^10293847\s*Asha Rao, CDSL$/);
  await expect(account).toContainText('50100012345678');
  await page.locator('#account .swiper').press('ArrowRight');
  await expect(account).toContainText('50100087654321');
  await pick(page, 'clientId', '20394857');
  await expect(page.locator('#clientId')).toHaveValue('20394857');
  // Waits before looking at the slide, so that an account reset by a late reaction would be
  // noticed.
  await isReady(page);
  await expect(account).toContainText('50100087654321');
  await tap(page, 'Continue');
  await expect(page.locator('#bid1')).toBeVisible();
  // The company has set no limits.
  await expect(page.locator('#bid1')).not.toContainText(/undefined|b\/w/);
  await bid(page, 1, '96', '5');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('Client ID20394857');
  await expect(page.locator('#orderRows')).toContainText('Block the amount in50100087654321');
});

test('shareholders bid for further shares with the number of their form', async ({ openApp }) => {
  const page = await openMenu(openApp);
  await tap(page, /^Bid online/);
  await onScreen(page, 'EASBAIpoList');
  await tap(page, /^Rights/);
  await read(page, /only to the existing shareholders/, 'Cancel');
  await tap(page, /^Rights/);
  await read(page, /only to the existing shareholders/);
  await tap(page, /^Sagar/);
  await tap(page, 'Bid online');
  await onScreen(page, 'BidOnline');
  const form = page.getByLabel('Application number');
  await form.fill('1234567');
  await tap(page, 'Continue');
  await expect(alerts(page)).toHaveText('Please enter a valid CAFF number.');
  await form.fill('12345678');
  await tap(page, 'Continue');
  await expect(page.getByRole('button', { name: 'Add a bid' })).toBeHidden();
  // Each row must show exactly one message. Sixty shares would come to 1,200, more than the total
  // of 800 refused in the last row, but the number of shares is reported first. Ten shares make
  // 200 and miss the total from below; the 20 accepted afterwards make 400.
  for (const [price, shares, text] of [
    ['20.01', '20', 'Please enter a price within the range.'],
    ['20', '60', 'Please enter a number of shares within the range.'],
    ['20', '25', 'Please enter a multiple of 10.'],
    ['20', '10', 'The total amount is not within the range.'],
    ['20', '40', 'The total amount is not within the range.'],
  ]) {
    await bid(page, 1, price, shares);
    await tap(page, 'Proceed');
    await expect(alerts(page)).toHaveText(text);
  }
  await bid(page, 1, '20', '20');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('Application number12345678');
  await tap(page, 'Confirm');
  await typeMpin(page);
  await expect(page.locator('#result_rows')).toHaveText(/400\.00.*Sagar Textiles.*Shares20/);
  await tap(page, 'Done');

  await tap(page, /^Application status/);
  await onScreen(page, 'ASBAPaymentStatus');
  await tap(page, /^Rights/);
  await expect(page.getByRole('button', { name: /^Malabar/ })).toHaveCount(0);
  // The bank has both kinds of applications, and finds one only under its own.
  await tap(page, /^Sagar/);
  await tap(page, 'Withdraw');
  await read(page, /withdraw the bid/);
  await typeMpin(page);
  await read(page, 'Bid details Deleted succesfully');
});

test('a bid works without a category, a balance or a success text from the bank', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openMenu(openApp);
  // Wraps a reply for the services that answer with asbaWebService at the top. The bid's own
  // answer has another layer around it, so it is ordered directly further down.
  const answer = (service: string, response: object) =>
    desk.bank.orderFault(testId, service, { body: { asbaWebService: { response } } });
  // With the balance unknown, the bid must not be refused for lack of money.
  await page.evaluate(() => {
    for (const account of Qzr.AccountList) account.NetWithdrawablebalance = '';
  });
  // A span from 2020 to 2090 keeps the issue open without tying the test to a day.
  const window = { issueStartDate: '01/01/2020 10:00:00', issueEndDate: '01/01/2090 10:00:00' };
  const issueDtls = { issueSymbol: 'OPEN', issueName: 'Open Mills', noOfBidsPerApp: 1, ...window };
  const undated = { issueSymbol: 'OLD', issueName: 'Old Mills', issueEndDate: {} };
  answer('eASBAGetIssueList', { issueList: { issueDtls: [undated, issueDtls] } });
  answer('eASBAGetInvestor', { minBidRate: 10, maxBidRate: 20 });
  await tap(page, /^Bid online/);
  await onScreen(page, 'EASBAIpoList');
  await tap(page, /^IPO/);
  await tap(page, /^Old Mills/);
  await expect(page.locator('#issueRows')).toContainText('₹ 10.00 to ₹ 20.00');
  await tap(page, 'Back');
  // The prices of this issue come only when they are needed.
  desk.bank.orderFault(testId, 'eASBAGetInvestor', 'unreachable');
  await tap(page, /^Open Mills/);
  await expect(page.locator('#issueRows')).not.toContainText('Price per share');
  // The first attempt failed, so Bid online has to ask again; the reply is ordered just before.
  // The empty multiple sets no rule for the number of shares.
  answer('eASBAGetInvestor', { minBidRate: 95, maxBidRate: 100, sharesInMultiple: {} });
  await tap(page, 'Bid online');
  await onScreen(page, 'BidOnline');
  await expect(page.locator('#account .swiper-slide-active')).toBeVisible();
  await tap(page, 'Continue');
  await page.locator('#bidPrice1').fill('96');
  await expect(page.locator('#cutOff')).toBeHidden();
  await page.locator('#noOfShare1').focus();
  // Twenty become ten, and for a moment none.
  await typeKeys(page, '20⇤⌫1');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  // Nothing but the flag of 1 says that it worked; the title and the rows must come from the app
  // itself.
  const bare = { twoFactorAuthRes: { asbaWebService: { response: { txnStatusFlg: 1 } } } };
  desk.bank.orderFault(testId, 'eASBABidTwoFactorAuth', { body: bare });
  await typeMpin(page);
  await expect(page.locator('#result_title')).toHaveText('Bid Successful');
  await expect(page.locator('#result_rows')).toHaveText(/960\.00.*Shares10/);
});

test('without a network, the customer is not told that there are no issues', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openMenu(openApp);
  await tap(page, /^Bid online/);
  await onScreen(page, 'EASBAIpoList');
  // Silence says nothing about issues, so the message may not claim that there are none, and the
  // list can be asked for again. The code of 0 ordered below is a real answer, and leads back to
  // the menu.
  desk.bank.orderFault(testId, 'eASBAGetIssueList', 'silence');
  await tap(page, /^IPO/);
  await expect(page.locator('#popup_content')).not.toHaveText(/available/);
  await page.locator('#popup_ok').click();
  desk.bank.orderFault(testId, 'eASBAGetIssueList', { code: '0', message: 'None' });
  await tap(page, /^IPO/);
  await read(page, 'No IPO available.');
  await onScreen(page, 'EasbaMenu');
});

test('an investor registers a demat account, and deletes every registration', async ({ desk, openApp }, {
  testId,
}) => {
  const page = await openMenu(openApp);
  const sent = requestsTo(page, 'eASBACustRegCreate');
  // Ordered before the screen opens, because the screen asks for this at once. After the failure,
  // Try again must be enough to go on without leaving.
  desk.bank.orderFault(testId, 'FASTag_CustomerDemographics', 'unreachable');
  await tap(page, /^Register a demat account/);
  await onScreen(page, 'ASBARegistrationPage');
  await read(page, /^Unable to connect/);
  await tap(page, 'Try again');
  await page.getByLabel('DP Id').fill('12345');
  await tap(page, 'Proceed');
  await expect(page.getByText('Your DP ID will be IN followed 6 numbers.')).toBeVisible();
  await expect(page.getByText('Client will be 8 digit number')).toBeVisible();
  // The choice of CDSL clears both errors: a client id of 16 digits now passes, and no DP id is
  // needed, as the empty one sent below shows.
  await tick(page.getByLabel('CDSL'));
  await expect(page.locator('.input-error')).toHaveCount(0);
  await page.getByRole('textbox', { name: 'Client Id' }).fill('1203320012345678');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await expect(page.locator('#popup_title')).toHaveText('Customer Registration Successful');
  await page.locator('#popup_ok').click();
  await onScreen(page, 'EasbaMenu');
  await tap(page, /^Register a demat account/);
  // The customer types six digits and the app puts IN before them, as in IN302814.
  await page.getByLabel('DP Id').fill('302814');
  await page.getByRole('textbox', { name: 'Client Id' }).fill('20394857');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('DP IDIN302814');
  await tap(page, 'Confirm');
  await page.locator('#popup_ok').click();
  await onScreen(page, 'EasbaMenu');
  expect(sent.map(({ asbaWebService: { request } }) => [request.dpId, request.clientId])).toEqual([
    ['', '1203320012345678'],
    ['IN302814', '20394857'],
  ]);

  await tap(page, /^Manage registrations/);
  // Two of these were registered above, and 10293847 was there already. The second column is the
  // last name that the details show. After a deletion the list comes back while something is left;
  // deleting the last one asks the customer to register.
  for (const [client, last] of [
    ['20394857', 'Asha Rao'],
    ['10293847', 'Meera Rao'],
    ['1203320012345678', 'Asha Rao'],
  ]) {
    await onScreen(page, 'ViewASBARegistration');
    await tap(page, new RegExp(`^${client}`));
    await onScreen(page, 'ASBARegistrationDetail');
    await expect(page.getByText(/ Rao$/).filter({ visible: true }).last()).toHaveText(last);
    await tap(page, 'Delete');
    await read(page, /delete the registered ASBA/);
    await read(page, 'The registration has been deleted.');
  }
  await read(page, 'No registration available', 'Proceed to Register');
  await onScreen(page, 'ASBARegistrationPage');
  // The list is empty by now, so going back must skip it and reach the menu.
  await pressBack(page);
  await onScreen(page, 'EasbaMenu');
  // Nobody can bid without one.
  await openUnlimited(page);
  await read(page, /^Please create a client ID/);
  await onScreen(page, 'EasbaMenu');
  // The bank reports an unknown customer with a code of 0, and that must read as an empty list and
  // not as a failure.
  desk.bank.orderFault(testId, 'eASBAIssueList', { code: '0', message: 'Customer ID does not exist in DB' });
  await tap(page, /^Application status/);
  await onScreen(page, 'ASBAPaymentStatus');
  await tap(page, /^IPO/);
  await expect(page.getByText('No applications')).toBeVisible();
});
