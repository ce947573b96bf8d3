/*
 * Opens the app on a mobile page whose text is enlarged to 130% and measures two places where
 * figures could be cut off: a nine-digit balance in its card and a date field.
 */
import { demoUser, expect, test } from '../desk.ts';
import { logIn, open } from '../hands.ts';

test.use({ isMobile: true });

test('where the phone enlarges the text, balances and dates keep their last figures', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  // The amount counts hundredths: 12345678900 shows as 12,34,56,789.00.
  desk.bank.phone(testId).ledger[0].balance = 12_34_56_789_00;
  await page.addInitScript(() => {
    const enlarge = () => document.documentElement.style.setProperty('text-size-adjust', '130%');
    // An init script can run before the root element exists, so the style is set once that element
    // is added.
    new MutationObserver(enlarge).observe(document, { childList: true });
  });
  await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'MyAccounts');
  const balance = page.locator('.account > .amount').first();
  await expect(balance).toContainText('12,34,56,789.00');
  const room = await balance.evaluate((amount) => {
    // The range gives the box of the text itself, which may reach beyond its element.
    const text = new Range();
    text.selectNodeContents(amount);
    const [card, figures] = [amount.parentElement!, text].map((part) => part.getBoundingClientRect());
    return card.right - figures.right;
  });
  expect(room).toBeGreaterThan(0);
  await open(page, 'ZerinRewards');
  await page.locator('#statementType').selectOption('Account Statement');
  const date = page.locator('#FromDate');
  await expect(date).toBeVisible();
  expect(await date.evaluate((field) => field.scrollWidth - field.clientWidth)).toBe(0);
});
