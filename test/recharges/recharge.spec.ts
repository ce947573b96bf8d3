/*
 * Drives the recharge form in a browser, for mobile numbers and DTH, after login and before it.
 * The functions at the top bring the customer to the form and take plans; the tests fill in
 * fields, confirm, authorise and compare the messages on the page and the requests collected by
 * requestsTo with what was entered. A test orders a fault from the bank under its own testId just
 * ahead of the step that sends the request, so moving such a line changes which request fails.
 */
import type { Page } from '@playwright/test';
import { choose } from '../billers/hands.ts';
import { answered, demoUser, expect, holdAnswer, onPhone, requestsTo, test } from '../desk.ts';
import {
  authorise,
  isAnswered,
  isReady,
  logIn,
  onScreen,
  open,
  pressBack,
  read,
  seeTitle,
  tap,
  turnTo,
} from '../hands.ts';

/**
 * Looks only at the current page, so a field of the same name on another page of the document
 * can't be filled by mistake. Without exact, Playwright would also accept a longer name that
 * contains the text: "Operator" would fit "Operator name".
 */
const field = (page: Page, name: string) =>
  page.locator('.pt-page-current').getByRole('textbox', { name, exact: true });

async function openRecharge(page: Page): Promise<void> {
  await page.evaluate(() => fernlight.app.launchRecharge());
  await onScreen(page, 'FavoriteRecharges');
  await tap(page, 'New recharge');
  await onScreen(page, 'MobileRecharge');
}

/** The next form asks the bank again which accounts may pay. */
const forgetPayers = (page: Page): Promise<void> =>
  page.evaluate(() => {
    // This function runs in the browser, where the test's imports don't exist. So it takes the
    // module from the app's loader by its path; the type after "as" is gone by then and loads
    // nothing.
    const relations = loader.modules[
      './src/shell/accounts/relations.ts'
    ] as typeof import('../../src/shell/accounts/relations.ts');
    relations.payingRelations.forget();
  });

/**
 * Waits for the login screen instead of going there, so the caller must already be on the way to
 * it, for instance with the back key.
 */
async function openBeforeLogin(page: Page): Promise<void> {
  await onScreen(page, 'Login');
  const services = page.getByRole('navigation', { name: 'Without logging in' });
  await services.getByRole('button', { name: 'Recharge' }).click();
  await onScreen(page, 'Pre_mobileRecharge');
}

/**
 * A text needs to be only a part of the button's name: "1,000.00" finds the plan of that price.
 * The dialog must be gone before the caller goes on with the form.
 */
async function takePlan(page: Page, plan: string | RegExp): Promise<void> {
  await tap(page, 'Plans');
  await page.getByRole('dialog').getByRole('button', { name: plan }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

test('ten digits bring up the operator, a plan fills in its amount, and a favourite the whole form', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(
    page,
    'DIZOperatorDetails',
    'DIZValidateInstaPayment',
    'DIZRechargethreefactorAuth',
  );
  await logIn(page);
  await openRecharge(page);
  // The country code and the space are dropped: the requests below carry 9745012345, and the
  // lookup of the operator gets the first five digits, 97450.
  await field(page, 'Mobile number').fill('+91 97450 12345');
  await expect(field(page, 'Operator')).toHaveValue('Lehar Mobile');
  await expect(field(page, 'Amount')).toBeDisabled();
  await tap(page, 'Plans');
  const plans = page.getByRole('dialog').getByRole('button', { name: /^₹/ });
  await expect(plans).toHaveText([/^₹\s199\.00/, /^₹\s1,000\.00/]);
  await plans.first().click();
  await expect(field(page, 'Amount')).toHaveValue('199.00');
  // The price of a plan can't be changed, but counts like what the customer has typed.
  const ink = await field(page, 'Mobile number').evaluate((input) => getComputedStyle(input).color);
  await expect(field(page, 'Amount')).toHaveCSS('color', ink);
  // Another operator has its own plans.
  await choose(page, 'Operator', 'Vayu Mobile');
  // Coming back to the first operator shows that 199.00 was dropped, not kept aside for it.
  await choose(page, 'Operator', 'Lehar Mobile');
  await expect(field(page, 'Amount')).toHaveValue('');
  await takePlan(page, '1,000.00');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('Lehar Mobile (JIOPRE)PlanUnlimited calls, 1.5 GB');
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Payment Successful' })).toBeVisible();
  await tap(page, 'Add to favourites');
  await read(page, 'Saved to your favourites.');

  // The requests come in the order of lookup, check and payment. An empty rest proves that neither
  // the two changes of operator nor the second look at the plans asked DIZOperatorDetails again.
  const [detected, checked, { threeFactorAuthReq: paid }, ...more] = sent;
  expect(more).toEqual([]);
  expect(detected.BillDeskReqHeader.operatorseriesid).toBe('97450');
  const number = { parameter_name: 'Mobile Number', value: '9745012345' };
  const details = [{ parameter_name: 'Plan Id', value: 'P1000' }];
  expect(checked.BillDeskReqBody).toMatchObject({
    billerid: 'JIOPRE',
    authenticators: [number, { parameter_name: 'Id', value: 'P1000' }],
    additional_validation_details: details,
    payment_amount: '1000.00',
  });
  // The payment differs from the check: each authenticator gets a place in seq, counted from "1",
  // and "Id" carries 1000 instead of P1000, while the details still hold P1000. toMatchObject
  // ignores further properties, but a list must have exactly these entries.
  expect(paid).toMatchObject({
    additionalData: {
      OperatorName: 'JIOPRE',
      billerid: 'JIOPRE',
      RchLabel: 'Mobile Number',
      authenticators: [
        { ...number, seq: '1' },
        { parameter_name: 'Id', value: '1000', seq: '2' },
      ],
      additional_validation_details: details,
    },
    TXN_Amt: '1000.00',
    TXN_Module_Alias: 'BILL_PAY_RECHARGE_MOB',
  });

  await tap(page, 'Done');
  await onScreen(page, 'FavoriteRecharges');
  await tap(page, /^Past recharges/);
  await onScreen(page, 'RechargeTransactions');
  await expect(page.locator('#pastRecharges_list_div')).toContainText(
    /9745012345.*Reference number RCH\d+Paid from \d+/,
  );
  await open(page, 'Favourites');
  // The form doesn't wait for the accounts.
  await forgetPayers(page);
  // The accounts had to be forgotten first: if they were still remembered, opening the form would
  // send no such query, and nothing would fail. The number and the operator of the favourite must
  // be there in spite of the message.
  desk.bank.orderFault(testId, 'RelationTypeVal_Query', { code: 'REX_0' });
  await tap(page, /recharge/);
  await onScreen(page, 'MobileRecharge');
  await read(page, /temporarily unavailable/);
  await expect(field(page, 'Mobile number')).toHaveValue('9745012345');
  await expect(field(page, 'Operator')).toHaveValue('Lehar Mobile');
  // The plan may be gone.
  await expect(field(page, 'Amount')).toHaveValue('');
  // The operator belonged to that number.
  await field(page, 'Mobile number').fill('97450');
  await expect(field(page, 'Operator')).toHaveValue('');
  await onPhone(page, (phone) => phone.pressBack());
  await onScreen(page, 'FavoriteRecharges');

  // A failure with a message of its own leaves the customer on the form, with the number filled
  // in. Without errorMessage, as ordered further down, the customer reads a general message and
  // lands on the home page.
  const closed = { status: 'failure', errorMessage: 'Closed today.' };
  desk.bank.orderFault(testId, 'BillerFetchAPI', { body: { BBPSInitResp: closed } });
  await tap(page, /^Lehar Mobile/);
  await read(page, 'Closed today.');
  await expect(field(page, 'Mobile number')).toHaveValue('9745012345');
  await isReady(page);
  await onPhone(page, (phone) => phone.pressBack());
  await onScreen(page, 'FavoriteRecharges');

  // A customer who is sent home has nothing left to wait for.
  await forgetPayers(page);
  // Begins a new list after the accounts were forgotten, so a form that still wanted them would
  // show up here. The list is compared only after isReady, since a request yet to come would be
  // missed before.
  const asked = requestsTo(page, 'RelationTypeVal_Query');
  desk.bank.orderFault(testId, 'BillerFetchAPI', { body: { BBPSInitResp: { status: 'failure' } } });
  await tap(page, /^Lehar Mobile/);
  await read(page, /technical problem/);
  await onScreen(page, 'LandingPage');
  await isReady(page);
  expect(asked).toEqual([]);
});

test('the form asks for what the operator needs, and says what is wrong', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const plans = requestsTo(page, 'DIZRetreiveRechargePlans');
  const checked = requestsTo(page, 'DIZValidateInstaPayment');
  await logIn(page);
  await openRecharge(page);
  // Compares the whole list of alerts, so a message too many, too few or out of order fails as
  // well.
  const faults = async (...texts: string[]) => {
    await tap(page, 'Proceed');
    await expect(page.getByRole('alert')).toHaveText(texts);
  };
  await faults(
    'Please enter a valid 10 digit Mobile Number.',
    'Please select operator name.',
    'Please enter recharge amount.',
  );
  // The fault meets the first attempt to fetch the operator, and isAnswered lets it be used up.
  // Emptying the field then makes the same number count as a new entry, and the second attempt
  // brings Setu Mobile.
  desk.bank.orderFault(testId, 'BillerFetchAPI', { code: 'REX_0' });
  await field(page, 'Mobile number').fill('9445012345');
  await isAnswered(page);
  await field(page, 'Mobile number').fill('');
  await field(page, 'Mobile number').fill('9445012345');
  await expect(field(page, 'Operator')).toHaveValue('Setu Mobile');
  // An empty amount and 0 are told apart: the first is asked for, the second is called invalid.
  // The circle joins the faults only now, because it is this operator that needs one.
  await field(page, 'Amount').fill('0');
  await faults('Please select circle name.', 'Please enter a valid recharge amount.');
  await choose(page, 'Circle', 'Tamil Nadu');
  // One plan as a bare object instead of a list, with its price as a number, no description and no
  // talktime. The dialog must still offer it as ₹ 199.00 with "Talktime: NA".
  const plan = { planid: 'P199', plan_category_name: 'Data', amount: 199, plan_description: null };
  desk.bank.orderFault(testId, 'DIZRetreiveRechargePlans', {
    body: { BillDeskRes: { StatusCode: 200, Response: plan } },
  });
  await takePlan(page, /^₹\s199\.00\s*Talktime: NA/);
  expect(plans[0].BillDeskReqHeader).toMatchObject({ billerid: 'SETP', circle_name: 'Tamil+Nadu' });
  // The price of a plan would buy something else in another circle.
  await choose(page, 'Circle', 'Karnataka');
  await expect(field(page, 'Amount')).toHaveValue('');
  // With another amount than its price, a plan isn't what the customer buys.
  await takePlan(page, /199.00/);
  await field(page, 'Amount').fill('150');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toHaveText(/150\.00.*CircleKarnatakaPay from/);
  // The plan cost 199.00 and 150 was typed, so "Id" goes out without a value. toContainEqual would
  // refuse the entry if it still carried a plan.
  expect(checked[0].BillDeskReqBody.authenticators).toContainEqual({ parameter_name: 'Id' });
  await pressBack(page);

  // If the bank can't find the operator of another number, the customer selects it.
  desk.bank.orderFault(testId, 'DIZOperatorDetails', { code: 'REX_0' });
  await field(page, 'Mobile number').fill('9745012345');
  await expect(field(page, 'Operator')).toHaveValue('');
  await isAnswered(page);
  await field(page, 'Amount').fill('150');
  const stranger = { BillDeskRes: { StatusCode: '200', Response: { billerid: 'NEWCO' } } };
  desk.bank.orderFault(testId, 'DIZOperatorDetails', { body: stranger });
  await field(page, 'Mobile number').fill('9745012346');
  await isAnswered(page);
  await expect(field(page, 'Amount')).toHaveValue('150.00');
  await choose(page, 'Operator', 'Lehar Mobile');
  // No answer isn't the same as no plans.
  desk.bank.orderFault(testId, 'DIZOperatorDetails', { code: 'REX_0' });
  // For Lehar Mobile, "Plans" asks DIZOperatorDetails here, so the fault is ordered for that
  // service and not for DIZRetreiveRechargePlans. The 150 typed before doesn't count for an
  // operator whose amounts come from plans, so "Proceed" asks for one.
  await tap(page, 'Plans');
  await read(page, /temporarily unavailable/);
  await faults('Please select recharge amount from recharge plans.');
  await takePlan(page, /199.00/);
  // The new number differs from 9745012346 in its last digit only. The plan's price is dropped all
  // the same, but the operator stays, though the lookup fails.
  desk.bank.orderFault(testId, 'DIZOperatorDetails', { code: 'REX_0' });
  await field(page, 'Mobile number').fill('9745012347');
  await expect(field(page, 'Amount')).toHaveValue('');
  await expect(field(page, 'Operator')).toHaveValue('Lehar Mobile');
  // It was selected for numbers that begin like this one.
  await isAnswered(page);
  // Ordered after isAnswered, so that the fault before it is used up. The number now begins with
  // 98450 instead of 97450, and the operator that was selected by hand goes.
  desk.bank.orderFault(testId, 'DIZOperatorDetails', { code: 'REX_0' });
  await field(page, 'Mobile number').fill('9845012347');
  await expect(field(page, 'Operator')).toHaveValue('');

  await page.getByRole('tab', { name: 'DTH' }).click();
  await faults(
    'Please select operator name.',
    'Please enter DTH account number.',
    'Please enter recharge amount.',
  );
  await page.getByRole('tab', { name: 'Mobile' }).click();
  await expect(field(page, 'Mobile number')).toHaveValue('');
  await page.getByRole('tab', { name: 'DTH' }).click();
  await field(page, 'DTH Account Number').fill('12345 67890');
  await choose(page, 'Operator', 'Akash Television');
  // Until an operator is selected the field has a general name; then it takes the operator's own.
  // What was typed moves along, without its space.
  await expect(field(page, 'Subscriber Number')).toHaveValue('1234567890');
  await field(page, 'Subscriber Number').fill('12345');
  await field(page, 'Amount').fill('100');
  await faults('Please enter your Subscriber Number of 10 digits.');
  await field(page, 'Subscriber Number').fill('1234567890');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('DTH Account Number1234567890');
  await onPhone(page, (phone) => phone.pressBack());
  await expect(field(page, 'Subscriber Number')).toHaveValue('1234567890');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  // The payment goes out during authorise, not at "Confirm", so there is still time to order the
  // fault here. After the refusal the customer is back on the form.
  desk.bank.orderFault(testId, 'DIZRechargethreefactorAuth', answered({ error: 'Closed at night.' }));
  await authorise(page);
  await read(page, 'Closed at night.');
  await expect(field(page, 'Subscriber Number')).toBeVisible();
});

test('a DTH recharge is paid, and paid again from its favourite', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'DIZRechargethreefactorAuth');
  await logIn(page);
  await openRecharge(page);
  await page.getByRole('tab', { name: 'DTH' }).click();
  await choose(page, 'Operator', 'Akash Television');
  await field(page, 'Subscriber Number').fill('1234567890');
  await field(page, 'Amount').fill('250');
  // The account is turned to once, yet both payments below must come from it.
  await turnTo(page, 'FromAccRow', '50100087654321');
  const pay = async () => {
    await tap(page, 'Proceed');
    await tap(page, 'Confirm');
    await authorise(page);
    await seeTitle(page, 'Payment Successful');
  };
  await pay();
  await tap(page, 'Add to favourites');
  await read(page, 'Saved to your favourites.');
  await tap(page, 'Done');
  await onScreen(page, 'FavoriteRecharges');
  // Only recharges are offered here.
  await expect(page.getByRole('button', { name: /₹/ })).toHaveText([/^Akash/, /^Vayu/]);
  await tap(page, /^Akash Television/);
  await onScreen(page, 'MobileRecharge');
  await expect(field(page, 'Subscriber Number')).toHaveValue('1234567890');
  await expect(field(page, 'Operator')).toHaveValue('Akash Television');
  await expect(field(page, 'Amount')).toHaveValue('250.00');
  // Another number doesn't make another favourite.
  await field(page, 'Subscriber Number').fill('1234567891');
  await pay();
  await expect(page.getByRole('button', { name: 'Add to favourites' })).toBeHidden();
  // The position in the list doubles as the last digit of the number: payment 0 is for 1234567890,
  // payment 1 for 1234567891. With no payment at all the loop would pass, so the count is checked
  // after it.
  for (const [last, { threeFactorAuthReq }] of sent.entries()) {
    expect(threeFactorAuthReq).toMatchObject({
      additionalData: {
        FromAcc: '50100087654321',
        RchLabel: 'DTH Account Number',
        authenticators: [{ parameter_name: 'Subscriber Number', value: `123456789${last}`, seq: '1' }],
      },
      TXN_Amt: '250.00',
      TXN_Module_Alias: 'BILL_PAY_RECHARGE_DTH',
    });
  }
  expect(sent).toHaveLength(2);
  // The next recharge begins without the favourite.
  await tap(page, 'New recharge');
  await expect(field(page, 'Mobile number')).toHaveValue('');
});

test('before login, a DTH recharge keeps to the limits of its operator; without an account there is none', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'ThreeFactorAuth_PreLoginServices', 'DIZPreLoginRechargeAuth');
  const openForm = async () => {
    await openBeforeLogin(page);
    await page.getByRole('tab', { name: 'DTH' }).click();
    await choose(page, 'Operator', 'Akash Television');
    await field(page, 'DTH Account Number').fill('1234567890');
  };
  await openForm();
  // Each amount misses a limit by 0.01: 99.99 is below 100.00 and 10000.01 above 10,000.00. The
  // 100 that follows is the lower limit itself and must pass.
  for (const [typed, fault] of Object.entries({
    '99.99': 'Minimum Payment amount to be Rs.100.00',
    '10000.01': 'Maximum Payment amount to be Rs.10,000.00',
  })) {
    await field(page, 'Amount').fill(typed);
    await tap(page, 'Proceed');
    await expect(page.getByRole('alert')).toHaveText([fault]);
  }
  await field(page, 'Amount').fill('100');
  // A success with an empty list of accounts: the customer is recognised, but there is nothing to
  // pay from, so the recharge is refused.
  const transferresponse = { status: 'success', AccountDet: [] };
  const body = { threeFactorAuthRes: { transferresponse } };
  desk.bank.orderFault(testId, 'ThreeFactorAuth_PreLoginServices', { body });
  await tap(page, 'Proceed');
  await authorise(page);
  await read(page, 'You are not allowed for this Recharge.');
  await openForm();
  await field(page, 'Amount').fill('100');
  await tap(page, 'Proceed');
  await authorise(page);
  await turnTo(page, 'FromAccRow', '50100087654321');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await seeTitle(page, 'Payment Successful');
  // The first entry is the proof that brought no account. Had an amount outside the limits reached
  // the bank, the positions would be shifted.
  const [, { threeFactorAuthReq: proof }, { threeFactorAuthReq: paid }] = sent;
  expect(proof).toMatchObject({ TXN_Module_Alias: 'PRE_RECHARGE_DTH' });
  expect(paid.BillDeskReqBody.payment_account).toMatchObject({ account_number: '50100087654321' });
  await tap(page, 'Done');
  await onScreen(page, 'Login');
});

test('a late operator replaces nothing that the customer has selected or typed, and "Proceed" waits for it', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openRecharge(page);
  await tap(page, 'Choose from your contacts');
  await expect(field(page, 'Mobile number')).toHaveValue('9845012345');
  await expect(field(page, 'Operator')).toHaveValue('Vayu Mobile');
  // The next contact has two numbers.
  await onPhone(page, (phone) => void phone.contacts.shift());
  await tap(page, 'Choose from your contacts');
  await page.locator('#picker').getByText('9880033344').click();
  await expect(field(page, 'Mobile number')).toHaveValue('9880033344');
  await isAnswered(page);
  // The answer is held back until release is called. Meanwhile the number is corrected, Tara
  // Mobile selected and 249 typed, so the answer comes after all three and may overwrite none of
  // them.
  let release = await holdAnswer(page, 'DIZOperatorDetails');
  await field(page, 'Mobile number').fill('9745012346');
  await field(page, 'Mobile number').fill('9745012345');
  await choose(page, 'Operator', 'Tara Mobile');
  await field(page, 'Amount').fill('249');
  release();
  await isAnswered(page);
  // Another last digit doesn't change the operator.
  await field(page, 'Mobile number').fill('9745012347');
  await isAnswered(page);
  await tap(page, 'Proceed');
  const rows = page.locator('#orderRows');
  await expect(rows).toContainText('Tara Mobile');
  await expect(rows).toContainText('249.00');
  await pressBack(page);

  // Nothing is selected by hand for this number, which begins with 98450. "Proceed" is tapped
  // while the operator is still unknown, and release must stay below that tap: with the answer
  // there already, nothing would show that the form waits.
  release = await holdAnswer(page, 'DIZOperatorDetails');
  await field(page, 'Mobile number').fill('9845012345');
  await field(page, 'Amount').fill('150');
  await tap(page, 'Proceed');
  release();
  await expect(rows).toContainText('Vayu Mobile');
  await expect(rows).toContainText('150.00');
});

test('before login the accounts appear after MPIN and OTP, and the tile works after every visit', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const service = 'DIZPreLoginRechargeAuth';
  const sent = requestsTo(page, 'ThreeFactorAuth_PreLoginServices', service);
  const accounts = page.locator('.pt-page-current #FromAccRow');
  // Goes as far as MPIN and OTP and leaves the outcome to the caller, since some proofs are
  // refused.
  const unlock = async () => {
    await openBeforeLogin(page);
    await field(page, 'Mobile number').fill('9845012345');
    await expect(field(page, 'Operator')).toHaveValue('Vayu Mobile');
    await field(page, 'Amount').fill('100');
    await expect(accounts).toBeHidden();
    await tap(page, 'Proceed');
    await authorise(page);
  };
  // The two statuses lead to different ends. "error" takes the customer back to the form with what
  // was typed; "failure" asks again, and a second authorise brings the accounts.
  const refuse = (status: string, error: string) => {
    const body = { threeFactorAuthRes: { transferresponse: { status, error } } };
    desk.bank.orderFault(testId, 'ThreeFactorAuth_PreLoginServices', { body });
  };
  refuse('error', 'Your accounts are closed.');
  await unlock();
  await read(page, 'Your accounts are closed.');
  await expect(field(page, 'Mobile number')).toHaveValue('9845012345');
  await page.getByRole('tab', { name: 'DTH' }).click();
  await field(page, 'DTH Account Number').fill('12345 67890');
  await expect(field(page, 'DTH Account Number')).toHaveValue('1234567890');
  await onPhone(page, (phone) => phone.pressBack());
  refuse('failure', 'Not now.');
  await unlock();
  await read(page, 'Not now.');
  await expect(page.getByText('To see your accounts, Asha')).toBeVisible();
  await authorise(page);
  await accounts.getByRole('button', { name: 'Show balance' }).click();
  await expect(accounts).toContainText('Avl Bal : ₹ 1,000.00');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await expect(page.getByRole('heading', { name: 'Payment Successful' })).toBeVisible();
  // Positions 0 and 1 are the two refused proofs, 2 is the one that succeeded and 3 the payment.
  expect(sent[2].threeFactorAuthReq).toMatchObject({
    TXN_Amt: '100.00',
    TXN_Module_Alias: 'PRE_RECHARGE_MOB',
  });
  expect(sent[3].threeFactorAuthReq).toMatchObject({
    PinNo: '2468',
    additionalData: { billerid: 'VAYP', subPaymentType: 'Mobile Recharge' },
    BillDeskReqBody: { payment_amount: '100.00', customer: { firstname: '', mobile: '9845012345' } },
  });
  await tap(page, 'New recharge');
  await expect(field(page, 'Mobile number')).toHaveValue('');
  await onScreen(page, 'Pre_mobileRecharge');
  await expect(accounts).toBeHidden();
  await onPhone(page, (phone) => phone.pressBack());

  // Leaving the page and the idle time-out both lock the accounts again.
  for (const leave of [
    () => onPhone(page, (phone) => phone.pressBack()),
    async () => {
      await onPhone(page, (phone) => phone.fireIdleTimer());
      await read(page, /the app was idle/);
    },
  ]) {
    await unlock();
    await expect(accounts).toBeVisible();
    await leave();
    await onScreen(page, 'Login');
    // The defaults make an emptied value and a missing one equal, as both mean that nothing is
    // left.
    expect(await page.evaluate(() => [Qzr.prelogin.mPin ?? '', Qzr.prelogin.custAccount ?? []])).toEqual([
      '',
      [],
    ]);
  }

  await unlock();
  await tap(page, 'Proceed');
  // The payment gets no answer, so it is open whether it went through; the customer is told to
  // look at the balance later, not that it failed. The login screen must then open the form again.
  desk.bank.orderFault(testId, service, 'silence');
  await tap(page, 'Confirm');
  await read(page, /your balance after the next login/);
  await openBeforeLogin(page);
});

test('before login, an OTP is good for the recharge that it was asked for', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  const proofs = requestsTo(page, 'ThreeFactorAuth_PreLoginServices');
  const paid = requestsTo(page, 'DIZPreLoginRechargeAuth');
  const rows = page.locator('#orderRows');
  await openBeforeLogin(page);
  await field(page, 'Mobile number').fill('9845012345');
  await expect(field(page, 'Operator')).toHaveValue('Vayu Mobile');
  await field(page, 'Amount').fill('10');
  await tap(page, 'Proceed');
  await authorise(page);
  await expect(page.locator('.pt-page-current #FromAccRow')).toBeVisible();
  // The changes add up, in this order: 900, then 9845012346, then Tara Mobile. Each has to cost
  // another authorise, even when the amount stays 900.
  for (const change of [
    () => field(page, 'Amount').fill('900'),
    () => field(page, 'Mobile number').fill('9845012346'),
    () => choose(page, 'Operator', 'Tara Mobile'),
  ]) {
    await change();
    await isAnswered(page);
    await tap(page, 'Proceed');
    await authorise(page);
    await expect(rows).toBeVisible();
    await pressBack(page);
  }
  // Nothing has changed since the last authorise, so the order appears without another. That makes
  // four proofs in the list below: the first for 10.00 and one after each change.
  await tap(page, 'Proceed');
  await expect(rows).toContainText('Mobile Number9845012346OperatorTara Mobile');
  await tap(page, 'Confirm');
  await expect(page.getByRole('heading', { name: 'Payment Successful' })).toBeVisible();
  expect(proofs.map(({ threeFactorAuthReq }) => threeFactorAuthReq.TXN_Amt)).toEqual([
    '10.00',
    '900.00',
    '900.00',
    '900.00',
  ]);
  expect(paid[0].threeFactorAuthReq.BillDeskReqBody).toMatchObject({
    payment_amount: '900.00',
  });
});
