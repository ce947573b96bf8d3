/*
 * Checks the container's page against the app in both directions, then uses the app in a container
 * that offers little. The first test collects member names from the sources and looks for them in
 * the page. The second runs once per device: it checks that the functions listed in the page exist
 * in the running app, then goes from registration through a payment, UPI, a notification and an
 * idle logout to a new login.
 */
import { readdir, readFile } from 'node:fs/promises';
import { expect, onPhone, test } from '../desk.ts';
import {
  answer,
  atHome,
  authorise,
  logIn,
  onScreen,
  passTimeUntil,
  read,
  seeTitle,
  tap,
  typeLoginPin,
} from '../hands.ts';
import { startRegistration } from '../onboarding/hands.ts';
import { typePins } from '../pins/hands.ts';
import { openPayees } from '../transfers/form.ts';
import { enterUpi } from '../upi/home.ts';
import { openBareContainer } from './bareContainer.ts';

const builderPage = await readFile('src/bridge/CONTAINER.md', 'utf8');

/** The first column of the tables under these headings. */
function rowsOf(...headings: string[]): string[] {
  // Splitting needs exactly two hashes and a space, so a `###` part stays within its section. A
  // heading that isn't found gives an empty list, not an error.
  const sections = builderPage
    .split(/^## /m)
    .filter((text) => headings.some((name) => text.startsWith(name)));
  // A row starting with `fernlight.util.launchScreen` in backticks gives that name; header and
  // divider rows don't match.
  return sections.flatMap((text) => [...text.matchAll(/^\| `([\w.]+)`/gm)].map(([, name]) => name));
}

test('the page for builders of a container names each member that the app calls', async () => {
  const rooms = ['src/bridge', 'src/dormant/phone'];
  const files = await Promise.all(
    rooms.map(async (room) => (await readdir(room)).map((name) => `${room}/${name}`)),
  );
  const scripts = files.flat().filter((name) => name.endsWith('.ts'));
  const sources = await Promise.all(scripts.map((name) => readFile(name, 'utf8')));
  // Finds names written as single-quoted literals, as in `askContainer('login'`. A name passed in
  // a variable goes unseen, and a new helper for such calls must be added to this list.
  const calls =
    /(?:member:|(?:askContainer|callContainer|handOver|fromContainer|tellsAppName|tells(?:<[^()]*>)?)\()\s*'(\w+)'/g;
  const called = sources.flatMap((source) => [...source.matchAll(calls)].map(([, name]) => name));
  // Without this floor, a pattern or folder that no longer matched would leave nothing to check
  // and the test would pass. Repeated calls count each time.
  expect(called.length).toBeGreaterThan(100);
  // The backticks demand the whole name, so a row for a longer name doesn't cover a shorter one.
  const missing = called.filter((name) => !builderPage.includes(`\`${name}\``));
  expect(missing, 'CONTAINER.md needs a row for each of these members').toEqual([]);
});

for (const device of ['ANDROID', 'IOS'] as const) {
  test(`a customer registers, pays and sets up UPI in a container with only what it must have (${device})`, async ({
    desk,
    page,
  }, { testId: id }) => {
    // Four minutes, as the whole journey is a single test.
    test.setTimeout(240_000);
    await openBareContainer(page, `${desk.address}/?device=${device}`, { device, id });
    await onScreen(page, 'SignUp');
    const entries = rowsOf('What the container calls');
    expect(entries.length).toBeGreaterThan(10);
    // The names go in as an argument because the function runs in the page and can't see
    // `entries`. The app must have started by then, or its functions wouldn't be there yet.
    const missing = await page.evaluate((names) => {
      // biome-ignore lint/suspicious/noExplicitAny: a container knows the app only by names.
      const find = (name: string) => name.split('.').reduce<any>((owner, member) => owner?.[member], window);
      return names.filter((name) => typeof find(name) !== 'function');
    }, entries);
    expect(missing).toEqual([]);

    // Installed once the first screen is up; from here the page's timers run on Playwright's
    // clock.
    await page.clock.install();
    await startRegistration(page);
    await tap(page, 'Next');
    await passTimeUntil(page, 'RegisterNewType');
    await tap(page, /Internet banking/);
    await page.getByLabel('Password', { exact: true }).fill('Monsoon88');
    await tap(page, 'Verify');
    await onScreen(page, 'SetPassword');
    await typePins(page, ['135790', '135790']);
    await passTimeUntil(page, 'SetPIN');
    await typePins(page, ['2468', '2468']);
    await answer(page, 'PROCEED TO LOGIN');
    await logIn(page);

    await openPayees(page, 'To a payee at this bank');
    await tap(page, /Ravi Menon/);
    await page.locator('#amt_Within').fill('250');
    await tap(page, 'Proceed');
    await tap(page, 'Confirm');
    await authorise(page);
    await seeTitle(page, 'Payment Successful');

    await enterUpi(page);
    await onScreen(page, 'UPICR_SimSlot');
    await tap(page, 'Next');
    await passTimeUntil(page, 'UPI_Menu');

    // `Offers` travels as `T2ZmZXJz`, and the app must decode it to reach `Landing_Offers`.
    const redirectFunction = Buffer.from('Offers').toString('base64');
    await onPhone(page, (phone, sent) => phone.push(sent), { pushId: 1, redirectFunction });
    // Only Android is expected to ask before opening; on iOS the screen follows directly.
    if (device === 'ANDROID') await read(page, /Do you want to open it/);
    await onScreen(page, 'Landing_Offers');

    // The phone keeps its identity, by which the bank knows it at the next login.
    await onPhone(page, (phone) => phone.fireIdleTimer());
    // The idle request that the app left with the container has just been answered, so the session
    // ends without any waiting.
    await read(page, /session/i);
    await onScreen(page, 'Login');
    await typeLoginPin(page);
    await atHome(page);
  });
}
