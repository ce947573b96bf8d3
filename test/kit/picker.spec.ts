/*
 * Opens the picker over the three kinds of source it accepts: an array, an object whose `turn`
 * also tells the number of pages, and a function of search and page number. `openPicker` starts
 * the choice without waiting for it. The tests then act in the dialog and poll
 * `fernlight.app.chosen`, which is set once `pick` has resolved.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../desk.ts';
import { onScreen } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

/** A page on which `fernlight.app.choose` opens a picker with these options. */
async function openPicker(page: Page, options: string): Promise<void> {
  // The options are source text placed last in the call, so they can also replace the title,
  // `show` or `search`. If `pick` resolves without a record, `chosen` becomes 'none'.
  await addScreen(page, 'Payee', {
    script: `
      const { pick } = loader.modules['./src/kit/picker/picker.ts'];
      const show = ({ name, place }) => ({ title: name, detail: place });
      fernlight.app.choose = async () => {
        const chosen = await pick({ title: 'Choose a branch', show, search: 'Search branches', ${options} });
        fernlight.app.chosen = chosen ? chosen.name : 'none';
      };`,
  });
  await launch(page, 'Payee');
  await onScreen(page, 'Payee');
  // `void` drops the promise. It resolves only after a choice, so waiting for it here would block
  // the test before it could make one.
  await page.evaluate(() => void fernlight.app.choose());
}

const chosen = (page: Page) => page.evaluate(() => fernlight.app.chosen);

test('one of many records is found and chosen', async ({ openApp }) => {
  const page = await openApp();
  // Just the last of the 120 records lies elsewhere, and its place contains markup that must
  // appear as plain text.
  await openPicker(
    page,
    `searchFrom: 3,
     from: Array.from({ length: 120 }, (_, index) => ({ name: 'Branch ' + index, place: index === 119 ? '<b>Kochi</b>' : 'Pune' }))`,
  );
  const rows = page.getByRole('dialog').locator('.list-row');
  // Reaching the fiftieth row makes the list grow to 100, still short of the 120 records.
  await rows.nth(49).scrollIntoViewIfNeeded();
  await expect(rows).toHaveCount(100);
  const search = page.getByRole('searchbox', { name: 'Search branches' });
  // Two letters are below `searchFrom: 3`, so the list stays as it was and a hint appears.
  await search.fill('ko');
  await expect(page.getByText('Please enter minimum 3 characters.')).toBeVisible();
  await expect(rows).toHaveCount(100);
  // The match ignores case and finds record 119, which was not among the 100 rows drawn so far.
  await search.fill('KOC');
  await expect(rows).toHaveText(['Branch 119<b>Kochi</b>']);
  await expect(page.getByText('1 found')).toHaveAttribute('aria-live', 'polite');
  await search.fill('nowhere');
  await expect(page.getByText('Nothing found.')).toBeVisible();
  // Closing the picker with back ends the choice without a record.
  await page.evaluate(() => backPressed());
  await expect.poll(() => chosen(page)).toBe('none');

  await page.evaluate(() => void fernlight.app.choose());
  // An exact match is needed, as 'Branch 7' is also the beginning of 'Branch 70'.
  await page.getByText('Branch 7', { exact: true }).click();
  await expect.poll(() => chosen(page)).toBe('Branch 7');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the customer gets to the last of many pages', async ({ openApp }) => {
  const page = await openApp();
  await openPicker(
    page,
    `from: { turn: async (search, number) => ({ items: [{ name: 'Found on ' + number }], pages: 6 }) }`,
  );
  const pages = page.getByRole('navigation', { name: 'Pages' }).getByRole('button');
  await pages.getByText('2').click();
  await expect(page.locator('#picker .list-row')).toHaveText(['Found on 2']);
  // Five numbers and an unlabelled button fill the bar. That last button leads to the next group,
  // where an unlabelled one comes first and page 6 follows.
  await expect(pages).toHaveText(['1', '2', '3', '4', '5', '']);
  await pages.last().click();
  await expect(pages).toHaveText(['', '6']);
  await pages.last().click();
  await page.getByText('Found on 6').click();
  await expect.poll(() => chosen(page)).toBe('Found on 6');
});

test('a late page of an earlier search is never seen', async ({ openApp }) => {
  const page = await openApp();
  // Only the first page has a record, so the list ends after it. The search for 'a' stays open
  // until the test calls `answerLate`.
  await openPicker(
    page,
    `from: (search, number) => {
       const found = number === 1 ? [{ name: 'Found ' + (search || 'all') }] : [];
       if (search !== 'a') return Promise.resolve(found);
       return new Promise((resolve) => { fernlight.app.answerLate = () => resolve(found); });
     }`,
  );
  const rows = page.getByRole('dialog').locator('.list-row');
  await expect(rows).toHaveText(['Found all']);
  const search = page.getByRole('searchbox');
  await search.fill('a');
  // The request for 'a' must be under way before more is typed, or there would be no late answer
  // to test.
  await page.waitForFunction(() => fernlight.app.answerLate);
  await search.fill('ab');
  await expect(rows).toHaveText(['Found ab']);
  // The answer to 'a' arrives after that to 'ab' and must not replace it.
  await page.evaluate(() => fernlight.app.answerLate());
  await expect(rows).toHaveText(['Found ab']);
});
