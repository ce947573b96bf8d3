/*
 * Checks where the labels and tiles of the dashboard lead. Two tests call watch, which swaps the
 * app's functions for opening screens, showing messages and sending requests with recorders that
 * fill one array in the page. There tap empties this array, launches a label and returns what was
 * recorded. Because the recorders stop real navigation, watch has to follow the login. The other
 * two tests leave the app as it is and look at the screens that open.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { logIn, onScreen, open, read } from '../hands.ts';

/** Records what the app would do from here on: screens, messages, requests to the bank. */
async function watch(page: Page): Promise<void> {
  await page.evaluate(() => {
    const { data, plugin, util } = fernlight;
    const steps: string[] = [];
    // Later evaluate calls share no variables with this one, so the array has to hang on the
    // page's global object.
    Object.assign(globalThis, { steps });
    // Nothing opens here, but the current screen id still changes, so code that reads it goes on
    // as if the screen had opened.
    util.launchScreen = (id) => {
      steps.push(`opens ${id}`);
      data.scrid = id;
    };
    util.displayMessage = (code: string, text?: unknown) => {
      steps.push(`says ${code}${typeof text === 'string' ? ` ${text}` : ''}`);
    };
    plugin.carryRequest = ({ name }) => {
      steps.push(`asks ${name}`);
    };
  });
}

/** Returns what a label does, starting from the dashboard. */
function tap(page: Page, label: string): Promise<string[]> {
  return page.evaluate(async (name) => {
    const { steps } = globalThis as unknown as { steps: string[] };
    // Emptied in place, because the recorders hold this very array; a new one would stay empty
    // while they fill the old.
    steps.length = 0;
    // A recorded launch leaves its own id here. Without the reset the next label would start from
    // that screen instead of the dashboard.
    fernlight.data.scrid = 'LandingPage';
    fernlight.app.launchMenu(name);
    // The app may ask the phone first.
    for (let wait = 0; steps.length === 0 && wait < 50; wait += 1) {
      // Fifty pauses of 20 ms give the app about a second. The loop ends with the first recorded
      // step, and a label that does nothing returns an empty list.
      await new Promise((go) => setTimeout(go, 20));
    }
    return [...steps];
  }, label);
}

test('a service that the bank has closed says so instead of opening', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await watch(page);
  await page.evaluate(() =>
    Object.assign(Qzr, { blocklistpage: ['FASTAG'], blocklistmsg: ['Back at 6 pm.'] }),
  );
  // The whole list is compared, so a service that gave its message and then opened anyway would
  // fail.
  expect(await tap(page, 'FasTag')).toEqual(['says PLQ-INFORMATION Back at 6 pm.']);
});

test("the pay panel closes before a tapped service opens; UPI checks an iPhone's connection", async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser, device: 'IOS', connection: 'WIFI' });
  await logIn(page);
  await watch(page);
  await page.getByRole('button', { name: 'Pay', exact: true }).tap();
  await page.locator('#PayModal_main_div').getByRole('button', { name: 'Fund Transfer' }).tap();
  await expect(page.locator('dialog[open]')).toHaveCount(0);
  // Polled, since the service may open only after the panel has closed. Equality also shows that
  // the tap on Pay recorded no step of its own.
  await expect
    .poll(() => page.evaluate(() => (globalThis as unknown as { steps: string[] }).steps))
    .toEqual(['opens TransferMenu']);

  const refusal = 'says PLQ-ERROR Please make sure you enable only mobile data for connection.';
  for (const [onlyMobileData, isRefused] of [
    ['Y', true],
    ['N', false],
  ] as const) {
    // The same phone on WIFI is refused with Y and let through with N, so the answer hangs on this
    // setting and not on the connection alone.
    await page.evaluate((UPITXN_MOBILEDATA_ONLY) => {
      globalThis.inAppUpgrade = { AppDetailsRes: { UPITXN_MOBILEDATA_ONLY } };
    }, onlyMobileData);
    // Looks for the refusal alone; the other steps of the tap are left open.
    expect((await tap(page, 'UPI')).includes(refusal)).toBe(isRefused);
  }
});

test('a second tap on UPI does nothing while an iPhone identifies itself', async ({ openApp }) => {
  const page = await openApp({ users: demoUser, device: 'IOS' });
  // Set up before the login, so that a check sent that early would count as well.
  const asked = requestsTo(page, 'UPIDeviceRegnCheck');
  await logIn(page);
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  // Two clicks in quick succession; the single request counted below shows that the second one
  // started nothing.
  await page.getByRole('button', { name: 'UPI', exact: true }).first().dblclick();
  await onScreen(page, 'UPI_Menu');
  expect(asked).toHaveLength(1);
});

test('a tile opens the service that it names', async ({ openApp }) => {
  // Triples the time limit, because sixteen services are opened one after another.
  test.slow();
  const page = await openApp({ users: demoUser });
  await logIn(page);
  for (const [tile, title] of [
    ['TD Closure', 'Close fixed deposit'],
    ['RD Closure', 'Close recurring deposit'],
    ['Flexi RD Topup', 'Top up recurring deposit'],
    ['RD Advance Payment', 'Pay instalments in advance'],
    ['Form 15G/H', 'Form 15G/H'],
    ['Form 16 A', 'Form 16A'],
    ['Deposit Loan', 'Deposit loan'],
    ['Online Gold Loan', 'Gold loans'],
    ['Apply for Loans', 'Apply for loans'],
    ['SI Maintanence', 'Standing instructions'],
    ['Cheque Services', 'Cheque services'],
    ['Bill Payment', 'Bill Pay'],
    ['Pay Contacts', 'Pay contacts'],
    ['E-Asba', 'Bid for new shares'],
    ['Remind Me', 'Special dates'],
    ['Alerts', 'Change alerts'],
  ]) {
    // Launched by label instead of by a tap, so the tile need not be among those on this
    // customer's dashboard.
    await page.evaluate((label) => fernlight.app.launchMenu(label), tile);
    await expect(page.locator('.pt-page-current h1')).toHaveText(title);
    await open(page, 'LandingPage');
  }
  // The bank has another name for this one.
  await page.getByRole('button', { name: 'Help See all' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Digital Re-KYC' }).click();
  await read(page, /already KYC Compliant/);
  // A tap in a category opens the service as well, unless the customer is moving the tiles.
  await page.getByRole('button', { name: 'Loans See all' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Apply for Loans' }).click();
  await onScreen(page, 'ApplyNowMenu');
});
