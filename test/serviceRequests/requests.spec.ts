/*
 * Plays a customer who applies for products and files a claim, both from the Requests screen. A
 * recorder for the service is set up before the first submit, the page is driven through its form,
 * and the recorded bodies are compared with what was entered. Special replies are ordered just
 * before the submit that should meet them, and the submits around it get the usual answer.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, requestsTo, test, unwrap } from '../desk.ts';
import { alerts, logIn, onScreen, open, read, tap } from '../hands.ts';

/**
 * The label goes into the pattern unescaped and must match the start of the button's name, so it
 * must hold no characters with a meaning in a regular expression.
 */
async function openRequest(page: Page, label: string, screen: string): Promise<void> {
  await open(page, 'Requests');
  await tap(page, new RegExp(`^${label}`));
  await onScreen(page, screen);
}

test('an application names the account or the branch that the product needs', async ({ desk, openApp }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const sent = requestsTo(page, 'LockerRequestApplyOnline');
  await openRequest(page, 'Apply Now', 'ApplyOnline');
  await tap(page, 'Submit');
  await expect(page.getByText('Please select the type.')).toBeVisible();
  const type = page.locator('#apply_type');
  await type.selectOption('Locker Facility');
  await tap(page, 'Submit');
  await expect(page.getByText('Please select the branch name.')).toBeVisible();
  await page.locator('#branch_name').click();
  await page.locator('#picker').getByText('Chennai, T Nagar').click();
  // The order matters: the branch chosen for the locker must be gone from the two later requests,
  // and the demat account's number must be gone from the loan's.
  for (const product of ['Locker Facility', 'DEMAT Account', 'Vehicle Loan']) {
    await type.selectOption(product);
    if (product === 'DEMAT Account') await page.locator('#acc_num').selectOption('50100087654321');
    await tap(page, 'Submit');
    await read(page, /Thank you for your application\./);
  }
  // The lengths must match too, so the two incomplete submits above have sent nothing.
  expect(unwrap(sent)).toMatchObject([
    { SERVICE_ID: '0008', Option: '3', AcctNo: 'No', BranchCode: '0201' },
    { Option: '0', AcctNo: '50100087654321', BranchCode: null },
    { Option: '5', AcctNo: 'No', BranchCode: null },
  ]);
  // The application may have arrived, so the customer must not send it again.
  desk.bank.orderFault(testId, 'LockerRequestApplyOnline', 'silence');
  await tap(page, 'Submit');
  await read(page, /we don't know yet whether your request has arrived/);
  await onScreen(page, 'Requests');
  await tap(page, /^Apply Now/);
  await onScreen(page, 'ApplyOnline');
  await tap(page, 'Back');
  await onScreen(page, 'Requests');
});

test('a claim needs all its details, and closes once the bank has it', async ({ desk, openApp }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const sent = requestsTo(page, 'ClaimRequest');
  await openRequest(page, 'Claim Request', 'ClaimRequest');
  await page.locator('#claimAmount').fill('0.00');
  await tap(page, 'Submit');
  for (const text of [
    'Please select date.',
    'Please enter the sequence number.',
    'Please enter a valid claim amount.',
    'Please enter valid description.',
  ]) {
    await expect(page.getByText(text)).toBeVisible();
  }
  expect(sent).toHaveLength(0);
  await page.locator('#transactionDate').evaluate((field: HTMLInputElement) => (field.value = '02-Jan-2024'));
  await page.locator('#account').selectOption('50100087654321');
  await page.locator('#sequenceNumber').fill('17');
  await page.locator('#claimAmount').fill('250');
  // The message names just the question mark: the line break and the curly apostrophe are
  // accepted, and leave as a blank and a straight apostrophe.
  await page.locator('#description').fill('Why twice?\nK. Rao’s shop');
  await tap(page, 'Submit');
  await expect(alerts(page)).toHaveText("Please enter valid description. “?” can't be used here.");
  await page.locator('#description').fill('Paid twice\nK. Rao’s shop');
  // An empty response is no success. The form keeps its entries, so the next submit needs no
  // refilling.
  desk.bank.orderFault(testId, 'ClaimRequest', { body: { OMBRINMOBRES: { Response: '' } } });
  await tap(page, 'Submit');
  await read(page, 'No information found for this claim.');
  await tap(page, 'Submit');
  await read(page, /We have your claim/);
  await onScreen(page, 'Requests');
  // Index 1 is the second submit; the first met the empty response. The 250 that was typed leaves
  // as 250.00 in both amounts.
  expect(unwrap(sent)[1]).toMatchObject({
    AcctNo: '50100087654321',
    Option: '9',
    Trandate: '02-Jan-2024',
    SequenceNo: '17',
    Tranamt: '250.00',
    Claimamt: '250.00',
    Description: "Paid twice K. Rao's shop",
  });
});
