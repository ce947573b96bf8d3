/*
 * Taps through the app's statement form and the list it opens, with a desk that stands in for the
 * bank. The tests log in through openForm, which leaves the form on account 50100012345678, then
 * pick a period and a direction and compare what the list, the messages and the recorded requests
 * hold. What the bank answers is changed through desk.bank, in the ledger or by ordering a fault,
 * and must be changed before the tap that asks for it. After a screen change most steps wait with
 * settled first.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { answer, atHome, isReady, logIn, message, read, tick, turnTo } from '../hands.ts';

/**
 * Only visible rows count, since a comparison with an array of texts also checks how many rows
 * there are.
 */
const rows = (page: Page) => page.locator('#fgp_acc_stmt_list_ul .list-row:visible');
/**
 * The swiper holds a slide for more than one account; the active one is the account that the
 * statement is for.
 */
const card = (page: Page) => page.locator('#acc_savingss_row .swiper-slide-active');
const view = (page: Page) => page.getByRole('button', { name: 'View', exact: true }).tap();

async function settled(page: Page): Promise<void> {
  await isReady(page);
}

/**
 * The first "View details" belongs to 50100012345678, so a test about another account has to turn
 * the card itself.
 */
async function openForm(page: Page): Promise<void> {
  await logIn(page);
  await page.getByRole('button', { name: 'View details' }).first().tap();
  await page.getByRole('button', { name: 'Statement' }).tap();
  await expect(card(page)).toContainText('50100012345678');
  await settled(page);
}

/**
 * The radio button comes first, then the two dates. An empty string leaves a date out, as the
 * first refused period below does.
 */
async function choosePeriod(page: Page, from: string, to: string): Promise<void> {
  await tick(page.getByRole('radio', { name: 'Other dates' }));
  for (const [id, day] of Object.entries({ FromDate: from, ToDate: to })) {
    // Setting the value from a script fires no input or change event, so the form has to read the
    // fields when a button is tapped. The function runs in the page and can't see day, which is
    // why it is passed in as text.
    await page.locator(`#${id}`).evaluate((field: HTMLInputElement, text) => {
      field.value = text;
    }, day);
  }
}

test('a statement shows money in and money out, and can be downloaded', async ({ desk, openApp }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  // The list fills up while the test goes on, so it has to be listening before the first download.
  const downloads = requestsTo(page, 'CASALOANStatementDownload');
  await openForm(page);
  await page.locator('#acc_savingss_row .swiper').press('ArrowRight');
  await expect(card(page)).toContainText('50100087654321');
  await tick(page.getByRole('radio', { name: '60 days' }));
  await view(page);
  // Exactly two rows in this order, the newest first: 496.00 and the interest of 4.50 make the
  // balance of 500.50.
  await expect(rows(page)).toHaveText([
    /Interest for the quarter.*₹4.50Balance 500.50/,
    /Transfer from 50100012345678.*₹300.00Balance 496.00/,
  ]);
  await expect(page.locator('#EpassView_Acct_No3')).toHaveText('50100087654321');
  // 300.00 and 4.50 came in, which makes 304.50; nothing went out. The escape is a non-breaking
  // space.
  await expect(page.locator('#moneyIn')).toHaveText('₹\u00a0304.50');
  await expect(page.locator('#moneyOut')).toHaveText('₹\u00a00.00');
  await settled(page);

  // The content is checked besides the name: a PDF starts with "%PDF-", and a spreadsheet is a ZIP
  // archive, which starts with "PK".
  for (const [name, extension, start] of [
    ['PDF', '.pdf', '%PDF-'],
    ['Spreadsheet', '.xlsx', 'PK'],
  ]) {
    await page.getByRole('button', { name: 'Download' }).tap();
    // Waiting begins before the tap and is awaited after it; otherwise a quick download could be
    // missed.
    const file = page.waitForEvent('download');
    await page.getByRole('button', { name }).tap();
    expect((await file).suggestedFilename()).toContain(extension);
    // The stream gives the file in chunks, and the first one holds its opening bytes.
    const [first] = await (await (await file).createReadStream()).toArray();
    expect(String(first)).toContain(start);
  }
  // The second request is the spreadsheet's. It names the account on the card and both directions,
  // since none was chosen.
  expect(downloads[1]).toMatchObject({ accountNumber: '50100087654321', TxnType: 'Both' });

  await page.getByRole('button', { name: 'Back' }).tap();
  // Going back keeps the account that was chosen, so the next views are about it, too.
  await expect(card(page)).toContainText('50100087654321');
  await settled(page);
  // Without the payments out, nobody knows their total.
  await tick(page.getByRole('radio', { name: 'Money in' }));
  await view(page);
  await expect(page.locator('#moneyIn')).toBeVisible();
  await expect(page.locator('#moneyOut')).toBeHidden();
  await page.getByRole('button', { name: 'Back' }).tap();
  await settled(page);
  await tick(page.getByRole('radio', { name: 'Money out' }));
  await view(page);
  // Both entries of this account are money in, so nothing is left for this direction and there is
  // nothing to download.
  await expect(page.getByText('No transactions in this period')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Download' })).toBeDisabled();

  // A long list grows as the customer scrolls.
  const fee = { date: new Date(), text: 'Fee', amount: -100, balance: 500_50 };
  // Amounts are in hundredths of a rupee: -100 is ₹1.00 out, and 500_50 is ₹500.50. The entries go
  // to the second account, which is still on the card, and fill repeats one and the same object 45
  // times.
  desk.bank.phone(testId).ledger[1].entries.push(...Array(45).fill(fee));
  await page.getByRole('button', { name: 'Back' }).tap();
  await settled(page);
  await tick(page.getByRole('radio', { name: 'Both' }));
  await view(page);
  await rows(page).last().scrollIntoViewIfNeeded();
  // This counts payments out whether visible or not; the two credits are left aside.
  await expect(page.locator('#fgp_acc_stmt_list_ul > [data-look=out]')).toHaveCount(45);
});

test('the bank limits how long a period may be and how far back it may go', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await openForm(page);
  // The limits are replaced in the page once the form is open, so the dates below don't depend on
  // those that the app came with.
  await page.evaluate(() => Object.assign(Qzr.statementLimits, { days: '45', year: '2020' }));
  // From 1 January to 16 February is 46 days, one too many. In the fourth case only the first day
  // lies before 2020, which is enough. The last period breaks both rules and gives two messages,
  // in this order.
  const refused: [from: string, to: string, texts: string[]][] = [
    ['', '01-Mar-2024', ['Please select a valid from date']],
    ['02-Mar-2024', '01-Mar-2024', ['To date cannot be less than from date.']],
    ['01-Jan-2024', '16-Feb-2024', ['Date range cannot be greater than 45 days.']],
    ['31-Dec-2019', '01-Jan-2020', ['Statement cannot be generated beyond 2020.']],
    [
      '01-Jul-2019',
      '31-Dec-2019',
      ['Date range cannot be greater than 45 days.', 'Statement cannot be generated beyond 2020.'],
    ],
  ];
  for (const [from, to, texts] of refused) {
    await choosePeriod(page, from, to);
    await view(page);
    for (const text of texts) await read(page, text);
  }
  // This period is just inside both limits: it starts on the first day of 2020 and has 45 days if
  // both ends are counted (31 and 14). The text about no transactions shows that the form let it
  // through.
  await choosePeriod(page, '01-Jan-2020', '14-Feb-2020');
  await view(page);
  await expect(page.getByText('No transactions in this period')).toBeVisible();
  await settled(page);
  await page.getByRole('button', { name: 'Back' }).tap();
  await settled(page);
  // The form's own periods are always accepted.
  await tick(page.getByRole('radio', { name: '60 days' }));
  // 60 days are more than the 45 set above, and still no refusal comes.
  await view(page);
  await expect(rows(page).first()).toContainText('UPI to Sagar Stores');
  await expect(page.locator('#moneyIn')).toHaveText('₹\u00a028,650.00');
  await expect(page.locator('#moneyOut')).toHaveText('₹\u00a028,410.50');
});

test('a statement goes out by e-mail; an empty one only if the customer wants it', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'EmailStatement');
  await openForm(page);
  await turnTo(page, 'acc_savingss_row', '50100087654321');
  const email = page.getByRole('button', { name: 'E-mail' });
  await tick(page.getByRole('radio', { name: 'Money in' }));
  await email.tap();
  // Mail is refused for one direction alone, before anything is sent.
  await read(page, 'Please select transaction type as "Both" to generate E-Mail statement.');
  await tick(page.getByRole('radio', { name: 'Both' }));
  await choosePeriod(page, '01-Jan-2024', '31-Jan-2024');
  await email.tap();
  // With "NO" the customer declines the empty statement, so neither of the two attempts so far has
  // sent a request.
  await read(page, /No transaction available for the selected period\./, 'NO');
  await expect(message(page)).toBeHidden();
  expect(sent).toHaveLength(0);
  await tick(page.getByRole('radio', { name: '30 days' }));
  await email.tap();
  await read(page, /Email Statement request has been submitted successfully\./);
  expect(sent).toHaveLength(1);
  // Searching the text of the request finds the account however deeply it is nested.
  expect(JSON.stringify(sent)).toContain('"selAcct":"50100087654321"');
});

test('without an answer the customer returns to the form', async ({ desk, openApp }) => {
  const page = await openApp({ users: demoUser });
  await openForm(page);
  const phoneId = await page.evaluate(() => fernlight.plugin.deviceId());
  // An ordered fault is used up by one request, so the next view needs its own.
  desk.bank.orderFault(phoneId, 'CasaAccountStatementView', { code: 'REX_0' });
  await view(page);
  await answer(page, 'OK');
  // The form comes back with the same account on its card.
  await expect(card(page)).toContainText('50100012345678');
  // A refusal must not look like an empty statement.
  const closed = { status: 'failure', errorMessage: 'No statements until Monday.' };
  desk.bank.orderFault(phoneId, 'CasaAccountStatementView', { body: closed });
  await view(page);
  await expect(page.getByText(closed.errorMessage)).toBeVisible();
  await answer(page, 'OK');
  await expect(card(page)).toContainText('50100012345678');
  await settled(page);
  await page.getByRole('button', { name: 'Back' }).tap();
  await expect(page.locator('#myAccounts_main_div')).toBeVisible();
  await settled(page);
  await page.getByRole('button', { name: 'Back' }).tap();
  await atHome(page);
});
