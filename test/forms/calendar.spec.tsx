/*
 * Tries date and time fields on a small screen of their own, from the tap to the value that is
 * written back. Each test calls openDates, which launches the screen and waits until it shows, and
 * then finds a field's dialog by the field's label. Limits and patterns live in the page's
 * globals, so they are set after the launch and before the field is opened. The calendar's script
 * is requested by the tap on a field, which one of the tests uses to hold it back.
 */
import type { Page } from '@playwright/test';
import { renderToString } from 'preact-render-to-string';
import { Field } from '../../src/kit/field/Field.tsx';
import { expect, test } from '../desk.ts';
import { isRead, open } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

async function openDates(page: Page): Promise<void> {
  // Markup can't carry a function, so the field names its change handler and the script defines
  // it. The handler notes each value in "seen", which shows how often a change was reported.
  await addScreen(page, 'Period', {
    body: renderToString(
      <>
        <Field id="from" label="From" kind="date" on={{ change: 'periodChanged' }} />
        <Field id="to" label="To" kind="date" readonly />
        <Field id="until" label="Until (optional)" kind="date" />
        <Field id="at" label="At" kind="time" />
      </>,
    ),
    script:
      'fernlight.app.seen = []; fernlight.app.periodChanged = (field) => fernlight.app.seen.push(field.value);',
  });
  await launch(page, 'Period');
  await expect(page.locator('.pt-page-current #from')).toBeVisible();
}

test('a date field that is marked wrong opens at the first tap', async ({ openApp }) => {
  const page = await openApp();
  await openDates(page);
  // Puts the field in the state of a failed check, with its message in sight, before it is tapped.
  await page.evaluate(() => {
    const field = document.getElementById('from')!;
    field.classList.add('input-error');
    const error = field.closest('.field')!.querySelector('.row-errormsg')!;
    error.classList.remove('dispnone');
    error.textContent = 'Please choose a date.';
  });
  await page.getByRole('textbox', { name: 'From' }).tap();
  await expect(page.getByRole('dialog', { name: 'From' })).toBeVisible();
});

test('a date is chosen within its limits, by touch and by keyboard, in the format of the customer', async ({
  openApp,
}) => {
  const page = await openApp();
  await openDates(page);
  const from = page.getByRole('textbox', { name: 'From' });
  const calendar = page.getByRole('dialog', { name: 'From' });
  // The lower limit comes from the screen's definition and the upper one from the last call: month
  // 2 is March, so 20 March. The 21st would still be allowed by the 25th and the 31st, so finding
  // it disabled proves that the newest limit holds.
  await page.evaluate(() => {
    (document.getElementById('from') as HTMLInputElement).value = '10-Mar-2026';
    const limits = { id: 'from', dtyp: 'DATE', mindate: '05-Mar-2026', maxdate: '31-Mar-2026' };
    Object.assign(fernlight.data.scrmetadata.elmsmap, { from: limits });
    // However often it is set up, the newest limit holds and one tap opens one calendar.
    guiutils.initCalendar('from', 'from', { maxDate: '25-Mar-2026' });
    guiutils.initCalendar('from', 'from', { maxDate: new Date(2026, 2, 20) });
    uibase.init();
  });

  await from.tap();
  await expect(calendar).toHaveCount(1);
  await expect(calendar.getByRole('button', { name: 'March 4', exact: true })).toBeDisabled();
  await expect(calendar.getByRole('button', { name: 'March 21' })).toBeDisabled();
  await calendar.getByRole('button', { name: 'March 5', exact: true }).tap();
  await expect(calendar).toBeHidden();
  await expect(from).toHaveValue('05-Mar-2026');
  // The focus has to return to the field, since the keys below go to whatever has it.
  await expect(from).toBeFocused();

  await isRead(from);
  // From the fifth the day before can't be reached.
  for (const [key, day] of [
    ['Enter', 'March 5'],
    ['ArrowLeft', 'March 5'],
    ['ArrowDown', 'March 12'],
    ['ArrowRight', 'March 13'],
  ]) {
    await page.keyboard.press(key);
    await expect(calendar.getByRole('button', { name: day, exact: true })).toBeFocused();
  }
  await isRead(calendar);
  await page.keyboard.press('Enter');
  await expect(from).toHaveValue('13-Mar-2026');
  // A date is only chosen, so a typed digit changes nothing.
  await page.keyboard.type('9');
  await expect(from).toHaveValue('13-Mar-2026');
  // One report for each choice: neither the value set by script nor the typed digit counts as a
  // change.
  await expect.poll(() => page.evaluate(() => fernlight.app.seen)).toEqual(['05-Mar-2026', '13-Mar-2026']);

  // This field is read-only, so no calendar may open.
  await page.getByLabel('To').tap();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the year of a birth date can be typed', async ({ openApp }) => {
  const page = await openApp();
  await openDates(page);
  await page.getByRole('textbox', { name: 'From' }).press('Enter');
  const year = page.getByRole('combobox', { name: 'Year' });
  await year.focus();
  // On the way the year is 1, 19 and 199. None of these may be corrected or take the focus away
  // before the last digit.
  await page.keyboard.type('1990');
  await expect(year).toHaveValue('1990');
  await expect(year).toBeFocused();
});

test('a calendar that comes late stays away from the next screen', async ({ openApp }) => {
  const page = await openApp();
  await openDates(page);
  let deliver = () => {};
  // Holds the script back until deliver is called. The handler puts the real function into deliver
  // only when the request comes, so the test waits for that request first.
  await page.route('**/calendar.js', async (route) => {
    await new Promise<void>((resolve) => {
      deliver = resolve;
    });
    await route.continue();
  });
  // The wait starts before the tap, or a quick request could be missed.
  const asked = page.waitForRequest('**/calendar.js');
  await page.getByRole('textbox', { name: 'From' }).tap();
  await asked;
  await open(page, 'SignUp');
  deliver();
  // Waits until the late script has run; before that, finding no dialog would prove nothing.
  await page.evaluate(async () => void (await customElements.whenDefined('calendar-date')));
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('an optional date can be cleared', async ({ openApp }) => {
  const page = await openApp();
  await openDates(page);
  const none = page.getByRole('button', { name: 'No date' });
  for (const name of ['From', 'Until (optional)']) {
    const field = page.getByRole('textbox', { name });
    await field.evaluate((input: HTMLInputElement) => {
      input.value = '10-Mar-2026';
    });
    await field.tap();
    const calendar = page.getByRole('dialog', { name });
    await expect(calendar.getByRole('button', { name: 'March 10' })).toBeVisible();
    // From offers no way to clear it and keeps its date when closed, while the optional field is
    // emptied.
    if (name === 'From') {
      await expect(none).toHaveCount(0);
      await calendar.getByRole('button', { name: 'Close' }).tap();
    } else await none.tap();
    await expect(calendar).toHaveCount(0);
    await expect(field).toHaveValue(name === 'From' ? '10-Mar-2026' : '');
  }
});

test("a time is written in the screen's pattern", async ({ openApp }) => {
  const page = await openApp();
  await openDates(page);
  await page.evaluate(() => {
    guiutils.timeformat = 'hh:ii A';
    Object.assign(fernlight.data.scrmetadata.elmsmap, { at: { dtyp: 'TIME' } });
  });
  const at = page.locator('.pt-page-current #at');
  await at.tap();
  const picker = page.getByRole('dialog', { name: 'At' });
  // The picker takes the time in 24 hours; the pattern then turns 14:05 into 02:05 PM.
  await picker.locator('input').fill('14:05');
  await picker.getByRole('button', { name: 'OK' }).tap();
  await expect(at).toHaveValue('02:05 PM');
});
