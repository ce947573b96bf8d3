import type { Page } from '@playwright/test';
import { renderToString } from 'preact-render-to-string';
import { Carousel } from '../../src/kit/carousel/Carousel';
import { expect, test } from '../desk';
import { addScreen, launch } from '../runtime/screens';

const body = renderToString(
  <div class="page-body">
    <Carousel id="FromAccRow" label="From account">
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
  await page.mouse.up();
  await inFront('Current', [0, 2, 1]);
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
  expect(await page.evaluate(() => fernlight.app.first.destroyed)).toBe(true);
  await page.locator('#FromAcc_list_div').press('ArrowRight');
  await expect.poll(async () => (await seen(page)).slice(4)).toEqual([1]);
});
