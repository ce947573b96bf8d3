/*
 * Adds a passenger to the saved ones, changes the name and then deletes everyone, checking both
 * the lists on the screen and the requests that are sent. It is one long test whose steps build on
 * each other. The demo user already has Lakshmi Rao, so there is a second passenger to delete
 * before the list is empty.
 */
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { alerts, isReady, logIn, message, onScreen, open, pressBack, read, tap } from '../hands.ts';

test('a passenger is saved, changed and removed, and keeps what was not changed', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const sent = requestsTo(page, 'IrctcPassengerMaster');
  await open(page, 'IRCTC_PassengerMaster');
  await tap(page, /^Add a passenger/);
  await onScreen(page, 'IRCTC_AddNewPassenger');
  await page.getByLabel('Name', { exact: true }).fill('Yuki Mori');
  await page.getByLabel('Gender').selectOption('F');
  await page.getByLabel('Berth').selectOption('Upper Berth');
  await page.getByLabel('Food').selectOption('Jain Meal');
  await page.getByLabel('Nationality').click();
  await page.locator('#picker').getByRole('button', { name: 'Japan' }).click();
  // The notice comes with the choice of a foreign nationality and must be closed before the form
  // can go on.
  await read(page, /travel insurance/);
  await page.getByLabel('Nickname').fill('Yu');
  await tap(page, 'Save passenger');
  await expect(page.getByText('Nick Name should be above 3 Characters.', { exact: true })).toBeVisible();
  await page.getByLabel('Passport number').fill('tr1234567');
  // Sets the field directly, so the change event has to be sent by hand for the app to notice.
  // Someone born on 1 January thirty years ago is 30 on every day of this year, so the age below
  // is stable.
  await page.evaluate(() => {
    const field = document.getElementById('otherNation_DOB') as HTMLInputElement;
    field.value = `01-Jan-${new Date().getFullYear() - 30}`;
    field.dispatchEvent(new Event('change', { bubbles: true }));
  });
  await expect(page.getByLabel('Age')).toBeDisabled();
  await page.getByLabel('Nickname').fill('Amma');
  await tap(page, 'Save passenger');
  await read(page, 'You have saved a passenger under this nickname already.');
  await page.getByLabel('Nickname').fill('Yuki');
  await isReady(page);
  // Neither the short nickname nor the one already in use may reach the bank.
  expect(sent).toEqual([]);
  const refusal = { body: { status: 'success', statusCode: '1', errorMessage: 'Closed at night.' } };
  // The fault meets the first save only, so the same form goes through at the second tap.
  desk.bank.orderFault(testId, 'IrctcPassengerMaster', refusal);
  await tap(page, 'Save passenger');
  await read(page, /Closed at night/);
  await tap(page, 'Save passenger');
  await read(page, 'Passenger Details Added Successfully');

  await tap(page, /^View or edit/);
  await onScreen(page, 'IRCTC_EditPassengerMaster');
  const rows = page.locator('#fgp_Existing_list_ul > li');
  // Infants are saved with a booking only.
  await expect(rows).toHaveText([/Lakshmi Rao/, /Yuki Mori.*Female.*30 Yrs/]);
  await tap(page, /^Yuki/);
  await page.getByLabel('Name', { exact: true }).fill('');
  await tap(page, 'Save passenger');
  await expect(alerts(page)).toHaveText('Please enter the name.');
  await page.getByLabel('Name', { exact: true }).fill('Yuki Tanaka');
  await tap(page, 'Save passenger');
  await read(page, 'Passenger Details Updated Successfully');
  await expect(rows.last()).toContainText('Yuki Tanaka');
  // The first request is the refused save, the second the one that succeeded, and the fourth the
  // update.
  const [, insert, , update] = sent.map(({ PassengerMasterEnq }) => PassengerMasterEnq);
  // The passport number was typed in small letters and is sent in capitals.
  expect(insert).toMatchObject({
    PassGender: 'F',
    PassAge: '30',
    PassNationality: 'JP',
    PassCardNumber: 'TR1234567',
    PassBerth: 'UB',
    PassFoodChoice: 'J',
  });
  // Starting from the insert proves that an edit of the name sends the other details back
  // unchanged.
  expect(update).toEqual({ ...insert, Type: 'UPDATE', PassName: 'Yuki Tanaka', PassuserID: '' });

  await onScreen(page, 'IRCTC_EditPassengerMaster');
  // Counts the passengers that remain after each deletion. The last row goes first, so Yuki is
  // deleted before Lakshmi.
  for (const left of [1, 0]) {
    await page.locator('.pt-page-current').getByRole('button', { name: 'Delete' }).last().click();
    await read(page, 'Are you sure you want to Delete the Passenger?');
    if (left > 0) {
      // A link that opens before the new list comes doesn't bring the old one back.
      await expect(message(page)).toHaveText(/Deleted/);
      await page.evaluate(() => fernlight.util.launchScreen('IRCTC_PNRStatus', 9));
      await onScreen(page, 'IRCTC_PNRStatus');
    }
    await read(page, 'Passenger Details Deleted Successfully');
    if (left > 0) {
      await pressBack(page);
      await tap(page, /^View or edit/);
      await onScreen(page, 'IRCTC_EditPassengerMaster');
      await expect(rows).toHaveText([/Lakshmi Rao/]);
    }
  }
  // With nobody left, the app leaves the empty list by itself and without a message. Only opening
  // it again says that there are no passengers.
  await onScreen(page, 'IRCTC_PassengerMaster');
  await expect(message(page)).toBeHidden();
  await tap(page, /^View or edit/);
  await read(page, 'No Passenger details found');
});
