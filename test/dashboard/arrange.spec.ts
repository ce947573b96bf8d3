/*
 * Rearranges the service tiles of one dashboard category and checks what the customer sees, what
 * is sent to the bank and what survives. The helpers read the tiles on show and press buttons in
 * the open dialog. A change goes through See all, Edit, one tile out, another in, and Save; only
 * then may the dashboard differ. The tests also cover a reset, a label without a tile and a bank
 * that refuses.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { logIn } from '../hands.ts';

const menuOf = (page: Page) => page.getByRole('dialog');
/**
 * Reads the tiles as they are at that moment, without waiting, so callers poll where a change may
 * still be under way.
 */
const tiles = (page: Page, place: string) =>
  page.locator(`${place} .tile`).filter({ visible: true }).allTextContents();
const travel = (page: Page) => tiles(page, '#categories_list_div li:has(h2:has-text("Travel and shopping"))');
const open = (page: Page, category: string) =>
  page.getByRole('button', { name: `${category} See all` }).click();
const tap = (page: Page, name: string) => menuOf(page).getByRole('button', { name, exact: true }).click();

test("a moved tile stays where the customer wants it, until the bank's order is restored", async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // Must be read before anything moves, since the reset at the end is measured against it.
  const bankOrder = await travel(page);
  // No service is lost if a category has many.
  await page.evaluate(() => {
    // Lengthens the list in the page's memory only, so that the category has far more services
    // than the dashboard shows. The leading comma joins the new labels to the old ones.
    const rows = QzrNewuserPreferencesArr.userPreferenceRes!;
    rows.find(({ header }) => header === 'Travel and shopping')!.seeMoreDisplay +=
      ',Trains,FasTag,Recharge,Calculator,Rates,Demat,Invest,UPI,Cards,Deposits,Accounts';
  });
  const search = async () => {
    await page.getByRole('button', { name: 'Search for a service' }).click();
    await page.locator('#searchinput').fill('mpin');
    await expect(menuOf(page).getByRole('button', { name: 'Change the MPIN' })).toBeVisible();
    await page.evaluate(() => backPressed());
  };
  await search();
  await open(page, 'Travel and shopping');
  await tap(page, 'Edit');
  // The dashboard shows four, so one must make room first.
  await expect(menuOf(page).getByRole('button', { name: 'Cabs' })).toBeDisabled();
  // Takes the tile off the dashboard. With three left, saving is blocked; Cabs fills the free
  // place at the end, which gives the order expected below.
  await tap(page, 'Flights');
  await expect(menuOf(page).getByRole('button', { name: 'Save' })).toBeDisabled();
  await tap(page, 'Cabs');
  await tap(page, 'Save');
  await expect(menuOf(page)).toHaveCount(0);
  const ownOrder = ['Hotels', 'Bus', 'QZR Bazaro', 'Cabs'];
  await expect.poll(() => travel(page)).toEqual(ownOrder);
  // A search restores nothing but its own list.
  await search();
  await open(page, 'Travel and shopping');
  expect(await travel(page)).toEqual(ownOrder);

  // A reload empties the page's memory, so the order has to come back from where it was saved.
  await page.reload();
  await logIn(page);
  await expect.poll(() => travel(page)).toEqual(ownOrder);
  await open(page, 'Travel and shopping');
  // The tile that made room was not dropped: it went to the end of the further services.
  expect((await tiles(page, '#furtherServices')).at(-1)).toBe('Flights');
  await page.evaluate(() => backPressed());

  await page.getByRole('button', { name: 'more', exact: true }).click();
  await expect(menuOf(page).getByRole('button', { name: 'Edit' })).toHaveCount(0);
  await tap(page, 'Reset Menu');
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect.poll(() => travel(page)).toEqual(bankOrder);
});

test('a label that this version does not know yet leaves its place to another service', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(() => {
    const row = QzrNewuserPreferencesArr.userPreferenceRes!.find(
      ({ header }) => header === 'Travel and shopping',
    )!;
    // The label has no tile, so only three are on show and Cabs can be added without taking one
    // away first.
    row.dashboardDisplay = row.dashboardDisplay.replace('Flights', 'Space travel');
  });
  const changes = requestsTo(page, 'GetNewUserPreferences');
  await open(page, 'Travel and shopping');
  await tap(page, 'Edit');
  await tap(page, 'Cabs');
  await tap(page, 'Save');
  await expect(menuOf(page)).toHaveCount(0);
  // The unknown label gives up its place but is sent back at the end of the other list, so it
  // isn't lost.
  expect(changes[0].UserPreference).toMatchObject({
    DashboardDisplay: 'Hotels,Bus,QZR Bazaro,Cabs',
    SeeMoreDisplay: expect.stringMatching(/,Space travel$/),
  });
});

test('unsaved changes leave the dashboard as it was', async ({ desk, openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const order = await travel(page);
  const requests = requestsTo(page, 'GetNewUserPreferences');
  const deviceId = await page.evaluate(() => fernlight.plugin.deviceId());
  // The cast lets the tests order faults that the bank's declared type may not accept.
  const refuse = (fault: object) => desk.bank.orderFault(deviceId, 'GetNewUserPreferences', fault as never);
  const moveFlights = async () => {
    await open(page, 'Travel and shopping');
    await tap(page, 'Edit');
    await tap(page, 'Flights');
    await tap(page, 'Cabs');
  };

  await moveFlights();
  // Leaves the category with the move made but not saved.
  await page.evaluate(() => backPressed());
  await expect.poll(() => travel(page)).toEqual(order);

  // After a refusal the category closes. After any other failure the customer can save again.
  const answers: [fault: object, text: string, isOpen: boolean][] = [
    [{ body: { Status: 'Failure', ErrorMessage: 'Not these four.' } }, 'Not these four.', false],
    [{ code: 'VYL-FM-EX-038' }, '', true],
  ];
  // Every round needs a closed category and the original order. The refusal comes first because it
  // closes the category; the failure that leaves it open has to be the last.
  for (const [fault, text, isOpen] of answers) {
    refuse(fault);
    await moveFlights();
    await tap(page, 'Save');
    // The second text is empty and matches whatever the popup says, so that round checks only that
    // there is one.
    await expect(page.locator('#popup_content')).toContainText(text);
    await page.locator('#popup_ok').click();
    await expect(page.locator('#seeMore_main_div')).toBeVisible({ visible: isOpen });
    await expect.poll(() => travel(page)).toEqual(order);
  }
  // Two attempts to save, two requests. The change abandoned at the start sent none.
  expect(requests).toHaveLength(2);

  // An arrangement without a single tile doesn't count.
  refuse({ body: { Status: 'Success', userPreferenceRes: '' } });
  // The last failure left the category open, and it has to close before the menu can be reached.
  await page.evaluate(() => backPressed());
  await page.getByRole('button', { name: 'more', exact: true }).click();
  await tap(page, 'Reset Menu');
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.locator('#popup_content')).toContainText('Error while processing request.');
  await page.locator('#popup_ok').click();
  // The empty arrangement was refused, so it must not have replaced the one in memory.
  expect(await page.evaluate(() => QzrNewuserPreferencesArr.userPreferenceRes)).not.toEqual([]);
});
