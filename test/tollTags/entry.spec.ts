/*
 * Checks how a customer gets into the toll tags and out again: from the dashboard, by an OTP
 * before a login, when the session ends, and when the home can't load. Each test orders prepared
 * answers from the bank under its own testId before the action that asks for them, then reads the
 * outcome from screens and popups. Where only the choice of the next screen matters, launchScreen
 * is replaced in the page and the ids go into the page's list `seen`, which has to exist before
 * the replacement is called.
 */
import { demoUser, expect, onPhone, test } from '../desk.ts';
import { enterOtp, logIn, onScreen, read, tap } from '../hands.ts';
import { askTagOtp, chooseVehicle, openTags, openTagsBeforeLogin, sendTagOtp } from './hands.ts';

/**
 * A type only, so the app's module isn't loaded by the test process. The object changed further
 * down is the page's own, taken from loader.modules.
 */
type Channel = typeof import('../../src/screens/tollTags/shared/channel.ts');

/**
 * Puts the status first and each detail into an entry of its own: response('0', '', customer,
 * vehicles) has three entries, the status, CUSTOMERDETAILS and VEHICLEDETAILS.
 */
const response = (STATUSCODE: string, STATUS = '', ...details: object[]) => ({
  FastTagRes: { Response: [{ STATUSCODE, STATUS }, ...details] },
});
const customer = { CUSTOMERDETAILS: [{ CUSTOMERTYPE: '0', TOTALVEHICLES: '1' }] };
const vehicles = { VEHICLEDETAILS: [{ VEHICLENUMBER: 'KA01MJ4021' }] };

test('the verification decides where the dashboard leads', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // Both functions only record from here on, so no screen opens and no popup blocks the next case.
  // A message is answered at once with false, which is why one case can record a message and the
  // screen after it.
  await page.evaluate(() => {
    Object.assign(globalThis, { seen: [] });
    fernlight.util.launchScreen = (id: string) => seen.push(id);
    fernlight.util.displayMessage = (code: string, text?: unknown, answered?: unknown) => {
      seen.push(`${code} ${text}`);
      (answered as (agreed: boolean) => void)(false);
    };
  });
  // Each row holds the bank's answer and the record it must leave, joined by commas. With status
  // '2' the question comes first and FASTagHome second, although the question was answered with
  // false.
  for (const [body, end] of [
    [{ Status: '1', ErrorMessage: 'Closed today.' }, 'PLQ-ERROR-001 Closed today.'],
    [{ Status: '1', error: 'Later.' }, 'PLQ-INFORMATION Later.'],
    [{ Status: '0', CustDemographicData: { name: 'Asha' } }, 'FASTagNewRegistration'],
    [{ Status: '0', CustDemographicData: { name: 'Asha' }, FastTagRes: unreadable }, 'FASTagNewRegistration'],
    // An empty record belongs to nobody.
    [
      { Status: '0', CustDemographicData: {}, ...response('1', 'INVALID MOBILENUMBER') },
      'PLQ-ERROR-001 Phone number is incorrect',
    ],
    [response('0'), 'FASTagNewRegistration'],
    [response('0', '', { CUSTOMERDETAILS: '' }), 'FASTagNewRegistration'],
    [response('0', '', customer, vehicles), 'FASTagHome'],
    [response('0', '', customer), 'FASTagHome'],
    [response('2', 'Check it?', customer, vehicles), 'PLQ-CONFIRMATION Check it?,FASTagHome'],
    [response('1', 'NO DATA FOUND'), 'FASTagNewRegistration'],
    [response('1', 'INVALID MOBILENUMBER'), 'PLQ-ERROR-001 Phone number is incorrect'],
    [{ FastTagRes: unreadable }, 'PLQ-ERROR-001 Service not available.'],
    [{ FastTagRes: { Status: '1', ErrorMessage: 'Busy.' } }, 'PLQ-ERROR-001 Busy.'],
  ] as const) {
    desk.bank.orderFault(testId, 'FASTagVerifyCustDet', { body });
    const ended = await page.evaluate(async () => {
      // Without this, the ids of the previous row would be joined to those of this one.
      seen.splice(0);
      await fernlight.app.Fastag();
      return seen.join();
    });
    expect(ended, JSON.stringify(body)).toBe(end);
  }
});

/**
 * The test above can use this constant because its body runs after the whole module has been
 * evaluated.
 */
const unreadable = { STATUS: 'Fail to convert the response' };

declare global {
  var seen: string[];
}

test('a refused OTP is reported and another one is sent, whose answer leads on', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await askTagOtp(openApp);
  // askTagOtp has already had one OTP sent, so the first round taps nothing and expects one SMS;
  // the later rounds ask for another and expect two and three.
  for (const count of [1, 2, 3]) {
    if (count > 1) await tap(page, 'Continue');
    await expect.poll(() => onPhone(page, (phone) => phone.receivedSms.length)).toBe(count);
    await enterOtp(page, '00000000');
    await read(page, 'Incorrect OTP. Kindly regenerate OTP and try again');
  }

  const transferresponse = {
    statusCode: '0',
    redirect: 'addvehicle',
    sessionId: 's',
    ...response('0', '', customer),
  };
  // Both answers carry the same complete transferresponse, so otpvalidateresponse alone makes the
  // difference: if it is empty, the customer's details must not open anything.
  const answerNext = async (otpvalidateresponse: object) => {
    const twoFactorAuthRes = { otpvalidateresponse, transferresponse };
    desk.bank.orderFault(testId, 'TwoFactorPreFasTagLogin', { body: { twoFactorAuthRes } });
    await tap(page, 'Continue');
    await page.getByLabel('OTP', { exact: true }).fill('12345678');
  };
  // Nobody gets in without an accepted OTP.
  await answerNext({});
  await tap(page, 'Verify');
  await read(page, /technical problem/);
  await answerNext({ status: 'success' });
  await page.evaluate(() => {
    Object.assign(globalThis, { seen: [] });
    fernlight.util.launchScreen = (id: string) => seen.push(id);
  });
  await tap(page, 'Verify');
  await expect.poll(() => page.evaluate(() => seen)).toEqual(['PreFASTagAddNewVehicle']);
});

test('an expired tag session is reported once, and leads back to where the customer started', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openTagsBeforeLogin(openApp);
  const endSession = () =>
    page.evaluate(() => {
      const channel = loader.modules['./src/screens/tollTags/shared/channel.ts'] as Channel;
      channel.visitor.sessionId = 'old';
    });
  // The second of these screens leads elsewhere when it has no vehicles to show.
  for (const screen of ['PreFASTagHome', 'PreFASTagTrackVehicle'] as const) {
    // The first round ends at the login, so the id is made stale again before the second screen is
    // launched.
    await endSession();
    await page.evaluate((id) => fernlight.util.launchScreen(id, 9), screen);
    await read(page, /session has ended/);
    await onScreen(page, 'Login');
    // A second report of the same end would stand here as a popup over the login.
    await expect(page.locator('#popup_container')).toBeHidden();
  }

  // It can end before the OTP has opened it.
  await sendTagOtp(page);
  const expired = { errorCode: 'VYL-SESSION-EXPIRED', ErrorMessage: 'The session has ended.' };
  // The errorCode outweighs the status 'failure': the customer must read of the session, not of an
  // incorrect OTP.
  const twoFactorAuthRes = { otpvalidateresponse: { status: 'failure', ...expired } };
  desk.bank.orderFault(testId, 'TwoFactorPreFasTagLogin', { body: { twoFactorAuthRes } });
  await tap(page, 'Verify');
  await read(page, /session has ended/);
  await onScreen(page, 'Login');

  // A login that is answered late opens nothing for a customer who has moved on.
  await sendTagOtp(page);
  const isLogin = (body: string | null) => Boolean(body?.includes('"TwoFactorPreFasTagLogin"'));
  // Takes the customer back to the login while the request is held, and wraps launchScreen only
  // then. That move is therefore not recorded, whereas later ones are, and their screens still
  // open.
  await page.route('**/middleware', async (route) => {
    if (isLogin(route.request().postData())) {
      await page.evaluate(() => fernlight.util.launchScreen('Login', 9));
      await onScreen(page, 'Login');
      await page.evaluate(() => {
        Object.assign(globalThis, { seen: [] });
        const { launchScreen } = fernlight.util;
        fernlight.util.launchScreen = (...asked: Parameters<typeof launchScreen>) => {
          seen.push(asked[0]);
          launchScreen(...asked);
        };
      });
    }
    await route.fallback();
  });
  // The wait starts before the tap, so that a quick reply can't be missed.
  const answered = page.waitForResponse((reply) => isLogin(reply.request().postData()));
  await tap(page, 'Verify');
  await (await answered).finished();
  // Otherwise the next Verify would throw the customer back to the login as well.
  await page.unroute('**/middleware');
  await sendTagOtp(page);
  // This id comes from sendTagOtp just above. Had the late answer led on, its screen would be in
  // the list too.
  expect(await page.evaluate(() => seen)).toEqual(['PreFASTagOTP']);
  await tap(page, 'Verify');
  await onScreen(page, 'PreFASTagHome');
  await chooseVehicle(page, 'KA01MJ4021');
  await page.getByLabel('Amount').fill('100');
  await tap(page, 'Proceed');
  await expect(page.getByText('Online payment')).toBeVisible();
  await endSession();
  await tap(page, 'Confirm');
  await read(page, /session has ended/);
  await onScreen(page, 'Login');

  // The form fetches the limits first, and their answer reports the end too.
  await sendTagOtp(page);
  await tap(page, 'Verify');
  await onScreen(page, 'PreFASTagHome');
  await tap(page, 'Recharge');
  // Ordered once the home is shown, so that the form's own fetch meets it. Here the errorCode lies
  // at the top of the body, not inside otpvalidateresponse.
  desk.bank.orderFault(testId, 'FetchFTLimit', { body: expired });
  await tap(page, /^KA01MJ4021/);
  await read(page, 'The session has ended.');
  await onScreen(page, 'Login');
});

test('the home tells what has failed, and the customer may leave it', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openTags(openApp);
  desk.bank.orderFault(testId, 'FASTag_VerifyCustomer', { code: 'REX_0' });
  // A fault serves one request, so two are ordered. Both must be used up before the tolls can load
  // at the end.
  desk.bank.orderFault(testId, 'FASTag_GetTransactionsHistory', 'unreachable');
  desk.bank.orderFault(testId, 'FASTag_GetTransactionsHistory', 'unreachable');
  // Does nothing until the request for the vehicles has been caught; from then on it lets that
  // request go through.
  let answer = () => {};
  await page.route('**/middleware', (route) => {
    const { fernlightHeader } = route.request().postDataJSON() ?? {};
    const goOn = () => void route.fallback();
    if (fernlightHeader?.interfaceId === 'FASTag_VerifyCustomer') answer = goOn;
    else goOn();
  });
  await page.evaluate(() => fernlight.util.launchScreen('FASTagHome', 9));
  // The customer waits for the last answer.
  await expect(page.locator('.pt-page-current #fgp_tolls_failed')).toBeVisible();
  await expect(page.locator('#vylloader')).toBeVisible();
  answer();
  await page.unroute('**/middleware');
  const vehiclesFailed = page.locator('.pt-page-current #tagVehiclesFailed');
  await expect(vehiclesFailed).toBeVisible();
  await expect(page.getByText('KA01MJ4021')).toBeHidden();
  // A customer who asks again is told why.
  const ErrorMessage = 'The issuer is closed until noon.';
  desk.bank.orderFault(testId, 'FASTag_VerifyCustomer', { body: { ErrorMessage } });
  await vehiclesFailed.getByRole('button').click();
  await read(page, ErrorMessage);
  // The prepared refusal went to the first click, so this one gets the bank's ordinary list.
  await vehiclesFailed.getByRole('button').click();
  await expect(page.locator('#tagVehicles')).toContainText('KA01MJ4021');
  await page.locator('#tollsPanel').getByRole('button', { name: 'Try again' }).click();
  await expect(page.locator('#tolls_list_div')).toContainText('Attibele toll plaza');
  await onPhone(page, (phone) => phone.pressBack());
  await onScreen(page, 'LandingPage');
});
