/*
 * Checks on a small page with the fields of a transfer that the limits and the payee's name
 * appear, and that old limits go as soon as new ones are asked for. The page's script supplies
 * isPayeeRight, which holds once an account number is filled in.
 */
import { Field } from '../../src/kit/field/Field.tsx';
import { expect, holdAnswer, test } from '../desk.ts';
import { addScreen, launch } from '../runtime/screens.ts';

test('before a quick transfer the bank tells the limits and the payee', async ({ desk, openApp }) => {
  const page = await openApp();
  await addScreen(page, 'QuickTransfer', {
    body: (
      <main class="page-body">
        <Field id="AccNo_o" label="Account number" />
        <Field id="ifscCode" label="IFSC" />
        <p id="benefNameRow_sec_row_div" class="dispnone">
          <span id="BenefName" />
        </p>
        <p id="ftLimit" />
      </main>
    ),
    script: `fernlight.app.load_QuickTransfer = () => loader.modules['./src/shell/navigation/reactions.ts'].reactWith({
      isPayeeRight: () => document.getElementById('AccNo_o').value !== '',
    });`,
  });
  await launch(page, 'QuickTransfer');
  const limits = page.locator('#ftLimit');
  const askLimits = () => page.evaluate(() => fernlight.app.common.getFTlimit('QUICK_IFSC'));

  // The account number is still empty, so isPayeeRight returns false and no limits are shown.
  await askLimits();
  await expect(limits).toHaveText('');
  await page.getByLabel('Account number').fill('50100033445566');
  await askLimits();
  await expect(limits).toHaveText('Max. ₹ 25,000.00 per transaction & ₹ 5,00,000.00 per day');
  await expect(page.getByText('Ravi Menon')).toBeVisible();

  const noDailyLimit = { body: [{ MAX_LIMIT_PER_TXN: '5000' }] };
  desk.bank.orderFault(test.info().testId, 'FetchFTLimit', noDailyLimit);
  // The answer is held before the question goes out; otherwise the new limits could arrive before
  // the test sees the field empty.
  const answer = await holdAnswer(page, 'FetchFTLimit');
  // Awaiting this here could block the test, as the reply is released by the call of answer
  // further down.
  const asked = page.evaluate(() => fernlight.app.common.getFTlimit('OWN'));
  // The limits of the former type don't hold for this one.
  await expect(limits).toHaveText('');
  answer();
  await asked;
  await expect(limits).toHaveText('Max. ₹ 5,000.00 per transaction');
});
