/*
 * Tests the row of one-digit boxes with keys, taps, a phone's keyboard and the Tab key. The boxes
 * and the field `Newpin`, which has the whole PIN, must agree, so `row` reads them into one text
 * together with the focus. `openWithBoxes` adds a screen that collects in `fernlight.app.pins`
 * what the `complete` function receives, which shows how often a full row was sent.
 */
import type { Page } from '@playwright/test';
import { renderToString } from 'preact-render-to-string';
import { PinBoxes } from '../../src/kit/pinBoxes/PinBoxes.tsx';
import { expect, test } from '../desk.ts';
import { typeKeys } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

async function openWithBoxes(page: Page): Promise<void> {
  await addScreen(page, 'Pin', {
    body: renderToString(<PinBoxes id="Newpin" prefix="MPin" count={4} label="New MPIN" complete="sent" />),
    script: 'fernlight.app.pins = []; fernlight.app.sent = (field) => fernlight.app.pins.push(field.value);',
  });
  await launch(page, 'Pin');
  await page.getByRole('group', { name: 'New MPIN' }).getByLabel('Digit 1 of 4').click();
}

/** The digits in the boxes, the whole PIN, and the number of the box with the focus. */
const row = (page: Page) =>
  page.evaluate(() => {
    const boxes = [...document.querySelectorAll<HTMLInputElement>('.pin-boxes > input')];
    const whole = (document.getElementById('Newpin') as HTMLInputElement).value;
    const shown = boxes.map(({ value }) => value || '-').join('');
    return `${shown} ${whole} @${boxes.indexOf(document.activeElement as HTMLInputElement) + 1}`;
  });

test('digits go from box to box, and nothing else gets in', async ({ openApp }) => {
  const page = await openApp();
  await openWithBoxes(page);
  // After a deletion the focus is on the last digit left, so the next Backspace takes that one. A
  // digit typed there goes behind it instead of replacing it: from `1---` at box 1, a 7 gives
  // `17--`.
  const steps: [key: string, after: string][] = [
    ['1', '1--- 1 @2'],
    ['a', '1--- 1 @2'],
    ['2', '12-- 12 @3'],
    ['3', '123- 123 @4'],
    // Each touch removes one digit: from the empty box, after a digit and before it.
    ['Backspace', '12-- 12 @2'],
    ['Enter', '12-- 12 @3'],
    ['3', '123- 123 @4'],
    ['Backspace', '12-- 12 @2'],
    ['Backspace', '1--- 1 @1'],
    ['2', '12-- 12 @3'],
    ['Backspace', '1--- 1 @1'],
    ['ArrowLeft', '1--- 1 @1'],
    ['7', '17-- 17 @3'],
    ['8', '178- 178 @4'],
    ['9', '1789 1789 @4'],
    ['5', '1789 1789 @4'],
  ];
  for (const [key, after] of steps) {
    await page.keyboard.press(key);
    expect(await row(page), `after ${key}`).toBe(after);
  }
  // The 5 typed into the full row neither changes it nor sends it again, so there is just one
  // entry.
  await expect.poll(() => page.evaluate(() => fernlight.app.pins)).toEqual(['1789']);
});

test('a tap selects the last digit or the next free box', async ({ openApp }) => {
  const page = await openApp();
  await openWithBoxes(page);
  const tap = async (box: number) => {
    await page.getByLabel(`Digit ${box} of 4`).click();
    return row(page);
  };
  expect(await tap(4)).toBe('----  @1');
  await page.keyboard.type('12');
  expect(await tap(4)).toBe('12-- 12 @3');
  expect(await tap(1)).toBe('12-- 12 @2');
  // Between the first two boxes.
  const { x, y, width } = (await page.getByLabel('Digit 1 of 4').boundingBox())!;
  await page.mouse.click(x + width + 4, y + 20);
  expect(await row(page)).toBe('12-- 12 @3');
});

test('phones type, delete and fill in', async ({ openApp }) => {
  const page = await openApp();
  await openWithBoxes(page);
  // From the empty box after a digit, then from the digit's own box.
  await typeKeys(page, '1२4⌫⌫٣');
  // Deleting takes away 4 and then 2, and the Arabic-Indic three is kept as a plain 3, as the
  // Devanagari digits are below.
  expect(await row(page)).toBe('13-- 13 @3');
  // The keyboard offers the whole code.
  await page.keyboard.insertText('३४५६');
  // A whole code replaces the digits already there: 13 is gone, not continued.
  expect(await row(page)).toBe('3456 3456 @4');

  await expect.poll(() => page.evaluate(() => fernlight.app.pins)).toEqual(['3456']);
});

test('the Tab key comes to the row once, and leaves it', async ({ openApp }) => {
  const page = await openApp();
  await addScreen(page, 'Pin', {
    body: renderToString(
      <>
        <input id="before" />
        <PinBoxes id="Newpin" prefix="MPin" count={4} label="New MPIN" />
        <input id="after" />
      </>,
    ),
  });
  await launch(page, 'Pin');
  await page.locator('#before').focus();
  const focused = () => page.evaluate(() => document.activeElement?.id);
  // Each round starts at `before`, where the last one ended, and the digits stay: 12 leads to the
  // third box, and 34 fills the row, whose focus then stays on the fourth.
  for (const [keys, box] of [
    ['', 'MPin1'],
    ['12', 'MPin3'],
    ['34', 'MPin4'],
  ]) {
    await page.keyboard.press('Tab');
    await page.keyboard.type(keys);
    expect(await focused()).toBe(box);
    await page.keyboard.press('Tab');
    expect(await focused()).toBe('after');
    await page.keyboard.press('Shift+Tab');
    expect(await focused()).toBe(box);
    await page.keyboard.press('Shift+Tab');
    expect(await focused()).toBe('before');
  }
});
