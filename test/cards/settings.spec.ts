/*
 * Plays a customer who changes a debit card's settings, against a bank whose answers the tests can
 * replace. A table describes the pages that are saved as a whole, and one loop makes a test of
 * each row: edit, get refused, save again, reopen. Separate tests cover dropped changes, the
 * limits for each way to pay, and a new PIN. Faults are ordered under the test's own `testId`
 * before the step that meets them, and the lists from `requestsTo` fill up as the app sends, so
 * they are set up early and read late.
 */
import type { Page } from '@playwright/test';
import { expect, requestsTo, test } from '../desk.ts';
import { authorise, isReady, onScreen, pressBack, read, tap, tick, typeMpin } from '../hands.ts';
import { flip, openCards } from './cards.ts';

/** Settings that are saved together: how a customer opens them, what they change, and how that is sent and shown. */
const pages: {
  /**
   * Goes into the selector `#scr_<screen>_main`, where the loop looks for the card in hand.
   */
  screen: string;
  /**
   * Tapped in this order from the cards' menu. It can't be empty, because the loop takes its last
   * step as the page's opener.
   */
  way: RegExp[];
  /**
   * Has to end with valid changes that aren't saved yet, since the loop taps Save right after it.
   */
  edit(page: Page): Promise<void>;
  said: string;
  /**
   * Compared with `toMatchObject`: fields left out here aren't checked, but a list must have the
   * same length as the one that was sent.
   */
  request: Record<string, unknown>;
  /**
   * Runs twice, on the page that was refused and on the reopened one, so it may only check what
   * holds in both.
   */
  shows(page: Page): Promise<void>;
}[] = [
  {
    screen: 'DBC_CC_DayBasedTrans',
    way: [/^Settings/, /^Daily limit/],
    async edit(page) {
      // Both can be read in two ways: `10,50` as 10.50 or 1050, and `25.000` as 25 or 25000. The
      // app has to ask instead of picking one.
      for (const unclear of ['10,50', '25.000']) {
        await page.getByLabel('Limit per day').first().fill(unclear);
        await tap(page, 'Save');
        await read(page, 'Please check the limit you have entered.');
      }
      // ₹ 1,00,000.00 is 100000.00 in Indian grouping, the `maxlimit` of the request below, so
      // 400000 is well above it.
      await page.getByLabel('Limit per day').first().fill('400000');
      await tap(page, 'Save');
      await read(page, 'This limit can be up to ₹ 1,00,000.00.');
      // The default limit applies while the customer's own is off.
      await flip(page, 'My own daily limit');
      await read(page, /^By disabling the daily limit/, 'NO');
      await expect(page.getByRole('switch')).toBeChecked();
      // The zero is set while the row can still be used. Once the customer's own limit is off the
      // row is inert, and Save refuses the zero all the same, so the limit has to be switched on
      // again to correct it.
      await page.getByRole('slider').fill('0');
      await flip(page, 'My own daily limit');
      await read(page, /^By disabling the daily limit/);
      await expect(page.locator('#LimitRow_main_div')).toHaveAttribute('inert');
      await tap(page, 'Save');
      await read(page, 'Please set amount limit more than 0.');
      await flip(page, 'My own daily limit');
      await read(page, /^By enabling the daily limit/);
      await expect(page.getByRole('switch')).toBeChecked();
      // The last value entered is the one that counts: it is sent as `41250` and shown as
      // `41,250.00`.
      await page.getByLabel('Limit per day').first().fill('41250');
    },
    said: 'Your daily limit has been updated successfully.',
    request: {
      InterfaceId: 'DBC_EditDaybasedTrans',
      ServiceName: 'DCM_EditDaybasedTrans',
      Request: { enid: 'T1', daylimitstatus: true, custsetlimit: '41250', maxlimit: '100000.00' },
    },
    shows: (page) => expect(page.locator('#dbc_daybased_range_value')).toHaveValue('41,250.00'),
  },
  {
    screen: 'DBC_CC_MerchantCategory',
    way: [/^Settings/, /^Block merchant/],
    async edit(page) {
      // Opens the second category, Food and drink. Its box follows its three members: checked once
      // all are ticked, unchecked as soon as Bars is off, which the request carries as true,
      // false, true with a group status of false.
      await page.getByRole('button', { name: 'What this category includes' }).nth(1).click();
      for (const name of ['Restaurants', 'Bars', 'Groceries']) await tick(page.getByLabel(name));
      await expect(page.getByLabel('Food and drink')).toBeChecked();
      await page.getByLabel('Bars').uncheck();
      await expect(page.getByLabel('Food and drink')).not.toBeChecked();
      // Works the other way round too: ticking the group ticks its members, Jewellery among them.
      await tick(page.getByLabel('Shopping'));
      await expect(page.getByLabel('Jewellery')).toBeChecked();
    },
    said: 'Merchant categories updated successfully.',
    request: {
      InterfaceId: 'DBC_EditMCC',
      ServiceName: 'DCM_EditMCC',
      Request: {
        enid: 'T1',
        ncFlag: 'N',
        stat: true,
        mccGRPList: [
          {
            status: 'false',
            listMccModel: [{ mccstat: 'false' }, { mccstat: 'false' }, { mccstat: 'false' }],
          },
          {
            mccGrpCategory: 'Food and drink',
            status: 'false',
            listMccModel: [{ mccstat: 'true' }, { mccstat: 'false' }, { mccstat: 'true' }],
          },
          { status: 'true', listMccModel: [{ mccstat: 'true' }, { mccstat: 'true' }, { mccstat: 'true' }] },
          { mccGrpCategory: 'Gambling', status: 'true' },
        ],
      },
    },
    // One complete group and one incomplete group, so a page that rounds two of three members up
    // to the whole group would fail.
    async shows(page) {
      await expect(page.getByLabel('Shopping')).toBeChecked();
      await expect(page.getByLabel('Food and drink')).not.toBeChecked();
    },
  },
  {
    screen: 'DBC_SafeMode',
    way: [/^Safe mode/],
    async edit(page) {
      await flip(page, 'Safe mode');
      await read(page, /^By enabling the safe mode/);
      await tap(page, 'Enable transaction');
      // An allowance ends with the safe mode.
      await flip(page, 'Safe mode');
      await read(page, /^Safe mode is disabled/);
      await flip(page, 'Safe mode');
      await read(page, /^By enabling the safe mode/);
      await tap(page, 'Enable transaction');
      // One hundredth of a rupee above the maximum of 50000.00, which would slip through if the
      // limit were rounded before it is compared.
      await page.getByLabel('Limit').first().fill('50000.01');
      await tap(page, 'Save');
      await read(page, 'This limit can be up to ₹ 50,000.00.');
      // Replaces the refused amount. The request carries it as `2000`, the field shows `2,000.00`.
      await page.getByRole('slider').fill('2000');
    },
    said: 'Your changes have been saved.',
    request: {
      InterfaceId: 'DBC_EditSafeMode',
      ServiceName: 'DCM_EditSM',
      Request: { enid: 'T1', sfl: '1', enfl: '1', lmtstat: '1', lmt: '2000', mxl: '50000.00' },
    },
    shows: (page) => expect(page.locator('#dbc_safemode_range_value')).toHaveValue('2,000.00'),
  },
  {
    screen: 'DBC_AlertConf',
    way: [/^Manage alerts/],
    async edit(page) {
      await flip(page, 'Merchants');
      await flip(page, 'Channels');
      // Switched off for a moment: the option checked next goes out with the card's alerts, but
      // the choices made above have to be back when the alerts are on again, as `shows` and the
      // request confirm.
      await flip(page, 'Alerts for this card');
      await expect(page.locator('#dbc_alertConf_mcc_0_option_1')).not.toBeChecked();
      await flip(page, 'Alerts for this card');
    },
    said: 'Alert configurations updated successfully',
    request: {
      InterfaceId: 'DBC_EditAlert',
      ServiceName: 'DCM_EditAlert',
      Request: { enid: 'T1', stat: '1', trt: '0', mcc: '1', it: '1', myLocation: '' },
    },
    // The two switches end up in opposite positions, so a page that turned everything on or
    // everything off can't pass.
    async shows(page) {
      await expect(page.getByRole('switch', { name: 'Merchants' })).toBeChecked();
      await expect(page.getByRole('switch', { name: 'Channels' })).not.toBeChecked();
    },
  },
];

for (const { screen, way, edit, said, request, shows } of pages) {
  // The source of the pattern starts with `^`, which `slice(1)` cuts off: `/^Safe mode/` gives
  // "settings under Safe mode". A pattern without the `^` would lose its first letter.
  const opener = way.at(-1)!;
  test(`settings under ${opener.source.slice(1)} stay on the page if refused, and are shown again once saved`, async ({
    openApp,
    desk,
  }, { testId }) => {
    const page = await openCards(openApp);
    // Collects the refused save and the accepted one, so `at(-1)` below is the accepted one.
    const sent = requestsTo(page, 'DBC_TwoFactorAuth');
    for (const step of way) await tap(page, step);
    // From here on, the busy indicator shows whether the settings have arrived.
    await expect(page.locator(`#scr_${screen}_main .card-in-hand`)).toContainText('4321');
    await isReady(page);
    await edit(page);
    // One order spoils one request. The second Save goes through without anything being reset.
    desk.bank.orderFault(testId, 'DBC_TwoFactorAuth', { code: 'X-1', message: 'Not today.' });
    await tap(page, 'Save');
    await typeMpin(page);
    await read(page, 'Not today.');
    // The input has to survive the refusal, because the customer saves again without typing
    // anything.
    await shows(page);
    await tap(page, 'Save');
    await typeMpin(page);
    await read(page, said);
    expect(sent.at(-1).DCMRequest).toMatchObject(request);
    // After the success message the customer is back where the page was opened, so only the last
    // step of `way` is repeated.
    await tap(page, opener);
    await shows(page);
  });
}

// Each stage starts from what the one before it left behind: two cancelled exits, a wrong MPIN,
// the discard, a lost answer and a refused opening. They can't be reordered or run alone.
test("changed settings are only dropped after a question, and never shown without the bank's values", async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openCards(openApp);
  const merchants = page.getByRole('switch', { name: 'Merchants' });
  const save = page.getByRole('button', { name: 'Save' });
  await tap(page, /^Manage alerts/);
  // Nothing differs from the bank's values yet, so there is nothing to save.
  await expect(save).toBeDisabled();
  await flip(page, 'Merchants');
  await tap(page, 'Back');
  await page.locator('#popup_cancel').click();
  await expect(merchants).toBeChecked();
  // Home has to ask just as Back does, and cancelling either keeps the customer's change.
  await tap(page, 'Home');
  await page.locator('#popup_cancel').click();
  await expect(merchants).toBeChecked();
  await tap(page, 'Save');
  // A wrong MPIN doesn't count as saved, so leaving the page afterwards still raises the question.
  await typeMpin(page, '1111');
  await read(page, /Invalid MPIN/);
  await pressBack(page);
  await tap(page, 'Back');
  await read(page, 'Do you want discard the changes?');

  await tap(page, /^Manage alerts/);
  // Off again, as the bank has it: neither the failed save nor the discarded change left a trace.
  await expect(merchants).not.toBeChecked();
  await flip(page, 'Merchants');
  // Without an answer the app can't tell whether the change was made. The page therefore goes back
  // to the bank's value, here still off, and Save is disabled because nothing differs from it.
  desk.bank.orderFault(testId, 'DBC_TwoFactorAuth', 'unreachable');
  await tap(page, 'Save');
  await typeMpin(page);
  await read(page, /may already have been carried out/);
  await expect(merchants).not.toBeChecked();
  await expect(save).toBeDisabled();
  // With nothing changed, Back leaves without a question. An open question would block the next
  // tap.
  await tap(page, 'Back');

  // This time it is the loading that fails, not the saving. Without the bank's values there is
  // nothing true to show, so the customer ends up at the menu.
  desk.bank.orderFault(testId, 'DBC_ListAllAlert', { code: 'X-1', message: 'Not today.' });
  await tap(page, /^Manage alerts/);
  await read(page, 'Not today.');
  await onScreen(page, 'DebitCardMenu');
});

test('limits are set for each way to pay, at home and abroad, with MPIN and OTP', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openCards(openApp);
  // Two services in one list: its first entry is the listing of the domestic channels, its last
  // one the latest save.
  const sent = requestsTo(page, 'DBC_ListTransType', 'DCMThreeFactorAuth');
  await tap(page, /^Settings/);
  await tap(page, /^Modify domestic/);
  await flip(page, /^POS/);
  await read(page, /disable the POS/, 'NO');
  await expect(page.getByRole('switch', { name: /^POS/ })).toBeChecked();
  await flip(page, /^POS/);
  await read(page, 'Are you sure you want disable the POS service for this card?');
  // A card that can't pay at a till can't pay contactless there either.
  const contactless = page.getByRole('switch', { name: /^Contactless/ });
  await expect(contactless).not.toBeChecked();
  await expect(contactless).toBeDisabled();
  await flip(page, /^POS/);
  await read(page, 'Are you sure you want enable the POS service for this card?');
  // On again without a tap of its own, so its state from before POS was switched off has been
  // remembered.
  await expect(contactless).toBeChecked();
  // A change of tabs would lose the changes, so it asks as leaving does. Cancelled, it keeps the
  // domestic tab selected.
  await page.getByRole('tab', { name: 'International limits' }).click();
  await page.locator('#popup_cancel').click();
  await expect(page.getByRole('tab', { name: 'Domestic limits' })).toHaveAttribute('aria-selected', 'true');
  await page.getByRole('tab', { name: 'International limits' }).click();
  await read(page, 'Do you want discard the changes?');
  await expect(page.getByRole('switch', { name: /^POS/ })).toBeChecked();
  // The third channel is E-commerce, as the prefix of the messages below and the third entry of
  // `tranList` show.
  await page.getByRole('button', { name: 'Limit' }).nth(2).click();
  const limit = page.getByRole('textbox', { name: 'Limit' });
  // `2.500` could mean 2.50 or 2500. The message names the channel, since several limits are saved
  // together, and the text stays in the field to be corrected.
  for (const [typed, flaw] of [
    ['', 'Please set amount limit more than 0.'],
    ['2.500', 'Please check the limit you have entered.'],
  ]) {
    await limit.fill(typed);
    await tap(page, 'Save');
    await read(page, `E-commerce: ${flaw}`);
    await expect(limit).toHaveValue(typed);
  }
  await flip(page, /^POS/);
  await read(page, /disable the POS/);
  await expect(contactless).toBeDisabled();
  await limit.fill('5000');
  await expect(page.locator('#channels__limit_2')).toHaveText('Up to ₹ 5,000.00');
  await tap(page, 'Save');
  await authorise(page);
  await read(page, 'Updated the changes successfully.');
  await onScreen(page, 'DBC_ControlConfiguration');
  // The domestic channels are listed under the indexes 01 to 04, while the first international one
  // in the save below is 11.
  expect(sent[0].DCMRequest).toMatchObject({
    Request: { deliveryIndex: '01,02,03,04' },
    TransactionType: 'D',
  });
  const { TXN_Module_Alias, Request } = sent.at(-1).threeFactorAuthReq;
  expect(TXN_Module_Alias).toBe('CARD_CONTROL_TRANS_INTERNATIONAL');
  expect(Request.DCMRequest).toMatchObject({ InterfaceId: 'DBC_EditTransType', Request: { stat: '1' } });
  // All four channels are sent, not just the changed ones. ATM keeps its 10000.00, E-commerce
  // carries the typed 5000, and POS and contactless are both blocked with `1`, although only POS
  // was switched off by hand.
  expect(Request.DCMRequest.Request.tranList).toMatchObject([
    { deliveryIndex: '11', dchBlkStatus: '0', tranM: [{ value: '10000.00', max: '50000.00' }] },
    { dchBlkStatus: '1' },
    { dchBlkStatus: '0', tranM: [{ value: '5000', max: '100000.00' }] },
    { dchBlkStatus: '1' },
  ]);

  await tap(page, /^Modify domestic/);
  // The saved state has been loaded again, with contactless still disabled abroad. Nothing has
  // been changed this time, so both tabs open without a question.
  await page.getByRole('tab', { name: 'International limits' }).click();
  await expect(contactless).toBeDisabled();
  await page.getByRole('tab', { name: 'Domestic limits' }).click();
  await flip(page, /^ATM/);
  await read(page, /disable the ATM/);
  await page.getByRole('button', { name: 'Limit' }).first().click();
  await flip(page, /^ATM/);
  await read(page, /enable the ATM/);
  await tap(page, 'Save');
  // The login part succeeds while the inner answer refuses, as when MPIN and OTP are right but the
  // bank turns the change down. An app that looked at the login part alone would report a success.
  const body = { threeFactorAuthRes: { loginResponse: { status: 'true' }, transferresponse: {} } };
  Object.assign(body.threeFactorAuthRes.transferresponse, {
    DCMResponse: { Response: { rc: '01', desc: 'Not today.' } },
  });
  desk.bank.orderFault(testId, 'DCMThreeFactorAuth', { body });
  await authorise(page);
  await read(page, 'Not today.');
  // A reopened channel has its limit again.
  const [atm] = sent.at(-1).threeFactorAuthReq.Request.DCMRequest.Request.tranList;
  expect(atm).toMatchObject({ dchBlkStatus: '0', statusDc: '1' });
  await onScreen(page, 'DBC_ControlConfiguration');
});

test('a card gets the PIN that was typed twice; a refusal leads back to the cards', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openCards(openApp);
  const sent = requestsTo(page, 'DBC_ThreeFactorInstantPINGeneration');
  const done = /^PIN has been updated successfully/;
  // Each key is the bank's text and also the outcome that the loop expects. The second refusal
  // claims `success` and still has to be read as a refusal, so the status alone can't decide.
  const refusals: Record<string, object> = {
    'Too easy to guess.': { status: 'failure', code: '07' },
    'Card is inactive.': { status: 'success', code: '' },
  };
  // The successful round comes last, so that `sent.at(-1)` is the accepted request. Each round
  // needs the one before it to end at the menu.
  for (const outcome of [...Object.keys(refusals), done]) {
    await tap(page, 'Set/Reset PIN');
    await onScreen(page, 'DBC_InstantPinGeneration');
    // The pair without errors has to be last: it leads on to the authorisation, where there are no
    // PIN fields to fill.
    for (const [pin, again, errors] of [
      ['', '', ['Please enter a valid new PIN.', 'Please verify new PIN.']],
      ['123', '', ['Please enter 4 digit new PIN.', 'Please verify new PIN.']],
      ['1234', '4321', ['The new PIN and confirmation PIN should be the same.']],
      ['7294', '7294', []],
    ] as const) {
      await page.locator('#Pin1').click();
      await page.keyboard.type(pin);
      await page.locator('#rePin1').click();
      await page.keyboard.type(again);
      await tap(page, 'Save');
      // A list demands exactly these alerts in this order, and an empty list demands none. Other
      // views stay in the document, so only the visible one is searched.
      await expect(page.locator('.view:visible').getByRole('alert')).toHaveText([...errors]);
      // After any error, even one about the confirmation alone, the customer starts again at the
      // first digit.
      if (errors.length > 0) await expect(page.getByLabel('Digit 1 of 4').first()).toBeFocused();
    }
    if (typeof outcome === 'string') {
      const transferresponse = { Response: { ...refusals[outcome], errorMessage: outcome } };
      const body = { threeFactorAuthRes: { loginResponse: { status: 'true' }, transferresponse } };
      desk.bank.orderFault(testId, 'DBC_ThreeFactorInstantPINGeneration', { body });
    }
    await authorise(page);
    await read(page, outcome);
    await onScreen(page, 'DebitCardMenu');
  }
  const { threeFactorAuthReq: request } = sent.at(-1);
  expect(request.TXN_Module_Alias).toBe('CARD_CONTROL_INSTANT_PIN_GENERATION');
  const { DebitCardNo, Pin } = request.Request['qzr:DebitCardPinSet'].CARDDET.CARDDETILAS;
  expect(DebitCardNo).toBe('************4321');
  // The PIN typed was 7294, and it must not be readable in what is sent. The card number above is
  // cut down to its last four digits as well.
  expect(Pin).not.toContain('7294');
});
