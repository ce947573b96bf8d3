/*
 * Checks how the app's menus behave for a logged-in demo customer: where their items lead, where
 * Back returns to, and what they show when the bank has nothing to offer or refuses. Each test
 * opens an app of its own and logs in first. Most steps go through the helpers for taps and
 * screens, but some reach into the page, to set a flag or to start a service directly. Answers of
 * the bank are ordered just before the tap that asks for them.
 */
import { demoUser, expect, holdBack, onPhone, test } from '../desk.ts';
import { atHome, logIn, onScreen, open, tap } from '../hands.ts';

test('menus open their services, and return to where the customer came from', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'Services');
  // The second time, the customer is there already.
  for (let time = 0; time < 2; time += 1) {
    await tap(page, 'Menu');
    await tap(page, 'Transfer money');
    await onScreen(page, 'TransferHamburgerMenu');
  }
  await tap(page, 'Fund transfer');
  await onScreen(page, 'TransferMenu');
  // Opening the transfer menu twice must not put it on the way back twice: one step back leads
  // from TransferMenu to it, and the next one to Services.
  await tap(page, 'Back');
  await onScreen(page, 'TransferHamburgerMenu');
  await tap(page, 'Back');
  await onScreen(page, 'Services');

  await tap(page, 'Back');
  await atHome(page);

  // The service has been open before, without its menu.
  await open(page, 'DematMenu');
  await tap(page, 'Menu');
  await tap(page, 'Services');
  await tap(page, 'Demat');
  await onScreen(page, 'DematMenu');
  // DematMenu was first opened straight from the dashboard. Back has to follow the latest way in,
  // which is Services.
  await tap(page, 'Back');
  await onScreen(page, 'Services');
});

test('an item of a menu opens the service that it names', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // The title falls back to the item's label. A third entry is needed only where the heading
  // differs, so 'View payee list' has to open a page headed 'Payees'.
  for (const [menu, item, title = item] of [
    ['Settings', 'Change login PIN'],
    ['Settings', 'Change MPIN'],
    ['Settings', 'Change OTP mode'],
    ['TransferHamburgerMenu', 'View payee list', 'Payees'],
    ['TransferHamburgerMenu', 'Domestic transfer enquiry'],
    ['TransferHamburgerMenu', 'Manage favourites', 'Favourites'],
    ['Utilities', 'Forex Rate Convertor'],
    ['Services', 'Alerts', 'Your alerts'],
  ] as const) {
    await open(page, menu);
    await tap(page, item);
    await expect(page.locator('.pt-page-current h1')).toHaveText(title);
  }
});

test("a customer who has rated the app isn't asked again", async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  for (const hasRated of [false, true]) {
    // The flag is set before the screens are opened and their menu is drawn. The round with false
    // comes first, to show that 'Rate us' is there at all.
    await page.evaluate((value) => Object.assign(globalThis, { submitbtnclicked: value }), hasRated);
    for (const screen of ['Requests', 'DownloadMenu'] as const) {
      await open(page, screen);
      await tap(page, 'Menu');
      // This proves that the side menu is open. Without it, the check for a hidden 'Rate us' would
      // pass at once, before the menu has appeared.
      await expect(page.getByRole('button', { name: 'Log out' })).toBeVisible();
      await expect(page.getByRole('button', { name: 'Rate us' })).toBeVisible({ visible: !hasRated });
    }
  }
});

test("the services menu shows the bank's answers", async ({ desk, openApp }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'Services');
  const message = page.locator('#popup_content');
  // An empty text and an empty list of accounts both come in answers without an error, and the app
  // puts its own words in their place. Where the bank gives a text, that text is shown.
  const cases = [
    ['CallBackService', { OMBRINMOBRES: { Response: '' } }, 'No information found.'],
    ['CallBackService', { OMBRINMOBRES: { Response: 'We will call at 5.' } }, 'We will call at 5.'],
    [
      'PFMSEPAInitValidator',
      { PFMSAuthorizationResp: { statusCode: '0', response: { CASAAccountArray: [] } } },
      'No eligible deposit accounts found.',
    ],
    [
      'PFMSEPAInitValidator',
      {
        PFMSAuthorizationResp: {
          statusCode: '1',
          errorCode: 'VYL-ACTIONS-ERR',
          errorMessage: 'Closed today.',
        },
      },
      'Closed today.',
    ],
  ] as const;
  for (const [service, body, text] of cases) {
    desk.bank.orderFault(testId, service, { body });
    const isCall = service === 'CallBackService';
    await tap(page, isCall ? 'Ask the bank to call you' : 'Authorise government payments');
    await expect(message).toContainText(text);
    // The popup has to go before the next round, which taps an item of the screen behind it.
    await page.locator('#popup_ok').tap();
    await onScreen(page, 'Services');
  }
});

test('a customer who returns finds their search, and can leave a list before it arrives', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'ViewBeneficiary');
  const search = page.getByRole('searchbox').filter({ visible: true });
  await search.fill('ravi');
  await tap(page, /Ravi Menon/);
  await onScreen(page, 'TransferWithin');
  await tap(page, 'Back');
  await onScreen(page, 'ViewBeneficiary');
  await expect(search).toHaveValue('ravi');
  // The text in the field alone wouldn't prove that the list is filtered again, so the visible
  // rows are counted too.
  await expect(page.locator('.pt-page-current .list-row:visible')).toHaveCount(1);

  // This promise never settles, so the favourites can't arrive while the test runs.
  await holdBack(page, 'Favorite_Query', () => new Promise(() => {}));
  await page.evaluate(() => fernlight.app.launchRecharge());
  // The back key may be pressed only once this page is the current one. Any earlier, it would
  // leave ViewBeneficiary instead.
  await expect(page.locator('.pt-page-current #scr_FavoriteRecharges_main')).toBeVisible();
  await onPhone(page, (phone) => phone.pressBack());
  await onScreen(page, 'ViewBeneficiary');
});

test("the app's loans have a menu, which returns to the dashboard", async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'ApplyNowMenu');
  await expect(page.getByRole('button', { name: 'Pre-Approved Loans' })).toBeVisible();
  await tap(page, 'Back');
  await atHome(page);
});
