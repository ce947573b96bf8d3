/*
 * Checks the map of nearby branches and machines: first the distance formula alone, then the
 * screen in a browser page. The tests steer it from two sides: `onPhone` reads or changes the
 * phone's position, connection and opened links, while `orderFault` sets the places that the bank
 * returns. Both must be set before the tap or visit that uses them. Places are checked through
 * their markers and popups, so the map's background isn't needed.
 */
import type { Page } from '@playwright/test';
import { CalculateBranchdistance } from '../../src/screens/branches/nearby.ts';
import { demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import { message, onScreen, open, tap } from '../hands.ts';

const marker = (page: Page, name: string) =>
  page.locator('#mapCol_sec_col_div').getByRole('button', { name });

/**
 * Requests for map tiles are cut off, so the tests don't depend on a map server. The route must be
 * there before the screen opens and asks for them.
 */
async function openLocator(page: Page): Promise<void> {
  await page.route(/tile/, (route) => route.abort());
  await open(page, 'LocatorMenu');
}

/** A place this many degrees north of the phone, as the bank sends it. */
const north = (degrees: number, name: string) => ({
  BRANCH_NAME: name,
  ATM_ADDRESS: `${name} Road`,
  // The record has a field for each kind of place.
  BRANCH_ADDRESS: {},
  PINCODE: '560001',
  LATITUDE: String(12.9716 + degrees),
  LONGITUDE: '77.5946',
});

test('distances roughly follow the streets', () => {
  // Two equal points are already 0.22 apart. A step of 0.01 degrees north is about 1.11 km, so 'K'
  // gives 1.11 + 0.22 = 1.33. In nautical miles it is about 0.60, so 'N' gives 0.82: the 0.22 is
  // added in either unit without conversion.
  const distance = (degrees: number, unit: string) =>
    CalculateBranchdistance(12.97, 77.59, 12.97 + degrees, 77.59, unit);
  expect([distance(0, 'K'), distance(0.01, 'K'), distance(0.01, 'N'), distance(0.01, '')]).toEqual([
    0.22, 1.33, 0.82, 0.91,
  ]);
});

test('the map shows places near the phone, with directions', async ({ desk, openApp }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await openLocator(page);
  await marker(page, 'Church Street').tap();
  await expect(page.locator('.leaflet-popup')).toContainText('ground floor of the metro station');
  // Once the places are shown, the phone must have stopped looking for its position.
  await expect.poll(() => onPhone(page, (phone) => phone.isLocating)).toBe(false);
  await tap(page, 'Directions');
  await expect.poll(() => onPhone(page, (phone) => phone.opened.length)).toBe(1);
  const [link] = await onPhone(page, (phone) => phone.opened);
  const way = new URL(link).searchParams;
  // The way starts at the phone's own position and ends at the marker that was tapped.
  expect([way.get('origin'), way.get('destination')]).toEqual([
    '(12.9716, 77.5946)',
    expect.stringMatching(/^\(12\.97\d+, 77\.6055\)$/),
  ]);
  // Without a map app, the browser shows them.
  await page.evaluate(() => Reflect.deleteProperty(NSService, 'nativeServiceExt'));
  await tap(page, 'Directions');
  // The browser must get the very same link, so the list now holds it twice.
  await expect.poll(() => onPhone(page, (phone) => phone.opened)).toEqual([link, link]);

  // Just within and just outside the radius; a single machine for cash counts as none.
  const cases = [
    ['ATMs', 'ATMLocator', [north(0.0248, 'Near'), north(0.0251, 'Far')], ''],
    ['Branches', 'BranchLocator', [north(0.0428, 'Near'), north(0.0431, 'Far')], ''],
    ['Branches', 'BranchLocator', [north(0.0431, 'Far')], 'No nearby branch found.'],
    ['Cash deposit', 'CDMLocator', [north(0, 'Near')], 'No nearby CDM found.'],
  ] as const;
  // One degree north is about 111.19 km. With the 0.22 from the test above, 0.0248 degrees gives
  // 2.98 km and 0.0251 gives 3.01, on either side of 3 km for ATMs. For branches, 0.0428 gives
  // 4.98 and 0.0431 gives 5.01, on either side of 5 km.
  for (const [kind, service, body, none] of cases) {
    desk.bank.orderFault(testId, service, { body });
    await tap(page, kind);
    if (none) {
      await expect(message(page)).toContainText(none);
      // The message has to be closed before the next kind can be tapped.
      await page.locator('#popup_ok').tap();
    }
    await expect(marker(page, 'Near')).toHaveCount(none ? 0 : 1);
    if (!none) {
      await marker(page, 'Near').tap();
      await expect(page.locator('.leaflet-popup')).toContainText('Near Road');
    }
    // By now the near place or the message has been seen, so a missing far marker isn't just one
    // that hasn't been drawn yet.
    await expect(marker(page, 'Far')).toHaveCount(0);
    await expect(marker(page, 'Current Location')).toBeVisible();
    const name = { ATMLocator: 'ATM', BranchLocator: 'BRANCH', CDMLocator: 'CDM' }[service];
    await expect(page.locator('#ButtonText')).toHaveText(`CHOOSE YOUR ${name}`);
  }
});

test('an iPhone shows the way from the customer to the place in its own maps', async ({ openApp }) => {
  const page = await openApp({ users: demoUser, device: 'IOS' });
  await openLocator(page);
  await page.evaluate(() => {
    // Keeps the link on the body instead of opening it, where the test can read it from outside
    // the page.
    window.open = (link) => {
      document.body.dataset.link = String(link);
      return null;
    };
  });
  await marker(page, 'Church Street').tap();
  await tap(page, 'Directions');
  await expect(page.locator('body')).toHaveAttribute(
    'data-link',
    /^maps:.*&saddr=12\.9716%2C77\.5946&daddr=12\.97\d+%2C%2077\.6055&/,
  );
});

test('asking for other places while the map zooms, or leaving it, raises no error', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  // The zoom has to be animated here, or the wait for the animation's class would run out.
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  const errors: Error[] = [];
  page.on('pageerror', (error) => errors.push(error));
  await openLocator(page);
  // Leaving the screen comes last, because each pass starts with the map in view.
  for (const goOn of [() => tap(page, 'Branches'), () => open(page, 'ContactUs')]) {
    await expect(marker(page, 'Current Location')).toBeVisible();
    // It zooms for a moment only.
    const zooming = page.waitForFunction(() => document.querySelector('.leaflet-zoom-anim'));
    await page.getByRole('button', { name: 'Zoom in' }).click();
    await zooming;
    await goOn();
    // A zoom takes this long.
    await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 300)));
  }
  // Errors thrown in a late step of the zoom count too, which is why each pass waits before this
  // check.
  expect(errors).toEqual([]);
});

test('a place found in the search is shown once; the next visit starts around the phone', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await openLocator(page);
  await tap(page, 'Cash deposit');
  await expect(marker(page, 'MG Road')).toBeVisible();
  await tap(page, 'Search elsewhere');
  await expect(page.locator('#header_title')).toHaveText('Find a cash deposit machine');
  await page.getByRole('tab', { name: 'PIN code' }).click();
  await page.getByLabel('PIN code').fill('560001');
  await tap(page, 'Search');
  await expect(page.getByRole('button', { name: 'MG Road' })).toBeVisible();
  // This branch has none.
  await expect(page.getByRole('button', { name: 'Cubbon Park' })).toHaveCount(0);
  await page.getByRole('button', { name: 'Shivajinagar' }).click();
  await marker(page, 'Shivajinagar').tap();
  await expect(page.locator('.leaflet-popup')).toContainText('Shivajinagar');
  // This marker was on the map before the search, so its absence shows that the found place
  // replaced the earlier ones.
  await expect(marker(page, 'MG Road')).toHaveCount(0);

  // Other kinds are shown around the phone, whose position takes time to find.
  await page.context().grantPermissions(['geolocation']);
  // Holds back the position until the test sends the event 'found', and then reports a failure.
  // All calls wait for the same promise, so one event releases them together.
  await page.evaluate(() => {
    const isFound = new Promise((resolve) => document.addEventListener('found', resolve));
    navigator.geolocation.getCurrentPosition = async (_found, fail) => {
      await isFound;
      fail?.({} as GeolocationPositionError);
    };
  });
  await page.getByRole('button', { name: 'ATMs' }).tap();
  await expect(page.getByText('Finding your location')).toBeVisible();
  // The customer can use the page during that time. The last tap wins.
  await tap(page, 'Branches');
  // Both taps come while the position is still awaited, so the answer for branches must not take
  // the place of the ATMs.
  await tap(page, 'ATMs');
  await page.evaluate(() => document.dispatchEvent(new Event('found')));
  await expect(marker(page, 'Church Street')).toBeVisible();
  await page.context().clearPermissions();

  await tap(page, 'Back');
  await onScreen(page, 'Login');
  // Counting starts here, so the ATM requests made earlier in this test are left out.
  const asked = requestsTo(page, 'ATMLocator');
  await openLocator(page);
  await expect(marker(page, 'Current Location')).toBeVisible();
  await expect(marker(page, 'Devaraja Market')).toHaveCount(0);
  expect(asked).toHaveLength(1);
});

test('without a connection or a position the locator says so', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  const atLogin = async () => {
    await onScreen(page, 'Login');
  };
  // The connection is cut before the locator opens, since opening it is what must bring up the
  // message.
  await onPhone(page, (phone) => {
    phone.connection = 'No-Connection';
  });
  await openLocator(page);
  await expect(message(page)).toContainText(/network|connection/i);
  await onPhone(page, (phone) => {
    phone.connection = 'WIFI';
    phone.position = undefined;
  });
  // Closing this message leads back to the login. The connection is already restored by then, so
  // the next visit fails for want of a position alone.
  await page.locator('#popup_ok').tap();
  await atLogin();

  await openLocator(page);
  await expect(message(page)).toContainText('Unable to Find Your Current Loaction');
  await page.locator('#popup_ok').tap();
  // Unlike without a connection, the customer stays on the locator, and another kind can still be
  // asked for.
  await tap(page, 'ATMs');
  await expect(message(page)).toContainText('No nearby ATM found.');
  await page.locator('#popup_ok').tap();

  await onPhone(page, (phone) => {
    phone.position = { latitude: 12.9716, longitude: 77.5946 };
  });
  // The position is looked up again with each choice: the same tap that found nothing now shows a
  // place, without opening the screen anew.
  await tap(page, 'ATMs');
  await expect(marker(page, 'Church Street')).toBeVisible();
  await tap(page, 'Back');
  await atLogin();
});
