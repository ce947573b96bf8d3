/*
 * Drives the currency converter and compares what it shows with the requests it sent. Choosing a
 * currency sends a request at once, and Convert repeats it with the amount then in the field.
 * Answers ordered from desk.bank come last, since they replace the result that the earlier checks
 * rely on.
 */
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { logIn, open, read, tap } from '../hands.ts';

test('rupees are converted as soon as a currency is chosen, and again on demand', async ({ desk, openApp }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'RateConversionCalculator');
  await logIn(page);
  await open(page, 'CalcRateConversion');
  const amount = page.locator('#rateConvCalc_Amt');
  const currency = page.locator('#rateConvCalc_converTo');
  await amount.fill('0.00');
  await tap(page, 'Convert');
  await expect(page.locator('.row-errormsg:not(.dispnone)')).toHaveText([
    'Please enter a valid amount.',
    'Please select the currency.',
  ]);
  // Without a valid amount the list of currencies stays closed.
  await currency.click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await amount.fill('1000');
  await currency.click();
  await page.getByRole('dialog').getByRole('button', { name: 'US dollar' }).click();
  const rows = page.locator('.conversion:visible');
  await expect(rows).toHaveText(/1,000\.00.*1 USD = .*USD\s11\.99/);
  await amount.fill('2000');
  await tap(page, 'Convert');
  await expect(rows).toHaveText(/2,000\.00.*USD\s23\.98/);
  await currency.click();
  await page.getByRole('dialog').getByRole('button', { name: 'Euro' }).click();
  await expect(rows).toHaveText(/2,000\.00.*Euro.*EUR\s22\.19/);
  const requests = sent.map(({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST: one } }) => [
    one.Tranamt,
    one.BranchCode,
  ]);
  // The tries with 0.00 sent nothing, and choosing the euro needed no tap on Convert.
  expect(requests).toEqual([
    ['1000', 'USD'],
    ['2000', 'USD'],
    ['2000', 'EUR'],
  ]);

  // The currency code becomes part of an image's address. A code that would lead out of the folder
  // still gets its row, but no such image.
  const Converter = ['EUR', '../x'].map((Currency) => ({ Currency, ConvertedAmt: '5', Rate: '1' }));
  desk.bank.orderFault(testId, 'RateConversionCalculator', {
    body: { OMBRINMOBRES: { Response: { Converter } } },
  });
  await tap(page, 'Convert');
  await expect(rows).toHaveCount(2);
  await expect(rows.locator('img[src*=EUR]')).toBeVisible();
  await expect(rows.locator('img[src*="../"]')).toHaveCount(0);

  desk.bank.orderFault(testId, 'RateConversionCalculator', { body: {} });
  await tap(page, 'Convert');
  // The result on show was for the last request.
  await expect(rows).toHaveCount(0);
  await read(page, 'No response data.');
  await expect(amount).toHaveValue('');
});
