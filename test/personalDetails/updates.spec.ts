/*
 * Walks through the changes a customer can make to personal details, and through the renewal of an
 * expired KYC. A change runs from the list of details through an OTP, the form, the summary in
 * #orderRows and the MPIN to the list of requests; confirm covers the end of that path and expects
 * the summary to be open. A renewal goes through authorise instead. Tests shape the customer
 * through desk.bank.phone(testId) before the login, or later to see whether the app asks again.
 * Answers are refused, lost or delayed by orders and holds that are set before the request leaves.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, holdAnswer, holdBack, onPhone, receivedOtp, requestsTo, test } from '../desk.ts';
import {
  addPicture,
  atHome,
  authorise,
  choosePicture,
  enterDay,
  fillById,
  gallery,
  logIn,
  onScreen,
  open,
  pick,
  pressBack,
  read,
  tap,
  tick,
  typeLoginPin,
  typeMpin,
} from '../hands.ts';

const updates = (page: Page) => onScreen(page, 'UpdatePersonalDetails_Dashboard');

async function openUpdates(page: Page): Promise<void> {
  await logIn(page);
  await tap(page, 'Menu');
  await tap(page, 'Profile');
  await onScreen(page, 'ChangeDisplayName');
  await tap(page, /^Update personal details/);
  await updates(page);
  // The address is there once the bank's details have arrived; before that there would be nothing
  // to tap.
  await expect(page.getByText('12 MG Road')).toBeVisible();
}

/** The login leads no further than to the personal details. */
async function logInWithExpiredKyc(page: Page): Promise<void> {
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await read(page, /Your KYC has expired\./, 'Proceed');
  await updates(page);
}

/** The page behind the question has a button of the same name. */
async function typeOtp(page: Page): Promise<void> {
  const field = page.getByLabel('OTP', { exact: true });
  await expect(field).toBeVisible();
  await field.fill(await receivedOtp(page));
  await page.getByRole('button', { name: 'Verify' }).last().click();
  // The field closes when the OTP was right. Waiting for that keeps a following typeOtp from
  // writing into the old field.
  await expect(field).toBeHidden();
}

/** Reads and confirms a change with the MPIN, looks at the list of requests, and returns to the updates. */
async function confirm(page: Page, request: string, rows: RegExp): Promise<void> {
  await expect(page.locator('#orderRows')).toHaveText(rows);
  await tick(page.getByLabel(/^I declare that my /));
  await tap(page, 'Confirm');
  await typeMpin(page);
  await read(page, /with Ref no: SR/);
  await onScreen(page, 'ViewTickets');
  // A test may send two requests of the same kind, as with the Aadhaar number, so there can be
  // several matches.
  await expect(page.getByText(request).first()).toBeVisible();
  await tap(page, 'Back');
  await updates(page);
}

async function typeAddress(page: Page, country = 'India'): Promise<void> {
  await onScreen(page, 'UpdatePersonalDetails_Address');
  await page.getByLabel('Address', { exact: true }).fill('#7, Lake View');
  // In India the state and the city are chosen from lists, the state first. For another country
  // the same ids are text fields, so the country has to be chosen before they are filled.
  if (country === 'India') {
    await pick(page, 'newAddressState', 'Karnataka');
    await pick(page, 'newAddressCity', 'Mysuru');
    await page.locator('#newAddressPin').fill('570001');
  } else {
    await pick(page, 'newAddressCountry', country);
    await fillById(page, { newAddressState: 'Central', newAddressCity: 'Orchard', newAddressPin: '238801' });
  }
  await tap(page, 'Proceed');
}

test('name, birth date and both addresses are changed with a document and the MPIN', async ({
  desk,
  openApp,
}, { testId }) => {
  test.slow();
  // Set before the login, so that the app starts with it. The three parts of the name become the
  // first, middle and last name of the form, and the slash in D/O must survive.
  desk.bank.phone(testId).customer.name = 'Asha D/O Rao';
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'ServiceReqTwofactorAuth');
  // The upload of a picture gives it a DOC- number and a file name. These patterns are spread into
  // the expected Parameters below, so each of those changes has to carry both.
  const document = {
    File_Gen_ID: expect.stringMatching(/^DOC-/),
    File_Gen_Name: expect.stringMatching(/Front.*\.jpg$/),
  };
  const last = () => (sent.at(-1) as { twoFactorAuthReq: { Request: object } }).twoFactorAuthReq.Request;
  await openUpdates(page);
  for (const detail of [
    /^Name\s*Asha D\/O Rao/,
    /^Date of birth\s*14 Aug/,
    /^Mobile number\s*919845012345/,
    /^E-mail\s*asha\.rao@/,
    /^Communication address\s*12 MG Road/,
    /^Permanent address\s*4 Temple Street/,
  ]) {
    await expect(page.getByRole('button', { name: detail })).toBeVisible();
  }
  for (const name of ['PAN', 'Aadhaar']) {
    await tap(page, new RegExp(`^${name}`));
    await read(page, `${name} already updated in bank records. Kindly visit Home branch for updation.`);
  }

  const openName = async () => {
    await tap(page, /^Name/);
    await typeOtp(page);
    await onScreen(page, 'UpdatePersonalDetails_Name');
  };
  await openName();
  // Touching a field is not a change, so back leaves at once. After a new last name has been typed
  // it asks first, and Cancel keeps the form and the entry, which the summary shows later.
  await page.getByLabel('Last name').focus();
  await pressBack(page);
  await updates(page);
  await openName();
  await page.getByLabel('Last name').fill('Rao Nair');
  await pressBack(page);
  await read(page, 'Do you want to cancel the Operation?', 'Cancel');
  await tap(page, 'Proceed');
  await expect(page.getByText('Please choose document type.')).toBeVisible();
  await expect(page.getByText('Please upload the document')).toBeVisible();
  await pick(page, 'doctype', 'Marriage certificate');
  await addPicture(page, 'Front of the document');
  await tap(page, 'Proceed');
  await confirm(page, 'Name Update', /Asha.*D\/O.*Last name\s*Rao Nair.*Marriage certificate/);
  expect(last()).toMatchObject({
    ServiceName: 'NAME_UPDATE',
    srxfnxds: 'SXE_RXT_NXE_UXE',
    BranchCode: '0123',
    Parameters: { FirstName: 'Asha', MiddleName: 'D/O', LastName: 'Rao Nair', ...document },
  });

  await tap(page, /^Date of birth/);
  await typeOtp(page);
  await onScreen(page, 'UpdatePersonalDetails_DOB');
  // This is the day on record, so it is refused, along with the missing tick and document. One day
  // later passes; the summary writes 15 Aug 1988, the message 15-AUG-1988.
  await enterDay(page, 'Enter_DOB', '14-Aug-1988');
  await tap(page, 'Proceed');
  for (const text of [
    'New Date of Birth should not be same as old Date of Birth',
    'Please check the checkbox to continue',
    'Please Select the doctype',
  ]) {
    await expect(page.getByText(text)).toBeVisible();
  }
  await enterDay(page, 'Enter_DOB', '15-Aug-1988');
  await pick(page, 'doctype', 'Birth certificate');
  await addPicture(page, 'Front of the document');
  await tick(page.getByLabel(/^I request the bank/));
  await tap(page, 'Proceed');
  await confirm(page, 'DOB Update', /15 Aug 1988.*Birth certificate/);
  expect(last()).toMatchObject({ Parameters: { DOB: '15-AUG-1988', ...document } });

  await tap(page, /^Communication address/);
  await typeOtp(page);
  // The question about the mode comes after the OTP. Back from the way via Aadhaar leads to the
  // list of details, not to the question.
  await read(page, 'Kindly choose your mode of address update.', 'Via Aadhaar');
  await onScreen(page, 'Digital_ReKYC');
  await pressBack(page);
  await updates(page);
  const mysuru = { City: '13', CityName: 'Mysuru', State: '01', Country: 'IN', ZipCode: '570001' };
  // Places abroad have no codes.
  const orchard = { City: 'Orchard', State: 'Central', Country: 'Singapore', ZipCode: '238801' };
  for (const [kind, service, old, proof, country, rows, address] of [
    [
      'Communication',
      'COMM_ADDR_UPDATE',
      '12 MG Road',
      'Rent agreement',
      'India',
      /#7, Lake View\s*City\s*Mysuru\s*State\s*Karnataka.*570001/,
      mysuru,
    ],
    [
      'Permanent',
      'PERM_ADDR_UPDATE',
      '4 Temple Street',
      'Property tax receipt',
      'Singapore',
      /Orchard.*238801/,
      orchard,
    ],
  ] as const) {
    await tap(page, new RegExp(`^${kind} address`));
    await typeOtp(page);
    await expect(page.locator('#popup_content')).toHaveText('Kindly choose your mode of address update.');
    await page.getByRole('button', { name: 'Manual' }).click();
    await expect(page.locator('#SR_old_Address')).toContainText(old);
    await typeAddress(page, country);
    // With an address, the document belongs to the page of the summary and not to the form. That
    // is why a Confirm without one is tried here, and why confirm can follow without another
    // Proceed.
    await tap(page, 'Confirm');
    await expect(page.getByText('Please choose document type.')).toBeVisible();
    await pick(page, 'doctype', proof);
    await addPicture(page, 'Front of the document');
    await confirm(page, `${kind} Address Update`, rows);
    expect(last()).toMatchObject({
      ServiceName: service,
      Parameters: { Address1: '#7, Lake View', Address2: '', ...address, ...document },
    });
  }
});

test('a new e-mail address and mobile number are sent only after the right OTP', async ({ openApp }) => {
  test.slow();
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'ServiceReqTwofactorAuth');
  await openUpdates(page);
  await tap(page, /^E-mail/);
  await typeOtp(page);
  const email = page.getByLabel('New e-mail address');
  const verified = page.getByText('Verified', { exact: true });
  // Back leaves this form without a question, though something was typed, and the entry is gone
  // when the form opens again.
  await email.fill('asha@mountain.example');
  await pressBack(page);
  await tap(page, /^E-mail/);
  await typeOtp(page);
  await expect(email).toHaveValue('');
  await email.fill('asha.rao@example.com');
  await tap(page, 'Verify');
  await expect(page.getByText(/^You have entered the old email address/)).toBeVisible();
  await email.fill('asha@sea.example');
  await tap(page, 'Verify');
  const otp = page.getByLabel('OTP', { exact: true });
  await otp.fill('00000000');
  await page.getByRole('button', { name: 'Verify' }).last().click();
  await read(page, 'Incorrect OTP. Please try again.');
  await typeOtp(page);
  await expect(verified).toBeVisible();
  // Another address isn't verified.
  await email.fill('somebody@else.example');
  await expect(verified).toBeHidden();
  await tap(page, 'Proceed');
  await expect(page.getByText('Please click on verify to verify Email id.')).toBeVisible();
  await expect(email).toHaveValue('');
  // The verification is remembered for the address it was given for. Typed again after another
  // one, this address counts as verified at once, and Proceed needs no second OTP.
  await email.fill('asha@sea.example');
  await tap(page, 'Proceed');
  await onPhone(page, (phone) => phone.pressBack());
  await expect(verified).toBeVisible();
  await tap(page, 'Proceed');
  await confirm(page, 'Email Update', /New e-mail\s*asha@sea\.example.*asha\.rao@example\.com/);

  await tap(page, /^Mobile number/);
  await typeOtp(page);
  await onScreen(page, 'UpdatePersonalDetails_MobileNumber');
  const number = page.getByLabel('New mobile number', { exact: true });
  const again = page.getByLabel('Confirm new mobile number');
  for (const field of [number, again]) await field.fill('9845012345');
  await tap(page, 'Verify');
  await expect(page.getByText('This number is already registered with the bank.')).toBeVisible();
  // Each field has its own country code, and both are changed so that the numbers can match. +971
  // is sent without the plus, as CountryCode 971.
  for (const country of ['regnFlag', 'regnFlag_reenter']) {
    await page.locator(`#${country}`).selectOption('+971');
  }
  await number.fill('501234567');
  await again.fill('501234568');
  await tap(page, 'Verify');
  await expect(page.getByText('Please enter the same mobile number.')).toBeVisible();
  await again.fill('501234567');
  await tap(page, 'Proceed');
  await expect(page.getByText('Please click on verify to verify Mobile Number.')).toBeVisible();
  await expect(page.getByText('Please check the checkbox to continue')).toBeVisible();
  await tap(page, 'Verify');
  await typeOtp(page);
  await tick(page.getByLabel(/^I request the bank/));
  await tap(page, 'Proceed');
  await confirm(page, 'Mobile Number Update', /919845012345\s*New number\s*971 501234567/);
  // Exactly two entries: neither the wrong OTP nor a Proceed without a verification has sent a
  // change. The branch is called TransactionBranch in the first and BranchCode in the second.
  expect(sent).toMatchObject([
    { twoFactorAuthReq: { Request: { EmailId: 'asha@sea.example', TransactionBranch: '0123' } } },
    { twoFactorAuthReq: { Request: { CustMobile: '501234567', CountryCode: '971', BranchCode: '0123' } } },
  ]);
});

test("a customer without PAN and Aadhaar number adds them; another customer's are refused", async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  test.slow();
  // With both numbers empty, a tap on PAN or Aadhaar leads to an OTP and a form instead of the
  // message that they are in the bank's records.
  Object.assign(desk.bank.phone(testId).customer, { pan: '', aadhaar: '' });
  await openApp({ users: demoUser });
  const sent = requestsTo(page, 'ServiceReqTwofactorAuth');
  await openUpdates(page);
  await tap(page, /^PAN/);
  await typeOtp(page);
  await onScreen(page, 'UpdatePersonalDetails_Pan');
  const pans = [page.getByLabel('PAN', { exact: true }), page.getByLabel('Confirm PAN')];
  // A refused PAN must leave nothing verified: after these two, Proceed with a good one still asks
  // for Verify.
  for (const [pan, refusal] of [
    ['ABCXR1234K', 'PAN not found in ITD DB'],
    ['ABCPK0000K', /already mapped with another customer id/],
  ] as const) {
    for (const field of pans) await field.fill(pan);
    await tap(page, 'Verify');
    await read(page, refusal);
  }
  // Small letters are accepted and turned into capitals, so abcpr1234k is shown and sent as
  // ABCPR1234K.
  for (const field of pans) await field.fill('abcpr1234k');
  await tap(page, 'Proceed');
  await expect(page.getByText('Please click on verify to verify PAN number.')).toBeVisible();
  await tap(page, 'Verify');
  await expect(page.getByText('Verified', { exact: true })).toBeVisible();
  await addPicture(page, 'Front of the document');
  await tick(page.getByLabel(/^I request the bank/));
  await tap(page, 'Proceed');
  await confirm(page, 'PAN Update', /ABCPR1234K/);

  const openAadhaar = async () => {
    await tap(page, /^Aadhaar number/);
    await typeOtp(page);
    await onScreen(page, 'UpdatePersonalDetails_Aadhaar');
    await addPicture(page, 'Front of the document');
    await tick(page.getByLabel(/^I agree/));
  };
  await page.evaluate(() => {
    Qzr.custDetails.panNumber = 'ABCPR1234K';
  });
  await openAadhaar();
  const numbers = [
    page.getByLabel('Enter Aadhaar Number', { exact: true }),
    page.getByLabel('Re- Enter Aadhaar Number'),
  ];
  for (const field of numbers) await field.fill('999999999999');
  await tap(page, 'Verify');
  await read(page, /already mapped with another customer id/);
  for (const field of numbers) await field.fill('345678901234');
  await tap(page, 'Proceed');
  await expect(page.getByText('Please click on verify to verify Aadhaar number.')).toBeVisible();
  await tap(page, 'Verify');
  await tap(page, 'Proceed');
  // The summary hides the middle of the number, 34xxxxxxxx34, while the message has all twelve
  // digits.
  await confirm(page, 'Aadhaar Update', /34xxxxxxxx34/);

  const enterAadhaarOtp = async () => {
    await page.getByLabel('OTP', { exact: true }).fill('654321');
    await page.getByRole('button', { name: 'Verify' }).last().click();
  };
  await openAadhaar();
  await page.locator('#Enter_Aadhaar').fill('2345');
  await tap(page, 'or you can Enter VID');
  await expect(page.locator('#Enter_Aadhaar')).toHaveValue('');
  const typeVirtualId = async (virtualId: string) => {
    await page.getByLabel('Enter VID', { exact: true }).fill(virtualId);
    await page.getByLabel('Re- Enter VID').fill(virtualId);
  };
  // The number behind it is another customer's.
  await typeVirtualId('9999999999990000');
  await tap(page, 'Proceed');
  await enterAadhaarOtp();
  await read(page, /already mapped with another customer id/);
  // Here the Aadhaar number is the first twelve digits of the VID: 2345678901234567 leads to
  // 234567890123, which is what the last message has. By the same rule 9999999999990000 leads to
  // 999999999999, the number refused above.
  const virtualId = '2345678901234567';
  await typeVirtualId(virtualId);
  // After a typing mistake, or without the phone for the OTP, the form stays.
  desk.bank.orderFault(testId, 'AadhaarServices', { body: { result: 'failure', errmsgs: 'QZR-AAD-001' } });
  // This Proceed is refused before an OTP is asked for. The next one gets as far as the OTP with
  // the VID still in the fields.
  await tap(page, 'Proceed');
  await read(page, 'Invalid aadhaar number or VID number');
  await tap(page, 'Proceed');
  await enterAadhaarOtp();
  await expect(page.getByText(virtualId)).toBeVisible();
  // Back from the summary gives up the check of the VID, so Proceed asks for an OTP once more.
  await pressBack(page);
  await tap(page, 'Proceed');
  await enterAadhaarOtp();
  await expect(page.getByText(virtualId)).toBeVisible();
  await confirm(page, 'Aadhaar Update', new RegExp(virtualId));
  expect(sent).toMatchObject([
    { twoFactorAuthReq: { Request: { Parameters: { PAN: 'ABCPR1234K' } } } },
    { twoFactorAuthReq: { Request: { Parameters: { Aadhaar: '345678901234' } } } },
    { twoFactorAuthReq: { Request: { CustomerID: '76543201', Parameters: { Aadhaar: '234567890123' } } } },
  ]);
});

test('a refused document and a wrong MPIN allow another try; a lost answer leads to the requests', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await openApp({ users: demoUser });
  await openUpdates(page);
  const closed = { appRes: { Status: '7', ErrorMessage: 'No new names this week.' } };
  // The bank can close a change before it begins: its own text is shown and the list of details
  // stays, where the second tap gets through to the OTP.
  desk.bank.orderFault(testId, 'PostLoginWorkflowWrapper', { body: closed });
  await tap(page, /^Name/);
  await read(page, 'No new names this week.');
  await tap(page, /^Name/);
  await typeOtp(page);
  await onScreen(page, 'UpdatePersonalDetails_Name');
  await pick(page, 'doctype', 'Passport');
  desk.bank.orderFault(testId, 'DMS_DocUploadAPI', {
    body: { appRes: { Status: '1', ErrorMessage: 'The picture is too dark.' } },
  });
  await choosePicture(page, gallery(page, 'Front of the document'));
  await read(page, 'The picture is too dark.');
  await addPicture(page, 'Front of the document');
  await tap(page, 'Proceed');
  await tick(page.getByLabel(/^I declare that my /));
  await tap(page, 'Confirm');
  await typeMpin(page, '1111');
  await read(page, /Invalid MPIN/);
  // Ordered after the wrong MPIN, so that it meets the right one. The bank does record the
  // request, as the list shows, so the customer is sent there rather than asked to try again.
  desk.bank.orderFault(testId, 'ServiceReqTwofactorAuth', 'silence');
  await typeMpin(page);
  await read(page, /Please check your requests/);
  await onScreen(page, 'ViewTickets');
  await expect(page.getByText('Name Update')).toBeVisible();
  // The bank's details may have changed by now.
  desk.bank.phone(testId).customer.email = 'asha@sea.example';
  // Back leads through both screens in this order, and each has to show the address that the bank
  // has now, not the one from the login.
  for (const screen of ['UpdatePersonalDetails_Dashboard', 'ChangeDisplayName']) {
    await tap(page, 'Back');
    await onScreen(page, screen);
    await expect(page.getByText('asha@sea.example')).toBeVisible();
  }
});

test('a late answer to one update changes nothing in the next', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'ServiceReqTwofactorAuth');
  const changeName = async () => {
    await tap(page, /^Name/);
    await typeOtp(page);
    await onScreen(page, 'UpdatePersonalDetails_Name');
    await pick(page, 'doctype', 'Passport');
    await addPicture(page, 'Front of the document');
    await tap(page, 'Proceed');
    await tick(page.getByLabel(/^I declare that my /));
  };
  await logIn(page);
  await open(page, 'UpdatePersonalDetails_Dashboard');
  await changeName();
  // The hold has to be set before the MPIN, which sends the message. The customer then leaves and
  // gets as far as the summary of a second change while the first is unanswered.
  const answer = await holdAnswer(page, 'ServiceReqTwofactorAuth');
  await tap(page, 'Confirm');
  await typeMpin(page);
  await open(page, 'Settings');
  await open(page, 'UpdatePersonalDetails_Dashboard');
  await changeName();
  answer();
  // Since the first change is no longer on the screen, its outcome comes as a plain message and
  // the summary of the second stays, where Confirm is tapped next.
  await read(page, /^The bank has your request\. Reference number: SR/);
  await tap(page, 'Confirm');
  await typeMpin(page);
  await read(page, /with Ref no: SR/, 'No');
  await onScreen(page, 'ChangeDisplayName');
  // The second message still has its branch, so the late answer has not cleared the details that
  // it is built from.
  expect(sent.map(({ twoFactorAuthReq }) => twoFactorAuthReq.Request.BranchCode)).toEqual(['0123', '0123']);
  await pressBack(page);
  await atHome(page);
});

test('an expired KYC keeps the customer on the page until they renew it or log out', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  Object.assign(desk.bank.phone(testId).customer, { owesKyc: 'MANDATORY', aadhaar: '' });
  await openApp({ users: demoUser });
  await logInWithExpiredKyc(page);
  for (const name of [/^E-mail/, 'Back']) await expect(page.getByRole('button', { name })).toBeHidden();
  // The phone's back button ends at the login here, so the way in is walked again. The call to
  // gCommonHome must not lead away either: renew finds its button on the same page.
  await onPhone(page, (phone) => phone.pressBack());
  await logInWithExpiredKyc(page);
  await page.evaluate(() => fernlight.app.gCommonHome());

  const renew = async () => {
    await tap(page, 'Confirm my details');
    await onScreen(page, 'RE_KYC');
    await expect(page.locator('#orderRows')).toHaveText(
      /Communication address\s*12 MG Road.*Permanent address\s*4 Temple Street/,
    );
    await tap(page, 'Confirm');
    await expect(page.getByText('Kindly accept the declaration to continue')).toBeVisible();
    await tick(page.getByLabel(/^I declare/));
    await tap(page, 'Confirm');
    await authorise(page);
  };
  // The authorisation itself succeeds in these answers, as the status in loginResponse says; what
  // fails is the renewal. One call orders one answer, so it is repeated before the second refused
  // attempt.
  const refuse = (refusal: object) => {
    const transferresponse = { ...refusal, response: {} };
    const threeFactorAuthRes = { loginResponse: { status: 'true' }, transferresponse };
    desk.bank.orderFault(testId, 'ReKycThreefactorAuth', { body: { threeFactorAuthRes } });
  };
  // Status success with code 1 still counts as refused: the bank's text appears on the result
  // page, and Done leads back to the updates. The second refusal has no text, so a general message
  // is read instead.
  refuse({ status: 'success', statusCode: '1', errorMessage: 'Not today.' });
  await renew();
  await expect(page.getByText('Not today.')).toBeVisible();
  await tap(page, 'Done');
  await updates(page);
  refuse({ status: 'failure' });
  await renew();
  await read(page, 'KYC Updation failed, Kindly contact branch to update Re-KYC');
  await updates(page);
  // With no order left the renewal goes through, and Done now leads to the home screen instead of
  // the updates.
  await renew();
  await expect(page.getByRole('heading', { name: 'Re-KYC Updated successfully' })).toBeVisible();
  await expect(page.getByText('KYC20461')).toBeVisible();
  await tap(page, 'Done');
  await onScreen(page, 'LandingPage');
});

test('a new address with its proof frees a customer whom the KYC kept on the page, but not if refused', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  Object.assign(desk.bank.phone(testId).customer, { owesKyc: 'MANDATORY', aadhaar: '' });
  await openApp({ users: demoUser });
  await logInWithExpiredKyc(page);
  const refusal = { status: 'success', statusCode: '1', errorMsg: 'Not today.' };
  const twoFactorAuthRes = { loginResponse: { status: 'true' }, ...refusal };
  desk.bank.orderFault(testId, 'ServiceReqTwofactorAuth', { body: { twoFactorAuthRes } });
  // The same steps run twice. The one order is used up by the first round, which is refused, so
  // the second succeeds. The attempt to go home shows the difference: at first it ends at the
  // updates, then at the home screen.
  for (const [outcome, isThere] of [
    [/^Not today\.$/, updates],
    [/with Ref no: SR/, atHome],
  ] as const) {
    await tap(page, /^Communication address/);
    await typeOtp(page);
    await typeAddress(page);
    await pick(page, 'doctype', 'Passport');
    await addPicture(page, 'Front of the document');
    await tick(page.getByLabel(/^I declare that my /));
    await tap(page, 'Confirm');
    await typeMpin(page);
    await read(page, outcome);
    await page.evaluate(() => fernlight.app.gCommonHome());
    await isThere(page);
  }
});

test('a renewal whose answer is lost frees a customer whom the KYC kept on the page', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  Object.assign(desk.bank.phone(testId).customer, { owesKyc: 'MANDATORY', aadhaar: '' });
  await openApp({ users: demoUser });
  await logInWithExpiredKyc(page);
  await tap(page, 'Confirm my details');
  await tick(page.getByLabel(/^I declare/));
  await tap(page, 'Confirm');
  // Ordered after Confirm and before authorise, which sends the renewal. The customer is let go
  // although neither its answer nor ReKycAlert gets through.
  desk.bank.orderFault(testId, 'ReKycThreefactorAuth', 'silence');
  // The failure that lost the answer may last a little longer.
  desk.bank.orderFault(testId, 'ReKycAlert', 'unreachable');
  await authorise(page);
  await read(page, /your personal details/);
  await atHome(page);
  // The page shows the bank's latest details.
  desk.bank.phone(testId).customer.communicationAddress = '9 Hill Road';
  await open(page, 'UpdatePersonalDetails_Dashboard');
  await expect(page.getByText('9 Hill Road')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Confirm my details' })).toBeHidden();
  await tap(page, 'Back');
  await atHome(page);
});

test('a KYC that the bank has renewed by then no longer keeps the customer on the page', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const { customer } = desk.bank.phone(testId);
  Object.assign(customer, { owesKyc: 'MANDATORY', aadhaar: '' });
  await openApp({ users: demoUser });
  await logInWithExpiredKyc(page);
  await tap(page, 'Confirm my details');
  await onScreen(page, 'RE_KYC');
  // The bank's record changes while the customer is on RE_KYC. Back has to notice that nothing is
  // due any more, so it leads home instead of to the updates, where the expired KYC would have
  // kept the customer.
  customer.owesKyc = '';
  await tap(page, 'Back');
  await atHome(page);
});

test('a KYC is no longer due, even if the answer to its renewal finds the customer on another screen', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  Object.assign(desk.bank.phone(testId).customer, { owesKyc: 'DUE', aadhaar: '' });
  await openApp({ users: demoUser });
  await logIn(page);
  await read(page, /Your KYC is due for renewal\./, 'Remind me later');
  await open(page, 'UpdatePersonalDetails_Dashboard');
  await tap(page, 'Confirm my details');
  await tick(page.getByLabel(/^I declare/));
  await tap(page, 'Confirm');
  // Lets the answer through once Settings is on the screen. It has to be set before authorise,
  // which sends the renewal; the outcome then appears as a message on Settings, and back returns
  // to the updates.
  await holdBack(page, 'ReKycThreefactorAuth', () => onScreen(page, 'Settings'));
  await authorise(page);
  await open(page, 'Settings');
  await read(page, /^Re-KYC Updated successfully/);
  await pressBack(page);
  await updates(page);
  await expect(page.getByRole('button', { name: 'Confirm my details' })).toBeHidden();
});

test("nothing can be changed until the customer sees the bank's details", async ({ desk, openApp }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // Ordered after the login, so that the failure meets the page of the updates. Without the bank's
  // details there is no button for the mobile number, just Try again.
  desk.bank.orderFault(testId, 'CustomerDemographicsImpl', 'unreachable');
  await page.evaluate(() => fernlight.util.launchScreen('UpdatePersonalDetails_Dashboard'));
  await read(page, /network/);
  await expect(page.getByRole('button', { name: /^Mobile number/ })).toBeHidden();
  await tap(page, 'Try again');
  await expect(page.getByText('12 MG Road')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Try again' })).toBeHidden();
});

test('the customer can confirm late details only once they have arrived', async ({ desk, openApp }, {
  testId,
}) => {
  desk.bank.phone(testId).customer.owesKyc = 'DUE';
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // Somebody who may change nothing here is told who can.
  await page.evaluate(() => Object.assign(Qzr.custDetails, { kycCompliant: 'N' }));
  // For a second and a half the page has no address to confirm. The tap on 'Confirm my details'
  // waits for its button; if that came too early, RE_KYC would open without 4 Temple Street.
  await holdBack(page, 'CustomerDemographicsImpl', () => page.waitForTimeout(1500));
  await open(page, 'UpdatePersonalDetails_Dashboard');
  await expect(page.getByText(/^Your KYC is due/)).toContainText('ask your home branch');
  await tap(page, /^Name/);
  await read(page, /KYC verified customers/);
  await tap(page, 'Confirm my details');
  await onScreen(page, 'RE_KYC');
  await expect(page.getByText('4 Temple Street')).toBeVisible();
});

test('the updates return to where they were opened last, not to an earlier place', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  Object.assign(desk.bank.phone(testId).customer, { owesKyc: 'DUE', aadhaar: '' });
  await openApp({ users: demoUser });
  await logIn(page);
  await read(page, /Your KYC is due for renewal\./, 'Remind me later');
  await open(page, 'ChangeDisplayName');
  await tap(page, /^Update personal details/);
  await updates(page);
  // Home leaves the updates without going back, so the way to ChangeDisplayName is still unused.
  // It must not be the place that the next back returns to: a new opening, from ServiceRequests or
  // from the home screen, replaces it.
  await tap(page, 'Home');
  await atHome(page);
  await open(page, 'ServiceRequests');
  await tap(page, /^Update personal details/);
  await updates(page);
  await pressBack(page);
  await onScreen(page, 'ServiceRequests');
  await page.evaluate(() => fernlight.app.gCommonHome());
  await atHome(page);
  await tap(page, 'Renew it now');
  await updates(page);
  await pressBack(page);
  await atHome(page);
});
