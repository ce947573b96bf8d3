/*
 * Plays a customer who looks through open, older and closed requests, their details and a nominee.
 * The first test walks down to the nominee and back one screen at a time; the second orders
 * refused, empty and oddly typed replies just before the list or the details are loaded; the last
 * one stores a flag before the list opens and checks which way out is offered.
 */
import { demoUser, expect, test } from '../desk.ts';
import { logIn, onScreen, read, tap } from '../hands.ts';

test('a closed request shows its outcome and its nominee, and returns step by step', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(() => fernlight.app.common.ViewTickets());
  await onScreen(page, 'ViewTickets');
  await expect(page.getByRole('button', { name: 'Interest Certificate' })).toBeVisible();
  await tap(page, 'Older');
  await expect(page.getByRole('heading', { name: 'View Older Tickets' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Email Update' })).toBeVisible();
  await tap(page, 'Back');
  await tap(page, 'Closed');
  await onScreen(page, 'ViewOtherTickets');
  await tap(page, /^Nominee Updation/);
  await tap(page, 'Show nominee');
  await expect(page.locator('#nomineeRows')).toContainText('Daughter');
  await tap(page, 'Back');
  // Eighteen is the last age that still shows the guardian; at 19 the guardian is hidden. The
  // assertion as const keeps each pair a tuple, so the age stays a string and the flag a boolean.
  for (const [nomAge, hasGuardian] of [
    ['18', true],
    ['19', false],
  ] as const) {
    const Response = { nomineeName: `Kavya, ${nomAge}`, nomCountry: 'India', nomAge };
    desk.bank.orderFault(testId, 'SR_GetNomineeDetails', { body: { Status: '0', Response } });
    await tap(page, 'Show nominee');
    // The age is part of the name, so this waits for the new reply. Without it the check of the
    // guardian could still see the previous nominee.
    await expect(page.locator('#nomineeRows')).toContainText(Response.nomineeName);
    await expect(page.locator('#guardian_details')).toBeVisible({ visible: hasGuardian });
    await tap(page, 'Back');
  }
  await tap(page, 'Back');
  await tap(page, /^Name Update/);
  await expect(page.locator('#ticketRows')).toContainText('The document could not be read');
  await expect(page.getByRole('button', { name: 'Show nominee' })).toBeHidden();
  await tap(page, 'Back');
  await expect(page.getByRole('button', { name: 'Name Update' })).toBeVisible();
  await tap(page, 'Back');
  await onScreen(page, 'ViewTickets');
  await tap(page, 'Back');
  await onScreen(page, 'LandingPage');
});

test("a refused list isn't shown as empty, and a number is as good as a text", async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const text = 'The list is closed until noon.';
  desk.bank.orderFault(testId, 'CustViewTicketAPI', { body: { status: 'failure', errormessage: text } });
  await page.evaluate(() => fernlight.app.common.ViewTickets());
  await read(page, text);
  await expect(page.getByText('No requests here')).toBeHidden();
  // The other form of refusal sits inside appRes, and it too must show its text and not an empty
  // list.
  desk.bank.orderFault(testId, 'CustViewTicketAPI', {
    body: { appRes: { Status: '1', ErrorMessage: text } },
  });
  await tap(page, 'Try again');
  await expect(page.getByRole('heading', { name: text })).toBeVisible();

  desk.bank.orderFault(testId, 'CustViewTicketAPI', {
    body: { appRes: { Status: '0', ErrorMessage: 'Success', Response: { Tickets: [] } } },
  });
  await page.evaluate(() => fernlight.app.common.ViewTickets());
  await expect(page.getByRole('heading', { name: 'No requests here' })).toBeVisible();

  const ticket = { RequestType: 'Name Update', TicketNumber: 12345, Time: null, Status: 'Open' };
  // The empty record in place of a number must not keep the list from showing.
  const Tickets = [ticket, { ...ticket, RequestType: 'PAN Update', TicketNumber: {} }];
  desk.bank.orderFault(testId, 'CustViewTicketAPI', {
    body: { appRes: { Status: '0', Response: { Tickets } } },
  });
  await page.evaluate(() => fernlight.app.common.ViewTickets());
  const appRes = { Status: '1', ErrorMessage: 'The branch is closed.', Response: { TicketDetails: {} } };
  desk.bank.orderFault(testId, 'SR_GetTicketDetailsAPI', { body: { appRes } });
  await tap(page, /^Name Update/);
  await read(page, 'The branch is closed.');
  // This reply holds nothing but the remarks, so the 12345 expected below must come from the
  // ticket in the list.
  const Response = { TicketDetails: { Rejected_remarks: 'Unreadable' } };
  desk.bank.orderFault(testId, 'SR_GetTicketDetailsAPI', { body: { appRes: { Status: '0', Response } } });
  await tap(page, /^Name Update/);
  await expect(page.locator('#ticketRows')).toContainText(/12345.*Unreadable/);
});

test('with a mandatory KYC, the only way out of the list is to log out', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(() => {
    // The flag is stored first, so that the list finds it when it opens.
    fernlight.util.store('ENFREKYC', 'Y');
    fernlight.app.common.ViewTickets();
  });
  await onScreen(page, 'ViewTickets');
  await expect(page.getByRole('button', { name: 'Home' })).toHaveCount(0);
  await tap(page, 'Log out');
  await onScreen(page, 'Login');
});
