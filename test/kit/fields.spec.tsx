/*
 * Checks how form fields are filled, read and validated in a running screen. The first test puts
 * one field of several kinds on a screen and calls the helpers for values and rules one at a time.
 * The second reads a whole form in one call, which gives either an object of values or undefined
 * with messages on the page. Both reach the functions through fernlight.app, where the screen's
 * script has put them.
 */
import { Checkbox } from '../../src/kit/field/Checkbox.tsx';
import { Choice } from '../../src/kit/field/Choice.tsx';
import { Field } from '../../src/kit/field/Field.tsx';
import { Select } from '../../src/kit/field/Select.tsx';
import { fieldsOf } from '../../src/kit/form/Text.tsx';
import { List } from '../../src/kit/list/List.tsx';
import { ListRow } from '../../src/kit/listRow/ListRow.tsx';
import { Picture } from '../../src/kit/picture/Picture.tsx';
import { expect, test } from '../desk.ts';
import { tick } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

const biller = fieldsOf<{ logo: string }>();

test('a screen reads and fills its fields, and a picture that is missing leaves its icon', async ({
  openApp,
}) => {
  const page = await openApp();
  const kinds = [
    { val: 'A', desc: 'By post' },
    { val: 'B', desc: 'By e-mail' },
  ];
  await addScreen(page, 'Order', {
    body: (
      <main class="page-body">
        <Field id="note" label="Note" />
        <Field id="plate" label="Vehicle number" kind="code" maxlength={10} />
        <Choice id="kind" label="Kind" options={kinds} />
        <Select id="year" label="Year" placeholder="Please Select" />
        <Field id="branch" label="Branch" readonly run="chooseBranch" />
        <Checkbox id="terms" error="terms_error">
          I accept the terms and conditions
        </Checkbox>
        <List id="billers" node="billers" iface="Billers">
          <ListRow mark={<Picture field={biller.logo} icon="bill" />} title="Biller" />
        </List>
      </main>
    ),
    script: `
      const { typedIn } = loader.modules['./src/runtime/page/text.ts'];
      const { checkField } = loader.modules['./src/kit/rules/rules.ts'];
      Object.assign(fernlight.app, loader.modules['./src/kit/field/values.ts'], { checkField, typedIn });
      fernlight.data.scrdata.billers = [{ logo: 'styles/none.png' }, { logo: 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>' }];
      fernlight.app.Order_Shown = () => fernlight.data.loadData('Billers');`,
  });
  await launch(page, 'Order');
  const icons = page.locator('.picture .icon');
  // Each of the two rows has an icon. The first logo names a file that can't be loaded, so its
  // icon stays in sight; the second is an inline SVG that loads and hides the icon.
  await expect(icons).toHaveCount(2);
  await expect(icons.first()).toBeVisible();
  await expect(icons.last()).toBeHidden();

  await expect(page.getByLabel('Branch')).toHaveAttribute('placeholder', 'Please Select');
  // Asking for the state isn't neutral: checkTerms also shows or hides the message under the box.
  // That is why the message is expected right after the first poll, before anything was tapped.
  const state = () => page.evaluate(() => [fernlight.app.typedIn('kind'), fernlight.app.checkTerms('terms')]);
  await expect.poll(() => state()).toEqual(['', false]);
  await expect(page.getByText('Please accept the Terms and Conditions')).toBeVisible();
  await tick(page.getByLabel('By e-mail'));
  await tick(page.getByLabel('I accept'));
  await expect.poll(() => state()).toEqual(['B', true]);
  await expect(page.getByText('Please accept the Terms and Conditions')).toBeHidden();

  // Customers aren't asked to choose if there is nothing to choose.
  await page.evaluate(() => {
    const { app } = fernlight;
    // An empty list leaves 'No options' as the selected entry. The rule still fails on the empty
    // value, but the field explains that there is nothing to choose from instead of using the text
    // passed with the rule.
    app.fillSelect('year', []);
    app.fillField('year');
    app.checkField('year', [Boolean, 'Please select the year.']);
  });
  await expect(page.getByLabel('Year').locator('option:checked')).toHaveText('No options');
  await expect(page.locator('#year_error')).toHaveText(/^There is nothing to choose from/);

  const years = ['2025', '2026'].map((year) => ({ val: year, desc: year }));
  // The same options are filled in twice on purpose. The list must be replaced, not extended: the
  // placeholder and two years make three entries, not five.
  await page.evaluate((options) => {
    fernlight.app.fillSelect('year', options);
    fernlight.app.fillSelect('year', options);
    fernlight.app.fillField('note', 'Rent');
  }, years);
  await expect(page.getByLabel('Year').locator('option')).toHaveText(['Please Select', '2025', '2026']);
  await page.getByLabel('Year').selectOption('2026');
  expect(await page.evaluate(() => fernlight.app.typedIn('year'))).toBe('2026');
  await expect(page.getByLabel('Note')).toHaveValue('Rent');
  // The field shows it in capitals.
  await page.getByLabel('Vehicle number').fill('ka 01 mj-4021');
  // Spaces and the hyphen are dropped and letters become capitals when the value is read. The 13
  // characters typed come down to 10, which is just the field's maxlength.
  expect(await page.evaluate(() => fernlight.app.typedIn('plate'))).toBe('KA01MJ4021');
  await expect(page.locator('#plate_error')).toBeHidden();
});

test('a form is read by the names of its order, without what it hides', async ({ openApp }) => {
  const page = await openApp();
  const kinds = [
    { val: 'A', desc: 'By post' },
    { val: 'B', desc: 'By e-mail' },
  ];
  // The ids of the fields differ from the names in the order given to readFields. Each entry pairs
  // a field id with a rule, and the result must carry the name on the left, such as `sum` for
  // sumField.
  await addScreen(page, 'Order', {
    body: (
      <main class="page-body">
        <Choice id="kindField" label="Kind" options={kinds} error="kindFault" />
        <Field id="sumField" kind="amount" label="Amount" />
        <Field id="emailField" kind="email" label="E-mail address" />
        <div id="notes" hidden>
          <Field id="noteField" label="Note" />
        </div>
      </main>
    ),
    script: `
      const { readFields } = loader.modules['./src/kit/rules/rules.ts'];
      const filled = (text) => [Boolean, text];
      fernlight.app.read = () =>
        readFields({
          kind: ['kindField', filled('No kind')],
          sum: ['sumField', filled('No amount')],
          email: ['emailField', filled('No address')],
          note: ['noteField', filled('No note')],
        });`,
  });
  await launch(page, 'Order');
  // The function exists only once the screen's script has run, so the test waits for it before the
  // first call.
  await page.waitForFunction(() => fernlight.app.read);
  const read = () => page.evaluate(() => fernlight.app.read());

  // One failing field is enough to get no values at all. Checking doesn't stop there, though: the
  // three messages are expected together.
  expect(await read()).toBeUndefined();
  for (const text of ['No kind', 'No amount', 'No address']) await expect(page.getByText(text)).toBeVisible();

  await tick(page.getByLabel('By post'));
  await page.getByLabel('Amount').fill('1,500');
  // The e-mail field is still empty and would fail its rule. Hidden itself, it is treated like the
  // note, whose surrounding block is hidden.
  await page.evaluate(() => fernlight.util.hide('emailField'));
  // Hidden fields keep their names in the result with an empty text, and their rules are passed
  // over. The amount loses its comma, so '1,500' is read as '1500'.
  expect(await read()).toEqual({ kind: 'A', sum: '1500', email: '', note: '' });
  await expect(page.getByText('No kind')).toBeHidden();
  // Once its block is shown, the empty note counts again and holds back the whole form.
  await page.evaluate(() => fernlight.util.show('notes'));
  expect(await read()).toBeUndefined();
  await expect(page.getByText('No note')).toBeVisible();
});
