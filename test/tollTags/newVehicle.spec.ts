/*
 * Follows the order of a tag for a new vehicle from the form to its payment, with and without a
 * login, and the activation of a tag that has arrived. openForm and describeVehicle bring a test
 * to the page with the price, where pictures and terms are added; the address or branch and the
 * confirmation come after it. What the bank receives is collected by requestsTo, which has to be
 * called before the requests are made. Faults ordered from the bank stand for refused, empty and
 * lost answers, and a lost one must lead to the list of ordered tags rather than to a second
 * order.
 */
import type { Page } from '@playwright/test';
import { orderOf, tagsOf } from '../../standin/bank/services/tollTags.ts';
import { expect, holdAnswer, onPhone, requestsTo, test } from '../desk.ts';
import {
  alerts,
  camera,
  choosePicture,
  gallery,
  gravel,
  isReady,
  onScreen,
  open,
  partnerPage,
  pressBack,
  read,
  seeTitle,
  tap,
  tick,
  turnTo,
  typeMpin,
} from '../hands.ts';
import { addPictures, openTagService, openTags, openTagsBeforeLogin, vehiclePictures } from './hands.ts';

/**
 * Waits for the preselected class, which comes with the bank's list of classes. Where that list is
 * made to fail, openTagService is called directly, since this wait would not end.
 */
async function openForm(page: Page): Promise<void> {
  await openTagService(page, 'Add new vehicle');
  await expect(page.getByLabel('Vehicle class')).toHaveValue('Car / Jeep / Van');
}

const acceptTerms = (page: Page) => tick(page.getByLabel('I accept the terms and conditions'));

/** From the form of a new vehicle to its price. */
async function describeVehicle(page: Page, number: string): Promise<void> {
  // The lower case and the +91 are deliberate: the bank must receive MA3FJEB1S00100999,
  // K12MN4455667, RC4477 and 9900011223.
  for (const [label, value] of [
    ['Vehicle number', number],
    ['Chassis number', 'ma3fjeb1s00100999'],
    ['Engine number', 'k12mn4455667'],
    ['Registration certificate (RC) number', 'rc4477'],
    ['Registered in', 'Mysuru'],
    ['Alternate mobile number', '+91 9900011223'],
  ]) {
    await page.getByLabel(label).fill(value);
  }
  await tap(page, 'Next');
  // The form and the page after it both have a button Next. Without waiting for the number in the
  // rows, the second tap could hit the form again.
  await expect(page.locator('#vehicleRows')).toContainText(number.toUpperCase());
  await tap(page, 'Next');
  await expect(page.locator('#priceRows')).toContainText('Amount payable');
}

test('a tag is ordered from an account with three pictures', async ({ openApp, desk }, { testId }) => {
  const page = await openTags(openApp);
  // Collects the requests in the order they are sent: the first is the check of the first vehicle,
  // the last is the order itself.
  const sent = requestsTo(
    page,
    'FASTag_AddVehicleValidation',
    'FASTagRechargeValidation',
    'FastagTwoFactorAuth',
  );
  await openForm(page);

  // All that is wrong is marked at once.
  await page.getByLabel('Registered in').fill('Ward 7');
  await tap(page, 'Next');
  await expect(alerts(page)).toHaveText([
    'Please enter Vehicle Number',
    'Please enter Chassis Number',
    'Please enter Engine Number',
    'Please enter RC Number',
    'Please enter a valid Vehicle Registration Location',
    'Please enter Alternate Mobile Number',
  ]);
  await describeVehicle(page, 'ka02xy1001');
  await tap(page, 'Next');
  // The terms come before the pictures: the missing pictures are marked only after the terms have
  // been accepted.
  await expect(alerts(page)).toHaveText('Please accept terms & conditions.');
  await acceptTerms(page);
  await tap(page, 'Next');
  await expect(alerts(page)).toHaveText([/RC front/, /RC back/, /Vehicle image/]);
  // The first file has 501 × 1024 = 513,024 bytes, just above 500 × 1024 = 512,000. The second is
  // refused for its kind, not its size.
  for (const [file, text] of [
    [{ buffer: Buffer.alloc(501 * 1024) }, 'Document image size should be less than 500 Kb.'],
    [{ name: 'photo.bmp' }, 'Please upload a valid image.'],
  ] as const) {
    await choosePicture(page, gallery(page, 'Vehicle'), file);
    await read(page, text);
  }
  // Left to itself, a phone's camera makes pictures of several megabytes.
  await choosePicture(page, camera(page, 'Vehicle'), { buffer: gravel(8000, 120) });
  await expect(page.getByRole('img', { name: 'Vehicle', exact: true })).toBeVisible();
  // The pictures belong to this vehicle: another one needs its own.
  await pressBack(page);
  await pressBack(page);
  // Two steps back lead from the price to the form, which has kept what was typed.
  await expect(page.getByLabel('Chassis number')).toHaveValue('ma3fjeb1s00100999');
  // Changes the class, answers that the van is a commercial one, and types everything else anew
  // with another number. It serves twice, because the form has to be filled again after the detour
  // to the customer's address.
  const describeVan = async () => {
    await page.getByLabel('Vehicle class').click();
    await tap(page, /^Light commercial vehicle/);
    await tick(page.getByRole('radio', { name: 'Yes' }));
    await describeVehicle(page, 'ka02xy1002');
  };
  await describeVan();
  await expect(page.getByRole('img', { name: 'Vehicle', exact: true })).toBeHidden();
  await addPictures(page, vehiclePictures);
  await acceptTerms(page);
  // Without an address there is nothing to choose from.
  const OutputValues = { CUST_SHRT: 'Asha Rao', CUST_PERMANENTADDRESS: {}, CUST_TEMPORARYADDRESS: '' };
  // An empty object and an empty string both have to count as no address.
  desk.bank.orderFault(testId, 'FASTag_CustomerDemographics', {
    body: { Envelope: { Body: { OutputValues } } },
  });
  await tap(page, 'Next');
  // Answering No keeps the customer on the page, so Next can be tapped again below.
  await read(page, /no address.*add one first/, 'No');
  // One address is enough.
  Object.assign(OutputValues, { CUST_TEMPORARYADDRESS: '12 MG Road' });
  // The first prepared answer has been used up, so the next request needs one of its own, now with
  // a temporary address.
  desk.bank.orderFault(testId, 'FASTag_CustomerDemographics', {
    body: { Envelope: { Body: { OutputValues } } },
  });
  await tap(page, 'Next');

  await tap(page, 'Proceed');
  // Neither the address nor the question below it has been answered, and both are marked at once.
  await expect(alerts(page)).toHaveText([/any one of the address/, /any one of the options/]);
  await tick(page.getByLabel('Communication address'));
  await tick(page.getByRole('radio', { name: 'No' }).last());
  await tap(page, 'Proceed');
  // An address that is no longer right can't be used for the order: No leads to the screen where
  // it is changed.
  await read(page, /change your address first/);
  await onScreen(page, 'UpdatePersonalDetails_Dashboard');
  await pressBack(page);
  await onScreen(page, 'FASTagAddNewVehicle');
  await describeVan();
  await addPictures(page, vehiclePictures);
  // Chosen so that the request can prove it: DEBITEDACCOUNTNO below must be this account.
  await turnTo(page, 'payingAccount', '50100087654321');
  await acceptTerms(page);
  await tap(page, 'Next');
  await tick(page.getByLabel('Communication address'));
  await tick(page.getByRole('radio', { name: 'Yes' }));
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('₹\u00a0485.00');
  await tap(page, 'Confirm');
  // After a wrong MPIN, the customer can type it again.
  await typeMpin(page, '1111');
  // Any wording will do; what counts is that a message comes and the MPIN can be typed after it.
  await read(page, /./);
  await typeMpin(page);
  await seeTitle(page, 'Vehicle Added Successfully');
  // The first request still concerns KA02XY1001, the vehicle that was given up for the van.
  // toEqual also makes sure that no further field is sent with it.
  const [check] = sent;
  expect(check.FastTagReq.Request).toEqual({
    PARAM1: '1',
    VEHICLENUMBER: 'KA02XY1001',
    CHASSISNUMBER: 'MA3FJEB1S00100999',
    RCNUMBER: 'RC4477',
    VEHICLETYPE: '1',
    ENGINENUMBER: 'K12MN4455667',
  });
  // The last request is the one with the right MPIN. The name of the picture ends in digits that
  // differ from run to run, so only its pattern is compared. PARAM1 holds the whole address from
  // the bank's ordinary answer, as both prepared ones were used up before.
  expect(sent.at(-1).FastTagReq).toMatchObject({
    InterfaceId: 'FASTag_AddVehicle',
    fromSolId: 'SB',
    PinNo: '2468',
    Request: {
      VEHICLENUMBER: 'KA02XY1002',
      VEHICLECLASS: '5',
      COMMERCIALVEHICLETYPE: '1',
      REGISTRATIONLOCATION: 'Mysuru',
      ALTERNATEMOBILENO: '9900011223',
      TOTALAMOUNT: '485',
      DEBITEDACCOUNTNO: '50100087654321',
      RCBOOK_IMG: expect.stringMatching(/^rcBookImg_KA02XY1002_76543201_\d+-\d+-\d+_\d+:\d+:\d+\.jpeg$/),
      PARAM1: '12 MG Road, Bengaluru 560001',
    },
  });

  await tap(page, 'See your ordered tags');
  await seeTitle(page, 'View Vehicle Status');
  await expect(page.getByRole('button', { name: /KA02XY1002/ })).toContainText('On its way');
});

test('a tag that has arrived is activated by its ID', async ({ openApp, desk }, { testId }) => {
  // Added before the app opens, so that the list has a second tag waiting for its activation in
  // the last part.
  tagsOf(desk.bank.phone(testId)).ordered.unshift(orderOf('KA03MK9090', 'Delivered'));
  const page = await openTags(openApp);
  await open(page, 'FASTagAddNewVehicle', 'newOrder');
  await tap(page, /KA51MK8080/);
  await tap(page, 'Activate');
  await expect(alerts(page)).toHaveText('Please enter valid Tag ID.');
  const activate = async (tag: string) => {
    await page.getByLabel('Tag ID').fill(tag);
    await tap(page, 'Activate');
  };
  await activate('99');
  await read(page, 'There is no such tag.');
  await tap(page, /KA51MK8080/);
  // An ID that was refused must not be left in the field when the vehicle is opened again.
  await expect(page.getByLabel('Tag ID')).toHaveValue('');
  await activate('34161fa9');
  await read(page, 'KA51MK8080 can pass now.');
  await expect(page.getByRole('button', { name: /KA51MK8080/ })).toContainText('Active');
  // After a lost answer, the customer sees the list, fetched again, but only once.
  const lists = requestsTo(page, 'FASTag_GetVehicleStatus');
  await tap(page, /KA51MK8080/);
  desk.bank.orderFault(testId, 'FASTag_UpdateVehicleStatus', 'silence');
  await activate('34161fa9');
  await read(page, /don't know the outcome yet.*your ordered tags/);
  await expect(page.getByRole('button', { name: /KA51MK8080/ })).toContainText('Active');
  await isReady(page);
  // Counted only when the page is ready, so that a second fetch would have shown up by now.
  expect(lists).toHaveLength(1);
  // A customer who is back at the list before the answer must not take it for the outcome.
  await open(page, 'FASTagAddNewVehicle', 'newOrder');
  // Holds the answer back until answer() is called. It has to be set up before the activation is
  // sent.
  const answer = await holdAnswer(page, 'FASTag_UpdateVehicleStatus');
  // A locator is looked up at each use, so this one still finds the row after the list has been
  // opened anew.
  const ordered = page.getByRole('button', { name: /KA03MK9090/ });
  await tap(page, /KA03MK9090/);
  await activate('34161fa8');
  await open(page, 'FASTagAddNewVehicle', 'newOrder');
  await expect(ordered).toContainText('Delivered');
  answer();
  await read(page, /has been carried out/);
  // The open list has to change by itself once the answer is in; nothing reopens it here.
  await expect(ordered).toContainText('Active');
  await pressBack(page);
  await onScreen(page, 'FASTagHome');
  await expect(page.locator('#tagVehicles')).toContainText('34161FA9');
});

test('nobody knows whether a tag was ordered if the answer is lost, so the list of orders follows', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openTags(openApp);
  // Counts the orders that reach the bank. At the end there are two, the refused one and the one
  // whose answer was lost, so nothing was sent again unasked.
  const sent = requestsTo(page, 'FastagTwoFactorAuth');
  await openForm(page);
  await describeVehicle(page, 'ka02xy1003');
  await addPictures(page, vehiclePictures);
  await acceptTerms(page);
  await tap(page, 'Next');
  await tick(page.getByLabel('Permanent address'));
  await tick(page.getByRole('radio', { name: 'Yes' }));
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  // A refused order can be sent again as it is.
  const Response = [{ STATUSCODE: '1', STATUS: 'This class is sold out.' }];
  desk.bank.orderFault(testId, 'FastagTwoFactorAuth', { body: { FastTagRes: { Response } } });
  await typeMpin(page);
  await expect(page.getByText('This class is sold out.')).toBeVisible();
  // Leads back to the confirmation with the order intact: Confirm follows without any typing.
  await tap(page, 'Try again');
  await tap(page, 'Confirm');
  // Ordered only after the refusal has been shown, so that it meets the second attempt.
  desk.bank.orderFault(testId, 'FastagTwoFactorAuth', 'silence');
  await typeMpin(page);
  await read(page, /don't know the outcome yet.*your ordered tags/);
  await expect(page.getByRole('button', { name: /KA02XY1003/ })).toContainText('On its way');
  expect(sent).toHaveLength(2);
});

test('a customer who gets no vehicle classes is told why, and can ask again', async ({ openApp, desk }, {
  testId,
}) => {
  // A status '1' gives the reason for the refusal. Further down, a status '0' with an empty list
  // of classes must be reported as well, with a text of its own.
  const Response = [{ STATUSCODE: '1', STATUS: 'INVALID MOBILENUMBER' }];
  // The home, which asks first, can do without them.
  for (const _asked of ['home', 'form'])
    desk.bank.orderFault(testId, 'FASTag_GetVehicleClass', { body: { FastTagRes: { Response } } });
  const page = await openTags(openApp);
  // Replaces the customer's number in the page before the form is opened. It has twelve digits and
  // no Indian prefix.
  await page.evaluate(() => {
    Qzr.custDetails.mobNo = '971501234567';
  });
  await openTagService(page, 'Add new vehicle');
  await read(page, 'Invalid Mobile Number');
  await isReady(page);
  const none = [{ STATUSCODE: '0', STATUS: 'SUCCESS' }, { VECHICLECLASS: [] }];
  desk.bank.orderFault(testId, 'FASTag_GetVehicleClass', { body: { FastTagRes: { Response: none } } });
  await page.getByLabel('Vehicle class').click();
  await read(page, 'Unable to retrive Vehicle Class List.');
  // The empty list has used up the last fault, so this click fetches the classes again and gets
  // them.
  await page.getByLabel('Vehicle class').click();
  await tap(page, /^Light commercial vehicle/);
  await expect(page.locator('#classPrices')).toContainText('₹\u00a0140.50');
  // The customer's own number is accepted as it is, even from abroad.
  await page.getByLabel('Alternate mobile number').fill('971501234567');
  await tap(page, 'Next');
  // Five alerts and none for the alternate number, which shows that 971501234567 has passed.
  await expect(alerts(page)).toHaveText([/Vehicle Number/, /Chassis/, /Engine/, /RC/, /Location/]);
});

test('without a login the gateway takes the money, and the tag is sent or waits at a branch', async ({
  openApp,
}) => {
  const page = await openTagsBeforeLogin(openApp);
  const sent = requestsTo(page, 'TwoFactorPreFasTagPayment');
  await openForm(page);
  // The form starts with the number that received the OTP; describeVehicle then types another one
  // over it.
  await expect(page.getByLabel('Alternate mobile number')).toHaveValue('9845012345');
  await describeVehicle(page, 'ka02xy2001');
  await addPictures(page, vehiclePictures);
  await acceptTerms(page);
  await tap(page, 'Next');

  await tick(page.getByLabel('By courier'));
  for (const [address, text] of [
    ['', 'Please Enter your Communication Address.'],
    ['4 <Temple> Street', "Please Enter Valid Communication Address. “< >” can't be used here."],
  ]) {
    await page.getByLabel('Communication address').fill(address);
    await tap(page, 'Proceed');
    await expect(alerts(page)).toHaveText(text);
  }
  // A number sign, a comma and a line break are allowed. toContainText treats a line break like a
  // space, so the check below matches either.
  await page.getByLabel('Communication address').fill('#4, Temple Street\nMysuru 570001');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('#4, Temple Street Mysuru 570001');
  await pressBack(page);

  await tick(page.getByLabel('I will collect it from a branch'));
  await page.getByRole('tab', { name: 'PIN code' }).click();
  const branches = page.locator('#detailsGrid_list_div').getByRole('button');
  await page.getByLabel('PIN code').fill('560001');
  await tap(page, 'Search');
  await expect(branches).not.toHaveCount(0);
  await page.getByLabel('PIN code').fill('999999');
  // Typing another PIN code empties the list before any search, so a branch of the old code can't
  // be chosen for the new one.
  await expect(branches).toHaveCount(0);
  await tap(page, 'Search');
  await expect(alerts(page)).toHaveText('No data found for the pincode, Try nearby one');
  // Switching to the courier and back has to clear the PIN code too.
  for (const way of ['By courier', 'I will collect it from a branch']) await tick(page.getByLabel(way));
  await expect(page.getByLabel('PIN code')).toHaveValue('');
  await page.getByLabel('PIN code').fill('560001');
  await tap(page, 'Search');
  // Tapping a branch leads straight to the confirmation, without Proceed. This second one is sent
  // as BRANCHCODE 00102.
  await branches.nth(1).click();
  await expect(page.locator('#orderRows')).toContainText('Collect fromCubbon Park, 7, Kasturba Road');
  await tap(page, 'Confirm');
  await partnerPage(page).getByRole('button', { name: 'Fail' }).click();
  await seeTitle(page, 'Add Vehicle Failed');
  // Reminders only wait for the outcome.
  await onPhone(page, (phone) => phone.fireIdleTimer('reminder'));
  await read(page, /about to expire/);
  // Nothing was paid, and nothing has to be typed again.
  await tap(page, 'Try again');
  // One step back from the confirmation leads to the choice of delivery, where the courier can
  // replace the branch.
  await pressBack(page);
  await tick(page.getByLabel('By courier'));
  await page.getByLabel('Communication address').fill('9 Lake View');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('Send to9 Lake View');
  await tap(page, 'Confirm');
  // Closing the page leaves the payment open, so this must not end as a failure that invites
  // another try.
  await partnerPage(page).getByRole('button', { name: 'Close' }).click();
  await seeTitle(page, 'Payment not confirmed yet');
  await expect(page.getByText(/check your ordered tags before you order again/)).toBeVisible();
  await tap(page, 'Done');
  await seeTitle(page, 'View Vehicle Status');
  const orders = sent.map(({ twoFactorAuthReq }) => twoFactorAuthReq.Request.FastTagReq);
  // toMatchObject compares the length of the list too: two orders and no more. The first names a
  // branch and no address, the second an address and no branch, so nothing of the first choice is
  // left in the second order.
  expect(orders).toMatchObject([
    {
      custId: '9845012345',
      MobileNo: '9845012345',
      CustomerType: '0',
      Request: { PARAM1: '', PARAM2: '2', BRANCHCODE: '00102' },
    },
    { Request: { PARAM1: '9 Lake View', BRANCHCODE: '' } },
  ]);
  await pressBack(page);
  await onScreen(page, 'PreFASTagHome');
});
