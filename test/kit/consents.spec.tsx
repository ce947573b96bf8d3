import { Choice } from '../../src/kit/field/Choice.tsx';
import { Field } from '../../src/kit/field/Field.tsx';
import { Summary } from '../../src/kit/summary/Summary.tsx';
import { Consent } from '../../src/kit/terms/Consent.tsx';
import { Terms } from '../../src/kit/terms/Terms.tsx';
import { View } from '../../src/kit/views/View.tsx';
import { expect, test } from '../desk.ts';
import { tick } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

test('a consent is withdrawn when the content above it changes, and for no other reason', async ({
  openApp,
}) => {
  const page = await openApp();
  await addScreen(page, 'Agreement', {
    body: (
      <main class="page-body">
        <View name="form" front>
          <Field id="address" label="Address" />
          <Field id="city" label="City" />
          <Choice id="home" label="Home" options={['Own', 'Rented'].map((desc) => ({ val: desc, desc }))} />
          <Consent id="declared">Letters reach me there</Consent>
          <Field id="note" label="Note" />
        </View>
        <View name="confirm" front>
          <Summary id="facts" />
          <Terms id="terms" read={{ run: 'openTerms' }} />
        </View>
      </main>
    ),
    script: `const { paintRows } = loader.modules['./src/kit/rows/rows.ts'];
      const { fillField } = loader.modules['./src/kit/field/values.ts'];
      Object.assign(fernlight.app, { paintRows, fillField });`,
  });
  await launch(page, 'Agreement');
  const [declared, terms] = [page.getByLabel('Letters reach'), page.getByLabel('I accept')];
  await page.getByLabel('Address').fill('12 MG Road');
  await tick(declared);
  await tick(terms);
  // The field was empty when the customer agreed.
  await page.getByLabel('City').fill('Mysuru');
  await tick(page.getByLabel('Own'));
  await page.getByLabel('Note').fill('Ring twice');
  await expect(declared).toBeChecked();
  await page.getByLabel('Address').fill('14 MG Road');
  await expect(declared).not.toBeChecked();

  await tick(declared);
  await tick(page.getByLabel('Rented'));
  await expect(declared).not.toBeChecked();

  await tick(declared);
  await page.evaluate(() => fernlight.app.fillField('city', 'Hassan'));
  await expect(declared).not.toBeChecked();

  await expect(terms).toBeChecked();
  await page.evaluate(() => fernlight.app.paintRows('facts', [['Address', '14 MG Road']]));
  await expect(terms).not.toBeChecked();
});
