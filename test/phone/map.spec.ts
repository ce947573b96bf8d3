/*
 * Drives the two map pages' entry points as a container would and counts the coloured dots that
 * appear. Both tests open the page through one helper, which blocks outside requests and records
 * what the page tells its container. Places are computed as distances north of a fixed centre, so
 * a radius can be checked in metres.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../desk.ts';

const centre = { latitude: 12.97, longitude: 77.59 };

/** A place so many metres north of the centre. */
const north = (metres: number) => ({
  locationLatitude: String(centre.latitude + metres / 111_195),
  locationLongitude: centre.longitude,
});

/** The map page as the container opens it, without the world outside. */
async function openMap(page: Page, address: string): Promise<void> {
  // The route has to be in place before the page loads, or its first tile requests would go out.
  await page.route(/tile|geocode/, (route) => route.abort());
  await page.goto(`${address}/screens/Map.html`);
  // This follows the navigation because loading a page discards whatever was set on its window.
  await page.evaluate(() => {
    const told: unknown[] = [];
    Object.assign(window, {
      told,
      markerLocation: {
        getCurrLoc: () => told.push('where am I'),
        fetchloc: (position: string) => told.push(JSON.parse(position)),
      },
    });
  });
}

test('the map of places captures one position and finds the phone again', async ({ desk, page }) => {
  await openMap(page, desk.address);
  await page.evaluate(`showPosition('${JSON.stringify({ markerInfo: [north(0), north(100), north(50)] })}')`);
  await expect(page.locator('.map-dot-red')).toHaveCount(2);
  await expect(page.locator('.map-dot-blue')).toHaveCount(1);
  await page.getByText('Double tap on the map').click();
  // The first double tap adds a third red dot. The second must move it, so the count stays at
  // three and one popup is open.
  for (const y of [200, 500]) {
    await page.locator('#map_canvas').dblclick({ position: { x: 60, y } });
    await expect(page.locator('.map-dot-red')).toHaveCount(3);
    await expect(page.locator('.leaflet-popup')).toHaveCount(1);
  }
  const title = await page.locator('.map-dot[title]').getAttribute('title');
  await page.getByRole('button', { name: 'Get Location' }).click();
  await page.getByTitle('Click to recenter the map').click();
  // The dot's title reads "latitude, longitude", and its two numbers must equal the position that
  // the button hands over.
  const [latitude, longitude] = title!.split(', ').map(Number);
  await expect.poll(() => page.evaluate('globalThis.told')).toEqual([{ latitude, longitude }, 'where am I']);

  // The answer to the question "where am I" leaves one blue and one red dot where there were four
  // dots.
  await page.evaluate(`getCurrentPosition(${JSON.stringify(north(0))})`);
  await expect(page.locator('.map-dot-blue')).toHaveCount(1);
  await expect(page.locator('.map-dot-red')).toHaveCount(1);
});

test('the map of an area keeps what lies within the radius and says where it is', async ({ desk, page }) => {
  await openMap(page, desk.address);
  // With a radius of 1000.9 given as text, the place at 500 metres stays and the one at 1500 is
  // dropped. Together with the current position that makes two dots.
  const request = JSON.stringify({ radius: '1000.9', nearbyplaces: [north(500), north(1500)] });
  const current = JSON.stringify({ locationlatitude: centre.latitude, locationlongitude: centre.longitude });
  await page.evaluate(`initializmap.select('${request}', '${current}')`);
  await expect(page.locator('.map-dot-green')).toHaveCount(1);
  await expect(page.locator('.map-dot-red')).toHaveCount(1);
  await page.locator('.map-dot-red').click();
  await expect(page.locator('.leaflet-popup')).toContainText('Lat long : (12.97, 77.59)');
});
