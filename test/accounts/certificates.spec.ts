/*
 * Follows the interest certificate from the download menu to the PDF, and the case in which there
 * is none to show. One test adds a second deposit to the ledger and chooses between years; the
 * other has the desk answer with one year and no deposits. Both compare the dates that the app
 * sends with the year concerned.
 */
import type { Page } from '@playwright/test';
import { writeDate } from '../../src/runtime/formats/dates.ts';
import { openAccount } from '../../standin/bank/ledger.ts';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { logIn, message, onScreen, open, read } from '../hands.ts';

async function openCertificate(page: Page): Promise<void> {
  await open(page, 'DownloadMenu');
  await page.getByRole('button', { name: 'Interest Certificate' }).tap();
  await onScreen(page, 'Interest_Certificate');
}

test('the certificate of a selected year shows each deposit and can be downloaded', async ({
  desk,
  openApp,
}, { testId }) => {
  // The deposit of ₹1,000.00 is in the ledger before the app opens, so the certificate has two
  // deposits to turn between.
  const second = openAccount('TD', '50400099887766/2', 'Fixed Deposit', 1000_00);
  desk.bank.phone(testId).ledger.push(second);
  const page = await openApp({ users: demoUser });
  const asked = requestsTo(page, 'InterestCertificate_InitValidator');
  await logIn(page);
  await openCertificate(page);
  const show = page.getByRole('button', { name: 'Show certificate' });
  await show.tap();
  await read(page, 'Please select Financial Year', 'OK');
  const years = page.getByLabel('Financial year');
  // The first year on offer is still running, so its certificate ends today and not on 31 March.
  await years.selectOption({ index: 1 });
  await show.tap();
  await expect(page.locator('#depositInterest')).toBeVisible();
  // Taking the request out of the list leaves only the next year's for the comparison further
  // down.
  expect(asked.pop()).toMatchObject({ ToDate: writeDate(new Date(), 'dd/MM/yyyy') });
  await page.getByRole('button', { name: 'Back' }).tap();
  await years.selectOption({ index: 2 });
  // The option's value holds both years: "2022-2023" would give 01/04/2022 and 31/03/2023.
  const [from, to] = (await years.inputValue()).split('-');
  await show.tap();
  await expect(page.locator('#FromAccRow')).toContainText('50400099887766/1');
  await expect(page.locator('#depositInterest')).toHaveText(
    /Interest paid₹\s1,625.00Earned, not yet paid₹\s406.25Tax deducted₹\s162.50/,
  );
  // Turning to the other deposit asks the bank nothing: the list below still has a single request.
  await page.locator('#FromAccRow .swiper').press('ArrowRight');
  await expect(page.locator('#depositInterest')).toContainText('Interest paid₹ 65.00');
  expect(asked).toEqual([{ FromDate: `01/04/${from}`, ToDate: `31/03/${to}` }]);
  const file = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download' }).tap();
  // The name carries the last day of the chosen year; the dot in the pattern accepts whatever
  // separator stands there.
  expect((await file).suggestedFilename()).toMatch(/31.03.*\.pdf$/);

  await page.getByRole('button', { name: 'Back' }).tap();
  await expect(years).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).tap();
  await onScreen(page, 'DownloadMenu');
});

test('a single year needs no choice; without deposits there is no certificate', async ({ desk, openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const phoneId = await page.evaluate(() => fernlight.plugin.deviceId());
  const order = (service: string, body: object) => desk.bank.orderFault(phoneId, service, { body });
  // The year comes as one text, not as a list to choose from, and the dates lack their years. The
  // app adds them: "01/04/" and 2022 make 01/04/2022.
  order('ICFinancialYearcall', {
    statusCode: '0',
    status: 'success',
    paramvalue: 'N',
    response: { Financial_Year: '2022-2023' },
    FromDate: '01/04/',
    ToDate: '31/03/',
  });
  // An empty list of details means that the customer has no deposits.
  const none = { ESTCertificateResponse: { Response: { TDSCertificateDetails: [] } } };
  order('InterestCertificate_InitValidator', { statusCode: '0', FinalResponse: none });
  // Recording starts before the screen opens, because the request goes out without a tap on "Show
  // certificate".
  const asked = requestsTo(page, 'InterestCertificate_InitValidator');
  await openCertificate(page);
  await expect(message(page)).toContainText('You are not allowed for this transaction.');
  expect(asked).toEqual([{ FromDate: '01/04/2022', ToDate: '31/03/2023' }]);
});
