/*
 * Checks which ticks survive when the data on a screen changes. One screen holds two views: a form
 * with a field and a consent, and a confirmation with a summary and the terms. Both boxes are
 * ticked, the field is corrected, and then the summary is painted again from the script.
 */
import { Field } from '../../src/kit/field/Field.tsx';
import { Summary } from '../../src/kit/summary/Summary.tsx';
import { Consent } from '../../src/kit/terms/Consent.tsx';
import { Terms } from '../../src/kit/terms/Terms.tsx';
import { View } from '../../src/kit/views/View.tsx';
import { expect, test } from '../desk.ts';
import { tick } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

test('a consent ends when the facts above it are shown again, not when the customer corrects a field', async ({
  openApp,
}) => {
  const page = await openApp();
  await addScreen(page, 'Agreement', {
    body: (
      <main class="page-body">
        <View name="form" front>
          <Field id="address" label="Address" />
          <Consent id="declared">Letters reach me there</Consent>
        </View>
        <View name="confirm" front>
          <Summary id="facts" />
          <Terms id="terms" read={{ run: 'openTerms' }} />
        </View>
      </main>
    ),
    script: `const { paintRows } = loader.modules['./src/kit/rows/rows.ts'];
      Object.assign(fernlight.app, { paintRows });`,
  });
  await launch(page, 'Agreement');
  const [declared, terms] = [page.getByLabel('Letters reach'), page.getByLabel('I accept')];
  await page.getByLabel('Address').fill('12 MG Road');
  await tick(declared);
  await tick(terms);
  await page.getByLabel('Address').fill('14 MG Road');
  // Only the terms share a view with these rows, so only their tick is lost; the consent in the
  // form stays.
  await page.evaluate(() => fernlight.app.paintRows('facts', [['Address', '14 MG Road']]));
  // This check waits for the change. Asked first, the one below could pass before the repainting
  // had any effect.
  await expect(terms).not.toBeChecked();
  await expect(declared).toBeChecked();
});
