/*
 * Checks the search of the dashboard: which rows a text finds, in which order, and which screen a
 * row opens. The list of services comes from the bank through SearchMasterService, so two tests
 * make that reply fail or wait, and they arrange this before the app opens and can ask for it. The
 * last test uses no page and compares the list itself with the menus.
 */
import { actionsOf } from '../../src/kit/menu/menu.ts';
import { searchList } from '../../standin/bank/service.ts';
import { allMenus } from '../areas.ts';
import { demoUser, expect, holdBack, test } from '../desk.ts';
import { atHome, logIn, onScreen, open } from '../hands.ts';

test('a service is found by what customers call it, opens, and leads back', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.getByRole('button', { name: 'Search for a service' }).tap();
  const field = page.locator('#searchinput');
  await expect(field).toBeFocused();
  const results = page.locator('#searchList_list_div button:visible');

  // A single letter lists nothing, and unlike the unknown word below it isn't tested for a
  // message.
  await field.fill('q');
  await expect(results).toHaveCount(0);
  await field.fill('quokka');
  await expect(page.getByText('No service found')).toBeVisible();
  await field.fill('rd');
  // An array asks for exactly as many rows as it has entries. The row Credit card has the letters
  // rd too, but at the end of a word, and must not appear.
  await expect(results).toContainText([/^Close a recurring/]);
  // Nor do letters in a hidden name count.
  await field.fill('tax');
  await expect(results.first()).toBeVisible();
  await expect(results.filter({ hasText: 'transfer limit' })).toHaveCount(0);
  // What most customers look for comes first.
  for (const [text, first] of [
    ['recharge', 'Recharge'],
    ['balance', 'Balance and statement'],
    ['deposit', 'Open a fixed deposit'],
    ['bill', 'Pay a bill'],
    ['credit card', 'Credit card'],
  ]) {
    await field.fill(text);
    await expect(results.first()).toHaveText(first);
  }
  await field.fill('recurring deposit');
  // The order counts here: opening comes before paying more, and closing comes last.
  await expect(results).toHaveText([/^Open/, /^Pay more/, /^Close/]);
  await field.fill('BENEFICIARY');
  await expect(results).toHaveText(['Send money']);
  // A tap on a locator fails if it matches several elements, so this relies on the single row
  // checked above.
  await results.tap();
  await onScreen(page, 'TransferMenu');
  await page.evaluate(() => backPressed());
  await atHome(page);

  // Also a screen that belongs to a menu.
  await page.getByRole('button', { name: 'Search for a service' }).tap();
  await field.fill('mmid');
  await expect(results).toHaveText([/^Get/, /^See/, /^Cancel/, /^Account/]);
  // Counted from zero, so this is the third row, the one that begins with Cancel.
  await results.nth(2).tap();
  await onScreen(page, 'MMIDCancel');
  await page.evaluate(() => backPressed());
  await atHome(page);

  // An empty search closes when the customer leaves its field.
  await page.getByRole('button', { name: 'Search for a service' }).tap();
  await field.blur();
  await expect(page.locator('dialog[open]')).toHaveCount(0);
});

test('a search without its list says so instead of finding nothing, and fetches the list again', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  // Once for the login screen, once for the dashboard.
  for (let times = 2; times > 0; times--) desk.bank.orderFault(testId, 'SearchMasterService', 'unreachable');
  // The customer is faster than the bank.
  const hasBegun = page.locator('#searchinput:focus').waitFor({ timeout: 0 });
  await holdBack(page, 'SearchMasterService', () => hasBegun);
  await openApp({ users: demoUser });
  await logIn(page);
  await page.getByRole('button', { name: 'Search for a service' }).tap();
  await page.getByRole('dialog').getByRole('button', { name: 'Try again' }).tap();
  await page.locator('#searchinput').fill('BENEFICIARY');
  await expect(page.locator('#searchList_list_div button:visible')).toHaveText(['Send money']);
});

test('a search begun before the list arrives waits for it, and a tap opens the right row even if the list comes twice', async ({
  openApp,
  page,
}) => {
  // Collects one function for each request that waits; calling it lets that reply through. So the
  // test decides when each copy of the list arrives.
  const held: (() => void)[] = [];
  await holdBack(page, 'SearchMasterService', () => new Promise<void>((answer) => held.push(answer)));
  await openApp({ users: demoUser });
  await logIn(page);
  // Leaving the dashboard and coming back leads to the second copy of the list; two requests have
  // to be waiting before the search begins.
  await open(page, 'Settings');
  await open(page, 'LandingPage');
  await expect.poll(() => held.length).toBe(2);
  await page.getByRole('button', { name: 'Search for a service' }).tap();
  await page.locator('#searchinput').fill('BENEFICIARY');
  // While the list is on its way, the search must not claim that there is no such service.
  await expect(page.getByText('No service found')).toBeHidden();
  const results = page.locator('#searchList_list_div button:visible');
  for (const answer of held) {
    // The wait starts before the reply is released, otherwise a fast reply could pass unnoticed.
    const arrival = page.waitForResponse((response) =>
      /Searchmaster/i.test(response.request().postData() ?? ''),
    );
    answer();
    await arrival;
    // Checked after each copy: the first must fill the search already begun, the second must not
    // double its row.
    await expect(results).toHaveText(['Send money']);
  }
  await results.tap();
  await onScreen(page, 'TransferMenu');
});

test('the search has every row of the menus', async () => {
  const searched = searchList.map(({ action }) => action);
  const items = (await allMenus()).flatMap(([, { items }]) => Object.values(items).flat());
  // A menu row may have several actions; it counts as found if the search knows at least one of
  // them.
  const missed = items.filter((item) => !actionsOf(item).some((name) => searched.includes(name)));
  // Comparing labels instead of a count makes a failure name the rows that are missing.
  expect(missed.map(({ label }) => label)).toEqual([]);
});
