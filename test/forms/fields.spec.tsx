/*
 * Checks what fields make of their input: which fault they report, and how an amount is read and
 * rewritten. Two small screens serve for this. openForm has one field for each set of rules, which
 * it puts into the page's definitions after the launch. openMoney has an amount and a second field
 * to go to, because an amount is formatted when it is left; the tests therefore click Remarks
 * before they look at the result.
 */
import type { Page } from '@playwright/test';
import { renderToString } from 'preact-render-to-string';
import { Field } from '../../src/kit/field/Field.tsx';
import type { ElementDefinition } from '../../src/runtime/definition.ts';
import { expect, test } from '../desk.ts';
import { isReady, typeKeys } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

/**
 * The keys are the ids of the fields that openForm draws, so a new entry here gets its own field.
 * The pattern "[" is no valid regular expression, and a value checked against it is refused rather
 * than let through.
 */
const rules: Record<string, Partial<ElementDefinition>> = {
  amount: { dtyp: 'NUMBER', mand: 'Y', minval: 100, maxval: 5000 },
  count: { dtyp: 'INTEGER', mand: 'N' },
  due: { dtyp: 'DATE', mand: 'Y' },
  consumer: { mand: 'Y', pattern: '/^[0-9]{4}$/' },
  broken: { pattern: '[' },
  plain: { splchr: 'N' },
  free: {},
};

async function openForm(page: Page): Promise<void> {
  await addScreen(page, 'Form', {
    body: renderToString(
      <>
        {Object.keys(rules).map((id) => (
          <Field key={id} id={id} label={id} />
        ))}
        <input type="checkbox" id="terms" />
        <span class="viewhidden">
          <input id="unseen" />
        </span>
      </>,
    ),
  });
  await launch(page, 'Form');
  await expect(page.locator('.pt-page-current #free')).toBeVisible();
  // Only visible fields are checked, so the page has to be in place.
  await isReady(page);
  await page.evaluate((definitions) => {
    // The field "unseen" is mandatory too but lies in a hidden part, to show that such a field is
    // passed over.
    Object.assign(fernlight.data.scrmetadata.elmsmap, definitions, { unseen: { mand: 'Y' } });
  }, rules);
}

test('a field says what is wrong with it, and is marked until it is right', async ({ openApp }) => {
  const page = await openApp();
  await openForm(page);
  // Each case is a field, its text and the expected code, where an empty code means no fault. The
  // order matters: a right value after a wrong one shows that the mark goes away. 5,000.50 is
  // above the maximum of 5000, but 5,000 itself is allowed. 31 February is refused and not turned
  // into a day in March. An optional field may be empty even if it takes only numbers.
  const cases: [string, string, string][] = [
    ['amount', '', 'VYL-VAL-001'],
    ['amount', '12a', 'VYL-VAL-010'],
    ['amount', '99.99', 'VYL-VAL-003'],
    ['amount', '5,000.50', 'VYL-VAL-002'],
    ['amount', '5,000', ''],
    ['count', '12.5', 'VYL-VAL-010'],
    ['count', '', ''],
    ['due', '31-Feb-2026', 'VYL-VAL-008'],
    ['due', '28-Feb-2026', ''],
    ['consumer', '123', 'VYL-VAL-010'],
    ['consumer', '1234', ''],
    ['broken', 'a', 'VYL-VAL-010'],
    ['plain', 'राम 2', ''],
    ['plain', 'a<b', 'VYL-VAL-010'],
    ['free', '<#>', ''],
  ];
  for (const [id, value, expected] of cases) {
    // The function runs in the page and can't see the loop's variables, so they are handed over.
    const answer = await page.evaluate(
      ([field, text]) => {
        const input = document.getElementById(field) as HTMLInputElement;
        input.value = text;
        const fault = fernlight.val.validateInputAct(input);
        return { fault, marked: input.classList.contains('input-error') };
      },
      [id, value],
    );
    expect(answer, `${id} "${value}"`).toEqual({ fault: expected, marked: expected !== '' });
  }
});

test('checking a screen marks all that is wrong in sight, and only that', async ({ openApp }) => {
  const page = await openApp();
  await openForm(page);
  expect(await page.evaluate(() => fernlight.val.validateScreen())).toBe(false);
  const marked = await page.locator('.input-error').evaluateAll((fields) => fields.map(({ id }) => id));
  // Everything is empty, so only the mandatory fields in sight are wrong. An empty field isn't
  // held against its pattern, or "broken" would be here too.
  expect(marked).toEqual(['amount', 'due', 'consumer']);
  await expect(page.locator('#popup_container')).toHaveCount(0);
});

async function openMoney(page: Page): Promise<void> {
  const fields = (
    <>
      <Field id="money" kind="amount" label="Amount" />
      <Field id="remarks" label="Remarks" />
    </>
  );
  await addScreen(page, 'Money', { body: fields });
  await launch(page, 'Money');
}

test('an amount that is touched again can be typed on or typed over', async ({ openApp }) => {
  const page = await openApp();
  await openMoney(page);
  const amount = page.getByLabel('Amount');
  const remarks = page.getByLabel('Remarks');
  await amount.click();
  await page.keyboard.type('100');
  await remarks.click();
  await expect(amount).toHaveValue('100.00');
  // The click lands to the right of the digits. A 5 typed there gives 1005, so the .00 must be
  // gone while the amount is edited; otherwise it would read 100.005.
  await amount.click({ position: { x: 150, y: 10 } });
  await page.keyboard.type('5');
  await remarks.click();
  await expect(amount).toHaveValue('1,005.00');
  // Coming back by keyboard selects the whole amount, so the 7 replaces it.
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.type('7');
  await remarks.click();
  await expect(amount).toHaveValue('7.00');
  // As a payment link without an amount leaves it.
  await amount.evaluate((field: HTMLInputElement) => Object.assign(field, { value: '0.00' }));
  // This click lands in front of the digits, where 500 before 0.00 would make 5000.00. The zero
  // amount therefore has to give way.
  await amount.click({ position: { x: 4, y: 10 } });
  await page.keyboard.type('500');
  await remarks.click();
  await expect(amount).toHaveValue('500.00');
});

test('an amount is what the customer has typed and corrected', async ({ openApp }) => {
  const page = await openApp();
  await openMoney(page);
  const amount = page.getByLabel('Amount');
  const unclear = page.getByText('Please write it like 1,050 or 10.50.');
  // The keys, the amount read while the field still has the focus, and the text after leaving it.
  // Without a third entry the amount is unclear: the text stays as typed and the hint appears. In
  // the fourth case 1050 loses its first digit and is 050 for a moment; if that were tidied to 50,
  // the 2 would make 250 instead of 2050.
  const cases: [keys: string, read: string, left?: string][] = [
    ['10.000⌫', '10.00', '10.00'],
    ['10.00⌫5', '10.05', '10.05'],
    ['2000⇤⌫3', '3000', '3,000.00'],
    ['1050⇤⌫2', '2050', '2,050.00'],
    ['₹ 1,00,050.5', '100050.5', '1,00,050.50'],
    ['.5', '0.5', '0.50'],
    ['१٬०५०٫٥', '1050.5', '1,050.50'],
    // Nobody knows what is meant.
    ['10,50', '10,50'],
    ['500.000', '500.000'],
  ];
  for (const [keys, read, left] of cases) {
    await amount.fill('');
    await typeKeys(page, keys);
    // Asks the page's own module before the field is left, as leaving it rewrites the text.
    const typed = await page.evaluate(() => {
      const text = loader.modules[
        './src/runtime/page/text.ts'
      ] as typeof import('../../src/runtime/page/text.ts');
      return text.typedIn('money');
    });
    expect(typed, keys).toBe(read);
    await page.getByLabel('Remarks').click();
    await expect(amount, keys).toHaveValue(left ?? keys);
    await expect(unclear).toBeVisible({ visible: !left });
  }
});

test('on an iPhone, a comma is the decimal sign of an amount, and never of a group', async ({ openApp }) => {
  const page = await openApp({ device: 'IOS' });
  await openMoney(page);
  const amount = page.getByLabel('Amount');
  // The digits after the comma decide: two are decimals, so 249,50 is 249.50, while three are a
  // group, so 1,050 stays one thousand and fifty. In the test above, 10,50 is unclear.
  for (const [keys, left] of [
    ['249,50', '249.50'],
    ['1,050', '1,050.00'],
  ]) {
    await amount.fill('');
    await typeKeys(page, keys);
    await page.getByLabel('Remarks').click();
    await expect(amount, keys).toHaveValue(left);
  }
});
