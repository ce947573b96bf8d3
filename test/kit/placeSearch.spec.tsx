/*
 * Searches branches on a page of its own, by city and name or by PIN code, and compares what the
 * customer sees with what the bank was asked. The chosen record is kept in `fernlight.app.kept`,
 * and the `unreachable` callback leaves its mark in `fernlight.app.isLost`, where the tests read
 * them.
 */
import type { Page } from '@playwright/test';
import { PlaceSearch } from '../../src/kit/placeSearch/PlaceSearch.tsx';
import { expect, requestsTo, test } from '../desk.ts';
import { message } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

async function openSearch(page: Page): Promise<void> {
  // `placeSearch` supplies the handlers of the page. `keepPlace` is added beside them, since
  // `choose` names it as the handler for a chosen branch, and `recordOf` gets the record back from
  // the control that was tapped.
  await addScreen(page, 'Search', {
    body: (
      <main class="page-body">
        <PlaceSearch choose="keepPlace" />
      </main>
    ),
    script: `
      const { placeSearch } = loader.modules['./src/kit/placeSearch/placeSearch.ts'];
      const { recordOf } = loader.modules['./src/kit/list/list.ts'];
      Object.assign(fernlight.app, placeSearch({ unreachable: () => { fernlight.app.isLost = true; } }), {
        keepPlace: (control) => { fernlight.app.kept = recordOf(control); },
      });`,
  });
  await launch(page, 'Search');
  await expect(page.locator('#CityDrop')).toBeVisible();
}

test('a branch is found by city and name, or by pincode', async ({ openApp }) => {
  const page = await openApp();
  await openSearch(page);
  const asked = requestsTo(page, 'Fetchbrnaddress');
  await page.getByLabel('City', { exact: true }).click();
  await page.getByLabel('Search cities').fill('CHEN');
  await page.getByRole('button', { name: 'Chennai' }).click();
  // The same label is tapped twice: first the name of the branch, which leads to the request for
  // its address, then the branch that was found.
  await page.getByRole('button', { name: 'Mylapore' }).click();
  await page.getByRole('button', { name: 'Mylapore' }).click();
  await expect
    .poll(() => page.evaluate(() => fernlight.app.kept))
    .toMatchObject({
      NAME: 'Mylapore',
      ADDRESS: '61, Luz Church Road',
      LATTITUDE: '13.0339',
      LONGITUDE: '80.2619',
    });

  await page.getByRole('tab', { name: 'PIN code' }).click();
  const search = page.getByRole('button', { name: 'Search', exact: true });
  // The first entry is refused on the page itself. The second is a complete code that goes to the
  // bank and finds nothing.
  for (const [typed, text] of [
    ['', 'Please enter a valid pincode'],
    ['999999', 'No data found for the pincode, Try nearby one'],
  ]) {
    await page.getByLabel('PIN code', { exact: true }).fill(typed);
    await search.click();
    await expect(page.getByRole('alert').filter({ hasText: text })).toBeVisible();
  }
  await page.getByLabel('PIN code', { exact: true }).fill('560001');
  await search.click();
  await expect(page.getByRole('button', { name: 'MG Road' })).toBeVisible();
  // The branch from the search by city must not remain among the results for the PIN code.
  await expect(page.getByRole('button', { name: 'Mylapore' })).toBeHidden();
  // The list is exact: tapping Mylapore twice made one request, and the search without a code made
  // none. The field not searched by is sent blank.
  expect(asked).toEqual([
    { BRANCHNAME: 'Mylapore', PINCODE: '' },
    { BRANCHNAME: '', PINCODE: '999999' },
    { BRANCHNAME: '', PINCODE: '560001' },
  ]);
});

test('the search says why it has found nothing, and whether the bank can be reached', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp();
  await openSearch(page);
  // A refusal by code is still an answer, so the bank counts as reachable and `isLost` stays
  // undefined. The silent case has to come last, because nothing on the page sets `isLost` back.
  for (const [fault, text, isLost] of [
    [{ code: 'VYL-FM-EX-038' }, 'No city name found.', undefined],
    ['silence', 'network', true],
  ] as const) {
    desk.bank.orderFault(testId, 'Fetchbrncity', fault);
    await page.getByLabel('City', { exact: true }).click();
    await expect(message(page)).toContainText(new RegExp(text, 'i'));
    // The message is closed before the next round, which has to tap the city field again.
    await page.locator('#popup_ok').click();
    await expect.poll(() => page.evaluate(() => fernlight.app.isLost)).toBe(isLost);
  }
});
