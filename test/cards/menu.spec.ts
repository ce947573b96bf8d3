/*
 * Tests the debit card menu and the pages behind it: blocking, settings, safe mode, setting a PIN
 * and hotlisting. A change typically runs from a switch, through a question where one is asked, to
 * the MPIN and then to the bank's answer; the tests compare the switch with that answer and with
 * the requests sent. Failures are ordered from desk.bank right before the step that meets them,
 * and later requests get a normal answer again. Every test starts with openCards, so 4321 is in
 * front until turnTo moves on.
 */
import { expect, holdBack, requestsTo, test } from '../desk.ts';
import { authorise, isReady, onScreen, open, pressBack, read, tap, typeMpin } from '../hands.ts';
import { flip, openCards, turnTo } from './cards.ts';

/**
 * A code other than 00 with a text, which the customer is to read.
 */
const refusal = { rc: '01', desc: 'Not today.' };

test("a card is blocked after a question and the MPIN; the switch shows the bank's value", async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openCards(openApp);
  const sent = requestsTo(page, 'DBC_TwoFactorAuth');
  const block = page.getByRole('switch', { name: 'Block for now' });
  await flip(page, 'Block for now');
  // Cancelling and going back both leave the card alone: the switch falls back and nothing is
  // sent.
  await page.locator('#popup_cancel').click();
  await expect(block).not.toBeChecked();
  await flip(page, 'Block for now');
  await read(page, 'Do you want block your card temporarily?');
  await pressBack(page);
  await expect(block).not.toBeChecked();
  expect(sent).toEqual([]);

  await flip(page, 'Block for now');
  await read(page, /temporarily/);
  await typeMpin(page, '1111');
  await read(page, /Invalid MPIN/);
  // Somebody else may be using the card by now, so the customer can type another MPIN at once.
  const body = {
    twoFactorAuthRes: { loginResponse: { status: 'true' }, DCMResponse: { Response: refusal } },
  };
  // The answer holds two verdicts: the login part accepts the MPIN, the card part refuses the
  // change. No new flip is needed before the MPIN is typed again, as a wrong one doesn't end the
  // attempt.
  desk.bank.orderFault(testId, 'DBC_TwoFactorAuth', { body });
  await typeMpin(page);
  await read(page, 'Not today.');
  await expect(block).not.toBeChecked();

  // The bank has done it, but its answer is lost.
  await flip(page, 'Block for now');
  await read(page, /temporarily/);
  desk.bank.orderFault(testId, 'DBC_TwoFactorAuth', 'silence');
  // Collected from here on, so that the single request found below is the one that fetches the
  // record anew after the lost answer.
  const asked = requestsTo(page, 'DBC_ListCardControl');
  await typeMpin(page);
  await read(page, /may already have been carried out/);
  await expect(block).toBeChecked();
  const isBlocked = page.getByText('This card is blocked for now.');
  await expect(isBlocked).toBeVisible();
  // A customer who uses no keys would take the frame for a state of the switch.
  await expect(block).toBeFocused();
  await expect(block).toHaveCSS('outline-style', 'none');
  expect(asked).toHaveLength(1);
  await tap(page, /^Settings/);
  await read(page, 'Kindly unblock your card to proceed further');

  // Unblocking asks no question and goes straight to the MPIN.
  await flip(page, 'Block for now');
  await typeMpin(page);
  await read(page, 'Your changes have been saved.');
  await expect(block).not.toBeChecked();
  await expect(isBlocked).toBeHidden();
  // After unblocking, stat is 1 for a card in use and bs is back to 0. The transaction number is
  // 2222 followed by at least 13 digits.
  expect(sent.at(-1).DCMRequest).toMatchObject({
    custId: '76543201',
    TransactionId: expect.stringMatching(/^2222\d{13,}$/),
    InterfaceId: 'DBC_EditCardControl',
    ServiceName: 'DCM_EditCrdCntrl',
    PinNo: '2468',
    Request: {
      enid: 'T1',
      cid: 'DCM10234567',
      key: 'desk-key',
      stat: '1',
      bs: '0',
      ibs: '0',
      myLocation: '',
    },
  });
  // The lost answer was about a switch of the menu. The way back leads to the menu all the same.
  await tap(page, /^Settings/);
  await onScreen(page, 'DBC_ControlConfiguration');
  await tap(page, 'Back');
  await onScreen(page, 'DebitCardMenu');
});

test('after a swipe everything is about the selected card, even if it could not be fetched', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openCards(openApp);
  // Both services go into one list, because the check of the card ids near the end needs them in
  // order of sending.
  const sent = requestsTo(page, 'DBC_TwoFactorAuth', 'HotListTwoFactorAuth');
  const block = page.getByRole('switch', { name: 'Block for now' });
  await flip(page, 'Block for now');
  await read(page, /temporarily/);
  // The outcome doesn't wait for the new record, and stands without it.
  desk.bank.orderFault(testId, 'DBC_ListCardControl', 'unreachable');
  await typeMpin(page);
  await read(page, 'Your changes have been saved.');
  await read(page, /Unable to connect/);
  await expect(block).toBeChecked();
  desk.bank.orderFault(testId, 'DBC_ListCardControl', 'unreachable');
  // With no record the switch tries to fetch one first; when that fails too, it stays as it was
  // and no MPIN is asked.
  await flip(page, 'Block for now');
  await read(page, /Unable to connect/);
  await expect(block).toBeChecked();

  desk.bank.orderFault(testId, 'DBC_ListCardControl', 'unreachable');
  await turnTo(page, '8765');
  await read(page, /Unable to connect/);
  await expect(block).not.toBeChecked();
  // It may be blocked all the same.
  const isUnknown = page.getByText("We couldn't check whether this card is blocked.");
  await expect(isUnknown).toBeVisible();
  await flip(page, 'Block for now');
  await read(page, /temporarily/);
  await typeMpin(page);
  await read(page, 'Your changes have been saved.');
  await expect(isUnknown).toBeHidden();
  await flip(page, 'Block for now');
  await typeMpin(page);
  await read(page, 'Your changes have been saved.');
  await tap(page, /^Safe mode/);
  await expect(page.getByText('Card ending 8765')).toBeVisible();
  await tap(page, 'Back');
  await onScreen(page, 'DebitCardMenu');
  // Back on the menu the first card is in front again, and each card has kept its own state: 4321
  // blocked, 8765 not.
  await expect(page.locator('#debit_card_carousel_main_div .swiper-slide-active')).toContainText('4321');
  await expect(block).toBeChecked();
  await turnTo(page, '8765');
  await expect(block).not.toBeChecked();

  await tap(page, /^Lost or stolen/);
  await page.locator('#popup_cancel').click();
  await tap(page, /^Lost or stolen/);
  await read(page, /^You are about hotlist debit card ending with '8765'\. Card once hotlisted cannot be/);
  await typeMpin(page);
  await read(page, 'Your card ending 8765 has been blocked for good.');
  // T1 was blocked once; T2 was blocked, unblocked and hotlisted. The flip without a record and
  // the cancelled hotlisting add nothing.
  expect(sent.map(({ DCMRequest }) => DCMRequest.Request.enid)).toEqual(['T1', 'T2', 'T2', 'T2']);
  expect(sent.at(-1)).toMatchObject({
    getOMBRINMOBAPPDetails: {
      OMBRINEREQUEST: {
        SERVICE_ID: '0050',
        MESSAGE: 'QZRCARD 8765 BLOCK',
        DATETIMESTAMP: expect.stringMatching(/^\d\d\/\d\d\/\d{4}T\d\d:\d\d:\d\d$/),
      },
    },
    PinNo: '2468',
  });
  await tap(page, 'Back');
  await onScreen(page, 'LandingPage');
});

test('the use of a card and its use abroad are switched with the MPIN', async ({ openApp }) => {
  const page = await openCards(openApp);
  const sent = requestsTo(page, 'DBC_TwoFactorAuth');
  await tap(page, /^Settings/);
  await onScreen(page, 'DBC_ControlConfiguration');
  await flip(page, 'Block international use');
  await read(page, /^By enabling block international transaction/);
  await typeMpin(page);
  await read(page, 'Your changes have been saved.');
  // Limits abroad have no effect now.
  await tap(page, /^Modify domestic/);
  const warning = page.getByText(/^This card is blocked outside India/);
  await page.getByRole('tab', { name: 'International limits' }).click();
  await expect(warning).toBeVisible();
  await page.getByRole('tab', { name: 'Domestic limits' }).click();
  await expect(warning).toBeHidden();
  await tap(page, 'Back');
  await onScreen(page, 'DBC_ControlConfiguration');
  await flip(page, 'Block for now');
  await read(page, /temporarily/);
  await typeMpin(page);
  await read(page, 'Your changes have been saved.');
  await flip(page, 'Use this card');
  await typeMpin(page, '1111');
  await read(page, /Invalid MPIN/);
  // The same change is sent again after the wrong MPIN, which is why 000 appears twice below.
  await typeMpin(page);
  await read(page, 'Your changes have been saved.');
  await expect(page.locator('#dbc_cc_interBlk_option_1')).not.toBeChecked();
  await expect(page.locator('#grid_row_5_main_div')).toHaveAttribute('inert');
  // Each change becomes three digits for use, block and block abroad: 101 blocks use abroad, 111
  // adds the block for now, and 000 turns the card off and clears both blocks.
  const changes = sent.map(({ DCMRequest: { Request } }) => [Request.stat, Request.bs, Request.ibs].join(''));
  expect(changes).toEqual(['101', '111', '000', '000']);

  await tap(page, 'Back');
  await onScreen(page, 'DebitCardMenu');
  await turnTo(page, '8765');
  await isReady(page);
  await tap(page, /^Settings/);
  await onScreen(page, 'DBC_ControlConfiguration');
  await expect(page.getByRole('button', { name: 'Daily limit' })).toBeHidden();
});

test("a customer whose cards can't be fetched reads why and stays", async ({ openApp, desk }, { testId }) => {
  const page = await openCards(openApp);
  const cards = (Response?: object[]) => ({ body: { Key: 'k', cid: 'c', DCMResponse: { Response } } });
  // A link to the cards that leads nowhere leaves the settings of a card as they are.
  await tap(page, /^Safe mode/);
  await flip(page, 'Safe mode');
  await read(page, /^By enabling the safe mode/);
  desk.bank.orderFault(testId, 'DBC_RegistrationWrapper', cards([refusal]));
  // The void keeps evaluate from waiting for a promise of the app, so the test can go on to read
  // the message.
  await page.evaluate(() => void fernlight.app.launchcardControl());
  await read(page, 'Not today.');
  // Save still sends the switch that was flipped before the link failed.
  await tap(page, 'Save');
  await typeMpin(page);
  await read(page, 'Your changes have been saved.');
  await onScreen(page, 'DebitCardMenu');

  await tap(page, 'Back');
  await onScreen(page, 'LandingPage');
  // Bad news comes in several shapes: a refusal inside the list, a text without a usable list,
  // neither of them, a code with a message, or an empty list. In each case the customer reads a
  // text and the menu doesn't open.
  for (const [fault, text] of [
    [cards([refusal]), 'Not today.'],
    [{ body: { DCMResponse: { ErrorMessage: 'Closed at night.' } } }, 'Closed at night.'],
    [{ body: { DCMResponse: { Response: '', ErrorMessage: 'Closed today.' } } }, 'Closed today.'],
    [{ body: { Key: 'k' } }, 'List Card Details not found'],
    [{ code: 'X-1', message: 'Card service is down.' }, 'Card service is down.'],
    [cards([]), 'You have no debit card that can be managed here.'],
  ] as const) {
    desk.bank.orderFault(testId, 'DBC_RegistrationWrapper', fault);
    await tap(page, 'Debit Card');
    await read(page, text);
    await onScreen(page, 'LandingPage');
  }
  // Only the PIN of a card in state "02" can be set.
  const [old, fresh] = ['652150XXXXXX4321', '436390XXXXXX8765'];
  const two = [
    { rc: '00', mcn: old, enid: 'T1' },
    { rc: '00', mcn: fresh, stat: '02' },
  ];
  // The second entry has state 02 and no enid, so its controls are inert; the first is an ordinary
  // card.
  desk.bank.orderFault(testId, 'DBC_RegistrationWrapper', cards(two));
  await tap(page, 'Debit Card');
  await onScreen(page, 'DebitCardMenu');
  await isReady(page);
  await turnTo(page, '8765');
  await expect(page.locator('.card-controls[inert]')).toHaveCount(2);
  await expect(page.getByText('Only the PIN of this card can be set.')).toBeVisible();
  const sent = requestsTo(page, 'DBC_ThreeFactorInstantPINGeneration');
  await tap(page, 'Set/Reset PIN');
  await onScreen(page, 'DBC_InstantPinGeneration');
  for (const box of ['#Pin1', '#rePin1']) {
    await page.locator(box).click();
    await page.keyboard.type('7294');
  }
  await tap(page, 'Save');
  await authorise(page);
  await read(page, /^PIN has been updated/);
  // The request masks the card number down to its last four digits.
  expect(JSON.stringify(sent)).toContain('"DebitCardNo":"************8765"');
  await onScreen(page, 'DebitCardMenu');
  await turnTo(page, '8765');
  // With the PIN set, both groups of controls can be used for this card.
  await expect(page.locator('.card-controls:not([inert])')).toHaveCount(2);
});

test("a blocked card leaves the menu, which opens even if the bank refuses the next card's record", async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openCards(openApp);
  await turnTo(page, '8765');
  await isReady(page);
  await tap(page, /^Lost or stolen/);
  await read(page, /^You are about hotlist/);
  // This refusal meets the request for the record of the card that is left; the hotlisting itself
  // goes through.
  desk.bank.orderFault(testId, 'DBC_ListCardControl', { code: 'X-1', message: 'Not now.' });
  await typeMpin(page);
  await read(page, 'Your card ending 8765 has been blocked for good.');
  await read(page, 'Not now.');
  await onScreen(page, 'DebitCardMenu');
  // The hotlisted card is gone from the list, and the refused record doesn't close the menu.
  await expect(page.locator('#debitCards_list_div li:visible')).toHaveCount(1);
  await tap(page, /^Lost or stolen/);
  await read(page, /^You are about hotlist debit card ending with '4321'/);
  await typeMpin(page);
  await read(page, 'Your card ending 4321 has been blocked for good.');
  // With the last card gone there is nothing to manage, so the menu gives way to the landing page.
  await read(page, 'You have no debit card that can be managed here.');
  await onScreen(page, 'LandingPage');
});

test('a change that the bank made without a text is no failure', async ({ openApp, desk }, { testId }) => {
  const page = await openCards(openApp);
  // Builds an answer whose login part accepts the MPIN; what is passed in decides about the
  // change.
  const done = (answer: object) => ({
    body: { twoFactorAuthRes: { loginResponse: { status: 'true' }, ...answer } },
  });
  const changes = requestsTo(page, 'DBC_TwoFactorAuth');
  // Safe mode that was never set up: the code is 00, but the limit and its maximum are empty
  // objects.
  const neverSet = { rc: '00', sfl: '0', enfl: '0', lmtstat: '0', lmt: {}, mxl: {} };
  desk.bank.orderFault(testId, 'DBC_GetSafeMode', { body: { DCMResponse: { Response: neverSet } } });
  await tap(page, /^Safe mode/);
  await onScreen(page, 'DBC_SafeMode');
  await flip(page, 'Safe mode');
  await read(page, /^By enabling the safe mode/);
  await tap(page, 'Enable transaction');
  // The bank has set no maximum.
  await expect(page.locator('#dbc_safemode_range_value')).toBeVisible();
  await expect(page.locator('#dbc_safemode_range')).toBeHidden();
  // With transactions disabled again, lmt is sent empty while sfl turns safe mode on.
  await tap(page, 'Disable transaction');
  desk.bank.orderFault(testId, 'DBC_TwoFactorAuth', done({ DCMResponse: { Response: { rc: '00' } } }));
  await tap(page, 'Save');
  await typeMpin(page);
  await read(page, 'Updated the changes successfully.');
  expect(changes[0].DCMRequest.Request).toMatchObject({ sfl: '1', lmt: '' });
  await onScreen(page, 'DebitCardMenu');

  // An answer without its login part shows neither success nor failure, so the customer is warned
  // that the change may have been made.
  desk.bank.orderFault(testId, 'DBC_TwoFactorAuth', { body: {} });
  await flip(page, 'Block for now');
  await read(page, /temporarily/);
  await typeMpin(page);
  await read(page, /may already have been carried out/);

  // Counts how often the cards are fetched: once after the unclear hotlisting, and a second time
  // after the refused one.
  const cards = requestsTo(page, 'DBC_RegistrationWrapper');
  desk.bank.orderFault(testId, 'HotListTwoFactorAuth', done({ OMBRINMOBRES: { Response: '' } }));
  await tap(page, /^Lost or stolen/);
  await read(page, /^You are about hotlist/);
  await typeMpin(page);
  await read(page, /Please check your debit cards/);
  // Polled because the request may leave after the message has been read.
  await expect.poll(() => cards).toHaveLength(1);

  // A text alone is no success either: the card may still be in use.
  const refused = 'Your card could not be blocked now. Please call us.';
  desk.bank.orderFault(testId, 'HotListTwoFactorAuth', done({ OMBRINMOBRES: { Response: refused } }));
  await isReady(page);
  await tap(page, /^Lost or stolen/);
  await read(page, /^You are about hotlist/);
  await typeMpin(page);
  await read(page, refused);
  await expect.poll(() => cards).toHaveLength(2);
  await isReady(page);
  await expect(page.locator('#debitCards_list_div li:visible')).toHaveCount(2);

  // A customer who has left the page by then reads the same.
  desk.bank.orderFault(testId, 'HotListTwoFactorAuth', done({ OMBRINMOBRES: { Response: refused } }));
  await tap(page, /^Lost or stolen/);
  await read(page, /^You are about hotlist/);
  // The answer waits until the customer is on the landing page. The hold has to be in place before
  // the MPIN goes out.
  await holdBack(page, 'HotListTwoFactorAuth', () => onScreen(page, 'LandingPage'));
  await typeMpin(page);
  await open(page, 'LandingPage');
  // Away from the menu, the same text has 'Debit card.' in front to tell what it is about.
  await read(page, `Debit card. ${refused}`);
});
