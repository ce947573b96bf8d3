/*
 * Walks new customers through registration in a real browser page, three times after a login and
 * once without one. The tests act through the helpers from the two hands.ts modules and replace
 * single answers of the bank with desk.bank.orderFault, which has to be called before the step
 * that sends the request. requestsTo likewise comes before the taps whose requests it collects.
 * What the customer sees is checked along the way, and the collected requests show what the issuer
 * was told.
 */
import { demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import {
  alerts,
  choosePicture,
  daysOffered,
  enterDay,
  gallery,
  isReady,
  logIn,
  onScreen,
  pressBack,
  read,
  tap,
  tick,
} from '../hands.ts';
import { addPictures, sendTagOtp } from './hands.ts';

test('a customer whom the issuer does not know registers with an OTP', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // The bank may send an empty record instead of a text.
  const CustDemographicData = {
    CUST_FIRST_NAME: 'Asha',
    CUST_MIDDLE_NAME: {},
    CUST_LAST_NAME: 'Rao & <Sons>',
  };
  // This answer carries a name with an ampersand and angle brackets, which has to survive both the
  // confirmation page and the XML in the request.
  desk.bank.orderFault(testId, 'FASTagVerifyCustDet', { body: { Status: '0', CustDemographicData } });
  await page.evaluate(() => fernlight.app.Fastag());
  await onScreen(page, 'FASTagNewRegistration');
  // One list collects both services in the order of sending, so the final check also covers their
  // sequence.
  const sent = requestsTo(page, 'FASTag_NewRegistration', 'FASTag_RegOtpVerify');
  await tap(page, 'Register');
  await expect(alerts(page)).toHaveText('Please accept terms & conditions.');
  await tick(page.getByLabel('I accept the terms and conditions'));
  await tap(page, 'Register');
  // The empty record must not show up between the names, and the angle brackets must appear as
  // text instead of being taken for markup.
  await expect(page.locator('#orderRows')).toContainText('Asha Rao & <Sons>');
  await tap(page, 'Confirm');
  await page.locator('#popup_ok').click();
  const otp = page.getByLabel('OTP', { exact: true });
  await otp.fill('000000');
  await tap(page, 'Verify');
  await read(page, 'Incorrect OTP.');
  // Closing the sheet loses neither the OTP nor the registration.
  await isReady(page);
  await onPhone(page, (phone) => phone.pressBack());
  // The registration is still open at the bank, so this second Confirm must not send another one:
  // the final list holds a single registration followed by two OTP checks.
  await tap(page, 'Confirm');
  await page.locator('#popup_ok').click();
  // Takes the first six digits of the latest text message. Without a message or a code, the test
  // stops here with an error.
  await otp.fill(await onPhone(page, (phone) => /\d{6}/.exec(phone.receivedSms.at(-1)!.text)![0]));
  await tap(page, 'Verify');
  await read(page, /^Congratulations!/);
  await onScreen(page, 'FASTagHome');
  await expect(page.getByText('No vehicle has a FASTag yet')).toBeVisible();
  await expect(page.locator('.pt-page-current #tagHistory')).toBeHidden();
  // Nobody registers twice.
  await pressBack(page);
  await onScreen(page, 'LandingPage');
  // toEqual on the whole list fixes the number of requests as well as their content. The empty
  // middle name becomes an empty element, and the special characters of the last name arrive as
  // entities.
  expect(sent.map(({ FastTagReq }) => FastTagReq.Request)).toEqual([
    expect.objectContaining({
      CUSTOMERDETAILS:
        '<CUSTOMERDETAILS><CUST_FIRST_NAME>Asha</CUST_FIRST_NAME><CUST_MIDDLE_NAME/><CUST_LAST_NAME>Rao &amp; &lt;Sons&gt;</CUST_LAST_NAME></CUSTOMERDETAILS>',
    }),
    expect.objectContaining({ TYPE: '1', OTP: '000000' }),
    expect.objectContaining({ TYPE: '1', TRANSACTIONID: expect.stringMatching(/^RG/) }),
  ]);
});

test('each registration gives the issuer the whole PAN, but the app keeps only its ends', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(() => fernlight.util.launchScreen('FASTagNewRegistration', 9));
  await onScreen(page, 'FASTagNewRegistration');
  // The page's clock has to be replaced before the OTP sheet starts counting, or the jump below
  // would not reach its timer.
  await page.clock.install();
  const sent = requestsTo(page, 'FASTag_NewRegistration');
  await tick(page.getByLabel('I accept the terms and conditions'));
  await tap(page, 'Register');
  await tap(page, 'Confirm');
  await page.locator('#popup_ok').click();
  await page.getByLabel('OTP', { exact: true }).waitFor();
  // Once the OTP has expired, the issuer may not know the registration any more.
  await pressBack(page);
  // 121 seconds are one more than two minutes. After the jump, Confirm has to send a new
  // registration, whereas in the test above it sent none.
  await page.clock.fastForward(121_000);
  await tap(page, 'Confirm');
  await page.locator('#popup_ok').click();
  await expect.poll(() => sent.length).toBe(2);
  // Five letters, four digits and a letter make up a whole PAN, so a masked one does not match.
  // The second request matters because the app has already had the chance to shorten its copy.
  const pan = /<CUST_IT_NUM>([A-Z]{5}\d{4}[A-Z])</.exec(sent[1].FastTagReq.Request.CUSTOMERDETAILS)?.[1];
  // Without this check, a missing PAN would be undefined and let the next comparison pass for the
  // wrong reason.
  expect(pan).toBeTruthy();
  expect(await page.evaluate(() => Qzr.custDemographics.CUST_IT_NUM)).not.toBe(pan);
});

test('some customers have to go to their branch', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // Both customers have custType C, so the first case also shows that the KYC message takes
  // precedence over the one about retail customers.
  for (const [details, text] of [
    [{ kycCompliant: 'N', custType: 'C' }, /Low- KYC/],
    [{ kycCompliant: 'Y', custType: 'C' }, /only available for Retail Customer/],
  ] as const) {
    // The function runs in the browser and cannot see the loop's variables, hence the argument.
    // The record has to change before the screen is launched.
    await page.evaluate((known) => {
      Object.assign(Qzr.custDetails, known);
      fernlight.util.launchScreen('FASTagNewRegistration', 9);
    }, details);
    await onScreen(page, 'FASTagNewRegistration');
    await tick(page.getByLabel('I accept the terms and conditions'));
    await tap(page, 'Register');
    await read(page, text);
    await onScreen(page, 'LandingPage');
  }
});

test('a new customer without a login registers with two documents', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await sendTagOtp(page, '9700012345');
  await tap(page, 'Verify');
  await onScreen(page, 'PreFASTagNewRegistration');
  const sent = requestsTo(page, 'TwoFactorPreFasTagRegistration');

  const picture = page.getByRole('group', { name: 'Picture of the identity proof' });
  await picture.getByRole('button', { name: 'Camera' }).click();
  await expect(alerts(page)).toHaveText('Please Select the ID Proof to Upload.');
  // The request carries codes instead of these labels: Ms. goes out as 3, Salaried as 1, Passport
  // as 1 and Electricity bill as 3.
  for (const [label, choice] of [
    ['Title', 'Ms.'],
    ['Occupation', 'Salaried'],
    ['Identity proof', 'Passport'],
    ['Address proof', 'Electricity bill'],
  ]) {
    await page.getByLabel(label, { exact: true }).selectOption(choice);
  }
  await page.getByLabel('Name', { exact: true }).fill("Meera D'Souza");
  const [, youngest] = await daysOffered(page, 'Enter_DOB');
  // The latest day offered starts with its year. In 2030, for example, it would have to be 2012.
  expect(new Date().getFullYear() - Number(youngest.slice(0, 4))).toBe(18);
  await enterDay(page, 'Enter_DOB', '14-Aug-1988');
  await page.getByLabel('E-mail address').fill('meera@example.com');
  await page.getByLabel('Permanent address').fill('#4, Temple Street');
  await page.getByLabel('PIN code').fill('999999');
  await choosePicture(page, gallery(page, 'Picture of the address proof'), { name: 'proof.gif' });
  await read(page, 'Please upload a valid image.');
  await addPictures(page, ['Picture of the identity proof', 'Picture of the address proof']);
  await tap(page, 'Proceed');
  await read(page, 'There is no such PIN code.');
  await page.getByLabel('PIN code').clear();
  // Typing key by key includes the space, yet the request must contain 570001. The field is
  // cleared first because typing adds to what is there.
  await page.getByLabel('PIN code').pressSequentially('57 0001');
  await expect(page.getByLabel('City')).toHaveValue('Mysuru');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText("Meera D'Souza");
  await tap(page, 'Confirm');
  await expect(alerts(page)).toHaveText('Please accept terms & conditions.');
  await tick(page.getByLabel('I accept the terms and conditions'));

  const text = 'Please choose another document.';
  // A refusal comes in two shapes, a plain failure or a status code inside the issuer's response,
  // although the OTP was accepted both times. Either way the bank's text must appear and Confirm
  // must remain usable.
  for (const transferresponse of [
    { status: 'failure', errorMsg: text },
    { FastTagRes: { Response: [{ STATUSCODE: '7', STATUS: text }] } },
  ]) {
    const twoFactorAuthRes = { otpvalidateresponse: { status: 'success' }, transferresponse };
    // An ordered answer serves one request, so each pass orders its own, and the Confirm after the
    // loop gets the bank's regular answer.
    desk.bank.orderFault(testId, 'TwoFactorPreFasTagRegistration', { body: { twoFactorAuthRes } });
    await tap(page, 'Confirm');
    await read(page, text);
  }
  await tap(page, 'Confirm');
  await read(page, /^Congratulations!/);
  await onScreen(page, 'PreFASTagHome');
  // The list also holds the two refused attempts, so the last entry is the accepted one. The
  // customer typed neither STATEID nor CITYID; they accompany the PIN code.
  expect(sent.at(-1).twoFactorAuthReq.Request.FastTagReq.Request).toMatchObject({
    MOBILENUMBER: '9700012345',
    TITLE: '3',
    NAME: "Meera D'Souza",
    DOB: '14-Aug-1988',
    EMAILID: 'meera@example.com',
    PROFESSIONTYPE: '1',
    IDPROOFTYPE: '1',
    IDPROOFIMAGE: expect.stringMatching(/^IdproofImg_9700012345_\d+-\d+-\d+_\d+:\d+:\d+\.jpeg$/),
    ADDRESSPROOFTYPE: '3',
    ADDRESSIMAGE: expect.stringMatching(/^AddrproofImg_9700012345_/),
    ADDRESS: '#4, Temple Street',
    PINCODE: '570001',
    STATEID: '57',
    CITYID: '570001',
  });
});
