/*
 * Tests the account chooser, as cards and as a drop-down, on a payment screen built just for this.
 * `openPayment` adds that screen, whose script loads the customer's accounts, offers them and puts
 * the app's functions within reach of `evaluate`. The tests then make new offers through
 * `fernlight.app` and compare the visible cards with what `chosen` reports. The account list is
 * shared by the choosers, so a change to it or a reload shows up in more than one of them.
 */
import type { Page } from '@playwright/test';
import { AccountChooser } from '../../src/kit/accounts/AccountChooser.tsx';
import { Select } from '../../src/kit/field/Select.tsx';
import type * as list from '../../src/shell/accounts/list.ts';
import { credit } from '../../standin/bank/ledger.ts';
import { expect, test } from '../desk.ts';
import { read } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

/**
 * The function exists only after the screen's script has run. Until then the result is undefined,
 * and the polling callers ask again.
 */
const chosen = (page: Page) => page.evaluate(() => fernlight.app.chosen?.());

async function openPayment(page: Page): Promise<void> {
  // The script is a string that runs in the app, so it takes its functions from the loader and not
  // from this module's imports. `seen` collects what the callbacks report.
  await addScreen(page, 'Payment', {
    body: (
      <main class="page-body">
        <AccountChooser id="FromAccRow" title="Pay from" balance="Common" />
        <AccountChooser id="ToAccRow" title="Pay to" node="paintToAccounts" />
        <AccountChooser id="allowed" title="Allowed" node="allowedAccounts" />
        <AccountChooser id="known" title="Known" node="knownAccounts" balance="shown" />
        <Select id="charges" label="Charges from" placeholder="Please Select" />
      </main>
    ),
    script: `
      const { chosenAccount } = loader.modules['./src/shell/accounts/chosenAccount.ts'];
      const { offerDebitAccounts, offerAccounts, offerPayers } = loader.modules['./src/kit/accounts/chooser.ts'];
      fernlight.app.chosen = () => [chosenAccount('FromAccRow')?.AccountNo, chosenAccount('ToAccRow')?.AccountNo];
      Object.assign(fernlight.app, { chosenAccount, offerDebitAccounts, offerAccounts, offerPayers, seen: [] });
      fernlight.app.Payment_Shown = async () => {
        Qzr.custDetails.custId = '76543201';
        await fernlight.app.common.getCust360AccountList();
        await offerDebitAccounts('FromAccRow', { changed: ({ AccountNo }) => fernlight.app.seen.push(AccountNo) });
        offerAccounts('ToAccRow', [1, 2, 3].map((n) => ({ AccountNo: String(n), Label: 'Loan', BalanceAvail: '100' })), { chosen: '2' });
      };`,
  });
  await launch(page, 'Payment');
  // The accounts arrive asynchronously, so this wait tells that both offers are complete. The
  // first account is chosen by default in one, and '2' by request in the other.
  await expect.poll(() => chosen(page)).toEqual(['50100012345678', '2']);
}

test('the selected account counts, and its balance is shown on demand', async ({ desk, openApp }, {
  testId,
}) => {
  const page = await openApp();
  await openPayment(page);
  const from = page.getByRole('region', { name: 'Pay from' });
  const ask = from.getByRole('button', { name: 'Show balance' });
  // One enquiry fails, and the same button has to work on the second tap.
  desk.bank.orderFault(testId, 'BalanceEnquiry', 'unreachable');
  await ask.click();
  await expect(page.getByText('Balance not available right now')).toBeVisible();
  await ask.click();
  // The balance takes the focus, so keyboard users don't lose their place when it appears.
  await expect(page.getByText('Avl Bal : ₹ 1,000.00')).toBeFocused();

  await expect(from.getByRole('group', { name: 'Savings 50100012345678' })).toBeVisible();
  await from.getByRole('button', { name: 'Current 50200011223344' }).click();
  await expect.poll(() => chosen(page)).toEqual(['50200011223344', '2']);
  await expect(from.locator('> output')).toHaveText('Current 50200011223344');
  // Only the chosen card is active; the others are inert and can't be reached.
  await expect(from.locator('li:not([inert])')).toContainText('50200011223344');
  // A single entry shows that `changed` reports the customer's choice but not the default made by
  // the offer.
  await expect.poll(() => page.evaluate(() => fernlight.app.seen)).toEqual(['50200011223344']);
  // The old balance belongs to the other account and must go as soon as the choice changes.
  await expect(page.getByText('Avl Bal')).toBeHidden();
  // The last twelve digits, 000000020000, are hundredths and give 200.00; the D before them makes
  // it negative.
  const overdrawn = { Message_Res: { 39: '00', 54: '1001356D000000020000' } };
  desk.bank.orderFault(testId, 'BalanceEnquiry', { body: overdrawn });
  await ask.click();
  await expect(page.getByText('Avl Bal : ₹ -200.00')).toBeVisible();
  // Offered again, it is still the customer's choice. Not every account is in rupees.
  await page.evaluate(() => {
    // The shared list itself is altered, so the next offer takes up the new currency without
    // asking the bank.
    for (const account of Qzr.AccountList) account.CurrencyCode = 'USD';
    return fernlight.app.offerDebitAccounts('FromAccRow');
  });
  await expect.poll(() => chosen(page)).toEqual(['50200011223344', '2']);
  await ask.click();
  await expect(page.getByText('Avl Bal : $ 200.00')).toBeFocused();
  // The arrow key moves from the focused balance to the card on the left.
  await page.keyboard.press('ArrowLeft');
  await expect(from.getByRole('group', { name: 'Savings 50100087654321' })).toBeFocused();
});

test('a new offer replaces all of the old one; without any account the customer is told and led out', async ({
  openApp,
}) => {
  const page = await openApp();
  await openPayment(page);
  const to = page.getByRole('region', { name: 'Pay to' });
  await page.evaluate(() =>
    fernlight.app.offerAccounts('ToAccRow', [
      { AccountNo: '9', Label: 'Deposit', BalanceAvail: '5', CurrencyCode: 'USD' },
    ]),
  );
  // The card must be completely in view, although the old offer stood at its second account.
  await expect(to.getByText('Deposit')).toBeInViewport({ ratio: 1 });
  // One button means that no card of the former three accounts is left to tap.
  await expect(to.getByRole('button')).toHaveText(['Show balance']);
  await to.getByRole('button').click();
  // This balance comes from the offer itself, where `BalanceAvail` is '5'.
  await expect(to.getByText('Avl Bal : $ 5.00')).toBeFocused();
  await expect.poll(() => chosen(page)).toEqual(['50100012345678', '9']);

  await page.evaluate(() => {
    const refused = () => fernlight.app.seen.push('led out');
    // No account fits 'NONE', so the offer comes out empty and `refused` leads the customer away
    // after the message.
    fernlight.app.offerDebitAccounts('FromAccRow', { refused }, ['NONE']);
  });
  await expect(page.locator('#popup_title')).toHaveText('No suitable account');
  await read(page, 'You are not allowed for this transaction.');
  await expect.poll(() => page.evaluate(() => fernlight.app.seen)).toEqual(['led out']);
  // The earlier choice is gone as well, so a payment can't go on with an account no longer
  // offered. The other chooser keeps its own.
  await expect.poll(() => chosen(page)).toEqual([undefined, '9']);
});

test('if the bank does not say which accounts may pay, the customer can try again', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp();
  await openPayment(page);
  // An empty answer counts for one form only.
  desk.bank.orderFault(testId, 'RelationTypeVal_Query', { body: { tbMbRelationtype: [] } });
  // This offer is awaited, so the empty answer is used up before the next fault is ordered.
  await page.evaluate(() => fernlight.app.offerPayers('allowed'));
  desk.bank.orderFault(testId, 'RelationTypeVal_Query', 'unreachable');
  // This one is not awaited, because a popup has to be confirmed before the customer can try
  // again.
  await page.evaluate(() => void fernlight.app.offerPayers('allowed'));
  await page.locator('#popup_ok').click();
  await page.getByRole('button', { name: 'Try again' }).click();
  const allowed = page.getByRole('region', { name: 'Allowed' });
  await expect(allowed.getByText('50100012345678')).toBeInViewport();
  await expect(page.locator('#allowedFailed')).toBeHidden();
  await page.evaluate(() => fernlight.app.offerDebitAccounts('known', { chosen: '50200011223344' }));
  const known = page.getByRole('region', { name: 'Known' }).locator('li:not([inert])');
  // The cards that show a balance leave out the cheque: 180.00.
  await expect(known).toHaveText(/50200011223344\s*₹180\.00/);
  // Money may have moved, and still nobody can pay with a cheque that isn't cleared.
  credit(desk.bank.phone(testId).ledger, '50200011223344', 10_00, 'Gift');
  await page.evaluate(() =>
    (loader.modules['./src/shell/accounts/list.ts'] as typeof list).accounts.forget(),
  );
  await allowed.getByRole('button', { name: /^Current/ }).click();
  // This chooser takes its balance from the account list, so the failure of that service makes it
  // unavailable until the second tap.
  desk.bank.orderFault(testId, 'Customer360', 'unreachable');
  await allowed.getByRole('button', { name: 'Show balance' }).click();
  await expect(allowed.getByText('Balance not available right now')).toBeVisible();
  await allowed.getByRole('button', { name: 'Show balance' }).click();
  await expect(allowed.getByText('Avl Bal : ₹ 190.00')).toBeVisible();
  // The reload also updates the other chooser, which nobody touched.
  await expect(known).toContainText('₹190.00');
});

test('a drop-down has no account until the customer has chosen one', async ({ openApp }) => {
  const page = await openApp();
  await openPayment(page);
  const chosenCharges = () => page.evaluate(() => fernlight.app.chosenAccount('charges')?.Label);
  await page.evaluate(() => fernlight.app.offerDebitAccounts('charges'));
  // Unlike the cards, which choose the first account by default, the drop-down stays on its
  // placeholder, so no account can be charged without a decision.
  expect(await chosenCharges()).toBeUndefined();
  await page.getByLabel('Charges from').selectOption('50200011223344');
  expect(await chosenCharges()).toBe('Current');
  // An empty offer also removes the choice just made and says so in the first option.
  await page.evaluate(() => fernlight.app.offerAccounts('charges', []));
  await expect(page.getByLabel('Charges from')).toHaveValue('');
  await expect(page.getByLabel('Charges from').locator('option').first()).toHaveText('No options');
});
