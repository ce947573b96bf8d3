/*
 * Drives the train pages from the hub through search, seat days, journey details and passengers up
 * to the payment and ticket details, and checks the screens along with the requests the page
 * sends. Each test opens its own page with openHub and moves on by visible labels, so its steps
 * depend on the state left by the ones before. requestsTo must be set up before the action it
 * observes, because its array goes on filling while the page works and is read afterwards.
 * desk.bank.orderFault prepares the reply to a named request for this test's id, so it comes
 * before the tap that sends the request.
 */
import { momentText } from '../../src/runtime/formats/days.ts';
import { inDays } from '../../standin/bank/days.ts';
import { expect, onPhone, requestsTo, test } from '../desk.ts';
import {
  daysOffered,
  enterDay,
  isReady,
  onScreen,
  open,
  pick,
  pressBack,
  read,
  tap,
  tick,
  turnTo,
} from '../hands.ts';
import { askPlaces, chooseStation, days, findTrains, openHub, train, verifyUser } from './hands.ts';

test('a customer finds a train, adds passengers and gets a fare for the tapped day', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openHub(openApp);
  // Listening starts before the first search, so that sent[0] is that search and its date can be
  // compared with the tapped day at the end. The three kinds of request share one array in the
  // order they were sent.
  const sent = requestsTo(
    page,
    'IrctcVerifyFareDetails',
    'IrctcBoardingStationEnquiry',
    'IrctcTrainBetStations',
  );
  await findTrains(page);

  // The boarding point and the coach belong to one train.
  await askPlaces(page, 'Coromandel Mail', '3A');
  await expect(days(page)).toHaveCount(6);
  // No user ID is known yet, so tapping a day first leads to the user check. A failed check books
  // nothing: the day has to be tapped again after the unknown user.
  await days(page).nth(1).click();
  // The space makes this ID invalid by its form, which gives a message about the characters. The
  // next one is well formed and fails because nobody has it.
  await verifyUser(page, 'x no');
  await expect(page.getByText('User ID consists of alphanumeric only')).toBeVisible();
  await verifyUser(page, 'xenia');
  await read(page, 'No user was found with this user ID.');
  await days(page).nth(1).click();
  // The spaces around the ID are deliberate: the field and the fare request further down must both
  // hold plain asha7.
  await verifyUser(page, ' asha7 ');
  await tap(page, 'Change boarding point');
  // This takes the third boarding point on the first train. Together with coach B1 it is the state
  // that must be gone once another train is chosen.
  await page.locator('#picker').getByRole('button').nth(2).click();
  await expect(page.locator('#journey_rows')).not.toContainText('BENGALURU CITY');
  await tick(page.getByLabel('I prefer a particular coach'));
  await page.getByLabel('Coach ID').fill('B1');
  await tap(page, 'Back');
  await askPlaces(page, 'Nilgiri Express', 'EC');
  await days(page).nth(1).click();
  // The chosen date is read from the page's own global, since the days on offer move with the
  // calendar. The same value is then expected in the journey rows and in the fare request.
  const day = await page.evaluate(() => trainFareCick.lDate);
  // Labels and values stand in neighbouring elements without a space between them, so the expected
  // text runs them together.
  await expect(page.locator('#journey_rows')).toContainText(`Date${momentText(day)}ClassExec Chair car (EC)`);
  await expect(page.locator('#journey_rows')).toContainText('BENGALURU CITY (SBC), 06:00');
  // The second train needs no new user check: the ID verified for the first one is still filled
  // in.
  await expect(page.locator('#Enter_UserId')).toHaveValue('asha7');

  await page.getByLabel('E-mail address').fill('asha');
  await tick(page.getByLabel('I need an invoice'));
  // A malformed address and an empty GST number are reported by the same tap, so the customer sees
  // both messages at once.
  await tap(page, 'Proceed');
  await expect(page.getByText('Please enter valid Email ID.')).toBeVisible();
  await expect(page.getByText('Please enter a valid GST number.')).toBeVisible();
  await page.getByLabel('E-mail address').fill('asha@example.com');
  // Typed in small letters on purpose. The request and the field, when it is seen again, hold it
  // in capitals.
  await page.getByLabel('GST number').fill('29abcde1234f1z5');
  await page.getByLabel('Name of the company').fill('Rao Textiles');
  await page.getByLabel('Address', { exact: true }).fill('4 MG Road');
  await page.getByLabel('PIN code').fill('560001');
  // The city is never typed: it follows from the PIN code. So does the state KARNATAKA, which the
  // fare request must contain as well.
  await expect(page.getByLabel('City')).toHaveValue('BENGALURU');
  await tap(page, 'Proceed');

  // The passenger list is still empty here, so this second tap must be refused instead of asking
  // for a fare.
  await tap(page, 'Proceed');
  await read(page, 'Please add a passenger.');
  // Called twice below. The first call adds the saved passenger, and the second is refused because
  // the nickname is taken, which leaves the form open for the steps that follow.
  const addLakshmi = async () => {
    await tap(page, 'Add a passenger');
    await tap(page, 'Choose a saved passenger');
    await page
      .locator('#picker')
      .getByRole('button', { name: /Lakshmi/ })
      .click();
    await tick(page.getByLabel('Concession'));
    // A nickname that was changed and typed again is still the passenger's own.
    const nickname = page.locator('[data-view=adult]').getByLabel('Nickname');
    await nickname.fill('Am');
    await nickname.fill('Amma');
    await tap(page, 'Save passenger');
  };
  await addLakshmi();
  await addLakshmi();
  await read(page, 'This nickname is already used in this booking.');
  // The form is still the one whose saving was just refused. Its fields are overwritten with a new
  // person, and with the old nickname it is refused again, so the rule looks at the nickname and
  // not at the name.
  const form = page.locator('[data-view=adult]');
  await form.getByLabel('Name', { exact: true }).fill('Kiran Rao');
  await form.getByLabel('Gender').selectOption('M');
  await form.getByLabel('Age').selectOption('9');
  await form.getByLabel('Food').selectOption('VEG');
  await form.getByLabel('Nickname').fill('Amma');
  await tap(page, 'Save passenger');
  await read(page, /nickname is already used/);
  await form.getByLabel('Nickname').fill('Kir');
  await tap(page, 'Save passenger');
  // A correction leaves the others as they are.
  await tap(page, /^Kiran Rao/);
  // Age 9 becomes 10 by opening the saved entry again. The list and the request must then show one
  // corrected passenger, not two.
  await form.getByLabel('Age').selectOption('10');
  await tap(page, 'Save passenger');
  await tap(page, 'Add an infant');
  await tap(page, 'Choose a saved infant');
  await page.locator('#picker').getByRole('button', { name: /Anika/ }).click();
  // After a link leads elsewhere, the back key returns to all added passengers.
  await open(page, 'IRCTC_PNRStatus');
  await pressBack(page);
  await onScreen(page, 'IRCTC_Search');
  await expect(page.locator('#fgp_savedetails_list_ul')).toHaveText(
    /Lakshmi Rao61 Years.*Kiran Rao10 Years · Male · VEG/,
  );
  // Nobody pays the bank's charge for a ticket without a price.
  const unpriced = {
    status: 'success',
    statusCode: '0',
    clientTransactionId: 'QZR1',
    AgentServiceChrg: '10',
  };
  // The ordered reply serves one request only: the first tap on Proceed meets the reply without a
  // fare and stops with an error, and the second gets a normal answer and reaches the accounts.
  desk.bank.orderFault(testId, 'IrctcVerifyFareDetails', { body: unpriced });
  await tap(page, 'Proceed');
  await read(page, /technical/);
  await tap(page, 'Proceed');
  await onScreen(page, 'IRCTC_AccountDetails');

  // The latest request is the one that was answered with a price. It is kept to be compared with
  // the request sent after coming back from the payment.
  const asked = sent.at(-1).FareVerificationReq;
  // toMatchObject ignores further properties of an object but compares the length of arrays, so
  // exactly two passengers and one infant may be sent. Boarding at SBC and the empty coach number
  // prove that the choices made for the first train were dropped. The child of 10 has no berth
  // because the box for it was never ticked.
  expect(asked).toMatchObject({
    TrainNumber: '12640',
    JourneyDate: day,
    FromStation: 'SBC',
    ToStation: 'MAS',
    BoardingStation: 'SBC',
    Class: 'EC',
    Quota: 'GN',
    UserID: 'asha7',
    MobileNumber: '9845012345',
    EmailID: 'asha@example.com',
    CoachNumber: '',
    PassengerDetails: [
      { passengerName: 'Lakshmi Rao', passengerConcession: true },
      { passengerName: 'Kiran Rao', passengerNickName: 'Kir', passengerBerthRequired: false },
    ],
    InfantDetails: [{ name: 'Anika Rao', age: '2' }],
    GSTDetails: { gstIn: '29ABCDE1234F1Z5', city: 'BENGALURU', state: 'KARNATAKA', pin: '560001' },
  });
  // The second day in the list was tapped, so its date must differ from the one searched for. A
  // page that sent the search date would ask for the wrong day's fare.
  expect(day).not.toBe(sent[0].TrainBetweenStationReq.JourneyDate);

  // The payment leads back to the passengers, with the trains behind them.
  const backFromPayment = async () => {
    await onScreen(page, 'IRCTC_AccountDetails');
    await onPhone(page, (phone) => phone.pressBack());
    await read(page, /Nothing has been paid yet/);
    await onScreen(page, 'IRCTC_Search');
  };
  await backFromPayment();
  await expect(page.locator('#fgp_savedetails_list_ul')).toContainText('Kiran Rao');
  await tap(page, 'Proceed');
  // Three fare requests by now: the one without a price, the accepted one, and the repeat after
  // returning. The repeat must equal the accepted one in full, so nothing was lost or doubled on
  // the way back.
  await expect.poll(() => sent.filter((one) => one.FareVerificationReq)).toHaveLength(3);
  expect(sent.at(-1).FareVerificationReq).toEqual(asked);
  await backFromPayment();
  // The phone's back key goes one step at a time: from the passengers to the journey details, and
  // from there to a question about choosing another train.
  await onPhone(page, (phone) => phone.pressBack());
  await expect(page.getByLabel('GST number')).toHaveValue('29ABCDE1234F1Z5');
  await onPhone(page, (phone) => phone.pressBack());
  await read(page, /choose another train/);
  await page.getByLabel('Quota').selectOption('TQ');
  await isReady(page);
  await askPlaces(page, 'Nilgiri Express', 'CC');
  await days(page).nth(1).click();
  // The invoice details outlast the change of quota and train, as they belong to the same search.
  // The e-mail address typed earlier doesn't: the field shows a different one.
  await expect(page.getByLabel('GST number')).toHaveValue('29ABCDE1234F1Z5');
  await expect(page.getByLabel('E-mail address')).toHaveValue('asha.rao@example.com');
  await pressBack(page);
  // Another search is for another ticket, perhaps a private one.
  await pressBack(page);
  await onScreen(page, 'IRCTC_Booking');
  await tap(page, 'Search trains');
  await onScreen(page, 'IRCTC_Search');
  await askPlaces(page, 'Nilgiri Express', 'CC');
  await days(page).nth(1).click();
  await expect(page.getByLabel('I need an invoice')).not.toBeChecked();
});

test('a party travels with what its ages allow, without those who are removed', async ({ openApp }) => {
  const page = await openHub(openApp);
  await findTrains(page);
  await page.getByLabel('Quota').selectOption('TQ');
  await isReady(page);
  await askPlaces(page, 'Coromandel Mail', 'SL');
  await days(page).nth(1).click();
  await verifyUser(page, 'asha7');
  await tap(page, /View fare break-up/);
  // The parts must add up to the fare shown: 230.00 + 40.00 + 20.00 = 290.00. The anchors at both
  // ends rule out any further row.
  await expect(page.locator('#fare_rows')).toHaveText(
    /^Base fare₹.230.00Reservation charge₹.40.00Superfast charge₹.20.00Ticket fare₹.290.00$/,
  );
  await pressBack(page);
  await tap(page, 'Proceed');
  const form = page.locator('[data-view=adult]');
  // Only visible entries count, so hidden items in the list can't shift the positions used for
  // deleting below.
  const people = page.locator('#fgp_savedetails_list_ul > li:visible');
  // The ages sit on both sides of each limit. A child's berth is offered at 11 but not at 12, and
  // the concession starts at 60 for men and at 58 for women.
  for (const [name, gender, age, offers] of [
    ['Anil', 'M', '11', ['A berth for the child']],
    ['Bala', 'M', '12', []],
    ['Chand', 'M', '59', []],
    ['Dev', 'M', '60', ['Concession for senior citizens']],
    ['Esha', 'F', '57', []],
    ['Farah', 'F', '58', ['Concession for senior citizens']],
  ] as const) {
    await tap(page, 'Add a passenger');
    await form.getByLabel('Name', { exact: true }).fill(name);
    await form.getByLabel('Gender').selectOption(gender);
    // Slips: what is asked of a foreigner or offered at one age doesn't hold for others.
    if (name === 'Anil') {
      // The foreign nationality brings a notice about insurance and a passport number. After the
      // change back to India, the passenger must be saved without either standing in the way.
      await pick(page, 'Enter_Nationality_Type', 'Japan');
      await read(page, /travel insurance/);
      await form.getByLabel('Passport number').fill('TR1234567');
      await pick(page, 'Enter_Nationality_Type', 'India');
    }
    // Both offers are ticked at ages where they apply, before the real age is set. At 59, for
    // example, neither may remain, although the concession was ticked at 60 a moment earlier.
    for (const [slip, offer] of Object.entries({ 5: 'A berth for the child', 60: 'Concession' })) {
      await form.getByLabel('Age').selectOption(slip);
      await tick(form.getByLabel(offer));
    }
    await form.getByLabel('Age').selectOption(age);
    await form.getByLabel('Berth', { exact: true }).selectOption('Lower Berth');
    const boxes = form.locator('label:visible', { has: page.getByRole('checkbox') });
    // A list given to toHaveText also fixes the number of matches, so an empty list of offers
    // means that no checkbox may be visible.
    await expect(boxes).toHaveText(offers.map((offer) => new RegExp(offer)));
    if (offers.length > 0) await tick(form.getByRole('checkbox'));
    await tap(page, 'Save passenger');
    await expect(people.last()).toContainText(`${name}${age} Years`);
    // The next one doesn't replace a passenger who was looked at again.
    if (name === 'Anil') {
      await tap(page, /^Anil/);
      await tap(page, 'Save passenger');
    }
  }
  // Six passengers are in the list now, and a seventh is refused before any form opens.
  await tap(page, 'Add a passenger');
  await read(page, 'Maximum number of passengers already added');
  // Each deletion closes the gap, so the places refer to the shortened list. From ages 11, 12, 59,
  // 60, 57, 58, place 1 removes 12, place 1 again removes 59, and place 2 of the remaining 11, 60,
  // 57, 58 removes 57.
  for (const place of [1, 1, 2]) {
    await people.nth(place).getByRole('button', { name: 'Delete' }).click();
    await read(page, 'Are you sure you want to Delete the passenger?');
  }
  // Food is never chosen in this test, so VEG is what the form holds from the start. The order of
  // entry is kept after the deletions.
  await expect(people).toHaveText([
    /Anil.*Lower Berth · VEG · With a berth/,
    /Dev60 Years · Male · Lower Berth · VEG · Concession/,
    /Farah58 Years · Female · Lower Berth · VEG · Concession/,
  ]);

  const infants = page.locator('#fgp_saveInfantdetails_list_ul > li:visible');
  // Two infants are the limit, counted apart from the passengers: they can be added although the
  // adult list had been full, and a third is refused.
  for (const name of ['Gita', 'Hari']) {
    await tap(page, 'Add an infant');
    await page.locator('#InfantName').fill(name);
    await page.locator('#infant_Gender1_Type').selectOption('F');
    await page.locator('#infant_Age1').selectOption('1');
    await tap(page, 'Save infant');
    await expect(infants.last()).toContainText(name);
  }
  await tap(page, 'Add an infant');
  await read(page, 'Maximum number of infant already added');
  await infants.first().getByRole('button', { name: 'Delete' }).click();
  await read(page, 'Are you sure you want to Delete the Infant?');
  await expect(infants).toHaveText([/Hari/]);

  // Three full fares are more than the second account has.
  await tap(page, 'Proceed');
  await onScreen(page, 'IRCTC_AccountDetails');
  await tap(page, 'Proceed');
  await turnTo(page, 'FromAccRow', '50100087654321');
  await tap(page, 'Proceed');
  await read(page, 'Insufficient Fund in the Source account');
  // The arrow key turns back to the account before, which has enough money. The same tap on
  // Proceed then leads on to the ticket details.
  await page.locator('#FromAccRow .swiper').press('ArrowLeft');
  await tap(page, 'Proceed');
  await expect(page.locator('#ticketRows')).toContainText('QuotaTatkal');
  await expect(page.locator('#ticketFare')).toContainText('897.70');
  // The ticket lists those who were left after the deletions, in their order and with the infant
  // last. It is the final check that removed people don't travel on.
  await expect(page.locator('#fgp_passenger_det_ul')).toHaveText(/Anil.*Dev.*Farah.*HariInfant · 1 Years/);
});

test('a full train cannot be booked, another station needs a confirmation, and a lost answer shows no seats', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openHub(openApp);
  await findTrains(page);
  // After a link to another railway screen, the back key returns to the trains that were found.
  await page.evaluate(() => {
    // The function runs in the browser, so the module is taken from the page's own loader and not
    // imported by the test. The import in the cast is only a type and disappears when the code is
    // compiled.
    const path = './src/shell/links/actions.ts';
    (loader.modules[path] as typeof import('../../src/shell/links/actions.ts')).performAction(
      'checkPnrStatus',
    );
  });
  await onScreen(page, 'IRCTC_PNRStatus');
  await pressBack(page);
  await onScreen(page, 'IRCTC_Search');
  await expect(train(page, 'Nilgiri Express').locator('.train-class:visible')).toHaveText([/CC/, /EC/, /2S/]);
  await askPlaces(page, 'Nilgiri Express', 'CC');
  // A day marked Regret can still be tapped, but it ends in a message and doesn't open the journey
  // details.
  await days(page).filter({ hasText: 'Regret₹\u00a0645.00' }).click();
  await read(page, 'Currently not available for Booking');

  desk.bank.orderFault(testId, 'IrctcGetAvailableDetails', 'unreachable');
  await askPlaces(page, 'Nilgiri Express', '2S');
  await read(page, /Unable to connect/);
  // After a lost answer, the days of the class asked for before must not stay on the screen, or
  // they would pass for seats of this one.
  await expect(days(page)).toHaveCount(0);
  // This reply counts as a success but holds no days. It must end in the same message as a full
  // train, with no class left looking selected.
  const body = { status: 'success', statusCode: '0', Response: { avlDayList: [], totalFare: '180' } };
  desk.bank.orderFault(testId, 'IrctcGetAvailableDetails', { body });
  await askPlaces(page, 'Nilgiri Express', '2S');
  await read(page, 'Currently not available for Booking');
  await expect(page.locator('[aria-pressed=true]:visible')).toHaveCount(0);

  // The railway's notes come first, with the last one on top.
  await askPlaces(page, 'Kaveri Express', '3E');
  await days(page).nth(1).click();
  // Dismissing the note about bedding uncovers the question beneath it. The search was from SBC
  // while this train leaves from YPR, so the customer has to agree to the other station.
  await read(page, 'Bedding is not provided in this class.');
  await expect(page.locator('#popup_content')).toContainText('booking Train Between YPR to MAS');
  // Declining leaves the found days in place, so another choice is possible without a new search.
  await page.locator('#popup_cancel').click();
  await expect(days(page).first()).toBeVisible();

  await train(page, 'Kaveri Express').getByRole('button', { name: 'Stops' }).click();
  await expect(page.locator('#fgp_Location_list_ul')).toContainText('YESVANTPUR JN (YPR)Day 1');
  // The back key closes the list of stops only: the days behind it are still expected below.
  await onPhone(page, (phone) => phone.pressBack());

  // A search that fails ends at the hub, unless the bank only asks for patience.
  const again = requestsTo(page, 'IrctcTrainBetStations');
  await expect(days(page).first()).toBeVisible();
  // This error code means a passing trouble: the page stays on the search screen, and the quota
  // can be changed at once. The empty body further down can't be used at all and leads back to the
  // hub.
  desk.bank.orderFault(testId, 'IrctcTrainBetStations', { code: 'REX_0' });
  await page.getByLabel('Quota').selectOption('LD');
  await read(page, /temporarily unavailable/);
  // Seats of one quota must not be booked under another.
  await expect(days(page)).toHaveCount(0);
  await page.getByLabel('Quota').selectOption('TQ');
  await expect.poll(() => again).toHaveLength(2);
  await isReady(page);
  await expect(page.getByLabel('Quota')).toHaveValue('TQ');
  desk.bank.orderFault(testId, 'IrctcTrainBetStations', { body: {} });
  await page.getByLabel('Quota').selectOption('GN');
  await read(page, /technical/);
  await onScreen(page, 'IRCTC_Booking');

  // With the stations swapped, the question must name them in the new direction, from MAS to YPR.
  await tap(page, 'Swap the stations');
  await tap(page, 'Search trains');
  await onScreen(page, 'IRCTC_Search');
  await askPlaces(page, 'Double Decker', 'CC');
  await days(page).nth(1).click();
  await expect(page.locator('#popup_content')).toContainText('booking Train Between MAS to YPR');
  await page.locator('#popup_cancel').click();
  await pressBack(page);
  await onScreen(page, 'IRCTC_Booking');
});

test('unusual spellings in the replies of the railway are booked correctly', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openHub(openApp);
  const done = { status: 'success', statusCode: '0' };
  // One train, from two stations of the city.
  const trainBtwnStnsList = ['SBC', 'YPR'].map((code) => ({
    trainName: 'Night Mail',
    trainNumber: ' 16526 ',
    departureTime: '22:40',
    arrivalTime: '04:15',
    timeDuration: '5hrs 35min',
    fromStnCode: code,
    fromStnCodeDet: `${code} `,
    toStnCode: 'CHENNAI CENTRAL',
    toStnCodeDet: 'MAS ',
    avlClasses: 'SL',
  }));
  // The search reply already names a registered user, so tapping a day goes straight on without
  // the user check of the other tests.
  const customer = { RegisteredUser: 'Y', IrctcUserID: 'asha7', MobileNumber: '919845012345' };
  const Response = { trainBtwnStnsList, ...customer, EmailID: 'asha@example.com' };
  desk.bank.orderFault(testId, 'IrctcTrainBetStations', { body: { ...done, Response } });
  // A single saved person comes as a plain object instead of a list, and must still be offered in
  // the picker. Gender O is shown as Transgender.
  const PassengerDetails = { TYPE: 'Infant', NICKNAME: 'Chinnu', NAME: 'Anika Rao', GENDER: 'O', AGE: '2' };
  desk.bank.orderFault(testId, 'IrctcPassengerMaster', { body: { ...done, PassengerDetails } });
  const sent = requestsTo(page, 'IrctcGetAvailableDetails');
  await findTrains(page);
  await page.getByRole('button', { name: /^SL/ }).first().click();
  await days(page).first().click();
  // Two entries share one train number, yet a single train may be shown once a day is tapped.
  await expect(page.locator('.pt-page-current .train-face:visible')).toHaveCount(1);
  expect(sent[0].TrainAvalabilityEnqReq).toMatchObject({
    FromStation: 'SBC',
    ToStation: 'MAS',
    TrainNo: '16526',
  });
  // Departure is at 22:40, so boarding at the first station falls on the journey date and needs no
  // row of its own. The third station is reached at 07:07, after midnight, and its date has to
  // appear.
  await expect(page.locator('#journey_rows')).not.toContainText('Boarding on');
  await tap(page, 'Change boarding point');
  await page.locator('#picker').getByRole('button').nth(2).click();
  const morning = await page.evaluate(() => SelectTrainDetails.BoardingDate);
  await expect(page.locator('#journey_rows')).toContainText(`, 07:07Boarding on${momentText(morning)}`);
  // Without a time, the next boarding point doesn't keep that of the last one.
  const boardingStationList = [{ stnNameCode: 'JOLARPETTAI - JTJ' }];
  desk.bank.orderFault(testId, 'IrctcBoardingStationEnquiry', {
    body: { ...done, Response: { boardingStationList } },
  });
  // The stations are asked for again on this tap, which is why the reply ordered just before takes
  // effect.
  await tap(page, 'Change boarding point');
  await page.locator('#picker').getByRole('button', { name: /JTJ/ }).click();
  await expect(page.locator('#journey_rows')).toContainText('JTJ');
  await expect(page.locator('#journey_rows')).not.toContainText('07:07');
  await tap(page, 'Proceed');
  await isReady(page);
  await tap(page, 'Add an infant');
  await tap(page, 'Choose a saved infant');
  await page.locator('#picker').getByRole('button', { name: /Anika/ }).click();
  await expect(page.locator('#fgp_saveInfantdetails_list_ul')).toContainText('2 Years · Transgender');
});

test('a search needs two different stations, and starts with those of the last search', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openHub(openApp);
  await expect(page.getByLabel('From', { exact: true })).toHaveValue('BENGALURU CITY (SBC)');
  await expect(page.getByLabel('To', { exact: true })).toHaveValue('CHENNAI CENTRAL (MAS)');
  await page.getByLabel('From', { exact: true }).click();
  await pressBack(page);
  await expect(page.locator('#picker')).toHaveCount(0);
  // Closing the picker with the back key, without a choice, must not leave this flag of the page
  // set.
  expect(await page.evaluate(() => StationDetails.isOwn)).toBeFalsy();
  await chooseStation(page, 'From', 'MYSURU JN');
  await chooseStation(page, 'To', 'MYSURU JN');
  await tap(page, 'Search trains');
  await read(page, 'Source station and destination should not be same');
  await chooseStation(page, 'To', 'PUNE JN');
  // The swap gives PUNE JN to MYSURU JN. No search has succeeded with these stations yet, but they
  // must outlast the visit to another screen.
  await tap(page, 'Swap the stations');
  await tap(page, /^PNR status/);
  await onScreen(page, 'IRCTC_PNRStatus');
  await pressBack(page);
  await onScreen(page, 'IRCTC_Booking');
  await expect(page.getByLabel('From', { exact: true })).toHaveValue('PUNE JN (PUNE)');
  // A refusal with its own message is shown word for word, and the customer stays on the form,
  // where the next steps correct the day and the quota.
  const refusal = { statusCode: '1', errorCode: 'VYL-ACTIONS-INFO', errorMessage: 'The railway sleeps.' };
  desk.bank.orderFault(testId, 'IrctcTrainBetStations', { body: refusal });
  await tap(page, 'Search trains');
  await read(page, 'The railway sleeps.');
  await enterDay(page, 'Journey_Date', inDays(7));
  await page.getByLabel('Quota').selectOption('Ladies');
  await tap(page, 'Search trains');
  await onScreen(page, 'IRCTC_Search');
  await expect(page.locator('#journey_date')).toHaveText(momentText(inDays(7)));
  // The quota is chosen by its label Ladies and carried to the search screen as the value LD.
  await expect(page.getByLabel('Quota')).toHaveValue('LD');
  await onPhone(page, (phone) => phone.pressBack());
  await onScreen(page, 'IRCTC_Booking');
  await expect(page.getByLabel('From', { exact: true })).toHaveValue('PUNE JN (PUNE)');
  await expect(page.getByLabel('To', { exact: true })).toHaveValue('MYSURU JN (MYS)');

  // In October, tickets for the holidays are sold already.
  for (const [today, last] of Object.entries({ '2026-10-31': '2027-02-28', '2026-11-01': '2026-12-31' })) {
    // The time is fixed at noon in India, so the date is the same there whatever zone the machine
    // uses. The page is opened afterwards to work out its range anew. The last day is 120 days
    // after 31 October, but 60 days after 1 November.
    await page.clock.setFixedTime(`${today}T12:00+05:30`);
    await open(page, 'IRCTC_Booking');
    expect(await daysOffered(page, 'Journey_Date')).toEqual([today, last]);
  }
});
