/*
 * Exercises what customers do with vehicles that already have a tag: follow them on a map, check a
 * recharge, read statements and correct a vehicle number. Most tests enter through openTags or
 * openTagsBeforeLogin and pick a service from there, because the app has separate screens for
 * customers with and without a login. Faults are ordered from the bank shortly before the request
 * they are meant for, and later requests get regular answers again. The two tests about vehicle
 * numbers share askForNumber, which stops at Confirm since only the customer with a login has to
 * authorise the change afterwards.
 */
import type { Page } from '@playwright/test';
import { writeDate } from '../../src/runtime/formats/dates.ts';
import { inDays } from '../../standin/bank/days.ts';
import { tagsOf } from '../../standin/bank/services/tollTags.ts';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import {
  alerts,
  authorise,
  daysOffered,
  enterDay,
  isReady,
  logIn,
  onScreen,
  open,
  pressBack,
  read,
  tap,
  tick,
  turnTo,
} from '../hands.ts';
import { addPictures, openTagService, openTags, openTagsBeforeLogin, vehiclePictures } from './hands.ts';

test('the map follows the vehicle that the customer looks at', async ({ openApp, desk }, { testId }) => {
  const page = await openTags(openApp);
  // Map tiles are dropped, so the test needs no tile server. The toll plazas are buttons of the
  // page and appear without them.
  await page.route(/tile/, (route) => route.abort());
  const sent = requestsTo(page, 'FASTag_GetVehicleTracking');
  await openTagService(page, 'Vehicle information');
  const rows = page.locator('#vehicleRows');
  await expect(rows).toContainText('Car / Jeep / Van');
  const shown = page.locator('#vehicleInfoCard .swiper-slide-active');
  // The cards start at KA01MJ4021, so two steps lead to TN09C5530. Waiting for each number keeps
  // the second key press from arriving before the first card has settled.
  for (const number of ['KA05HB7719', 'TN09C5530']) {
    await page.locator('#vehicleInfoCardList_list_div').press('ArrowRight');
    await expect(shown).toContainText(number);
  }
  await expect(rows).toContainText('Light commercial vehicle');
  await tap(page, 'Toll plazas on the map');
  const front = page.locator('#trackVehicleCard .swiper-slide-active');
  // The map has to open with the vehicle chosen on the previous screen, not with the first one.
  await expect(front).toContainText('TN09C5530');
  const plaza = (name: string) => page.getByRole('button', { name });
  await expect(plaza('Krishnagiri toll plaza')).toBeVisible();
  await plaza('Krishnagiri toll plaza').click();
  await expect(page.locator('.map-note')).toHaveText(
    /Toll Plaza Name : Krishnagiri toll plaza\s*Vehicle No : TN09C5530\s*Toll ID : 203/,
  );

  // One step back is KA05HB7719, which has no toll plazas to show. The empty result must replace
  // the markers of TN09C5530.
  await page.locator('#trackVehicleCardList_list_div').press('ArrowLeft');
  await expect(page.getByText('No toll plazas in the last 60 days')).toBeVisible();
  // Ordered before the next step, so that the request for KA01MJ4021 fails. Any message will do
  // for the customer, and Try again must then ask for the same vehicle.
  desk.bank.orderFault(testId, 'FASTag_GetVehicleTracking', 'unreachable');
  await page.locator('#trackVehicleCardList_list_div').press('ArrowLeft');
  await read(page, /./);
  await tap(page, 'Try again');
  await expect(plaza('Attibele toll plaza')).toBeVisible();
  await expect(plaza('Electronic City toll plaza')).toBeVisible();
  // A marker left over from TN09C5530 would put another vehicle's journey on this map.
  await expect(plaza('Krishnagiri toll plaza')).toHaveCount(0);
  const { VEHICLENUMBER, FROM_DT, TO_DT } = sent.at(-1).FastTagReq.Request;
  // The period runs from sixty days ago up to today, matching the text shown for a vehicle without
  // toll plazas.
  expect([VEHICLENUMBER, FROM_DT, TO_DT]).toEqual(['KA01MJ4021', inDays(-60), inDays(0)]);
  await pressBack(page);
  await onScreen(page, 'FASTagVehicleInfo');
  await tap(page, 'Ordered vehicles');
  await onScreen(page, 'FASTagAddNewVehicle');
  // After a link from here, the customer returns to the orders, not to the form for another one.
  await open(page, 'DematMenu');
  await pressBack(page);
  await expect(page.getByRole('heading', { name: 'View Vehicle Status' })).toBeVisible();
  await pressBack(page);
  await onScreen(page, 'FASTagVehicleInfo');
});

test('the toll plazas appear while the phone is still being located', async ({ openApp }) => {
  const page = await openTags(openApp);
  await page.route(/tile/, (route) => route.abort());
  await page.context().grantPermissions(['geolocation']);
  // With the permission granted, this replacement neither succeeds nor fails, so the search for
  // the position stays pending. The toll plazas must not wait for it, and the back button must
  // still work.
  await page.evaluate(() => {
    navigator.geolocation.getCurrentPosition = () => {};
  });
  await openTagService(page, 'Vehicle information');
  await tap(page, 'Toll plazas on the map');
  await expect(page.getByRole('button', { name: 'Attibele toll plaza' })).toBeVisible();
  await expect(page.getByText('Finding your location')).toBeVisible();
  await pressBack(page);
  await onScreen(page, 'FASTagVehicleInfo');
});

test('the issuer knows what has become of a recharge', async ({ openApp }) => {
  const page = await openTagsBeforeLogin(openApp);
  await openTagService(page, 'Vehicle information');
  await tap(page, 'Check a recharge');
  await tap(page, /2,000\.00/);
  await read(page, 'Rs. 2000 is on the tag of TN09C5530.');
});

test('a screen asks for vehicles that the verification lacks, but can do without them', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openTags(openApp);
  const sent = requestsTo(page, 'FASTag_GetVehicleDetails');
  // The two identifiers differ and the mobile number has a country code, so that the requests
  // below reveal which field a screen sends and in which form.
  await page.evaluate(() =>
    Object.assign(Qzr.custDetails, { userId: 'user', custId: 'record', mobNo: '447911123456' }),
  );
  // The record claims nine vehicles but lists one. That gap is what makes the screens ask for the
  // details.
  const details = {
    CUSTOMERDETAILS: [{ TOTALVEHICLES: '9' }],
    VEHICLEDETAILS: [{ VEHICLENUMBER: 'KA01MJ4021' }],
  };
  const body = { FastTagRes: { Response: [{ STATUSCODE: '0' }, details] } };
  desk.bank.orderFault(testId, 'FASTag_VerifyCustomer', { body });
  await open(page, 'FASTagHome');
  // The extra request fails here. The customer reads a message, and the one vehicle known from the
  // verification must still be listed.
  desk.bank.orderFault(testId, 'FASTag_GetVehicleDetails', 'unreachable');
  await page.evaluate(() => fernlight.util.launchScreen('FASTagRechargeVehicleList', 9));
  await read(page, /./);
  await expect(page.locator('#vehicle_classList_list_div')).toContainText('KA01MJ4021');

  // Each screen has its own way to identify the customer.
  for (const [screen, QZRCUSTOMERID, MOBILENUMBER] of [
    ['FASTagRechargeVehicleList', 'user', '7911123456'],
    ['FASTagViewStatement', 'record', '7911123456'],
    ['FASTagVehicleInfo', 'record', '447911123456'],
  ] as const) {
    await open(page, screen);
    // The screen's name is passed along as the message, so a failure tells which pass of the loop
    // it belongs to.
    expect(sent.at(-1).FastTagReq.Request, screen).toMatchObject({ QZRCUSTOMERID, MOBILENUMBER });
  }
});

test('a statement shows one kind of transactions of one vehicle, and any day of the last year', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openTagsBeforeLogin(openApp);
  await openTagService(page, 'Statements');
  await onScreen(page, 'PreFASTagViewStatement');
  // Counts back in days of 86,400,000 milliseconds, so day(0) is today and day(5) is five days
  // ago, written the way the date fields show it.
  const day = (ago: number) => writeDate(new Date(Date.now() - ago * 86_400_000), 'dd-MMM-yyyy');
  const [first] = await daysOffered(page, 'viewState_FromDatePicker');
  // Cutting off the four digits of the year leaves month and day, which must equal today's: the
  // choice begins on the same date of an earlier year.
  expect(first.slice(4)).toBe(writeDate(new Date(), '-MM-dd'));
  // Both fields start at today, so yesterday is too early for the end of the period. The refused
  // day must not stay in the field.
  await enterDay(page, 'viewState_ToDate', day(1));
  await read(page, 'To date cannot be less than from date.');
  await expect(page.getByLabel('To', { exact: true })).toHaveValue(day(0));
  await enterDay(page, 'viewState_FromDatePicker', day(4));
  // The same rule holds once the start has moved: five days ago lies before four days ago, and the
  // start keeps its value.
  await enterDay(page, 'viewState_ToDate', day(5));
  await read(page, 'To date cannot be less than from date.');
  await expect(page.getByLabel('From', { exact: true })).toHaveValue(day(4));
  await tap(page, 'View');
  await expect(page.getByRole('heading', { name: 'Toll Statement' })).toBeVisible();
  const list = page.locator('#statement_list_div');
  await expect(list).toContainText('Attibele toll plaza');
  await expect(list).not.toContainText('Electronic City');
  await pressBack(page);
  await onScreen(page, 'PreFASTagViewStatement');
  await tick(page.getByLabel('Transfers between tags'));
  await tap(page, 'View');
  await expect(page.getByText('No transactions in this period')).toBeVisible();
  await pressBack(page);
  await onScreen(page, 'PreFASTagViewStatement');
  // Makes the whole choice anew, because returning from a statement puts the start back to today
  // and the vehicle cards back to the first one. The cards are turned one at a time, past
  // KA05HB7719 to TN09C5530.
  const viewRecharges = async () => {
    for (const number of ['KA05HB7719', 'TN09C5530']) await turnTo(page, 'viewStatementVehicleCard', number);
    await enterDay(page, 'viewState_FromDatePicker', day(30));
    await tick(page.getByLabel('Recharges'));
    await tap(page, 'View');
  };
  await viewRecharges();
  await expect(page.getByRole('heading', { name: 'Topup Statement' })).toBeVisible();
  await expect(list).toHaveText(/Paid online.*2,000.00/);
  await expect(list).not.toContainText('From account');
  const onlyLatest = page.getByText('These are the latest 50 transactions.');
  // The note about the limit must stay away while the list is short; the enlarged history further
  // down brings it out.
  await expect(onlyLatest).toBeHidden();
  await pressBack(page);
  await onScreen(page, 'PreFASTagViewStatement');
  const { history } = tagsOf(desk.bank.phone(testId));
  // The fifty copies are complete before push changes the list, so it grows to 51 times its
  // length. Even a single matching recharge thus becomes 51, one more than the statement shows.
  // The list belongs to the bank's own record, so the next statement already includes the copies.
  history.push(...Array.from({ length: 50 }, () => history).flat());
  await expect(page.getByLabel('From', { exact: true })).toHaveValue(day(0));
  await viewRecharges();
  await expect(onlyLatest).toBeVisible();
  // Label and value are separate elements, so their text runs together without a space.
  await expect(page.locator('#statementRows')).toContainText('VehicleTN09C5530');
  await pressBack(page);
  await onScreen(page, 'PreFASTagViewStatement');
  await pressBack(page);
  await onScreen(page, 'PreFASTagHome');
});

/**
 * Starts from the list of vehicles, picks one by the beginning of its button's name and goes as
 * far as Confirm. The outcome is left to the caller, who may expect a refusal, a success or no
 * answer. Numbers may be passed in small letters, since the confirmation is expected to show
 * capitals.
 */
async function askForNumber(page: Page, number: string, tag = /^KA01MJ4021/): Promise<void> {
  await tap(page, tag);
  await page.getByLabel('New vehicle number').fill(number);
  // The pictures have to follow the number, because the form refuses to take one until a valid
  // number has been entered.
  await addPictures(page, vehiclePictures);
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(number.toUpperCase());
  await tap(page, 'Confirm');
}

test('a customer may be asked to correct a vehicle number before seeing the tags', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const sent = requestsTo(page, 'FastagUpdateVehicleNumberThreefactorAuth');
  // Status 2 comes with a question for the customer and leads to the correction instead of the
  // home screen. Customer and vehicle are single objects here, not lists as in other answers, and
  // the app has to cope with both.
  const Response = [
    { STATUSCODE: '2', STATUS: 'Is your number right?' },
    { CUSTOMERDETAILS: { TOTALVEHICLES: '3' } },
    { VEHICLEDETAILS: { VEHICLENUMBER: 'KA01MJ4021' } },
  ];
  desk.bank.orderFault(testId, 'FASTagVerifyCustDet', { body: { FastTagRes: { Response } } });
  // The void keeps evaluate from waiting for whatever Fastag returns, since the test itself has to
  // answer the message in the meantime.
  await page.evaluate(() => void fernlight.app.Fastag());
  await read(page, 'Is your number right?');
  await onScreen(page, 'FASTagUpdateVehicleNumber');
  await expect(page.getByRole('button', { name: /^KA05HB7719/ })).toHaveCount(0);
  await expect(page.locator('#unchangeable')).toContainText('Barcode 607417-001-104501');
  await tap(page, /^KA01MJ4021/);
  const picture = page.getByRole('group', { name: 'Vehicle', exact: true });
  await picture.getByRole('button', { name: 'Camera' }).click();
  await read(page, 'Please enter a Vehicle Number.');
  // The new number becomes part of the pictures' file names, so dots and slashes must be turned
  // down before a picture is taken.
  await page.getByLabel('New vehicle number').fill('../KA01');
  await picture.getByRole('button', { name: 'Camera' }).click();
  await read(page, 'Please enter a valid Vehicle Number.');
  await page.getByLabel('New vehicle number').fill('');
  await tap(page, 'Proceed');
  // An array demands exactly these four messages in this order: everything that is missing is
  // reported at once.
  await expect(alerts(page)).toHaveText([/enter Vehicle Number/, /RC front/, /RC back/, /Vehicle image/]);
  await pressBack(page);

  // A refusal leads back to the confirmation.
  await askForNumber(page, 'ka05hb7719');
  await authorise(page);
  await read(page, 'This number belongs to another FASTag.');
  await pressBack(page);
  // Going back after the refusal keeps the number as it was typed, so the customer can correct it
  // instead of starting over.
  await expect(page.getByLabel('New vehicle number')).toHaveValue('ka05hb7719');
  await pressBack(page);
  await tap(page, /^TN09C5530/);
  // Another vehicle starts with an empty form. A leftover number or picture could otherwise be
  // sent for the wrong tag.
  await expect(page.getByLabel('New vehicle number')).toHaveValue('');
  await expect(page.getByRole('img', { name: 'Vehicle', exact: true })).toBeHidden();
  await pressBack(page);
  await askForNumber(page, 'tn09c5531', /^TN09C5530/);
  await authorise(page);
  await read(page, 'Vehicle number update request raised successfully.');
  await onScreen(page, 'FASTagHome');
  // The first request was refused, so the last one counts. The old number identifies the vehicle,
  // while the new one, in capitals, also names the picture.
  expect(sent.at(-1).threeFactorAuthReq).toMatchObject({
    TXN_Module_Alias: 'POST_FASTAGUPDATE_VEHICLE',
    FastagVRNReq: {
      VEHICLENUMBER: 'TN09C5530',
      NEWVEHICLENUMBER: 'TN09C5531',
      RCBACKIMAGE: expect.stringMatching(/^UpdatedrcBackBookImg_TN09C5531_76543201_.*\.jpeg$/),
    },
  });
});

test('a vehicle number can be corrected without a login, and a lost answer leads to the request', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openTagsBeforeLogin(openApp);
  const sent = requestsTo(page, 'PreFasTagWrapper');
  // The vehicle is too new to have a number.
  const CHASSISDETAILS = { TAGID: '34161FA8203286141', VEHICLENUMBER: null, VRNSTATUS: '0' };
  const body = { response: [{ STATUSCODE: '0', CHASSISDETAILS }] };
  desk.bank.orderFault(testId, 'PreFasTagWrapper', { body });
  await openTagService(page, 'Edit vehicle number');
  // Without a number, the vehicle can only be picked by its tag, so the default pattern of
  // askForNumber does not fit.
  await askForNumber(page, 'ka05hb7719', /Tag 34161FA8203286141/);
  await read(page, 'This number belongs to another FASTag.');
  expect(sent.at(-1).FastagVRNReq).toMatchObject({ VEHICLENUMBER: '', NEWVEHICLENUMBER: 'KA05HB7719' });
  await pressBack(page);
  await pressBack(page);
  // One service name covers both the list of vehicles and the change of a number, so a fault
  // ordered in advance could hit the wrong request. The handler looks inside each request and
  // orders the silence just as the change passes through.
  await page.route('**/middleware', async (route) => {
    // Requests without a body yield null here, and the empty object keeps the lookup from failing.
    const { fernlightBody } = route.request().postDataJSON() ?? {};
    const isOrder = fernlightBody?.serviceInterfaceName === 'Fastag_VRNUpdate';
    if (isOrder) desk.bank.orderFault(testId, 'PreFasTagWrapper', 'silence');
    await route.fallback();
  });
  await askForNumber(page, 'ka01mj4022', /Tag 34161FA8203286141/);
  await read(page, /don't know the outcome yet.*your FASTag vehicles/);
  // The bank did receive the request although its answer was lost, so the list must show it;
  // otherwise the customer might ask again.
  await expect(page.getByText('Change to KA01MJ4022 requested')).toBeVisible();

  // A customer who has moved on reads the outcome wherever they are.
  await page.unroute('**/middleware');
  await pressBack(page);
  await onScreen(page, 'PreFASTagHome');
  await isReady(page);
  // The earlier list was used up by its request, so the vehicle without a number has to be ordered
  // once more.
  desk.bank.orderFault(testId, 'PreFasTagWrapper', { body });
  await openTagService(page, 'Edit vehicle number');
  await page.route('**/middleware', async (route) => {
    const { fernlightBody } = route.request().postDataJSON() ?? {};
    if (fernlightBody?.serviceInterfaceName === 'Fastag_VRNUpdate') {
      // The change is held back until the app has reached another screen, which guarantees that
      // the answer arrives after the customer has left the form.
      await page.evaluate(() => fernlight.util.launchScreen('PreFASTagVehicleInfo', 9));
      await onScreen(page, 'PreFASTagVehicleInfo');
    }
    await route.fallback();
  });
  await askForNumber(page, 'ka01mj4023', /Tag 34161FA8203286141/);
  // The title names the service, since the screen behind the message no longer tells what the
  // outcome refers to.
  await expect(page.locator('#popup_title')).toHaveText('Edit vehicle number');
  await read(page, /Your request has been carried out/);
  // Reading the outcome must leave customers where they went, not pull them back to the form.
  await onScreen(page, 'PreFASTagVehicleInfo');
});
