/*
 * Follows a customer through the list of favourites: reading details, paying and removing. The
 * tests prepare the bank first, either by ordering the answers to named requests or by adding to
 * the list that it has saved, and then open the list with launchFavorites. Orders are tied to the
 * phone by the test's id and have to be placed before the step that sends the request. What the
 * app sends back is checked only for removal; the rest is read from the screen.
 */
import type { Page } from '@playwright/test';
import type { Favourite } from '../../src/bank/favourites.ts';
import { saved } from '../../standin/bank/services/favourites.ts';
import { demoUser, expect, test } from '../desk.ts';
import { logIn, onScreen, read, tap } from '../hands.ts';

/**
 * The overrides are spread last, so they win over the defaults, and a test names only what matters
 * to it.
 */
const favourite = (favid: string, nickname: string, more: Partial<Favourite> = {}): Favourite => ({
  favid,
  nickname,
  custid: '76543201',
  moduletype: 'OWN',
  fromaccount: '50200011223344',
  toaccount: '50100087654321',
  amount: 1500,
  field1: 'Asha Rao',
  ...more,
});

/**
 * Matches any part of a row's text, so a nickname must not occur in another row.
 */
const row = (page: Page, name: string) => page.locator('.list-row', { hasText: name });

test('a favourite opens its payment filled in, and Back returns to the list', async ({ desk, openApp }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // An amount formatted twice for such a phone would become 1,50.
  await page.evaluate(() => Object.assign(fernlight.user, { decimalseperator: ',', thousandseperator: '.' }));
  const recharge = { moduletype: 'RCHGMOBILE', toaccount: 'Vayu Mobile', field1: 'VAYP' };
  const old = favourite('9', 'Old', { moduletype: 'IMPS_MMID' });
  const tbMbFavourite = [favourite('7', 'Pot'), favourite('8', 'Phone', recharge), old];
  for (let time = 0; time < 2; time += 1) {
    desk.bank.orderFault(testId, 'Favorite_Query', { body: { tbMbFavourite } });
  }
  await page.evaluate(() => fernlight.app.launchFavorites());
  // All of the customer's own accounts have the same name.
  await expect(row(page, 'Pot')).toContainText('Asha Rao, 50100087654321');
  await row(page, 'Phone').getByRole('button', { name: 'Details' }).tap();
  await expect(page.locator('#favouriteRows')).toContainText('Operator NameVayu Mobile');
  await page.getByRole('button', { name: 'Close' }).tap();
  await row(page, 'Old').getByRole('button', { name: 'Details' }).tap();
  // A favourite of the kind IMPS_MMID can be read but not paid.
  await expect(page.getByRole('button', { name: 'Pay', exact: true })).toBeHidden();
  await page.getByRole('button', { name: 'Close' }).tap();
  // The payment can be reached from the details or by the row itself, and both must fill in the
  // amount alike: 1500 becomes 1.500,00 with these separators.
  for (const way of ['details', 'row']) {
    if (way === 'row') await row(page, 'Pot').getByRole('button', { name: 'Pot' }).tap();
    else {
      await row(page, 'Pot').getByRole('button', { name: 'Details' }).tap();
      await tap(page, 'Pay');
    }
    await expect(page.getByLabel('Amount')).toHaveValue('1.500,00');
    await tap(page, 'Back');
    await onScreen(page, 'Favourites');
  }
});

test('each kind of favourite opens its own payment', async ({ desk, openApp }, { testId }) => {
  const page = await openApp({ users: demoUser });
  const screens = {
    WITHIN: 'TransferWithin',
    NEFT: 'TransferOtherAcc',
    MMID: 'TransferImpsMmid',
    RCHGDTH: 'DTHRecharge',
    RCHGMOBILE: 'MobileRecharge',
  };
  const kinds = Object.keys(screens);
  // These go into the bank's own list, so each launch in the loop below finds them without an
  // order of its own.
  saved(desk.bank.phone(testId)).push(
    ...kinds.map((kind) => favourite(kind, kind, { moduletype: kind, field3: '9845067890' })),
  );
  await logIn(page);
  for (const [kind, screen] of Object.entries(screens)) {
    await page.evaluate(() => fernlight.app.launchFavorites());
    // The nickname is the kind, and the anchor accepts it only at the start of a name.
    await tap(page, new RegExp(`^${kind}`));
    await onScreen(page, screen);
  }
});

test('the removed favourite is the one the customer was asked about; the others stay as shown', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const byBank = { moduletype: 'MMID', toaccount: '9123000' };
  const card = { moduletype: 'IBP', toaccount: 'LAKE', field3: 'Credit Card', field4: '4006661234560000' };
  const list = [favourite('7', 'Pot', card), favourite('8', 'Ravi', byBank), favourite('9', 'Rent')];
  desk.bank.orderFault(testId, 'FetchIMPSBankName', {
    body: { IMPSBankName: [{ NBIN: '9123000', BANK_NAM: 'Sagar Bank' }] },
  });
  desk.bank.orderFault(testId, 'Favorite_Query', { body: { tbMbFavourite: list } });
  // The answer after the removal: the first two favourites, without Rent.
  desk.bank.orderFault(testId, 'Favorite_Query', { body: { tbMbFavourite: list.slice(0, 2) } });
  // Collects the ids from the requests that really leave the page, so it also shows that the
  // cancelled question sent nothing.
  const deleted: string[] = [];
  page.on('request', (request) => {
    const text = request.postData();
    if (text?.includes('"interfaceId":"Favorite_Delete"')) {
      deleted.push(JSON.parse(text).fernlightBody.tbMbFavourite.favid);
    }
  });
  await page.evaluate(() => fernlight.app.launchFavorites());
  await row(page, 'Rent').getByRole('button', { name: 'Details' }).tap();
  await page.getByRole('button', { name: 'Remove' }).tap();
  await page.locator('#popup_cancel').tap();
  await page.getByRole('button', { name: 'Remove' }).tap();
  // The list may change while the question is open.
  await page.evaluate(() => fernlight.data.scrdata.tbMbFavourite.reverse());
  // Position 2 held Rent with id 9 when the question was asked. Reversed, it holds Pot with id 7,
  // which a removal by position would send.
  await page.locator('#popup_ok').tap();
  await read(page, /Selected Favourite removed successfully/);
  expect(deleted).toEqual(['9']);
  await expect(row(page, 'Rent')).toBeHidden();
  await expect(row(page, 'Pot')).toContainText('₹1,500.00');
  await row(page, 'Ravi').getByRole('button', { name: 'Details' }).tap();
  // Ravi's toaccount is the NBIN 9123000 of the ordered answer, which gives the name. It has to be
  // there still after the list was loaded again.
  await expect(page.locator('#favouriteRows')).toContainText('Sagar Bank');
  await page.getByRole('button', { name: 'Close' }).tap();
  await row(page, 'Pot').getByRole('button', { name: 'Details' }).tap();
  // Of the card's 16 digits the first four and the last four are shown, with eight x between them.
  await expect(page.locator('#favouriteRows')).toContainText('Credit Card4006xxxxxxxx0000');

  // It has been removed on another phone.
  desk.bank.orderFault(testId, 'Favorite_Delete', { code: 'VYL-DB', message: 'No such favourite.' });
  // This time the list is a bare object and not an array with one entry. Although the removal
  // fails, the list must follow the bank, so Pot goes.
  desk.bank.orderFault(testId, 'Favorite_Query', { body: { tbMbFavourite: list[1] } });
  // The details of Pot are still open from the step above, so this removes Pot.
  await page.getByRole('button', { name: 'Remove' }).tap();
  await page.locator('#popup_ok').tap();
  await read(page, 'No such favourite.');
  await expect(row(page, 'Pot')).toBeHidden();
});
