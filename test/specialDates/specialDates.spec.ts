/*
 * Adds, changes and deletes special dates through the screens a customer uses, and compares the
 * requests sent to SpecialDatesWrapper with what was entered. Each test logs in and then starts
 * the feature through openDates, whose first request can itself be refused. Categories lead to
 * kinds, kinds to a list or a form, and the form to a confirmation, so the Back steps have to be
 * counted along that path.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { isReady, logIn, message, onScreen, pressBack, read, tap } from '../hands.ts';

/** Waits for the screen with this title, once the previous one is gone. */
async function at(page: Page, title: string): Promise<void> {
  await expect(page.locator('.pt-page-current #header_title')).toHaveText(title);
  await isReady(page);
}

async function openDates(page: Page): Promise<void> {
  // Goes through the init validator, as its answer decides whether the menu of special dates
  // appears at all.
  await page.evaluate(() => fernlight.app.common.callDatesInitValidator('LAUNCH'));
  await expect(page.getByRole('button', { name: 'Add special dates' })).toBeVisible();
  await isReady(page);
}

async function chooseDay(page: Page): Promise<void> {
  await page.getByLabel('Date', { exact: true }).click();
  // Takes the 15th of whichever month the calendar shows. The tests therefore check the day and
  // leave month and year open.
  await page.locator('calendar-date').getByRole('button', { name: /15/ }).click();
}

test('a birthday is added, changed and deleted', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // Recording starts before the feature is opened, so that the list holds every request the test
  // causes.
  const asked = requestsTo(page, 'SpecialDatesWrapper');
  await openDates(page);
  await tap(page, 'Add special dates');
  await tap(page, 'Birthday');
  await tap(page, 'Child');
  await at(page, 'Add Child');
  await expect(page.getByLabel('Amount')).toBeHidden();
  // Proceeding with an empty form must report both missing fields together and stay on the form.
  await tap(page, 'Proceed');
  await expect(page.getByText('Please Enter Valid Name')).toBeVisible();
  await expect(page.getByText('Please Select Date')).toBeVisible();
  await page.getByLabel('Name').fill('Mira');
  await chooseDay(page);
  await tap(page, 'Proceed');
  // The rows are compared as one run of text, with labels and values joined. "Mira" was typed, but
  // the name is shown and sent in capitals.
  await expect(page.locator('#orderRows')).toContainText('CategoryBirthdayForChildNameMIRADate15');
  await tap(page, 'Confirm');
  await read(page, 'Special Dates Added Successfully');
  await onScreen(page, 'LandingPage');
  // The add is the latest request at this point. A birthday has no amount, so that field goes out
  // empty.
  const added = asked.at(-1)!.SpecialDateReq;
  expect(added).toMatchObject({ category: 'Birthday', subcatDispname: 'MIRA', Frequency: '1', Amount: '' });

  const showMira = async () => {
    await openDates(page);
    await tap(page, 'View/update special dates');
    await tap(page, 'Birthday');
    await tap(page, 'Child');
  };
  // The second of her kind.
  const ofMira = async (button: string) => {
    // Finds the row under either name, because the same entry is called MIRA before the change and
    // MEERA after it.
    await isReady(page);
    await page
      .locator('.list-row', { hasText: /MIRA|MEERA/ })
      .getByRole('button', { name: button })
      .click();
  };
  await showMira();
  await expect(page.getByText(/^15 [A-Z][a-z]{2} \d{4}$/)).toBeVisible();
  await ofMira('Change');
  await expect(page.getByLabel('Name')).toHaveValue('MIRA');
  await page.getByLabel('Name').fill('Meera');
  await page.getByLabel('Remarks').fill('Buy a kite');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await read(page, 'Special Dates Updated Successfully');

  await showMira();
  await ofMira('Change');
  await expect(page.getByLabel('Remarks')).toHaveValue('Buy a kite');
  // Leaves the form without saving, which must lead back to the list with its buttons ready.
  await tap(page, 'Back');
  await ofMira('Delete');
  // The first attempt is cancelled and must send nothing. The check of the delete requests at the
  // end would otherwise find two.
  await page.locator('#popup_cancel').click();
  await ofMira('Delete');
  await read(page, 'Are you sure you want to delete?');
  await read(page, 'Special Date Deleted Successfully');
  await showMira();
  // KIRAN is awaited first. Without that, the absence of MEERA would also hold for a list that
  // hasn't loaded yet.
  await expect(page.getByText('KIRAN')).toBeVisible();
  await expect(page.getByText('MEERA')).toHaveCount(0);
  // Exactly one delete went out, and it names the entry by its changed name.
  expect(asked.filter((body) => JSON.stringify(body).includes('Delete_Special_Date'))).toEqual([
    {
      SpecialDateReq: {
        category: 'Birthday',
        subcategory: 'Child',
        sub_cat_disp_name: 'MEERA',
        serviceInterfaceName: 'Delete_Special_Date',
      },
    },
  ]);
});

test('a payment keeps its frequency and amount; another date has neither', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openDates(page);
  await tap(page, 'View/update special dates');
  await tap(page, 'Payment');
  await tap(page, 'Rent');
  await tap(page, 'Change');
  // The option with the value 3 is shown as "Quarterly" on the confirmation, and the one with 12
  // is "Monthly".
  await expect(page.getByLabel('Remind me')).toHaveValue('3');
  await expect(page.getByLabel('Amount')).toHaveValue('');
  // An amount of 0 is refused, but an empty one is accepted, so a payment may be saved without any
  // amount.
  await page.getByLabel('Amount').fill('0');
  await tap(page, 'Proceed');
  await expect(page.getByText('Please enter a valid amount.')).toBeVisible();
  await page.getByLabel('Amount').fill('');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('Quarterly');
  // Walks back one level at a time: from the confirmation to the form, the list, the kinds and the
  // categories.
  for (const place of ['Edit Rent', 'Rent', 'Payment', 'View/Update Special Dates']) {
    await tap(page, 'Back');
    await at(page, place);
  }
  await tap(page, 'Birthday');
  await tap(page, 'Parents');
  await tap(page, 'Change');
  await at(page, 'Edit Parents');
  await expect(page.getByLabel('Date', { exact: true })).toHaveValue('07-Mar-1961');
  await expect(page.getByLabel('Remind me')).toBeHidden();
  // Three steps lead from the form over the list and the kinds to the categories, where openRent
  // has to start.
  for (let step = 0; step < 3; step += 1) await tap(page, 'Back');

  const openRent = async () => {
    await tap(page, 'Payment');
    await tap(page, 'Rent');
    await tap(page, 'Change');
  };
  await openRent();
  await expect(page.getByLabel('Remarks')).toHaveValue('');
  await page.getByLabel('Remind me').selectOption('Monthly');
  await page.getByLabel('Amount').fill('19250');
  await tap(page, 'Proceed');
  // The typed 19250 is shown with separators and two decimals, and comes back in the same form
  // when the entry is opened again.
  await expect(page.locator('#orderRows')).toContainText('Remind meMonthlyAmount₹ 19,250.00');
  await tap(page, 'Confirm');
  await read(page, 'Special Dates Updated Successfully');
  await tap(page, 'View/update special dates');
  await openRent();
  await expect(page.getByLabel('Remind me')).toHaveValue('12');
  await expect(page.getByLabel('Amount')).toHaveValue('19,250.00');
});

test('a date that the bank refuses can be sent again', async ({ desk, openApp }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // Builds a refusal in the shape of the bank's answers: status 1, with a code and the text that
  // the customer is to read.
  const refusal = (errorCode: string, errorMessage: string) => ({
    body: { SpecialDateRes: { statusCode: '1', errorCode, errorMessage } },
  });
  desk.bank.orderFault(
    testId,
    'SpecialDatesInitValidator',
    refusal('VYL-ACTIONS-INFO', 'Closed until noon.'),
  );
  // Called directly, since openDates would wait for a menu that a refused start never shows.
  await page.evaluate(() => void fernlight.app.common.callDatesInitValidator('LAUNCH'));
  await read(page, 'Closed until noon.');
  await openDates(page);
  await tap(page, 'Add special dates');
  await tap(page, 'Anniversary');
  await tap(page, 'Others');
  await at(page, 'Add Anniversary Date');
  // Returns to the kinds of the same category, even from a later step.
  await tap(page, 'Back');
  await at(page, 'Anniversary');
  await tap(page, 'SELF');
  await page.getByLabel('Name').fill('Wedding');
  await chooseDay(page);
  await tap(page, 'Proceed');
  // The refusal must leave the confirmation open, so that the second Confirm sends the date
  // without anything being typed again.
  desk.bank.orderFault(testId, 'SpecialDatesWrapper', refusal('VYL-ACTIONS-ERR', 'Too many dates.'));
  await tap(page, 'Confirm');
  await read(page, 'Too many dates.');
  // A change is done with or without a text.
  desk.bank.orderFault(testId, 'SpecialDatesWrapper', {
    body: { SpecialDateRes: { response: { ErrorCode: '00', ErrorMessage: '' } } },
  });
  await tap(page, 'Confirm');
  await read(page, 'Special Dates Added Successfully');
});

test("a date is deleted by the customer's name for it", async ({ desk, openApp }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const asked = requestsTo(page, 'SpecialDatesWrapper');
  await openDates(page);
  // The bank answers with a single object here instead of a list, and it must still appear as an
  // entry. Its name looks like an amount, and the delete must carry it unchanged, comma included.
  const data = {
    category: 'Payment',
    SubCategory: 'Rent',
    SubCatDispname: '10,000',
    SpecialDate: '2027-01-05',
  };
  desk.bank.orderFault(testId, 'SpecialDatesWrapper', {
    body: { SpecialDateRes: { statusCode: '0', response: { data } } },
  });
  await tap(page, 'View/update special dates');
  await tap(page, 'Payment');
  await tap(page, 'Rent');
  await tap(page, 'Delete');
  await read(page, 'Are you sure you want to delete?');
  // Only looks at the message and leaves it open, so that the link below arrives before the
  // customer has confirmed reading it.
  await expect(message(page)).toHaveText(/Deleted/);
  // The way back from where a link leads now doesn't show the old dates.
  await page.evaluate(() => fernlight.util.launchScreen('LocatorMenu', 9));
  await onScreen(page, 'LocatorMenu');
  await read(page, 'Special Date Deleted Successfully');
  // The way back leads to the start of special dates, because the list opened earlier still holds
  // the deleted entry.
  await pressBack(page);
  await onScreen(page, 'SpecialDates');
  expect(asked.at(-1).SpecialDateReq).toMatchObject({ sub_cat_disp_name: '10,000' });
});
