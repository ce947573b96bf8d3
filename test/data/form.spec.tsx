/*
 * Checks the way of values between the app's records and the elements on the screen. In the first
 * test a record is put into scrdata, loadData writes it into the form, the customer changes it,
 * and buildData gathers the request in scrinterfaceData. The second test skips forms and writes to
 * bare elements with setElemValue, reading each back with getElemValue.
 */
import { Checkbox } from '../../src/kit/field/Checkbox.tsx';
import { Choice } from '../../src/kit/field/Choice.tsx';
import { Field } from '../../src/kit/field/Field.tsx';
import { Select } from '../../src/kit/field/Select.tsx';
import { Form } from '../../src/kit/form/Form.tsx';
import { fieldsOf, Text } from '../../src/kit/form/Text.tsx';
import { expect, test } from '../desk.ts';
import { onScreen, tick } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

const options = [
  { val: 'M', desc: 'Monthly' },
  { val: 'Q', desc: 'Quarterly' },
];

test('a request carries what its form shows', async ({ openApp }) => {
  const page = await openApp();
  // The values as a record holds them: an amount without grouping, the val of an option rather
  // than its desc, and y for a ticked box.
  const deposit = { amount: '150000.5', start: '29-Feb-2024', payout: 'Q', interest: 'M', renew: 'y' };
  const field = fieldsOf<typeof deposit & { card: string }>();
  // The remark stands outside the form on purpose: it must not turn up in the request, but its
  // rules must still be found by its id.
  await addScreen(page, 'Deposit', {
    body: (
      <>
        <Form id="deposit" node="Deposit" iface="OpenDeposit">
          <Field kind="amount" field={field.amount} label="Amount" rules={{ mand: 'Y', minval: 1000 }} />
          <Field kind="date" field={field.start} label="Start" />
          <Select field={field.payout} label="Payout" options={options} />
          <Choice field={field.interest} label="Interest" options={options} />
          <Checkbox field={field.renew}>Renew</Checkbox>
          <Text field={field.card} rules={{ maskformat: 'XXXX9999' }} />
        </Form>
        <Field id="remark" label="Remark" />
      </>
    ),
  });
  await launch(page, 'Deposit');
  await onScreen(page, 'Deposit');
  await page.evaluate((record) => {
    // The key is the node of the form, while loadData is called with its iface. The record has to
    // be in place first, because loading reads from it.
    fernlight.data.scrdata = { Deposit: { ...record, card: '12345678' } };
    fernlight.data.loadData('OpenDeposit');
  }, deposit);
  await expect(page.getByLabel('Amount')).toHaveValue('1,50,000.50');
  await expect(page.getByText('XXXX5678')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'Monthly' })).toBeChecked();

  const build = () =>
    page.evaluate(() => {
      fernlight.data.buildData('OpenDeposit');
      return fernlight.data.scrinterfaceData;
    });
  const card = '12345678';
  // The amount loses its grouping and keeps two decimals, 1,50,000.50 becoming 150000.50. The card
  // number goes out whole although the screen shows XXXX5678.
  expect(await build()).toEqual({ Deposit: { ...deposit, amount: '150000.50', card } });

  await page.getByLabel('Amount').fill('2,00,000');
  await page.getByLabel('Payout').selectOption('Monthly');
  await tick(page.getByRole('radio', { name: 'Quarterly' }));
  await page.getByLabel('Renew').uncheck();
  const changed = { amount: '200000.00', payout: 'M', interest: 'Q', renew: 'n' };
  // The start date wasn't touched and must come back unchanged beside the four new values. An
  // unticked box sends n instead of being left out.
  expect(await build()).toEqual({ Deposit: { ...deposit, ...changed, card } });

  // Screens change the rules of a field by its id, in a form or outside.
  const rules = await page.evaluate(() => {
    const { containersmap, elmsmap } = fernlight.data.scrmetadata;
    // Changed through the form's list and read through the map of elements: both must lead to the
    // same object, or a new limit would reach only one of them. The first element is the amount,
    // whose limit was 1000.
    containersmap.deposit.elms[0].minval = 5000;
    return [elmsmap.Deposit__amount.minval, elmsmap.remark.dtyp];
  });
  expect(rules).toEqual([5000, 'STRING']);

  // While it is typed, and when the customer leaves the field.
  const typed: ['formatAmount' | 'formatNumberObj', string, string][] = [
    ['formatAmount', '234567', '2,34,567'],
    ['formatAmount', '2345.', '2345.'],
    ['formatAmount', '2345.678', '2,345.67'],
    ['formatAmount', '23x', '23'],
    ['formatNumberObj', '1.5L', '1,50,000.00'],
    ['formatNumberObj', '20', ''],
  ];
  for (const [operation, text, shown] of typed) {
    const left = await page.getByLabel('Amount').evaluate(
      (field, [name, value]) => {
        const input = field as HTMLInputElement;
        input.value = value;
        // The functions take the element itself and write their result into it, so the value is
        // read from there afterwards.
        fernlight.util[name](input);
        return input.value;
      },
      [operation, text] as const,
    );
    expect(left, text).toBe(shown);
  }

  // Makes sure that there is something to clear. Clearing leaves neither radio button chosen,
  // instead of going back to the first.
  await page.getByLabel('Amount').fill('1');
  await page.evaluate(() => fernlight.data.clearData('OpenDeposit'));
  await expect(page.getByLabel('Amount')).toHaveValue('');
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);
});

test('every kind of element reads back what was written to it', async ({ openApp }) => {
  const page = await openApp();
  await page.evaluate(() => {
    // The elements offer a and b, or a and n, as their values, so that one and the same text can
    // be written to all kinds.
    document.getElementById('page-body')!.innerHTML = `
      <p id="paragraph"></p><div id="block"></div><textarea id="lines"></textarea><img id="picture" alt="">
      <select id="list"><option value="a">A</option><option value="b">B</option></select>
      <dl id="shown"><dd value="a">A</dd><dd value="b">B</dd></dl>
      <input type="checkbox" id="box" checkedval="a" uncheckedval="n">
      <div id="switch" vyltype="toggleswitch">
        <input type="radio" name="s" id="switch0" value="b"><input type="radio" name="s" id="switch1" value="a">
      </div>
      <input type="hidden" class="fernlight_date" id="day"><span></span>
      <input type="hidden" id="secret" value="x">`;
  });
  // No element has the id missing: writing to it must not throw, and reading it gives an empty
  // text.
  const ids = ['paragraph', 'block', 'lines', 'list', 'shown', 'box', 'switch', 'day', 'missing'];
  const read = (text: string) =>
    page.evaluate(
      ([all, value]) =>
        all.map((id) => {
          fernlight.data.setElemValue(id, value);
          return fernlight.data.getElemValue(id);
        }),
      [ids, text] as const,
    );
  expect(await read('a')).toEqual([...Array(8).fill('a'), '']);
  // An empty text unticks the box, which then answers with its unchecked value n. The switch has
  // no button for an empty text and still reads a from the round before, so the order of these two
  // lines matters.
  expect(await read('')).toEqual(['', '', '', '', '', 'n', 'a', '', '']);
  // A picture given as a data address reads back as its bare base64 part, any other source as it
  // is. Writing and reading happen in one synchronous call, so the two can run together without
  // mixing.
  const pictures = ['error.png', 'data:image/png;base64,iVBOR'].map((source) =>
    page.evaluate((text) => {
      fernlight.data.setElemValue('picture', text);
      return fernlight.data.getElemValue('picture');
    }, source),
  );
  expect(await Promise.all(pictures)).toEqual(['error.png', 'iVBOR']);
  // This input starts with x and must come to read as empty; polling leaves the page some time for
  // it.
  await expect.poll(() => page.evaluate(() => fernlight.data.getElemValue('secret'))).toBe('');
});
