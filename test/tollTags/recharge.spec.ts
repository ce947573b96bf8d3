/*
 * Moves money onto tags from an account, from another tag and through the page of a gateway, and
 * checks what customers see when an answer is refused, lost or late. A test usually picks a tag
 * with chooseVehicle, pays with confirmAmount and, after a login, authorise, then compares the
 * balances of the home with sums worked out from the bank's starting figures. Those balances
 * change with each payment, so the steps of a test depend on their order. The rule behind many of
 * them is that an unknown outcome leads to the balance, not to a second payment.
 */
import type { Page } from '@playwright/test';
import { tagsOf, vehicle } from '../../standin/bank/services/tollTags.ts';
import { expect, holdAnswer, onPhone, requestsTo, test } from '../desk.ts';
import {
  authorise,
  isReady,
  onScreen,
  open,
  partnerPage,
  pressBack,
  read,
  seeTitle,
  tap,
  turnTo,
} from '../hands.ts';
import { chooseVehicle, openTags, openTagsBeforeLogin } from './hands.ts';

/**
 * Shared by the recharge after a login and the transfer without one: both must name the balance as
 * the place to look.
 */
const unknown = /we don't know the outcome yet.*the balance of your FASTag/;
const fromTag = (page: Page) => page.getByRole('tab', { name: 'From another tag' }).click();
/** The tag selected for the recharge. */
const target = (page: Page) => page.locator('#chargedTag .swiper-slide-active');
/**
 * Finds the card by the number it contains and looks it up anew at each use, so a check waits
 * until the home shows the new balance.
 */
const balanceOf = (page: Page, number: string) =>
  page.locator('#tagVehicles .tag-card', { hasText: number }).locator('.amount');

/** Types the amount and confirms it. */
async function confirmAmount(page: Page, amount: string): Promise<void> {
  // Needs the open form of a recharge. After Confirm the way depends on who pays: MPIN and OTP
  // after a login, the gateway's page or the result without one.
  await page.getByLabel('Amount').fill(amount);
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
}

test('a tag is recharged from an account, and the home and the list show its new balance', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openTags(openApp);
  const sent = requestsTo(page, 'FASTagRechargeValidation', 'ThreeFactorAuth_FastagRecharge');
  // The sums of this test start here: 120 + 500 = 620, + 100 = 720, then three times 50 up to 870.
  await expect(balanceOf(page, 'KA05HB7719')).toHaveText('₹120.00');
  await chooseVehicle(page, 'KA05HB7719');
  // A customer who has only looked at the other tags pays from an account.
  await fromTag(page);
  // The customer has three tags, and the one to be recharged is not offered as a source.
  await expect(page.locator('#payingTag .plate:visible')).toHaveCount(2);
  await page.getByRole('tab', { name: 'From an account' }).click();

  // The limits are missed by one paisa each: 200000.01 is too much and 0.99 too little. Zero has a
  // text of its own.
  for (const [amount, text] of [
    ['0', 'Please enter a recharge amount.'],
    ['200000.01', 'You can recharge maximum upto ₹\u00a02,00,000.00'],
    ['0.99', 'You can recharge minimum of ₹\u00a01.00'],
  ]) {
    await page.getByLabel('Amount').fill(amount);
    await tap(page, 'Proceed');
    await expect(page.getByRole('alert')).toHaveText(text);
  }
  // The bank's own check comes before MPIN and OTP, and keeps the customer on the page.
  await turnTo(page, 'payingAccount', '50100087654321');
  // More than this account can pay, while the 500 that follow are accepted.
  await confirmAmount(page, '500.51');
  await read(page, 'Insufficient Balance in your account');
  await tap(page, 'Back');
  // A tag's balance doesn't matter for a payment from an account.
  const body = {
    FastTagRes: { Response: [{ STATUSCODE: '0' }, { WALLETBALANCE: { CURRENTBALANCE: '1' } }] },
  };
  // A balance of 1 would be far too low for 500 if the tag were the one that pays.
  desk.bank.orderFault(testId, 'FASTag_GetWalletBalance', { body });
  await confirmAmount(page, '500');
  await authorise(page);
  await seeTitle(page, 'FASTag recharged');
  // The issuer's check goes out before the order, so it is the last but one. It names the tag by
  // its ID, and its amount has no decimals, whereas the order says 500.00.
  expect(sent.at(-2).FastTagReq).toMatchObject({
    InterfaceId: 'FASTag_Topup',
    Request: { MOBILENUMBER: '9845012345', TAGID: '34161FA8203286142', AMOUNT: '500', CUSTOMERTYPE: '0' },
  });
  expect(sent.at(-1).threeFactorAuthReq).toMatchObject({
    TXN_Module_Alias: 'POST_FASTAG_RECHARGE_TOPUP',
    TXN_Amt: '500.00',
    Request: { PARAM2: '1', ACCOUNTNUMBER: '50100087654321', VEHICLE_NUM: 'KA05HB7719' },
  });
  // Kept from the result page, to be found again among the recharges of the home.
  const reference = (await page.getByText(/^FT\d+$/).textContent())!;
  // The earlier list shows the old balance, so no way leads back to it.
  await open(page, 'DematMenu');
  await pressBack(page);
  await onScreen(page, 'FASTagHome');
  await expect(balanceOf(page, 'KA05HB7719')).toHaveText('₹620.00');
  await page.getByRole('tab', { name: 'Recharges' }).click();
  await expect(page.getByText(reference)).toBeVisible();
  await page.getByRole('tab', { name: 'Tolls' }).click();
  // Leaves the home scrolled to the end of its tolls. After the lost answer further down, the
  // first card must be fully in view again.
  await page.locator('#tolls_list_div li').last().scrollIntoViewIfNeeded();
  await chooseVehicle(page, 'KA05HB7719');
  await expect(target(page)).toContainText('₹620.00');

  // Nobody knows whether this one was done: it leads to the balance, not back to another try.
  desk.bank.orderFault(testId, 'ThreeFactorAuth_FastagRecharge', 'silence');
  await confirmAmount(page, '100');
  await authorise(page);
  await read(page, unknown);
  await onScreen(page, 'FASTagHome');
  await expect(page.locator('#tagVehicles .tag-card').first()).toBeInViewport({ ratio: 1 });
  // The bank has carried out the order although its answer was lost: 620 + 100 = 720.
  await expect(balanceOf(page, 'KA05HB7719')).toHaveText('₹720.00');
  // Two orders, the 500 and the 100. The 500.51 was stopped by the check before it, and the lost
  // order was not repeated.
  expect(sent.filter((body) => 'threeFactorAuthReq' in body)).toHaveLength(2);

  // A customer who is back before the bank gets to the order must not take the old balance for its outcome.
  const orderAndGoTo = async (screen: ScreenId) => {
    await chooseVehicle(page, 'KA05HB7719');
    await confirmAmount(page, '50');
    await authorise(page);
    // Leaves without waiting for the result. The caller must have called holdAnswer before, or the
    // answer could arrive ahead of this move.
    await page.evaluate((id) => fernlight.util.launchScreen(id, 9), screen);
  };
  let answer = await holdAnswer(page, 'ThreeFactorAuth_FastagRecharge');
  await orderAndGoTo('FASTagRechargeVehicleList');
  const row = page.locator('#vehicle_classList_list_div').getByRole('button', { name: /^KA05HB7719/ });
  // The order is still held, so the list rightly shows the old balance at first.
  await expect(row).toContainText('₹720.00');
  answer();
  await read(page, /FASTag recharged/);
  // The list that is already open has to be refreshed by the late answer: 720 + 50 = 770.
  await expect(row).toContainText('₹770.00');
  await pressBack(page);
  await onScreen(page, 'FASTagHome');

  // The old balance may even be on its way to them when the order is answered.
  answer = await holdAnswer(page, 'ThreeFactorAuth_FastagRecharge');
  // Set before the first await in the handler, so that only one request for the vehicles is
  // delayed and the one that follows the order passes.
  let isLate = false;
  await page.route('**/middleware', async (route) => {
    const { interfaceId } = route.request().postDataJSON()?.fernlightHeader ?? {};
    if (isLate || interfaceId !== 'FASTag_VerifyCustomer') return route.fallback();
    isLate = true;
    // This answer still holds the old 770, because the order is released only after it has been
    // fetched. It is delivered last, once the recharge has been reported, and must not overwrite
    // the newer balance.
    const response = await route.fetch();
    answer();
    await read(page, /FASTag recharged/);
    await route.fulfill({ response });
  });
  await orderAndGoTo('FASTagHome');
  await onScreen(page, 'FASTagHome');
  // 770 + 50 = 820. With the delayed answer on the screen, it would still be 770.
  await expect(balanceOf(page, 'KA05HB7719')).toHaveText('₹820.00');

  // The form of the next recharge shows a balance too.
  answer = await holdAnswer(page, 'ThreeFactorAuth_FastagRecharge');
  await orderAndGoTo('FASTagHome');
  await onScreen(page, 'FASTagHome');
  // The next form is opened while the order before it is held, so it starts with 820 and has to
  // change to 870 by itself.
  await chooseVehicle(page, 'KA05HB7719');
  await expect(target(page)).toContainText('₹820.00');
  answer();
  await read(page, /FASTag recharged/);
  await expect(target(page)).toContainText('₹870.00');
});

test('money moves from one tag to another, never to the same one, even if the accounts are missing', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openTags(openApp);
  // Without accounts, the payment from an account has no Proceed, but the one from another tag
  // must still work.
  desk.bank.orderFault(testId, 'RelationTypeVal_Query', { code: 'REX_0' });
  await tap(page, 'Recharge');
  await tap(page, /^TN09C5530/);
  await read(page, /temporarily unavailable/);
  await expect(page.getByText("We couldn't load your accounts")).toBeVisible();
  await expect(page.getByRole('button', { name: 'Proceed' })).toBeHidden();
  await fromTag(page);
  await expect(target(page)).toContainText('TN09C5530');
  // Visible plates only, in the order of the customer's tags: KA01MJ4021, KA05HB7719, TN09C5530,
  // without the target.
  const sources = page.locator('#payingTag .plate:visible');
  await expect(sources).toHaveText(['KA01MJ4021', 'KA05HB7719']);
  await page.locator('#chargedTagList_list_div').press('ArrowLeft');
  await expect(target(page)).toContainText('KA05HB7719');
  // An account pays for the tag that was tapped in the list.
  await page.getByRole('tab', { name: 'From an account' }).click();
  // Going back to the accounts undoes the choice made with the arrow key and restores the tapped
  // tag.
  await expect(target(page)).toContainText('TN09C5530');
  await fromTag(page);
  await page.locator('#chargedTagList_list_div').press('ArrowLeft');
  await expect(target(page)).toContainText('KA05HB7719');
  await expect(sources).toHaveText(['KA01MJ4021', 'TN09C5530']);
  // Selecting another target keeps the selected source.
  const source = page.locator('#payingTag .swiper-slide-active');
  // Picks TN09C5530, which may be a source as long as the target is another tag. It has to stay
  // selected while the target moves to KA01MJ4021 and back.
  await page.locator('#payingTagList_list_div').press('ArrowRight');
  await expect(source).toContainText('TN09C5530');
  await page.locator('#chargedTagList_list_div').press('ArrowLeft');
  await expect(sources).toHaveText(['KA05HB7719', 'TN09C5530']);
  await expect(source).toContainText('TN09C5530');
  await page.locator('#chargedTagList_list_div').press('ArrowRight');
  await expect(sources).toHaveText(['KA01MJ4021', 'TN09C5530']);
  // From here on KA01MJ4021 pays for KA05HB7719.
  await page.locator('#payingTagList_list_div').press('ArrowLeft');
  await expect(source).toContainText('KA01MJ4021');

  // One paisa more than the paying tag holds.
  await page.getByLabel('Amount').fill('850.51');
  await tap(page, 'Proceed');
  await expect(page.getByRole('alert')).toHaveText('This tag has a balance of ₹\u00a0850.50.');
  // Taken from one tag and added to the other: 850.50 - 50.25 = 800.25, and 120.00 + 50.25 =
  // 170.25.
  await confirmAmount(page, '50.25');
  await authorise(page);
  await seeTitle(page, 'FASTag recharged');
  await expect(page.getByText(/can be used at the next toll plaza/)).toBeVisible();
  await tap(page, 'Done');
  await expect(balanceOf(page, 'KA05HB7719')).toHaveText('₹170.25');
  await expect(balanceOf(page, 'KA01MJ4021')).toHaveText('₹800.25');

  // Two customers who can't pay from a tag: a company, and somebody with a single tag.
  for (const [details, text] of [
    [{ CUSTOMERDETAILS: [{ CUSTOMERTYPE: '1' }] }, 'Corporate user is not allowed for tag to tag recharge'],
    [{ CUSTOMERDETAILS: [], VEHICLEDETAILS: [{ VEHICLENUMBER: 'KA01MJ4021' }] }, 'You have only one tag'],
  ] as const) {
    const Response = [{ STATUSCODE: '0' }, details];
    desk.bank.orderFault(testId, 'FASTag_VerifyCustomer', { body: { FastTagRes: { Response } } });
    // The home asks for the customer's details, so opening it first brings in the prepared ones
    // before the form needs them.
    await open(page, 'FASTagHome');
    await open(page, 'FASTagRecharge', { VEHICLENUMBER: 'KA01MJ4021' });
    await expect(page.getByText(/^Max\. ₹/)).toBeVisible();
    await page.getByLabel('Amount').fill('75');
    await fromTag(page);
    await read(page, text);
    // The refused choice falls back to the account and keeps the amount. The pattern fixes only
    // its beginning, since decimals may have been added.
    await expect(page.getByRole('tab', { name: 'From an account' })).toHaveAttribute('aria-selected', 'true');
    await expect(page.getByLabel('Amount')).toHaveValue(/^75/);
  }
  // The issuer knows the tags of a company by its mobile number.
  const checked = requestsTo(page, 'FASTagRechargeValidation');
  // Changed in the page while the form is open, so the next check must already be made for a
  // company: CUSTOMERTYPE '1', with the mobile number in place of the tag's ID.
  await page.evaluate(() => {
    Qzr.custDetails.custType = 'C';
  });
  await confirmAmount(page, '75');
  await expect.poll(() => checked).toHaveLength(1);
  expect(checked[0].FastTagReq.Request).toMatchObject({ CUSTOMERTYPE: '1', TAGID: '9845012345' });
});

test('the tapped tag gets the money, even if its vehicle has two tags', async ({ openApp, desk }, {
  testId,
}) => {
  // The tags are added before the app opens, so that its first list contains them.
  const { vehicles } = tagsOf(desk.bank.phone(testId));
  vehicles.push(vehicle('KA01MJ4021', 'REPLACEMENT', '4', '10', 'Bengaluru'));
  vehicles.push(vehicle('', 'UNNUMBERED', '4', '20', 'Bengaluru'));
  const page = await openTags(openApp);
  const sent = requestsTo(page, 'ThreeFactorAuth_FastagRecharge');
  await tap(page, 'Recharge');
  await tap(page, /UNNUMBERED/);
  // A tag without a vehicle number can't be chosen.
  await read(page, 'Please select vehicle');
  // Two rows begin with this number, so the balance of 10.00 is needed to tell them apart;
  // chooseVehicle would match both.
  await tap(page, /^KA01MJ4021.*₹\s?10\.00/);
  await expect(page.getByText(/^Max\. ₹/)).toBeVisible();
  await fromTag(page);
  await expect(target(page)).toContainText('REPLACEMENT');
  // The source is the other tag of the same vehicle. Comparing vehicle numbers instead of tag IDs
  // would leave it out.
  await confirmAmount(page, '50');
  await authorise(page);
  await seeTitle(page, 'FASTag recharged');
  await expect(page.locator('#result_rows')).toContainText(/Paid fromKA01MJ4021Its tag34161FA8203286141/);
  // Both sides are named by the IDs of the tags, as the vehicle number is the same for both.
  const order = { CREDIT_TAGID: 'REPLACEMENT', DEBIT_TAGID: '34161FA8203286141' };
  expect(sent[0].threeFactorAuthReq.Request).toMatchObject(order);
});

test('a customer without a login pays on the page of the gateway, and never twice', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openTagsBeforeLogin(openApp);
  const sent = requestsTo(page, 'TwoFactorPreFasTagPayment');
  await chooseVehicle(page, 'KA05HB7719');
  await confirmAmount(page, '99.99');
  // The way through the gateway has a higher minimum than the form: 99.99 is refused, 100 and more
  // pass.
  await read(page, 'Minimum transaction amount should be Rs.100.00');
  await tap(page, 'Back');

  // Nothing was paid yet, so a lost answer may be asked for again.
  desk.bank.orderFault(testId, 'TwoFactorPreFasTagPayment', 'unreachable');
  await confirmAmount(page, '100.50');
  await read(page, /./);
  // Otherwise, the session of a customer who takes long on the page would end there, with the payment.
  await page.evaluate(() => {
    // Leaves a mark on the body in place of starting a timer, so that the test can see the timer
    // being restarted when the page of the gateway opens.
    fernlight.plugin.startTimer = () => document.body.setAttribute('data-timer', 'restarted');
  });
  await tap(page, 'Confirm');
  await expect(page.locator('body')).toHaveAttribute('data-timer', 'restarted');
  // The bank can't tell yet: the page stays.
  desk.bank.orderFault(testId, 'PreFasTagPaymentRespCB', { body: {} });
  await partnerPage(page).getByRole('button', { name: 'Pay' }).click();
  await partnerPage(page).getByRole('button', { name: 'Pay' }).click();
  await seeTitle(page, 'FASTag recharged');
  await expect(page.locator('#result_rows')).toContainText('₹\u00a0100.50');
  expect(sent.at(-1).twoFactorAuthReq).toMatchObject({
    mobileNo: '9845012345',
    stageName: 'PreFASTagRecharge',
    otpRequest: { Request: { OTP_Service: 'Authentication', GenerateOTP: '' } },
    Request: { FastTagReq: { PARAM1: '2', InterfaceId: 'FASTag_Topup', Request: { AMOUNT: '100.5' } } },
  });
  await tap(page, 'Done');
  // The amount is added once, although Pay was tapped twice: 120.00 + 100.50 = 220.50.
  await expect(balanceOf(page, 'KA05HB7719')).toHaveText('₹220.50');

  await chooseVehicle(page, 'KA05HB7719');
  await confirmAmount(page, '100');
  await partnerPage(page).getByRole('button', { name: 'Fail' }).click();
  await seeTitle(page, 'FASTag not recharged');
  await expect(page.getByText('The payment was declined.')).toBeVisible();
  await tap(page, 'Try again');

  await expect(page.getByText(/^Max\. ₹/)).toBeVisible();
  // After a declined payment the form comes back with the amount already in it.
  await expect(page.getByLabel('Amount')).toHaveValue(/^100/);
  await confirmAmount(page, '100');
  await partnerPage(page).getByRole('button', { name: 'Close' }).click();
  await seeTitle(page, 'Payment not confirmed yet');
  // The payment may have gone through, so no button may offer to make it again.
  await expect(page.getByRole('button', { name: /Confirm|Try again/ })).toBeHidden();
  await onPhone(page, (phone) => phone.pressBack());
  await onScreen(page, 'PreFASTagHome');

  // A customer who has moved on hears of the payment, even on the page of the next one.
  const answer = await holdAnswer(page, 'PreFasTagPaymentRespCB');
  await chooseVehicle(page, 'KA05HB7719');
  await confirmAmount(page, '100');
  // The bank's word on this payment is held, so closing the page leaves its outcome open.
  for (const name of ['Pay', 'Close']) await partnerPage(page).getByRole('button', { name }).click();
  await open(page, 'PreFASTagHome');
  await chooseVehicle(page, 'TN09C5530');
  await confirmAmount(page, '200');
  const next = partnerPage(page).getByRole('button', { name: 'Pay' });
  // Waits until the page of the second payment is open, so that the news of the first one arrives
  // on top of it.
  await next.waitFor();
  answer();
  await read(page, /FASTag recharged/);
  await next.click();
  await seeTitle(page, 'FASTag recharged');
  // The result belongs to the second payment: 200, not the 100 reported in between.
  await expect(page.locator('#result_rows')).toContainText('₹\u00a0200.00');
});

test('the page of the gateway does not open for a customer who has moved on', async ({ openApp }) => {
  const page = await openTagsBeforeLogin(openApp);
  await chooseVehicle(page, 'KA05HB7719');
  // Holds the request for the payment until the customer has reached another screen, so the answer
  // is bound to come too late.
  await page.route('**/*', async (route) => {
    if (route.request().postData()?.includes('"TwoFactorPreFasTagPayment"')) {
      await page.evaluate(() => fernlight.util.launchScreen('PreFASTagVehicleInfo', 9));
      await onScreen(page, 'PreFASTagVehicleInfo');
    }
    await route.continue();
  });
  const answered = page.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes('"TwoFactorPreFasTagPayment"')),
  );
  await confirmAmount(page, '100');
  // Only when the answer has arrived in full can the missing page of the gateway prove something.
  await (await answered).finished();
  await onPhone(page, (phone) => phone.pressBack());
  await onScreen(page, 'PreFASTagHome');
  await expect(page.locator('iframe[name=webview]')).toHaveCount(0);
  // Leaving the home without a login asks first: No stays there, and Yes leads to the login.
  for (const [caption, screen] of [
    ['No', 'PreFASTagHome'],
    ['Yes', 'Login'],
  ]) {
    await pressBack(page);
    await read(page, /./, caption);
    await onScreen(page, screen);
  }

  await page.evaluate(() => fernlight.app.preFastag());
  await onScreen(page, 'PreFASTagOTP');
  await page.getByLabel('Mobile number').fill('98450');
  await tap(page, 'Continue');
  // The missing vehicle is reported in a popup and the short number is marked at its field, both
  // after one tap.
  await read(page, 'Please enter either Vehicle Registration Number or Vehicle Tag Id');
  await expect(page.getByRole('alert')).toHaveText('Please enter the valid Mobile Number.');
  // A tag ID is enough; the vehicle number stays empty.
  await page.getByLabel('Or tag ID').fill('34161FA8203286142');
  await page.getByLabel('Mobile number').fill('9845012345');
  await tap(page, 'Continue');
  await expect(page.getByLabel('OTP', { exact: true })).toBeVisible();
});

test('a transfer without a login whose answer says nothing leads to the balance', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openTagsBeforeLogin(openApp);
  // The OTP is accepted in these answers, so what the customer sees depends on transferresponse
  // alone.
  const answer = (transferresponse: object) => {
    const twoFactorAuthRes = { otpvalidateresponse: { status: 'success' }, transferresponse };
    desk.bank.orderFault(testId, 'TwoFactorPreFasTagPayment', { body: { twoFactorAuthRes } });
  };
  const order = async () => {
    await chooseVehicle(page, 'KA01MJ4021');
    await fromTag(page);
    await confirmAmount(page, '10');
  };
  // The bank's own success doesn't say that the issuer has done it either.
  for (const silent of [{ FastTagRes: { Response: [{ STATUSCODE: '7' }] } }, { status: 'success' }]) {
    // Neither an unexpected status code nor a plain success without the issuer's part tells the
    // outcome.
    answer(silent);
    await order();
    await read(page, unknown);
    await onScreen(page, 'PreFASTagHome');
  }
  const error = 'The service did not answer in time.';
  // The transfer itself is missing here and an error stands beside the accepted OTP. The customer
  // reads that text on the result page, without a way to try again.
  const twoFactorAuthRes = { otpvalidateresponse: { status: 'success' }, error };
  desk.bank.orderFault(testId, 'TwoFactorPreFasTagPayment', { body: { twoFactorAuthRes } });
  await order();
  await seeTitle(page, 'Payment not confirmed yet');
  await expect(page.getByText(`${error} The money may have left your account.`)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Try again' })).toBeHidden();
  await tap(page, 'Done');
  desk.bank.orderFault(testId, 'TwoFactorPreFasTagPayment', 'silence');
  await order();
  await read(page, unknown);
  await onScreen(page, 'PreFASTagHome');
  // 850.50 + 10 = 860.50: of the transfers so far, only the one with the lost answer reached the
  // tag. The prepared answers moved nothing.
  await expect(balanceOf(page, 'KA01MJ4021')).toHaveText('₹860.50');
  // The issuer refuses, or the bank does so for it.
  for (const FastTagRes of [
    { Response: [{ STATUSCODE: '1', STATUS: 'Blocked tag.' }] },
    { Status: '1', ErrorMessage: 'Blocked tag.' },
  ]) {
    // A refusal in the issuer's form and one in the bank's form must look the same to the
    // customer.
    answer({ FastTagRes });
    await order();
    await seeTitle(page, 'FASTag not recharged');
    await expect(page.getByText('Blocked tag.')).toBeVisible();
    await tap(page, 'Done');
  }
  // Collected from here on, so the first entry is the transfer that the bank carries out in the
  // ordinary way.
  const sent = requestsTo(page, 'TwoFactorPreFasTagPayment');
  await order();
  await expect(page.getByText(/can be used at the next toll plaza/)).toBeVisible();
  // The transfer has an InterfaceId of its own, but is sent under the same service name as the
  // check of a recharge.
  expect(sent[0].twoFactorAuthReq.Request.FastTagReq).toMatchObject({
    InterfaceId: 'FASTag_BalanceTransfer',
    serviceInterfaceName: 'FASTagRechargeValidation',
  });
});

test('toll tags opened by an OTP still close on an idle phone after a refused payment', async ({
  openApp,
}) => {
  const page = await openTagsBeforeLogin(openApp);
  await chooseVehicle(page, 'KA05HB7719');
  await confirmAmount(page, '100');
  // A refused payment leads back to the form. The idle timer has to work there again, although the
  // customer has just been on the page of the gateway.
  await partnerPage(page).getByRole('button', { name: 'Fail' }).click();
  await tap(page, 'Try again');
  await isReady(page);
  // Called without 'reminder', this is the end of the idle time itself, so the login follows.
  await onPhone(page, (phone) => phone.fireIdleTimer());
  await onScreen(page, 'Login');
});
