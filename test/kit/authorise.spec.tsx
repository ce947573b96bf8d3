import type { Page } from '@playwright/test';
import { renderToString } from 'preact-render-to-string';
import { Button } from '../../src/kit/button/Button.tsx';
import { ResultView } from '../../src/kit/result/ResultView.tsx';
import { View } from '../../src/kit/views/View.tsx';
import type * as payer from '../../src/shell/payments/payer.ts';
import { sendOtp } from '../../standin/bank/authorised.ts';
import { expect, isForgotten, onPhone, requestsTo, test } from '../desk.ts';
import { isRead, isReady, letIn, onScreen, read } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

const body = renderToString(
  <main class="page-body">
    <View name="confirm" front footer={<Button run="pay">Confirm</Button>}>
      Please check
    </View>
    <ResultView buttons={[{ label: 'Done', run: 'goHome' }]} />
  </main>,
);

// In a block of its own: the screen opens more than once.
const script = `{
  const { orderFlow } = loader.modules['./src/kit/order/order.ts'];
  const flow = orderFlow({
    steps: ['confirm', {
      service: {
        alias: 'TRANSFER_OWN_TRANSFER',
        name: 'ThreeFactorAuth_ValidateTransaction',
        says: ({ status, error, errorMessage, transUrnNo, isUnclear }) => ({
          isUnclear,
          verdict: { success: 'success', pending: 'pending', failure: 'failure' }[status],
          reason: error || errorMessage,
          reference: transUrnNo,
        }),
      },
      request: () => ({
        FromAcc: '50100012345678', FromAccType: 'SB', ToAcc: '50100087654321', ToAccType: 'SB', TranAmt: '50', TXN_Amt: '50.00',
      }),
      keep: ({ rows = [] }) => ({ more: rows.map(({ label, value }) => [label, value]) }),
      result: ({ verdict }) => ({ title: 'Payment ' + verdict }),
      kind: 'money',
    }, 'result'],
    rows: ({ more = [] }) => [['Amount', '50 rupees', { total: true }], ['Pay to', 'Meera'], ...more],
  });
  backPressed = flow.backPressed;
  fernlight.app.pay = flow.proceed;
}`;

/** Opens the panel as a customer who has confirmed a transfer. Returns the services that are called after that. */
async function openPanel(page: Page, autoRead = false): Promise<string[]> {
  const calls: string[] = [];
  page.on('request', (request) => {
    const id = request.postDataJSON()?.fernlightHeader?.interfaceId;
    if (id?.startsWith('ThreeFactorAuth')) calls.push(id.replace('ThreeFactorAuth_', ''));
  });
  await page.evaluate((reads) => {
    Object.assign(Qzr.custDetails, { custId: '10234567', userId: '10234567' });
    fernlight.util.store('AUTOREADFUNCTION', reads ? 'Y' : 'N');
  }, autoRead);
  await addScreen(page, 'Transfer', { body, script });
  await launch(page, 'Transfer');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByRole('heading', { name: 'Authorise' })).toBeVisible();
  return calls;
}

const submit = (page: Page) => page.getByRole('button', { name: 'Submit' });
const digits = (page: Page) =>
  page.evaluate(() => {
    const typed = (boxes: string) =>
      [...document.querySelectorAll(`[id^=${boxes}][aria-hidden]`)].map((box) => box.textContent).join('');
    return `${typed('auth_mpin')} ${typed('auth_otp')}`;
  });

const otpStatus = (page: Page) => page.locator('#auth_otp_lbl');

async function enter(page: Page, mpin: string, otp: string): Promise<void> {
  await page.locator('#auth_mpin_val_row_sec_row_div').click();
  await page.keyboard.type(mpin);
  await page.locator('#auth_otp_main_div_sec_row_div').click();
  await page.keyboard.type(otp);
}

test('digits come by touch, mouse, keyboard and SMS; an incomplete entry is not sent', async ({
  openApp,
}) => {
  const page = await openApp();
  const calls = await openPanel(page);
  const key = (name: string) => page.locator('.keypad').getByRole('button', { name });
  await key('2').tap();
  await key('4').click();
  await submit(page).click();
  await expect(page.getByRole('alert')).toHaveText(['Please enter valid MPIN', 'Please enter 8 digit OTP']);
  await expect(page.getByRole('button', { name: /^MPIN/ })).toHaveAccessibleDescription(
    'Please enter valid MPIN',
  );
  await isRead(key('6'));
  await key('6').press('Enter');
  await page.keyboard.type('89');
  await expect.poll(() => digits(page)).toBe('2468 ');
  await enter(page, '', '9');
  await submit(page).click();
  await expect(page.getByRole('alert')).toHaveText('Please enter valid 8 digit OTP');
  await key('Delete').tap();
  await page.locator('#auth_mpin_val_row_sec_row_div').click();
  await key('Delete').tap();
  await page.keyboard.press('Backspace');
  await expect.poll(() => digits(page)).toBe('24 ');
  await expect(page.getByRole('button', { pressed: true })).toHaveAccessibleName('MPIN 2 of 4 digits');
  await expect(page.getByRole('status').filter({ hasText: 'digits' })).toHaveText('MPIN: 2 of 4 digits');
  await page.evaluate(() => fernlight.app.MpinOtpAuth.setOtp('12345678'));
  await expect(page.locator('#auth_otp8')).toHaveText('8');
  await expect.poll(() => digits(page)).toBe('24 12345678');
  expect(calls).toEqual(['GenerateOTP']);

  // A busy phone reports the next touch before the click of the one before it.
  await page.locator('#auth_mpin_val_row_sec_row_div').click();
  await page.evaluate(() => {
    const [six, eight] = [6, 8].map(
      (digit) =>
        [...document.querySelectorAll('.keypad > button')].find((key) => key.textContent === String(digit))!,
    );
    const press = (key: Element, type: string) => key.dispatchEvent(new MouseEvent(type, { bubbles: true }));
    for (const key of [six, eight]) press(key, 'pointerdown');
    for (const key of [six, eight]) press(key, 'click');
  });
  await expect.poll(() => digits(page)).toBe('2468 12345678');

  const eye = page.getByRole('button', { name: 'Show the OTP' });
  await eye.click();
  await expect(page.locator('#auth_otp8')).not.toHaveClass(/custom-password-field/);
  await expect(eye).toHaveCount(0);
});

test('an OTP that arrives by SMS fills its boxes; one request goes out, however often it is submitted', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp();
  const refreshes = requestsTo(page, 'Customer360');
  const calls = await openPanel(page, true);
  await expect.poll(() => digits(page)).toBe(' 12345678');
  await page.keyboard.type('1111');
  await isRead(submit(page));
  await page.keyboard.press('Enter');
  await read(page, /Invalid MPIN/);
  await page.keyboard.type('2468');
  await submit(page).evaluate((button) => {
    for (let tap = 0; tap < 3; tap += 1) (button as HTMLElement).click();
  });
  await expect(page.getByRole('heading', { name: 'Payment success' })).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText('MAVR');
  expect(calls).toEqual(['GenerateOTP', 'ValidateTransaction', 'ValidateTransaction']);
  expect(desk.bank.phone(testId).ledger[0].balance).toBe(950_00);
  await expect.poll(() => digits(page)).toBe(' ');
  await expect.poll(() => refreshes.length).toBe(1);
});

test('whatever is refused, the panel stays open for another try', async ({ openApp }) => {
  const page = await openApp();
  const sent = requestsTo(page, 'ThreeFactorAuth_ValidateTransaction');
  await openPanel(page);
  const message = async (text: string | RegExp) => {
    await read(page, text);
  };
  await expect(otpStatus(page)).toHaveText('Waiting for OTP..');
  await enter(page, '1111', '12345678');
  await submit(page).click();
  await expect(page.locator('#popup_content')).toHaveText(/Invalid MPIN/);
  await isForgotten(page, sent[0].threeFactorAuthReq.PinNo);
  await message(/Invalid MPIN. Please try with correct MPIN/);
  await expect.poll(() => digits(page)).toBe(' 12345678');
  await page.keyboard.type('2468');
  await expect.poll(() => digits(page)).toBe('2468 12345678');

  await enter(page, '', '');
  for (let digit = 0; digit < 8; digit += 1) await page.keyboard.press('Backspace');
  await enter(page, '', '87654321');
  await submit(page).click();
  await message(/Invalid OTP/);

  await enter(page, '', '12345678');
  await page.evaluate(() => backPressed());
  await submit(page).click();
  await expect(page.getByRole('heading', { name: 'Payment success' })).toBeVisible();
});

test('an order whose answer is lost or unclear is sent once and leads to the balance', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp();
  await addScreen(page, 'LandingPage', { body: '<h1 id="header_title">Balance</h1>' });
  await letIn(page);
  const transferresponse = { status: 'success', rows: 'none' };
  const odd = { threeFactorAuthRes: { loginResponse: {}, transferresponse } };
  const unclear = { status: 'busy', error: 'Your payment is being processed.', isUnclear: true };
  const ends = [
    {
      fault: { body: { threeFactorAuthRes: { transferresponse: unclear } } },
      text: /is being processed. The money may have left your account. Please check your balance/,
    },
    { fault: 'silence' as const, text: /don't know the outcome yet.*Please check your balance/ },
    { fault: { body: odd }, text: 'Your request has been carried out.' },
  ];
  for (const { fault, text } of ends) {
    const refreshes = requestsTo(page, 'Customer360');
    const calls = await openPanel(page);
    desk.bank.orderFault(testId, 'ThreeFactorAuth_ValidateTransaction', fault);
    await enter(page, '2468', '12345678');
    await submit(page).click();
    await expect(page.locator('#popup_content')).toHaveText(text);
    await expect(page.getByRole('heading', { name: 'Authorise' })).toBeHidden();
    await expect.poll(() => refreshes.length).toBe(1);
    await page.locator('#popup_ok').click();
    await expect(page.locator('.pt-page-current h1')).toHaveText('Balance');
    expect(calls).toEqual(['GenerateOTP', 'ValidateTransaction']);
  }
});

test('an idle session says at its end where to look for an outcome that nobody has read', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp();
  await letIn(page);
  await page.evaluate(() => fernlight.app.startidletimeout());
  await openPanel(page);
  desk.bank.orderFault(testId, 'ThreeFactorAuth_ValidateTransaction', 'silence');
  await enter(page, '2468', '12345678');
  await submit(page).click();
  await expect(page.locator('#popup_content')).toHaveText(/don't know the outcome yet/);
  await onPhone(page, (phone) => phone.fireIdleTimer('reminder'));
  // Who logs out then hasn't read it either.
  await read(page, /about to expire/, 'Logout');
  await expect(page.locator('#popup_content')).toHaveText(/don't know the outcome yet/);
  await onPhone(page, (phone) => phone.fireIdleTimer());
  await read(page, /app was idle.*check your balance before you repeat it/);
});

test('leaving the panel empties it; a refused OTP does not open it', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp();
  await openPanel(page);
  await page.keyboard.type('2468');
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByText('Please check')).toBeVisible();
  await expect.poll(() => digits(page)).toBe(' ');

  const body = { status: 'failure', errorMessage: 'Your mobile number is not registered.' };
  desk.bank.orderFault(testId, 'ThreeFactorAuth_GenerateOTP', { body });
  await page.getByRole('button', { name: 'Confirm' }).click();
  await read(page, body.errorMessage);
  await expect(page.getByRole('heading', { name: 'Authorise' })).toBeHidden();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByRole('heading', { name: 'Authorise' })).toBeVisible();
});

test('another OTP is for the same transaction, and the previous one is valid until it arrives', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await page.clock.install();
  await openApp();
  const calls = await openPanel(page);
  const resend = page.getByRole('button', { name: 'Resend OTP' });
  await page.keyboard.type('1111');
  await page.clock.runFor(31_000);
  desk.bank.orderFault(testId, 'ThreeFactorAuth_GenerateOTP', 'unreachable');
  await resend.click();
  await read(page, /connect/);
  await expect(otpStatus(page)).toHaveText("If a newer OTP arrives now, it can't be used.");
  expect(await page.evaluate(() => gOTPRetry)).toBe(0);
  await enter(page, '', '12345678');
  await submit(page).click();
  await read(page, /Invalid MPIN/);
  await page.keyboard.type('2468');
  // Some of the bank's systems don't repeat the transaction's ID.
  const { UniqueTXNID: _, ...another } = sendOtp(desk.bank.phone(testId));
  desk.bank.orderFault(testId, 'ThreeFactorAuth_GenerateOTP', { body: another });
  const request = page.waitForRequest((sent) => sent.method() === 'POST');
  await resend.click();
  expect((await request).postDataJSON().fernlightBody.threeFactorAuthReq.TranAmt).toBe('50');
  await expect(resend).toBeHidden();
  await expect.poll(() => digits(page)).toBe('2468 ');
  await enter(page, '', '12345678');
  await submit(page).click();
  await expect(page.getByRole('heading', { name: 'Payment success' })).toBeVisible();
  const [otp, order] = ['GenerateOTP', 'ValidateTransaction'];
  expect(calls).toEqual([otp, otp, order, otp, order]);
  await expect.poll(() => page.evaluate(() => gOTPRetry)).toBe(1);
  await launch(page, 'Transfer');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByRole('heading', { name: 'Authorise' })).toBeVisible();
  expect(await page.evaluate(() => gOTPRetry)).toBe(0);
});

/** Submits, and is led to another screen before the bank answers. Returns what lets the bank answer. */
async function leaveMeanwhile(page: Page, screen: string): Promise<() => void> {
  await addScreen(page, 'Offer', { body: '<h1 id="header_title">Offer</h1>' });
  let answer = () => {};
  await page.route('**/middleware', async (route) => {
    await new Promise<void>((go) => (answer = go));
    await route.continue();
  });
  const asked = page.waitForRequest('**/middleware');
  await submit(page).click();
  await asked;
  await launch(page, screen);
  await onScreen(page, screen);
  return answer;
}

// The form may be open again, for the next transfer.
for (const screen of ['Offer', 'Transfer']) {
  test(`a customer led to ${screen} before the bank answers reads the outcome there, and finds new balances`, async ({
    openApp,
  }) => {
    const page = await openApp();
    await openPanel(page);
    await enter(page, '2468', '12345678');
    const answer = await leaveMeanwhile(page, screen);
    const refreshes = requestsTo(page, 'Customer360');
    answer();
    await expect(page.locator('#popup_content')).toHaveText(/has been carried out. Reference number: MAVR/);
    await expect(page.locator('#popup_title')).toHaveText('50 rupees to Meera');
    await expect.poll(() => refreshes.length).toBe(1);
    const inFront = page.locator('.pt-page-current').getByText(screen === 'Offer' ? 'Offer' : 'Please check');
    await expect(inFront).toBeVisible();
  });
}

test('a customer who has moved on reads that a wrong MPIN has done nothing', async ({ openApp }) => {
  const page = await openApp();
  await openPanel(page);
  await enter(page, '1111', '12345678');
  const answer = await leaveMeanwhile(page, 'Offer');
  answer();
  await read(page, /was not carried out. Invalid MPIN/);
});

test('before login payers unlock their accounts, which only the screens of the payment keep', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp();
  await addScreen(page, 'Pre_InstantBillPayment', {
    body,
    script: `
      const { authorise } = loader.modules['./src/kit/authorise/authorise.ts'];
      const { defineViews } = loader.modules['./src/kit/views/views.ts'];
      const views = defineViews({ confirm: { back: {} }, authorise: { back: null } });
      fernlight.app.pay = () => authorise({
        alias: 'PRE_BILL_PAY',
        name: 'ThreeFactorAuth_PreLoginServices',
        unlocks: true,
        says: ({ status, error }) => ({ verdict: status, reason: error }),
      }, {
        views,
        request: () => ({}),
        kind: 'inquiry',
        staysOpen: ({ verdict }) => verdict === 'failure',
        paysOn: ['Payment'],
      });`,
  });
  for (const screen of ['Payment', 'Offer']) await addScreen(page, screen);
  await launch(page, 'Pre_InstantBillPayment');
  const otps = requestsTo(page, 'ThreeFactorAuth_PreLoginGenerateOTP');
  const confirm = page.getByRole('button', { name: 'Confirm' });
  await page.evaluate(() => (Qzr.prelogin.custId = '10234567'));
  await confirm.click();
  const refusal = { threeFactorAuthRes: { transferresponse: { status: 'failure', error: 'Not now' } } };
  desk.bank.orderFault(testId, 'ThreeFactorAuth_PreLoginServices', { body: refusal });
  for (const accounts of [0, 3]) {
    await isReady(page);
    await enter(page, '2468', '12345678');
    await submit(page).click();
    if (accounts === 0) await read(page, refusal.threeFactorAuthRes.transferresponse.error);
    await expect.poll(() => digits(page)).toBe(' ');
    await expect.poll(() => page.evaluate(() => Qzr.prelogin.custAccount?.length ?? 0)).toBe(accounts);
  }
  expect(otps).toHaveLength(1);
  const kept = () => page.evaluate(() => [Qzr.prelogin.mPin, Qzr.prelogin.custAccount?.length]);
  await launch(page, 'Payment');
  await expect.poll(() => kept()).toEqual(['2468', 3]);
  // They don't stay open on a phone that was put down.
  await onPhone(page, (phone) => phone.fireIdleTimer('reminder'));
  await read(page, /about to expire/);
  const taken = await page.evaluate(() => {
    const { takeKeptMpin } = loader.modules['./src/shell/payments/payer.ts'] as typeof payer;
    const mpins = [takeKeptMpin(), takeKeptMpin()];
    Qzr.prelogin.mPin = mpins[0];
    return mpins;
  });
  expect(taken).toEqual(['2468', '']);
  await launch(page, 'Offer');
  await expect.poll(() => kept()).toEqual(['', 0]);
});
