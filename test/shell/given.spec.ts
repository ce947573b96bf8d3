/*
 * Checks in a real page how long a screen keeps what it was opened with and what it handed back.
 * The helper form runs one function of screenWith for Feedback inside the page, while visit and
 * goBack move between three screens. The steps build on each other, since each starts from the
 * screens and values that the former one left.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../desk.ts';
import { onScreen } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

type Given = typeof import('../../src/shell/navigation/given.ts');

/** Runs one of the functions of the screen "Feedback", which is opened with a text and hands back a number. */
const form = (page: Page, act: 'open' | 'keep' | 'handBack' | 'given' | 'result', what?: string | number) =>
  page.evaluate(
    ({ name, value }) => {
      // The type import vanishes at run time, so the function comes from the modules that the page
      // itself has loaded.
      const { screenWith } = loader.modules['./src/shell/navigation/given.ts'] as Given;
      return screenWith<unknown, unknown>('Feedback')[name](value);
    },
    { name: act, value: what },
  );

test('a screen keeps what it was opened with for as long as the customer can come back to it', async ({
  openApp,
}) => {
  const page = await openApp();
  for (const id of ['List', 'Feedback', 'FAQ']) await addScreen(page, id);
  const visit = async (screen: string, animation = 9) => {
    await launch(page, screen, animation);
    await onScreen(page, screen);
  };
  // The number is all in which this differs from visit, so it is what marks a return.
  const goBack = (screen: string) => visit(screen, 10);
  await visit('List');
  await form(page, 'open', 'first');
  await onScreen(page, 'Feedback');
  expect(await form(page, 'given')).toBe('first');

  await visit('FAQ');
  await goBack('Feedback');
  expect(await form(page, 'given')).toBe('first');
  await form(page, 'keep', 'changed');
  await goBack('Feedback');
  expect(await form(page, 'given'), 'A screen that restarts').toBe('changed');

  await form(page, 'handBack', 7);
  await goBack('List');
  await goBack('List');
  expect(await form(page, 'result'), 'A screen that restarts').toBe(7);
  expect(await form(page, 'given')).toBeUndefined();
  // Another page hands something back too.
  await visit('FAQ');
  await page.evaluate(() => {
    const { screenWith } = loader.modules['./src/shell/navigation/given.ts'] as Given;
    screenWith<unknown, unknown>('FAQ').handBack(8);
  });
  await goBack('List');
  // FAQ was the last to hand something back, and its 8 is not for a caller who asks for the result
  // of Feedback; the earlier 7 is gone.
  expect(await form(page, 'result')).toBeUndefined();

  // A link opens the screen by its name alone.
  await form(page, 'open', 'second');
  await onScreen(page, 'Feedback');
  await visit('Feedback');
  expect(await form(page, 'given')).toBeUndefined();

  // A closed screen leaves nothing behind for the next one.
  await visit('List');
  await page.evaluate(() => {
    Qzr.blocklistpage = ['Feedback'];
  });
  // The screen is closed at this moment, so open doesn't lead to it, and the value must not wait
  // for the visit below.
  await form(page, 'open', 'third');
  await page.evaluate(() => {
    Qzr.blocklistpage = [];
  });
  await visit('Feedback');
  expect(await form(page, 'given')).toBeUndefined();
});
