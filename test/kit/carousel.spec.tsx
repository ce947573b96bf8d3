import type { Page } from '@playwright/test';
import { renderToString } from 'preact-render-to-string';
import { Card } from '../../src/kit/card/Card.tsx';
import { Carousel } from '../../src/kit/carousel/Carousel.tsx';
import { RecordChooser } from '../../src/kit/carousel/RecordChooser.tsx';
import { fieldsOf, Text } from '../../src/kit/form/Text.tsx';
import { Consent } from '../../src/kit/terms/Consent.tsx';
import { expect, test } from '../desk.ts';
import { passTimeUntil, tick } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

const vehicle = fieldsOf<{ plate: string }>();

const body = renderToString(
  <div class="page-body">
    <Carousel id="FromAccRow" label="Pay from" names={[]}>
      <div id="FromAcc_list_div">
        <ul class="alist">
          {['Savings', 'Current', 'Salary'].map((name) => (
            <li key={name}>{name}</li>
          ))}
        </ul>
      </div>
    </Carousel>
  </div>,
);

async function openAccounts(page: Page): Promise<void> {
  await addScreen(page, 'Accounts', {
    body,
    script: `
      fernlight.app.seen = [];
      fernlight.app.Accounts_SwiperInit = ({ activeIndex }) => fernlight.app.seen.push('start ' + activeIndex);
      fernlight.app.Accounts_SwiperTransitionEnd = ({ activeIndex }) => fernlight.app.seen.push(activeIndex);
      fernlight.app.Accounts_Shown = () => fernlight.app.common.initSwiperSlider('FromAccRow', '', 1);`,
  });
  await launch(page, 'Accounts');
  await expect.poll(() => seen(page)).toEqual([1, 'start 1']);
}

const seen = (page: Page) => page.evaluate(() => fernlight.app.seen);

test('cards move by flick, by mouse, by keyboard and by their dots, and the screen hears of each', async ({
  openApp,
}) => {
  const page = await openApp();
  await openAccounts(page);
  const cards = page.locator('#FromAcc_list_div');
  const inFront = async (name: string, heard: unknown[]) => {
    await expect.poll(() => seen(page)).toEqual([1, 'start 1', ...heard]);
    await expect(cards.getByText(name)).toBeInViewport({ ratio: 1 });
  };
  await cards.press('ArrowLeft');
  await inFront('Savings', [0]);
  await page.getByRole('button', { name: 'slide 3' }).click();
  await inFront('Salary', [0, 2]);
  const { x, y } = (await cards.boundingBox())!;
  await page.mouse.move(x + 60, y + 10);
  await page.mouse.down();
  await page.mouse.move(x + 160, y + 10, { steps: 4 });
  // A slow hand counts as much as a quick one.
  await page.waitForTimeout(400);
  await page.mouse.up();
  await inFront('Current', [0, 2, 1]);
});

test('offers come one after the other until the customer reaches for one', async ({ openApp, page }) => {
  await page.clock.install();
  await openApp();
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  const script = "fernlight.app.Offers_Shown = () => fernlight.app.common.initSwiperSlider('', 'promo_row');";
  await addScreen(page, 'Offers', { body: body.replace('FromAccRow', 'promo_row'), script });
  const shown = page.locator('.pt-page-current .swiper-slide-active');
  const reaches = [
    () => page.locator('#FromAcc_list_div').focus(),
    () => page.getByRole('button', { name: 'slide 1' }).click(),
    async () => {
      await shown.dispatchEvent('pointerdown');
      await shown.dispatchEvent('pointerup');
    },
  ];
  for (const reach of reaches) {
    await launch(page, 'Offers');
    for (const name of ['Savings', 'Current', 'Salary', 'Savings']) {
      await passTimeUntil(page, shown.filter({ hasText: name }));
    }
    await reach();
    // Time for the next card, but not for all of them. A later look could find the first one again.
    await page.clock.runFor(7000);
    expect(await shown.textContent()).toBe('Savings');
  }
});

test('a new carousel replaces the one that had its place', async ({ openApp }) => {
  const page = await openApp();
  await openAccounts(page);
  await page.evaluate(() => {
    fernlight.app.first = myQZRSwiper1;
    fernlight.app.common.initSwiperSlider('FromAccRow');
    fernlight.app.common.initSwiperSlider('FromAccRow');
  });
  await expect.poll(() => seen(page)).toEqual([1, 'start 1', 'start 0', 'start 0']);
  await expect.poll(() => page.evaluate(() => fernlight.app.first.destroyed)).toBe(true);
  await page.locator('#FromAcc_list_div').press('ArrowRight');
  await expect.poll(async () => (await seen(page)).slice(4)).toEqual([1]);
});

test('any records can be offered as cards, and nothing of them stays when the customer leaves the screen', async ({
  openApp,
}) => {
  const page = await openApp();
  await addScreen(page, 'Empty');
  await addScreen(page, 'Vehicles', {
    body: (
      <main class="page-body">
        <RecordChooser id="vehicle" title="Vehicle" names={[vehicle.plate]} node="vehicles">
          <Card>
            <Text field={vehicle.plate} />
          </Card>
        </RecordChooser>
        <Consent id="terms">I accept the terms</Consent>
      </main>
    ),
    script: `
      const { offerRecords } = loader.modules['./src/kit/carousel/records.ts'];
      fernlight.app.chosen = () => loader.modules['./src/shell/chosenRecord.ts'].chosenRecord('vehicle');
      fernlight.app.seen = [];
      const vehicles = [{ plate: 'KA 01', tag: 1 }, { plate: 'MH 02', tag: 2 }];
      const changed = ({ tag }) => fernlight.app.seen.push(tag);
      fernlight.app.Vehicles_Shown = () => offerRecords('vehicle', vehicles, { start: 1, changed });
      fernlight.app.offerFleet = () =>
        offerRecords('vehicle', Array.from({ length: 30 }, (_, tag) => ({ plate: 'TN ' + (100 + tag), tag })), { changed });`,
  });
  await launch(page, 'Vehicles');
  const cards = page.locator('#vehicleList_list_div');
  await expect(cards.getByText('MH 02')).toBeInViewport({ ratio: 1 });
  await expect.poll(() => page.evaluate(() => fernlight.app.chosen())).toEqual({ plate: 'MH 02', tag: 2 });
  const consent = page.getByLabel('I accept the terms');
  await tick(consent);
  await page.getByRole('button', { name: 'KA 01' }).click();
  await expect.poll(() => seen(page)).toEqual([1]);
  await expect.poll(() => page.evaluate(() => fernlight.app.chosen())).toEqual({ plate: 'KA 01', tag: 1 });
  await expect(consent).toBeChecked();

  // Nobody flicks past thirty cards to find one.
  await page.evaluate(() => fernlight.app.offerFleet());
  await page.getByRole('button', { name: 'All 30' }).click();
  await page.getByPlaceholder('Search').fill('tn125');
  await page.getByRole('dialog').getByRole('button', { name: 'TN 125' }).click();
  await expect(cards.getByText('TN 125')).toBeInViewport({ ratio: 1 });
  await expect.poll(() => seen(page)).toEqual([1, 25]);

  const carousel = await cards.evaluateHandle((box) => (box as unknown as { swiper: object }).swiper);
  await launch(page, 'Empty');
  await expect.poll(() => carousel.evaluate((ended) => Object.keys(ended))).toEqual(['destroyed']);
});
