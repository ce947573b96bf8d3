/*
 * Registers the second account for e-statements and checks the request, then the texts for a
 * registration that the bank turns down. The form stays open after an answer, so the same choice
 * can be submitted again.
 */
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { logIn, onScreen, openFromServices, read, tap } from '../hands.ts';

test('an account is registered for e-statements with the frequency selected for it', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const sent = requestsTo(page, 'EmailRegistration');
  await openFromServices(page, 'Regular e-statements', 'EmailRegistration');
  const frequency = page.getByLabel('How often');
  await frequency.selectOption('Weekly');
  await page.locator('#FromAccRow .swiper').press('ArrowRight');
  // The choice belongs to one account: "Weekly" was for the first and must not carry over to the
  // second.
  await expect(frequency).toHaveValue('');
  await tap(page, 'Submit');
  await expect(page.getByText('Please select the Frequency.')).toBeVisible();
  expect(sent).toHaveLength(0);

  await frequency.selectOption('Fortnightly');
  await expect(page.getByText('Please select the Frequency.')).toBeHidden();
  await tap(page, 'Submit');
  await read(page, /is registered/);
  // The refused attempt sent nothing, so this is the only request. "Fortnightly" travels as "B",
  // and the date is compared by its form, such as 01-Jan-2027, because it changes daily.
  expect(sent).toEqual([
    {
      getOMBRINMOBAPPDetails: {
        OMBRINEREQUEST: {
          SERVICE_ID: '0022',
          SERVICE_TYPE: null,
          SERVICE_DESCRIPTION: null,
          Serviceid: '0001',
          Option: 'regestat',
          selAcct: '50100087654321',
          Custid: '76543201',
          frq: 'B',
          regdate: expect.stringMatching(/^\d\d-[A-Z][a-z]{2}-\d{4}$/),
          Module: '1',
        },
      },
    },
  ]);
  // An empty answer gets the app's own text; a reason from the bank is shown as it is.
  for (const [Response, text] of [
    ['', /could not be registered/],
    ['It gets them already.', 'It gets them already.'],
  ] as const) {
    desk.bank.orderFault(testId, 'EmailRegistration', { body: { OMBRINMOBRES: { Response } } });
    await tap(page, 'Submit');
    await read(page, text);
  }
  await tap(page, 'Back');
  await onScreen(page, 'Services');
});
