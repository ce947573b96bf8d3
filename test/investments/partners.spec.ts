/*
 * Opens partners' pages from the menu and checks what stands before them: the MPIN, a question to
 * a new customer, or a message when the bank's reply is unusable. A partner's page lies in an
 * iframe over the home screen, so `atHome` holds even while it is open, and counting iframes shows
 * whether it has gone. Each ordered reply serves one opening and has to be ordered before `open`.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, onPhone, test } from '../desk.ts';
import { answer, atHome, logIn, onScreen, partnerPage, read, typeMpin } from '../hands.ts';

/**
 * The button is looked up inside the partner's page, not in the app around it.
 */
const tapOnPage = (page: Page, button: string) =>
  partnerPage(page).getByRole('button', { name: button }).click();
/**
 * The label is passed as an argument because the function runs in the browser, where the test's
 * variables don't exist.
 */
const open = (page: Page, label: string) => page.evaluate((name) => fernlight.app.launchMenu(name), label);

test('funds and bonds ask for the MPIN if the bank requires it', async ({ openApp, desk }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'Sovereign Gold Bond');
  await onScreen(page, 'SovereignGoldBondsPIN');
  // A wrong MPIN costs one of three attempts and keeps the customer on the screen. Without an
  // argument, `typeMpin` enters one that is accepted.
  await typeMpin(page, '1111');
  await read(page, /Wrong Attempt 1 of 3/);
  await typeMpin(page);
  await expect(partnerPage(page).getByRole('heading', { name: 'Bonds' })).toBeVisible();
  await atHome(page);
  await tapOnPage(page, 'Finish');
  await expect(page.locator('iframe')).toHaveCount(0);
  await atHome(page);

  const funds = {
    posturl: '/partners/investments.html',
    enckey: 'key',
    webBrowserUrl: 'https://funds.example/',
  };
  const body = { status: 'success', statusCode: '0', response: funds };
  // Fields in `more` are added on top of the good reply, so a call names only what differs.
  const order = (more: object) =>
    desk.bank.orderFault(test.info().testId, 'MutualFundInquiry', { body: { ...body, ...more } });
  order({ MUTUALFUNDENABLE2FACTOR: 'Y', dionPanStatus: 'true' });
  await open(page, 'Mutual Fund');
  await onScreen(page, 'MutualFundsTwoFA');
  await typeMpin(page);
  await expect(partnerPage(page).getByRole('heading', { name: 'Partner' })).toBeVisible();
  await atHome(page);
  // On Android the page has no button that closes it.
  await onPhone(page, (phone) => phone.pressBack());
  await expect(page.locator('iframe')).toHaveCount(0);
  // Without the two-factor flag, the page opens with no MPIN asked in between.
  order({ dionPanStatus: 'true' });
  await open(page, 'Mutual Fund');
  await tapOnPage(page, 'Finish');
  await atHome(page);

  // The customer is new to the partner.
  order({ dionPanStatus: 'false' });
  await open(page, 'Mutual Fund');
  await answer(page, 'No');
  await atHome(page);
  // The reply has been used up by the declined attempt. Accepting now ends the session and opens
  // `webBrowserUrl` in the phone's browser instead of an iframe.
  order({ dionPanStatus: 'false' });
  await open(page, 'Mutual Fund');
  await answer(page, 'Yes');
  await onScreen(page, 'Login');
  await expect.poll(() => onPhone(page, (phone) => phone.opened)).toEqual(['https://funds.example/']);
});

const good = { status: 'success', statusCode: '0' };
/**
 * A plain http address must be refused just like a missing one.
 */
const unsafe = 'http://partner.example/';

test('without a safe page nothing opens, and the customer knows why', async ({ openApp, desk }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const invalid = 'Invalid Response Received';
  // For a reply that brings no message of its own, any of these wordings will do.
  const unclear = /technical|sorry|try again/i;
  const token = { Status: '0', Response: { Code: 200, Data: { access_token: 'a' } } };
  // Each row holds a menu label, the service behind it, its reply and the text expected. Loans are
  // refused for an address that is missing, not https or not even text. With the two-factor flag
  // set but no usable address, the message comes before any MPIN is asked for. Where the bank
  // gives a reason, such as 'Sold out', the customer reads that.
  for (const [label, service, body, text] of [
    [
      'Pre-Approved Loans',
      'preApprovedLoaninitcall',
      { PreApproveLoansRes: { ...good, response: {} } },
      invalid,
    ],
    [
      'Pre-Approved Loans',
      'preApprovedLoaninitcall',
      { PreApproveLoansRes: { ...good, response: { finalurl: unsafe } } },
      invalid,
    ],
    [
      'Pre-Approved Loans',
      'preApprovedLoaninitcall',
      { PreApproveLoansRes: { ...good, response: { finalurl: {} } } },
      invalid,
    ],
    ['Mutual Fund', 'MutualFundInquiry', { status: 'failure', errorMessage: 'Closed today' }, 'Closed today'],
    ['Mutual Fund', 'MutualFundInquiry', { ...good, MUTUALFUNDENABLE2FACTOR: 'Y' }, invalid],
    [
      'Sovereign Gold Bond',
      'SovereignGoldBondService',
      { ...good, SGBENABLE2FACTOR: 'Y', response: {} },
      invalid,
    ],
    [
      'Sovereign Gold Bond',
      'SovereignGoldBondService',
      { statusCode: '1', errorCode: 'VYL-ACTIONS-INFO', errorMessage: 'Sold out' },
      'Sold out',
    ],
    [
      'Rewards',
      'LoyltyRewardzWrapper',
      { ...token, Response: { Code: 401, Message: 'No token' } },
      'No token',
    ],
    ['Rewards', 'LoyltyRewardzWrapper', { Status: '1' }, unclear],
  ] as const) {
    desk.bank.orderFault(test.info().testId, service, { body });
    await open(page, label);
    await read(page, text);
    // Being home again without an iframe also lets the next row start from the same place.
    await atHome(page);
    await expect(page.locator('iframe')).toHaveCount(0);
  }
});
