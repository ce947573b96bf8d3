/*
 * Reaches the card details through the menu of services and looks at one account after another:
 * one with a card, one whose list fails at first, and one without cards. The ways back are checked
 * as well, and they depend on the way in, so the order of the taps matters.
 */
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { logIn, message, onScreen, open, read, tap } from '../hands.ts';

test('the menu of services leads to the cards of each account, and to a lost one', async ({ desk, openApp }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'DebitCardList');
  await logIn(page);
  // The cards were opened on the dashboard, and left without the back key.
  await tap(page, 'Debit Card');
  await onScreen(page, 'DebitCardMenu');
  await open(page, 'LandingPage');
  await page
    .getByRole('navigation', { name: 'Main places' })
    .getByRole('button', { name: 'Services' })
    .click();
  await tap(page, 'Debit card services');
  await tap(page, /^Debit Card Details/);
  await onScreen(page, 'DebitCardDetails');
  desk.bank.orderFault(testId, 'DebitCardDetails', { body: { OMBRINMOBRES: { Response: '' } } });
  await tap(page, '6521xxxxxxxx4321');
  await read(page, 'No information found for this debitcard.');
  // A card that hasn't been renewed has no day for that.
  const DebitDet = { CARD_EXPIRY_DATE: '2029-08-31 00:00:00.0', RENEWALDATE: {} };
  desk.bank.orderFault(testId, 'DebitCardDetails', { body: { OMBRINMOBRES: { Response: { DebitDet } } } });
  await tap(page, '6521xxxxxxxx4321');
  // Label and value run together in the text, and the empty object is shown as a dash.
  await expect(page.locator('#DebitcardDtl')).toContainText('Valid till31 Aug 2029Renewal date-');
  await tap(page, 'Back');
  desk.bank.orderFault(testId, 'DebitCardList', 'unreachable');
  // The arrow key moves on to the next account, whose list then meets the ordered failure.
  await page.locator('#FromAccRowList_list_div').press('ArrowRight');
  await expect(message(page)).toBeVisible();
  // Hidden until the bank has said so.
  await expect(page.getByText('No debit card for this account')).toBeHidden();
  await read(page, /^Unable to connect/);
  await tap(page, 'Try again');
  await tap(page, '4363xxxxxxxx8765');
  await expect(page.locator('#DebitcardDtl')).toContainText(
    'Card number4363xxxxxxxx8765Name on the cardASHA M RAOIssued on9 Aug 2024',
  );
  await tap(page, 'Back');
  await page.locator('#FromAccRowList_list_div').press('ArrowRight');
  await expect(page.getByText('No debit card for this account')).toBeVisible();
  // toEqual allows no further fields with a value, so the nulls and the account of the first
  // request are pinned too.
  expect(sent[0].getOMBRINMOBAPPDetails.OMBRINEREQUEST).toEqual({
    SERVICE_ID: '0041',
    SERVICE_TYPE: null,
    SERVICE_DESCRIPTION: null,
    DATETIMESTAMP: null,
    Option: 'debitdet',
    selAcct: '50100012345678',
    Module: '1',
  });
  await tap(page, 'Back');
  await onScreen(page, 'DebitCardServices');
  await tap(page, /^Debit Card Hotlisting/);
  await tap(page, 'Go to my cards');
  await onScreen(page, 'DebitCardMenu');
  // Back retraces the way in, screen by screen.
  for (const screen of ['DebitCardHotlisting', 'DebitCardServices', 'Services']) {
    await tap(page, 'Back');
    await onScreen(page, screen);
  }
  await tap(page, 'Report a lost card');
  await onScreen(page, 'DebitCardMenu');
  // Reached straight from Services, the same card menu leads back there and not to hotlisting.
  await tap(page, 'Back');
  await onScreen(page, 'Services');
});
