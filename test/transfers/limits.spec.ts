/*
 * Drives the transfer limit screen in a browser against a simulated bank: limits are read, lowered
 * with an MPIN, raised with one of three proofs, or requested above the maximum. The tests log in,
 * open the list, pick a row and check both the screen and the requests sent. Requests are
 * collected from the call of requestsTo onwards, so it comes before the steps it has to see. A
 * fault is ordered before the request whose answer it replaces, and that one request uses it up.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import { isReady, logIn, onScreen, pressBack, read, tap, tick, typeAtCursor } from '../hands.ts';

/**
 * Tests address rows by position, counted from zero: 1 is Payments, 2 is FASTag and 4 is RTGS.
 */
const rows = (page: Page) => page.locator('#transferLimits_list_div .list-row:visible');
const inSheet = (page: Page) => page.locator('dialog[open]');
const submit = (page: Page) => inSheet(page).getByRole('button', { name: 'Submit' }).click();

/**
 * Six rows are what the bank lists unless a fault replaces them. Tests that order a single limit
 * take these steps themselves, because the count would fail.
 */
async function openLimits(page: Page): Promise<void> {
  await logIn(page);
  await tap(page, 'Transfer Limit');
  await expect(rows(page)).toHaveCount(6);
  await isReady(page);
}

/**
 * Needs the list on screen. It stops after Proceed, where a lower amount leads to the decrease
 * screen and a higher one to the increase screen.
 */
async function choose(page: Page, kind: RegExp, amount: string): Promise<void> {
  await tap(page, kind);
  await page.locator('#newLimit').fill(amount);
  await tick(page.getByRole('checkbox'));
  await tap(page, 'Proceed');
}

/**
 * Reading the list and changing a limit share one request name, and a change is told by its
 * NewLimit. A body without ChangeTransferLimit would break the destructuring, so callers that
 * collect other requests too must filter first.
 */
const changes = (sent: { ChangeTransferLimit: { Request: object } }[]) =>
  sent.map(({ ChangeTransferLimit: { Request } }) => Request).filter((one) => 'NewLimit' in one);

test('a single limit is read without a list, and with commas', async ({ openApp, desk }, { testId }) => {
  // Response is JSON inside JSON, and here it holds a bare object where the next test has an
  // array. The commas have to be parsed away, or the amounts couldn't be formatted with decimals.
  const limit = { TxnType: 'NEFT', CurrentLimit: '5,00,000', MinLimit: '1,000', MaxLimit: '10,00,000' };
  const body = { Status: 'Success', Response: JSON.stringify(limit) };
  desk.bank.orderFault(testId, 'GetTransferLimit', { body });
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await tap(page, 'Transfer Limit');
  await expect(rows(page)).toHaveText('NEFTUp to ₹ 10,00,000.00₹5,00,000.00');
});

test('a limit that the bank has approved above the maximum can be lowered to any amount, even to none', async ({
  openApp,
  desk,
}, { testId }) => {
  // The current limit, 20,00,000, is twice the maximum. So 15,00,000 is above the maximum and
  // still a decrease, which must be allowed.
  const limit = { TxnType: 'FASTAG', CurrentLimit: '2000000', MinLimit: '0', MaxLimit: '1000000' };
  const body = { Status: 'Success', Response: JSON.stringify([limit]) };
  desk.bank.orderFault(testId, 'GetTransferLimit', { body });
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await tap(page, 'Transfer Limit');
  await choose(page, /^FASTag/, '1500000');
  await expect(page.locator('#decreaseRows')).toContainText('₹ 15,00,000.00');
  await pressBack(page);
  // Zero equals the minimum here, so it has to count as an amount and not as an empty field.
  await page.locator('#newLimit').fill('0');
  await tick(page.getByRole('checkbox'));
  await tap(page, 'Proceed');
  await expect(page.locator('#decreaseRows')).toContainText('₹ 0.00');
});

test('a lower limit needs the MPIN; the new limit is then on the list', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'GetTransferLimit');
  await openLimits(page);
  await tap(page, /^FASTag/);
  // The slider works in hundredths of the maximum, 10,00,000: 25 gives 2,50,000. At 0 the result
  // would be nothing, so the field shows the minimum of 1,000 instead.
  for (const [value, limit] of [
    ['25', '2,50,000.00'],
    ['0', '1,000.00'],
  ]) {
    await page.locator('#newLimit').focus();
    // An iPhone leaves the focus in the field.
    await page.locator('#limitSlider').evaluate((slider, moved) => {
      Object.assign(slider, { value: moved }).dispatchEvent(new Event('input', { bubbles: true }));
    }, value);
    await expect(page.locator('#newLimit')).toHaveValue(limit);
    await expect(page.locator('#newLimit')).not.toBeFocused();
  }
  await page.locator('#newLimit').fill('750000');
  await expect(page.locator('#limitSlider')).toHaveValue('75');
  // The range is 1,000 to 10,00,000 and the limit stands at 5,00,000, so 999 and 1000001 each miss
  // the range by one rupee.
  const wrong: [amount: string, text: string][] = [
    ['', 'Please enter a valid Limit.'],
    ['2000.50', 'Please enter whole rupees.'],
    ['999', "The limit can't be below ₹ 1,000.00."],
    ['1000001', "The limit can't be above ₹ 10,00,000.00. You can ask for a higher one below."],
    ['500000', 'This is already your limit.'],
  ];
  for (const [amount, text] of wrong) {
    await page.locator('#newLimit').fill(amount);
    await tap(page, 'Proceed');
    // The list demands exactly these two alerts in this order. The second one stays throughout
    // because the box isn't ticked until the loop is over.
    await expect(page.getByRole('alert')).toHaveText([
      text,
      'Please check the Terms and Conditions to continue',
    ]);
  }
  await page.locator('#newLimit').fill('250000');
  await tick(page.getByRole('checkbox'));
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await page.locator('#mpinVAL1').pressSequentially('1111');
  await read(page, /Invalid MPIN/);
  // The bank may give no more details than this.
  desk.bank.orderFault(testId, 'GetTransferLimit', { body: { CTLResponse: { Error: 'pin failed' } } });
  await page.locator('#mpinVAL1').pressSequentially('1111');
  await read(page, 'Invalid MPIN. Please try with correct MPIN.');
  await page.locator('#mpinVAL1').pressSequentially('2468');
  await read(page, 'You have updated your new special daily limit.');
  await expect(rows(page).nth(2)).toHaveText('FASTagUp to ₹ 10,00,000.00₹2,50,000.00');
  // The refused MPINs were sent as changes too, so the accepted one is the last. Amounts travel as
  // plain digits, without commas or decimals.
  expect(changes(sent).at(-1)).toEqual({
    InterfaceId: 'DecreaseLimit',
    CustomerId: '76543201',
    CurrentLimit: '500000',
    NewLimit: '250000',
    TxnType: 'FASTAG',
    AuthType: 'mPIN',
    PinNo: '2468',
    LimitType: 'D',
    Channel: 'MOBILE',
  });

  // The bank has done it, but its answer is lost.
  await choose(page, /^Payments/, '100000');
  await tap(page, 'Confirm');
  // Ordered just before the MPIN completes, so that the change itself loses its answer. The list
  // is read again afterwards and shows the new limit.
  desk.bank.orderFault(testId, 'GetTransferLimit', 'silence');
  await page.locator('#mpinVAL1').pressSequentially('2468');
  await read(page, /Please check your transfer limits/);
  await expect(rows(page).nth(1)).toContainText('₹1,00,000.00');
  await isReady(page);
  await onPhone(page, (phone) => phone.pressBack());
  await onScreen(page, 'LandingPage');
});

test('a higher limit needs the password for internet banking or an Aadhaar OTP', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'GetTransferLimit');
  await openLimits(page);
  await choose(page, /^NEFT/, '1000000');
  await tick(page.getByRole('radio', { name: 'Internet banking' }));
  await tap(page, 'Increase');
  // Five spaces must count as no password.
  await typeAtCursor(page, '     ');
  await submit(page);
  await expect(page.getByRole('alert')).toHaveText('Please enter Internet Banking Password.');
  // These keys go to whatever has the focus, so after the refusal the password field must have it
  // again.
  await page.keyboard.type('Monsoon99');
  await submit(page);
  await read(page, 'Wrong password');
  await tap(page, 'Increase');
  await typeAtCursor(page, 'Monsoon88');
  // The outer Status reports success while the inner Result refuses. The customer is shown the
  // part after the tilde.
  const Response = JSON.stringify({ Result: 'Failure~Not on a Sunday.' });
  const body = { CTLResponse: { Status: 'Success', Response } };
  desk.bank.orderFault(testId, 'GetTransferLimit', { body });
  await submit(page);
  await read(page, 'Not on a Sunday.');
  await tap(page, 'Increase');
  await typeAtCursor(page, 'Monsoon88');
  await submit(page);
  await read(page, 'You have updated your new special daily limit.');

  await choose(page, /^RTGS/, '600000');
  await tick(page.getByRole('radio', { name: 'Aadhaar' }));
  await tap(page, 'Increase');
  // Five digits are stopped by the form itself. Six wrong ones get the refusal that is read after
  // the loop, and the form then stays open for another try.
  for (const otp of ['12345', '111111']) {
    await page.locator('#otpval').fill(otp);
    await tap(page, 'Verify');
    if (otp.length < 6) await expect(page.getByRole('alert')).toHaveText('Please enter a valid OTP.');
  }
  await read(page, 'Incorrect Aadhaar OTP. Kindly click Resend OTP and try again');
  await page.locator('#otpval').fill('654321');
  await tap(page, 'Verify');
  await read(page, 'You have updated your new special daily limit.');
  await expect(rows(page).nth(4)).toContainText('₹6,00,000.00');
  // The array must match in length. The wrong password and the wrong OTP are missing from it,
  // because neither led to a change request; the first entry is the attempt refused with the
  // Sunday message.
  expect(changes(sent)).toMatchObject([
    { TxnType: 'NEFT', AuthType: 'IB' },
    { InterfaceId: 'IncreaseLimit', TxnType: 'NEFT', NewLimit: '1000000', AuthType: 'IB', LimitType: 'I' },
    { InterfaceId: 'IncreaseLimit', TxnType: 'RTGS', NewLimit: '600000', AuthType: 'AC', LimitType: 'I' },
  ]);
});

test('a higher limit needs a debit card and its PIN, or another proof after all', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'GetTransferLimit', 'DebitCardValidation');
  await openLimits(page);
  await page.evaluate(() =>
    Object.assign(Qzr, { blocklistpage: ['IMPS_IFSC'], blocklistmsg: ['IMPS rests.'] }),
  );
  await tap(page, /^IMPS/);
  await read(page, 'IMPS rests.');
  await choose(page, /^Payments/, '600000');
  // No proof has been picked here, so the debit card is the one that is preselected.
  await tap(page, 'Increase');
  const [number, month, year] = ['#cardNo', '#expDateMon', '#expDateYear'].map((id) => page.locator(id));
  await number.fill('411111111111111');
  await month.fill('13');
  await year.fill('20');
  await tap(page, 'Next');
  await expect(page.getByRole('alert')).toHaveText([
    'Please enter a valid debit card number.',
    'Please enter a valid expiry Month and Year.',
  ]);
  // Typing in the year removes the expiry message even though month 13 is still there; the message
  // about the number stays.
  await year.fill('9');
  await expect(page.getByRole('alert')).toHaveText(['Please enter a valid debit card number.']);
  await onPhone(page, (phone) => phone.pressBack());
  await expect(page.locator('#increaseRows')).toContainText(/Payments.*₹\s6,00,000.00/);
  await tap(page, 'Increase');
  // Both rounds must start with an empty card number: the first after going back, the second after
  // the wrong PIN.
  for (const pin of ['1111', '1357']) {
    await expect(number).toHaveValue('');
    await number.fill('4111111111111111');
    await month.fill('12');
    await year.fill('99');
    await tap(page, 'Next');
    await typeAtCursor(page, pin);
    await read(page, pin === '1111' ? 'Wrong ATM PIN' : 'Changes updated successfully.');
  }
  await expect(rows(page).nth(1)).toContainText('₹6,00,000.00');
  expect(sent).toContainEqual({
    CardValReq: {
      UserID: '76543201',
      cardNumber: '4111111111111111',
      expDateMonth: '12',
      expDateYear: '99',
      cardPin: '1357',
    },
  });
  // Two PINs were tried but one change was sent, so a wrong PIN ends the attempt before the limit
  // is touched.
  expect(changes(sent.filter((body) => 'ChangeTransferLimit' in body))).toMatchObject([
    { TxnType: 'PAYMENT', CurrentLimit: '500000', NewLimit: '600000', AuthType: 'DC', LimitType: 'I' },
  ]);
});

test('a limit above the maximum is requested, and marked as such; a closed network has none to change', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await openLimits(page);
  // An N without a message closes the network, and the app supplies its own text. The later answer
  // with an empty Response lets the customer in.
  const closed = { Status: 'success', Response: { blockOutParam: 'N', blockOutMsg: '' } };
  desk.bank.orderFault(testId, 'NEFT_RTGS_BlockOut', { body: closed });
  await tap(page, /^RTGS/);
  await read(page, 'Service is temporarily down. Please try after sometime.');
  desk.bank.orderFault(testId, 'NEFT_RTGS_BlockOut', { body: { Status: 'success', Response: {} } });
  await tap(page, /^RTGS/);
  await tap(page, 'Ask for a higher limit');
  // The request has to exceed the maximum: 1000000 equals it and is refused, 1000001 passes.
  for (const [amount, text] of [
    ['', 'Please enter a valid Limit.'],
    ['1000000', 'Please enter the limit more than max limit.'],
  ]) {
    await page.locator('#moreLimitAmount').fill(amount);
    await submit(page);
    await expect(page.getByRole('alert')).toHaveText(text);
  }
  await page.locator('#moreLimitAmount').fill('1000001');
  await submit(page);
  await read(page, 'Request accepted successfully.');
  await expect(rows(page).nth(4)).toContainText('Higher limit requested');
  await tap(page, /^RTGS/);
  await expect(page.getByText('You have asked for a higher limit.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Ask for a higher limit' })).toBeHidden();
  await onPhone(page, (phone) => phone.pressBack());

  // The bank has it, but its answer is lost: nobody is invited to ask twice.
  await tap(page, /^FASTag/);
  await tap(page, 'Ask for a higher limit');
  // The amount typed for RTGS must not turn up under another limit.
  await expect(page.locator('#moreLimitAmount')).toHaveValue('');
  await page.locator('#moreLimitAmount').fill('1000001');
  desk.bank.orderFault(testId, 'MoreTransferLimit', 'silence');
  await submit(page);
  await read(page, /Please check your transfer limits/);
  await expect(rows(page).nth(2)).toContainText('Higher limit requested');
});
