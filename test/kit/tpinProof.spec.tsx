/*
 * Checks orders that are confirmed with a TPIN together with an OTP or a token. The order screen
 * wraps its service in withTpin and gives the flow tpinPanel as the view for authorising.
 * openOrder fills in the customer, whose otpMode decides which fields the panel asks for, and goes
 * as far as that panel. Two tests follow an order from there to its result or to a lost answer,
 * and the last one calls the bank's side directly, without a page.
 */
import type { Page } from '@playwright/test';
import { Button } from '../../src/kit/button/Button.tsx';
import { Screen } from '../../src/kit/page/Screen.tsx';
import { ResultView } from '../../src/kit/result/ResultView.tsx';
import { TpinView } from '../../src/kit/tpinProof/TpinView.tsx';
import { View } from '../../src/kit/views/View.tsx';
import { newPhone } from '../../standin/bank/phone.ts';
import { confirmedByTpin, sendTextOtp } from '../../standin/bank/textOtp.ts';
import { expect, receivedOtp, requestsTo, test } from '../desk.ts';
import { letIn, onScreen, read, tap } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

/**
 * The order passes the confirmation, the request and the result in turn. In says, a status other
 * than success or failure gives no verdict, and the error becomes the reason that the customer is
 * told about.
 */
const orderScreen = {
  body: (
    <Screen title="Transfer">
      <View name="confirm" front footer={<Button run="pay">Confirm</Button>}>
        Rs 100 to Ravi
      </View>
      <TpinView />
      <ResultView buttons={[]} />
    </Screen>
  ),
  script: `{
    const { orderFlow } = loader.modules['./src/kit/order/order.ts'];
    const { tpinPanel, withTpin } = loader.modules['./src/kit/tpinProof/tpinProof.ts'];
    const service = {
      name: 'TransferAuth_Req',
      says: ({ twoFactorAuthRes: { status, error } }) => ({
        verdict: { success: 'success', failure: 'failure' }[status],
        reason: error,
      }),
    };
    const flow = orderFlow({
      steps: [
        'confirm',
        {
          service: withTpin(service),
          request: () => ({ TranAmt: '100' }),
          kind: 'money',
          titles: { success: 'Transfer: success', failure: 'Transfer: failure' },
        },
        'result',
      ],
      rows: () => [],
      views: { authorise: tpinPanel },
    });
    fernlight.app.pay = flow.proceed;
    backPressed = flow.backPressed;
  }`,
};

async function openOrder(page: Page, otpMode: string): Promise<void> {
  await addScreen(page, 'Order', orderScreen);
  // The details must be in place before the order is confirmed, since they end up in the request,
  // and the mode settles whether an OTP or a token is asked for.
  await page.evaluate((mode) => {
    const who = { custId: '10234567', userId: 'ASHA', mobNo: '9845012345', DailingCode: '91' };
    Object.assign(Qzr.custDetails, who, { eMail: 'asha.rao@example.com', otpMode: mode });
  }, otpMode);
  await launch(page, 'Order');
  await page.getByRole('button', { name: 'Confirm' }).click();
}

test('an order of the older kind goes out once, with the OTP and the right TPIN', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const sent = requestsTo(page, 'TransferAuth');
  await openApp();
  await openOrder(page, 'OTP-SMS');
  // The first and last two digits stay readable: 9845012345 becomes 98xxxxxx45.
  await expect(page.getByText('mobile number : 98xxxxxx45.')).toBeVisible();
  // The customer looks at the order again. An iPhone has no key for that.
  await tap(page, 'Back');
  await tap(page, 'Confirm');
  const submit = page.getByRole('button', { name: 'Submit' });
  // With both fields empty, each gets its own complaint and nothing is sent, as the count further
  // down confirms.
  await submit.click();
  await expect(page.getByRole('alert')).toContainText(['Please enter OTP.', 'Please enter TPIN.']);
  const otp = await receivedOtp(page);
  const submitWith = async (pin: string, twoFactorAuthRes: object) => {
    await page.getByLabel('OTP', { exact: true }).fill(otp);
    await page.getByLabel('TPIN').fill(pin);
    desk.bank.orderFault(testId, 'TransferAuth', { body: { twoFactorAuthRes } });
    // The double click stands for an impatient customer. The second click must not send the order
    // again.
    await submit.dblclick();
  };
  await submitWith('1111', { status: 'failure', error: 'pin failed' });
  await read(page, /MPIN/);
  await submitWith('2468', { status: 'success' });
  await expect(page.getByText('Transfer: success')).toBeVisible();
  // Two submissions with two clicks each have led to two requests.
  expect(sent).toHaveLength(2);
  // The entries are compared as a list because toEqual ignores the order of keys in an object, and
  // here the order of the fields counts too. The TPIN travels in base64, and the token fields are
  // present but empty.
  expect(sent.slice(1).map(({ twoFactorAuthReq }) => Object.entries(twoFactorAuthReq as object))).toEqual([
    [
      ['RsaPin', ''],
      ['RsaPasscode', ''],
      ['Otp', otp],
      ['PinNo', btoa('2468')],
      ['CustId', '10234567'],
      ['UserId', 'ASHA'],
      ['MobileNo', '9845012345'],
      ['Email', 'asha.rao@example.com'],
      ['OtpMode', 'OTP-SMS'],
      ['TranAmt', '100'],
    ],
  ]);
});

test('a token replaces the OTP; when the answer is lost the customer is not asked to pay again', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const otps = requestsTo(page, 'SendOTP');
  await openApp();
  await letIn(page);
  // The landing page has to exist before the answer is lost, because that is where the customer is
  // led.
  await addScreen(page, 'LandingPage');
  await openOrder(page, 'RSA-');
  await page.getByLabel('RSA PIN').fill('1234');
  await page.getByLabel('RSA passcode').fill('654321');
  desk.bank.orderFault(testId, 'TransferAuth', 'silence');
  await page.getByRole('button', { name: 'Submit' }).click();
  // The bank may have carried out the payment, so the message points to the balance instead of
  // offering another attempt.
  await read(page, /your balance/);
  await onScreen(page, 'LandingPage');
  expect(otps).toEqual([]);
});

test('the bank takes an OTP once, and the MPIN as TPIN', () => {
  const phone = newPhone('test');
  const service = confirmedByTpin(() => ({ Trans_Ref_No: '7' }));
  sendTextOtp(phone);
  // The OTP is the first run of eight digits in the text message.
  const [Otp] = /\d{8}/.exec(phone.sms[0])!;
  const answerTo = (pin: string) => service({ twoFactorAuthReq: { Otp, PinNo: btoa(pin) } }, phone);
  // A wrong TPIN doesn't use up the OTP: the next call succeeds with the same one. That success
  // does use it up, so the identical third call fails.
  expect(answerTo('1111')).toMatchObject({ twoFactorAuthRes: { error: 'pin failed' } });
  expect(answerTo('2468')).toEqual({ twoFactorAuthRes: { status: 'success', Trans_Ref_No: '7' } });
  expect(answerTo('2468')).toMatchObject({ twoFactorAuthRes: { status: 'failure' } });
});
