/*
 * Checks the map with its markers and popups, and the search for the phone's position. The first
 * test draws twice on the same map, opens markers by their names, and then leaves the screen to
 * see that nothing of the map reacts any more. The second replaces the phone's location listener
 * step by step, to answer late or not at all, and moves the page's clock to reach the end of the
 * search.
 */
import type { MapView } from '../../src/kit/map/map.ts';
import { PlaceMap } from '../../src/kit/map/PlaceMap.tsx';
import { expect, onPhone, test } from '../desk.ts';
import { isReady, read } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

const here = { latitude: 12.97, longitude: 77.59 };

test('a map shows the phone and places with texts of their own, as text, and ends with its screen', async ({
  openApp,
}) => {
  const page = await openApp();
  // Map tiles are cut off, so the test doesn't depend on a tile server; the markers are drawn
  // without them.
  await page.route(/tile/, (route) => route.abort());
  await addScreen(page, 'Elsewhere');
  await addScreen(page, 'Places', {
    body: (
      <main class="page-body">
        <PlaceMap id="places" label="Places near you" />
      </main>
    ),
    script: `
      const { showMap, findPhone } = loader.modules['./src/kit/map/map.ts'];
      Object.assign(fernlight.app, { showMap, findPhone });`,
  });
  await launch(page, 'Places');
  const map = page.getByRole('region', { name: 'Places near you' });
  await expect(map).toBeVisible();
  // A function can't be passed into page.evaluate, so the action of each place is added inside the
  // page. It leaves the title in a global, where the test can read which place was tapped.
  const draw = (view: MapView) =>
    page.evaluate((value) => {
      const places = value.places?.map((place) => ({
        ...place,
        action: { label: 'Directions', run: () => Object.assign(globalThis, { way: place.title }) },
      }));
      return fernlight.app.showMap('places', { ...value, places });
    }, view);

  await draw({ here });
  await map.getByRole('button', { name: 'Current Location' }).click();
  await expect(map).toContainText('You are here');

  // Coordinates may come as texts. The last place has none that can be read as numbers, so it gets
  // no marker and doesn't disturb the others. The angle brackets must appear as typed, not turn
  // into markup.
  await draw({
    here,
    places: [
      {
        latitude: '12.99',
        longitude: '77.61',
        title: 'MG Road <b>',
        lines: ['42, <i>Trinity</i>', '560001'],
      },
      { latitude: '12.91', longitude: '77.55', title: 'Jayanagar' },
      { latitude: '', longitude: 'unknown', title: 'Nowhere' },
    ],
  });
  await expect(map.getByRole('button', { name: 'Nowhere' })).toHaveCount(0);
  // Drawing again also takes away the popup that was opened on the earlier drawing.
  await expect(map.getByText('You are here')).toHaveCount(0);
  // Both are in sight, so both can be tapped.
  await map.getByRole('button', { name: 'Jayanagar' }).click();
  await map.getByRole('button', { name: 'MG Road <b>' }).click();
  // Opening the second place closed the first, so only one popup is left.
  await expect(map.locator('.leaflet-popup')).toHaveCount(1);
  await expect(map.locator('.leaflet-popup')).toContainText('42, <i>Trinity</i>');
  await map.getByRole('button', { name: 'Directions' }).click();
  await expect.poll(() => page.evaluate('globalThis.way')).toBe('MG Road <b>');

  await launch(page, 'Elsewhere');
  await expect(page.locator('#scr_Elsewhere_main')).toBeVisible();
  await isReady(page);

  // Errors are collected from here on, after the screen has changed. A map still listening for a
  // new window size could throw now, and waiting for a frame gives work put off until then time to
  // run.
  const errors: Error[] = [];
  page.on('pageerror', (error) => errors.push(error));
  await page.setViewportSize({ width: 400, height: 700 });
  await page.evaluate(() => new Promise(requestAnimationFrame));
  expect(errors).toEqual([]);
});

test('a phone that cannot tell where it is says so', async ({ openApp }) => {
  const page = await openApp();
  const find = () =>
    page.evaluate(() => {
      const { findPhone } = loader.modules[
        './src/kit/map/map.ts'
      ] as typeof import('../../src/kit/map/map.ts');
      return findPhone();
    });
  expect(await find()).toEqual({ latitude: 12.9716, longitude: 77.5946 });
  await onPhone(page, (phone) => {
    phone.position = undefined;
  });
  // The search isn't awaited yet, because its message has to be read while the promise is still
  // open.
  const found = find();
  await read(page, 'Unable to Find Your Current Loaction');
  expect(await found).toBeUndefined();

  // Its location has just been switched on, and takes a while.
  await page.clock.install();
  // This listener returns at once and calls back after 10 seconds of the page's clock, which the
  // test then runs through.
  await onPhone(page, (phone) => {
    globalThis.Android.startGpsLocationListener = (request) => {
      const { successCallback } = JSON.parse(String(request));
      setTimeout(() => phone.callApp(successCallback, { latitude: 12.9, longitude: 77.5 }), 10_000);
      return '';
    };
  });
  const late = find();
  await page.clock.runFor(10_000);
  expect(await late).toEqual({ latitude: 12.9, longitude: 77.5 });

  // Indoors it looks for its place without end.
  const outdoors = await page.evaluateHandle(() => {
    // `look` keeps the listener that answers after 10 seconds. The new one only notes the
    // requests, and `find` hands all of them on to `look` later.
    const { startGpsLocationListener: look } = globalThis.Android;
    const begun: unknown[] = [];
    globalThis.Android.startGpsLocationListener = (request) => String(begun.push(request));
    return { find: () => begun.map((request) => look(request)) };
  });
  const sought = find();
  await page.clock.runFor(20_000);
  await read(page, 'Unable to Find Your Current Loaction');
  expect(await sought).toBeUndefined();

  // On the way out, the next try gets as much time, and the search that is still on its way counts.
  const next = find();
  // The noted requests are handed on after 8 seconds and answered 10 seconds later, at 18. That is
  // within the 20 seconds the search before was given to end.
  await page.clock.runFor(8_000);
  await outdoors.evaluate((phone) => void phone.find());
  await page.clock.runFor(10_000);
  expect(await next).toEqual({ latitude: 12.9, longitude: 77.5 });
});
