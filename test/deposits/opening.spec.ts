/*
 * Opens term, recurring and Twin Harvest deposits in the browser and compares what the screens say
 * with what is sent to the bank. Tests that look at requests start collecting them before the
 * first one leaves, then fill in the form, settle the nominee where the account needs one, accept
 * the terms and authorise. Unusual answers of the bank are ordered by test id ahead of the step
 * that asks for them, and the steps after that count on such an answer being used up. Assertions
 * pick requests by position, so an extra step that sends something shifts them.
 */
import type { Page } from '@playwright/test';
import { depositTerms } from '../../src/appconfig/bank/deposits.ts';
import type { RecurringParameters } from '../../src/bank/deposits.ts';
import { answered, demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import {
  alerts,
  authorise,
  changeGiven,
  enterDay,
  logIn,
  onScreen,
  pick,
  pressBack,
  read,
  tap,
  tick,
  turnTo,
} from '../hands.ts';

/**
 * Launches the menu entry by its label inside the page, picks the type and then waits for an
 * active account slide. Without that wait a step that turns the accounts or reads the source
 * account could run before they are drawn.
 */
async function openMenu(page: Page, entry: string, type: RegExp): Promise<void> {
  await page.evaluate((label) => fernlight.app.launchMenu(label), entry);
  await tap(page, type);
  await expect(page.locator('#FromAccRow .swiper-slide-active')).toBeVisible();
}

/**
 * Labels and values sit next to each other in these rows, so their text joins without a space: a
 * label Nominee with the value No reads as NomineeNo in the assertions.
 */
const rows = (page: Page) => page.locator('#orderRows');
/** Each kind of deposit has its own terms. */
async function readTerms(page: Page, kind: keyof typeof depositTerms): Promise<void> {
  await tap(page, 'Read the terms and conditions');
  await expect(page.getByText(depositTerms[kind])).toBeVisible();
  // The terms are left through the phone and not by a tap in the page. The callers then carry on
  // with the order they were about to confirm.
  await onPhone(page, (phone) => phone.leaveWebView());
}

/** What the customer reads before they confirm. */
const facts = (page: Page) => rows(page).locator('dd');

test('a term deposit is opened as the bank has checked it, with a registered nominee and a tax waiver', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  // Both services share one list in the order of sending. That is why the first entry is a check,
  // and why the last two are the final check and the order that followed it.
  const sent = requestsTo(page, 'DepositServiceValidator', 'DepositFDOpenThreeFacAuth');
  const receipts = requestsTo(page, 'DownloadTDEreceipt');
  await logIn(page);
  // Some types have no special deposits.
  await openMenu(page, 'Open TD', /^Senior/);
  await expect(page.getByRole('heading', { name: 'Open Senior Citizen Deposit' })).toBeVisible();
  await expect(page.getByRole('radio', { name: 'Special' })).toBeHidden();
  await expect(page.locator('#FromAccRow .swiper-slide')).toHaveCount(2);
  await pressBack(page);
  // Two offers with the same name differ in their days, so the option has to be picked by name and
  // tenure, as in "Monsoon, 1111 days". The second one prescribes a maturity instruction, which
  // narrows the choice further down to a single option.
  const SpecialDepositDetails = [
    { DEP_TYPE: 'Monsoon', DEP_TENURE: '444', MATURITY_INSTRUCTION: '' },
    { DEP_TYPE: 'Monsoon', DEP_TENURE: '1111', MATURITY_INSTRUCTION: '1' },
  ];
  // This has to be ordered before Domestic is tapped, because the answer decides whether the form
  // offers special deposits at all.
  desk.bank.orderFault(testId, 'TDSpecialDepositCheck', {
    body: { statusCode: '0', Response: { isSpecialDepoAvail: 'Y', SpecialDepositDetails } },
  });
  await tap(page, /^Domestic/);
  // Three characters are one too few. MGRB, with exactly four, passes below.
  await page.locator('#referral').fill('MGR');
  await tap(page, 'Proceed');
  // Given a list, the assertion wants exactly these alerts in this order, so one Proceed must
  // report the mistakes together instead of stopping at the first.
  await expect(alerts(page)).toHaveText([
    'Amount cannot be empty',
    'Please select the tenure',
    'Please select the maturity instruction',
    'Referral Code length should be minimum 4',
  ]);
  await page.locator('#referral').fill('MGRB');

  // Set while the deposit is still regular, these values stay in the form when Special hides them.
  // They test that the check for the special deposit leaves them out, and they come back with
  // Regular.
  await page.locator('#months').selectOption('121');
  await page.locator('#days').selectOption('30');
  await tick(page.getByRole('radio', { name: 'Special' }));
  await expect(page.locator('#months')).toBeHidden();
  await page.locator('#payout').selectOption('Monthly');
  await page.locator('#special').selectOption('Monsoon, 1111 days');
  // Picking the offer resets the payout, so the Monthly chosen a moment ago no longer counts.
  await expect(page.locator('#payout')).toHaveValue('0');
  await expect(page.locator('#instruction option')).toHaveText([/^Select/, 'Close on Maturity']);
  await page.locator('#instruction').selectOption('Close on Maturity');
  await page.locator('#amount').fill('500');
  await turnTo(page, 'FromAccRow', '50100087654321');
  const refusal = { depositValRes: { Status: '1', ErrorMessage: 'Not with this code.' } };
  // The refusal keeps the customer on the form, which lets the same form go on as a regular
  // deposit from the other account.
  desk.bank.orderFault(testId, 'DepositServiceValidator', { body: refusal });
  await tap(page, 'Proceed');
  await read(page, 'Not with this code.');
  // The months of a regular deposit don't prolong it.
  const special = { SpecialDepTypeTD: 'Monsoon', termMonths: '0', termDays: '1111' };
  expect(sent[0].depositValReq).toMatchObject({ ...special, fromAccNo: '50100087654321' });
  await page.locator('#FromAccRow .swiper').press('ArrowLeft');
  await tick(page.getByRole('radio', { name: 'Regular' }));
  await expect(page.locator('#months')).toHaveValue('121');
  await expect(page.locator('#instruction option')).toHaveCount(4);
  await page.locator('#instruction').selectOption('Close on Maturity');
  // A monthly payout takes one maturity instruction away, from four options to three including the
  // placeholder, and clears the one already chosen. It has to be selected again or Proceed would
  // complain.
  await page.locator('#payout').selectOption('Monthly');
  await expect(page.locator('#instruction option')).toHaveCount(3);
  await expect(page.locator('#instruction')).toHaveValue('');
  await page.locator('#instruction').selectOption('Close on Maturity');
  await page.locator('#referral').fill('MG ROAD BRANCH/ROHAN RAO');
  await page.locator('#remarks').fill('For school');
  // 1000.01 breaks both rules but brings up just the message about funds, so the balance is
  // compared before the decimals. 600.50 is covered by the account and fails for its decimals
  // alone.
  for (const [amount, text] of [
    ['1000.01', 'Insufficient funds in the source account'],
    ['600.50', 'Amount cannot be in decimals'],
  ]) {
    await page.locator('#amount').fill(amount);
    await tap(page, 'Proceed');
    await expect(alerts(page)).toHaveText(text);
  }
  await page.locator('#amount').fill('600');
  // The rates are opened in the middle of the form. Nothing is filled in again afterwards, so
  // Proceed works only if the form survived the detour.
  await tap(page, 'Interest rates');
  for (const [tab, rate] of [
    ['Domestic', '7.00'],
    ['Flexi', '6.75'],
    ['NRE', '7.10'],
    ['Seniors', '7.50'],
  ]) {
    await page.getByRole('tab', { name: tab }).click();
    await expect(page.getByRole('tabpanel')).toContainText(`1 to 3 years${rate}`);
  }
  await pressBack(page);
  await tap(page, 'Proceed');

  // Proceed leads from the form to the nominee. The three steps are repeated after a new check,
  // since the choice has to be made again there.
  const nameNominee = async () => {
    await tick(page.getByLabel('Yes', { exact: true }));
    await tick(page.getByLabel('Existing'));
    await tap(page, /^Rohan Rao/);
  };
  await nameNominee();
  await tap(page, 'Next');
  // The index counts from zero, so this is the eighth value: No while nothing is declared, and Yes
  // in the full list further down once the waiver is declared.
  await expect(facts(page).nth(7)).toHaveText('No');
  await expect(rows(page)).not.toContainText('TDS waived');
  await pressBack(page);
  await tick(page.getByLabel('Yes, I declare'));
  await expect(page.locator('#tds_name')).toHaveText('Asha Rao');
  await expect(page.locator('#tdsdec_text')).toHaveText(/^I do hereby declare/);
  // Going back twice ends at the form, where Proceed sends a new check whose answer may offer
  // something else.
  await pressBack(page);
  await pressBack(page);
  // A declaration for one deposit doesn't matter for another without a waiver.
  const unwaived = { depositValRes: { Status: '0', Response: {} } };
  // An empty Response offers no waiver. With nothing to declare, tapping the nominee leads
  // straight to the order, so no Next follows this time.
  desk.bank.orderFault(testId, 'DepositServiceValidator', { body: unwaived });
  await tap(page, 'Proceed');
  await nameNominee();
  await expect(rows(page)).toContainText('NomineeRohan Rao');
  await pressBack(page);
  await pressBack(page);
  // The ordered answer is used up, so this check offers the waiver again. The earlier Yes still
  // stands, but its declaration has not been accepted yet, and Next stops there until the box is
  // ticked.
  await tap(page, 'Proceed');
  await nameNominee();
  await tap(page, 'Next');
  await expect(page.getByText('Kindly accept the Declaration')).toBeVisible();
  await tick(page.getByLabel('I accept the declaration'));
  await tap(page, 'Next');
  await expect(facts(page)).toHaveText([
    ...[
      '₹ 600.00',
      'Domestic deposit',
      '50100012345678',
      '121 month(s) 30 day(s)',
      'Monthly',
      'Close on Maturity',
    ],
    ...['Rohan Rao', 'Yes', /./, /^31 Mar/, 'For school'],
  ]);
  await readTerms(page, 'term');
  await tap(page, 'Confirm');
  await expect(page.getByText('Please accept the Terms and Conditions.')).toBeVisible();
  await tick(page.getByLabel('I accept the terms'));
  // Taking the tick away has a message of its own, different from the one for confirming without
  // ever having ticked.
  await page.getByLabel('I accept the terms').uncheck();
  await expect(page.getByText('Please check the checkbox to continue')).toBeVisible();
  await tick(page.getByLabel('I accept the terms'));
  await tap(page, 'Confirm');
  // The status says success although the order is refused: the statusCode of 1 decides. Code that
  // looked at the status alone would announce an open deposit here.
  const closed = { applnResponse: { status: 'success', statusCode: '1', errorMessage: 'Not on a Sunday.' } };
  desk.bank.orderFault(testId, 'DepositFDOpenThreeFacAuth', answered(closed));
  await authorise(page);
  await read(page, 'Not on a Sunday.');
  await tap(page, 'Proceed');
  // After the refused order the nominee is tapped without choosing Yes and Existing again, while
  // the declaration and the terms need a fresh tick.
  await tap(page, /^Rohan Rao/);
  await tick(page.getByLabel('I accept the declaration'));
  await tap(page, 'Next');
  await tick(page.getByLabel('I accept the terms'));
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Deposit opened' })).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText('Your declaration is filed');
  // The sum fits simple interest at 7 % for the 121 months: 600 × 0.07 × 121 / 12 = 423.50 on top
  // of 600. The 30 extra days add nothing to it.
  await expect(page.locator('#result_rows')).toContainText('Maturity amount₹\u00a01,023.50');

  // The refused order lies further back in the list, so the last two entries belong to the attempt
  // that succeeded.
  const [{ depositValReq: checked }, { threeFactorAuthReq: order }] = sent.slice(-2);
  // The order must repeat the terms the bank has just checked. Comparing the two requests catches
  // a value that changes between check and order, which fixed expectations for one of them would
  // miss.
  for (const field of ['termMonths', 'payoutType', 'intPayoutFrequency', 'intCompoundingFrequency']) {
    expect(order.Request[field]).toBe(checked[field]);
  }
  // The same amount travels in two forms, 600.00 for the transaction and 600 as the deposit
  // amount. The birth date goes out as year, month and day without separators.
  expect(order).toMatchObject({
    nomineeAvailed: 'Y',
    tdsAvailed: 'Y',
    depoCatType: 'REGULAR_TD',
    TXN_Amt: '600.00',
    Request: {
      ReferralCode: 'MG ROAD BRANCH/ROHAN RAO',
      payoutType: '1',
      intPayoutFrequency: '4',
      termMonths: '121',
      termDays: '30',
      depositAmount: '600',
      payinNarration: 'For school',
      NoNomineeDec: 'No',
      nominee: {
        nomineeName: 'Rohan Rao',
        dateOfBirth: '19851121',
        flgBankCustomer: 'Y',
        nomCustomerID: '10234599',
        guardianName: '',
      },
    },
  });
  await tap(page, 'Download receipt');
  // The tap returns before the request has necessarily been recorded, so the list is polled
  // instead of read once.
  await expect.poll(() => receipts).toHaveLength(1);
});

test('a recurring deposit is opened for a minor with a guardian, from the selected account', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'RDDepositServiceValidator', 'OpenRDThreeFacAuth');
  await logIn(page);
  await openMenu(page, 'Open RD', /^Normal RD/);
  // The list is changed while a form is open, so the test goes back and opens another type, whose
  // form is then built with the new list.
  await changeGiven(page, { StaffProdList: ['012'] });
  await pressBack(page);
  await tap(page, /^Sr/);
  await expect(page.getByRole('heading', { name: 'Open Sr.Citizen Normal RD' })).toBeVisible();
  // Hides the imported helper of the same name within this test. It presses one given key and
  // waits for the expected account, so the direction of the turn is tested too.
  const turnTo = async (key: 'ArrowLeft' | 'ArrowRight', account: string) => {
    await page.locator('#FromAccRow .swiper').press(key);
    await expect(page.locator('#FromAccRow .swiper-slide-active')).toContainText(account);
  };
  await tick(page.getByLabel(/staff member/));
  // 100001 also exceeds the balance that refuses 1001, yet the maximum is what gets reported. With
  // the staff box ticked the minimum is Rs.50, so 49 just misses it. The missing tenure is
  // reported along with the amount each time.
  for (const [amount, text] of [
    ['100001', 'Maximum deposit amount to be Rs.1,00,000.00'],
    ['1001', 'Insufficient funds in source account'],
    ['49', 'Minimum deposit amount to be Rs.50.00'],
  ]) {
    await page.locator('#amount').fill(amount);
    await tap(page, 'Proceed');
    await expect(alerts(page)).toHaveText([text, 'Please select the tenure']);
  }
  await turnTo('ArrowRight', '50100087654321');
  await expect(alerts(page)).toHaveCount(0);
  // On this account, without the staff box ticked, the minimum is Rs.100: 99 is refused and 100
  // passes.
  await page.locator('#amount').fill('99');
  await tap(page, 'Proceed');
  await expect(page.getByText('Minimum deposit amount to be Rs.100.00')).toBeVisible();
  await page.locator('#amount').fill('100');
  await page.locator('#months').selectOption('24');
  await tap(page, 'Proceed');
  // This account needs no nominee.
  await expect(rows(page)).toContainText('NomineeNo');
  await pressBack(page);
  await turnTo('ArrowLeft', '50100012345678');
  // Turning to another account empties the amount, because the limits and the balance it was
  // checked against belonged to the one before.
  await expect(page.locator('#amount')).toHaveValue('');
  await expect(page.getByLabel(/staff member/)).toBeVisible();
  await page.locator('#amount').fill('100');
  await page.locator('#months').selectOption('24');
  await tap(page, 'Proceed');
  await tick(page.getByLabel('Yes', { exact: true }));
  await tick(page.getByLabel('New'));
  await read(page, /^Nomination can be made/);
  // This birth date makes the nominee a minor, which is what brings up the guardian's fields
  // filled in below. It goes to the bank as 20200309.
  await enterDay(page, 'nomineeBirth', '09-Mar-2020');
  // Nominee and guardian have the same fields under different id prefixes, so one loop fills both.
  // The space in the PIN is typed on purpose: the order carries 570001.
  for (const [who, name, relation] of [
    ['nominee', "Diya D'Souza", 'Daughter'],
    ['guardian', 'Rohan Rao', 'Father'],
  ]) {
    await page.locator(`#${who}Name`).fill(name);
    await pick(page, `${who}Relation`, relation);
    await page.locator(`#${who}Line1`).fill('#12, MG Road');
    await pick(page, `${who}State`, 'Karnataka');
    await pick(page, `${who}City`, 'Mysuru');
    await page.locator(`#${who}Pin`).fill('570 001');
  }
  await tap(page, 'Next');
  // A customer who corrects something in the form finds the nominee as they left them.
  await pressBack(page);
  await pressBack(page);
  await tap(page, 'Proceed');
  await tap(page, 'Next');
  await expect(facts(page)).toHaveText([
    '₹ 100.00',
    'Sr.Citizen NormalRD',
    '50100012345678',
    '24 month(s)',
    "Diya D'Souza",
  ]);
  await tick(page.getByLabel('I accept the terms'));
  await tap(page, 'Confirm');
  // Code 2 with an account number means a partial success: the deposit exists, but its nominee was
  // not recorded. The customer must see both, so the success heading stands beside a nominee
  // marked as not registered.
  const missing = { status: 'success', statusCode: '2', errorMessage: '' };
  const response = { accountNo: '50300099/1', externalReferenceNo: 'RD7', interestRate: '7.00' };
  const partly = answered({ rdResponse: { ...missing, response } });
  desk.bank.orderFault(testId, 'OpenRDThreeFacAuth', partly);
  await authorise(page);
  await read(page, /^Your deposit is open, but its nominee/);
  await expect(page.getByRole('heading', { name: 'Recurring Deposit Opened Successfully' })).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText('Reference numberRD7');
  await expect(page.locator('#result_rows')).toContainText('50300099/1');
  await expect(page.locator('#result_rows')).toContainText('NomineeNot registered');

  const kind = { CatType: 'SR_CITIZEN_RD', SubCatType: 'SRD' };
  // The first request collected is already the one for 100.00 from the second account, so the
  // amounts refused earlier on the form never reached the bank.
  expect(sent[0].RDServiceValReq).toMatchObject({ ...kind, CASANo: '50100087654321', Amount: '100.00' });
  expect(sent.at(-1).threeFactorAuthReq.Request).toMatchObject({
    ...kind,
    CasaAccountNumber: '50100012345678',
    InstalAmount: '100.00',
    tdsWaiverFlag: 'N',
    nominee: {
      nomineeName: "Diya D'Souza",
      dateOfBirth: '20200309',
      relAcctHolderId: '4',
      state: 'Karnataka',
      country: 'IN',
      zip: '570001',
      nomLine1: '#12, MG Road',
      flgBankCustomer: 'N',
      flgNomineeNameDisplay: 'Y',
      guardianName: 'Rohan Rao',
      guardianRelNominee: '1',
      guardianCity: 'Mysuru',
    },
  });
});

test('each kind of recurring deposit has its own accounts', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'RDDepositServiceValidator');
  await logIn(page);
  // The missing address brings up a notice between launching the menu and choosing a type. The
  // helper openMenu leaves no room to read it, so its steps are done by hand here.
  desk.bank.phone(testId).customer.email = '';
  await page.evaluate(() => fernlight.app.launchMenu('Open RD'));
  await read(page, /^The bank doesn't have your e-mail address/);
  await tap(page, /^Normal RD/);
  // An empty change leaves the parameters alone and just returns them. The accounts are wrapped
  // one by one as lists; at least two are needed, or the destructuring in the loop below fails.
  const { DOMESTIC_RD_ACC: accounts = [] } = await changeGiven<RecurringParameters>(page, {});
  const [first, second] = accounts.map((account) => [account]);
  // The two accounts alternate from type to type. A form that kept the list of the type before
  // would send the wrong account and be noticed.
  const types = [
    ['NRE RD', 'NRE_RD', first],
    ['NRO RD', 'NRO_RD', second],
    ['Staff Flexi RD', 'STAFF_RD', first],
    ['Sr.Citizen FlexiRD', 'SR_CITIZEN_RD', second],
  ] as const;
  await changeGiven<RecurringParameters>(page, {
    DepositCatList: [{ subCategory: types.map(([type, Value]) => ({ type, Value })) }],
    ...{ NRE_TD_ACC: first, NRO_TD_ACC: second, STAFF_TD_ACC: first, SR_CITIZEN_TD_ACC: second },
  });
  for (const [type, CatType, [{ Accountno }]] of types) {
    await pressBack(page);
    await tap(page, new RegExp(`^${type}`));
    await page.locator('#amount').fill('100');
    await page.locator('#months').selectOption('24');
    // A refused check leaves the form open, so one step back at the top of the next round reaches
    // the list of types again.
    const refusal = { RDServiceValRes: { Status: '1', ErrorMessage: 'Not on a Sunday.' } };
    desk.bank.orderFault(testId, 'RDDepositServiceValidator', { body: refusal });
    await tap(page, 'Proceed');
    await read(page, 'Not on a Sunday.');
    expect(sent.at(-1).RDServiceValReq).toMatchObject({ CatType, CASANo: Accountno });
  }
});

test('another try after a refusal finds the form as it was filled in', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openMenu(page, 'Open RD', /^Normal RD/);
  await changeGiven(page, { StaffProdList: ['012', '087'] });
  // This account needs no nominee.
  await page.locator('#FromAccRow .swiper').press('ArrowRight');
  await expect(page.locator('#FromAccRow .swiper-slide-active')).toContainText('50100087654321');
  await tick(page.getByLabel(/staff member/));
  // 60 lies below the Rs.100 that others must pay and passes thanks to the staff box. When the
  // second Proceed accepts it again, that box must have been kept as well.
  await page.locator('#amount').fill('60');
  await page.locator('#months').selectOption('24');
  await page.locator('#referral').fill('MGRB');
  await tap(page, 'Proceed');
  await tick(page.getByLabel('I accept the terms'));
  await tap(page, 'Confirm');
  const refusal = { applnResponse: { status: 'failure', statusCode: '1', errorMessage: 'Not on a Sunday.' } };
  desk.bank.orderFault(testId, 'OpenRDThreeFacAuth', answered(refusal));
  await authorise(page);
  await tap(page, 'Try again');
  await expect(page.locator('#months')).toHaveValue('24');
  await tap(page, 'Proceed');
  await expect(rows(page)).toContainText('60.00');
  await readTerms(page, 'recurring');
  await tick(page.getByLabel('I accept the terms'));
  await tap(page, 'Confirm');
  await authorise(page);
  // 24 months from now end two calendar years later. 24 instalments of 60 make 1,440, and 7 % of
  // that is 100.80, which gives 1,540.80.
  const year = new Date().getFullYear();
  await expect(page.locator('#result_rows')).toContainText(
    new RegExp(`Begins on.* ${year}Rate.*Maturity date.* ${year + 2}Maturity amount₹\\s1,540.80`),
  );
  await tap(page, 'Service requests');
  await onScreen(page, 'ServiceRequests');
});

test('a Twin Harvest deposit costs what the bank has calculated; without an answer it is not ordered twice', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'TwinHarvestDepositThreefactorAuth');
  desk.bank.phone(testId).customer.pan = '';
  await logIn(page);
  await page.evaluate(() => fernlight.app.launchMenu('Twin Harvest'));
  await read(page, /^The bank doesn't have your PAN/);
  await tap(page, /^Normal/);
  await expect(page.locator('#notes')).toContainText('2. The interest is paid together');
  // The customer chooses what is paid out at the end and the bank works out the price. For 5000.00
  // after a year at 7 % that is about 4,672, more than the account holds.
  await page.locator('#maturityValue').selectOption('5000.00');
  await tap(page, 'Calculate');
  await tap(page, 'Proceed');
  await read(page, 'Insufficient funds in the source account');
  // Another maturity amount has another price.
  await page.locator('#maturityValue').selectOption('500.00');
  await tap(page, 'Calculate');
  // 500 / 1.07 is 467.2897, cut to 467.28 and not rounded to 467.29. The first two limits below
  // lie 0.01 to either side of it, so a rounded price would pass the minimum of 467.29.
  await expect(page.locator('#calculation')).toContainText('467.28');
  for (const [TVHLimitRes, text] of [
    [{ minAmt: '467.29' }, 'Minimum Principal value to be Rs.467.29'],
    [{ maxAmt: '467.27' }, 'Maximum Principal value to be Rs.467.27'],
    [{ minTerm: '13' }, 'Minimum Deposit Tenor 13month(s)'],
    [{ maxTerm: '11' }, 'Maximum Deposit Tenor 11month(s)'],
  ] as const) {
    await changeGiven(page, { TVHLimitRes });
    await tap(page, 'Proceed');
    await read(page, text);
  }
  // A missing limit refuses no amount.
  await changeGiven(page, { TVHLimitRes: {} });
  // A new tenure makes the calculated price invalid, so Proceed disappears until the bank has
  // calculated again. The limits had to be emptied first: the last one, 11 months, would refuse
  // these 24.
  await page.locator('#months').selectOption('24');
  await expect(page.getByRole('button', { name: 'Proceed' })).toBeHidden();
  await tap(page, 'Calculate');
  const closed = { statusCode: '1', errorMessage: 'Not after 8 pm.' };
  desk.bank.orderFault(testId, 'TwinHarvestInquiry', { body: { TVHInquiryRes: closed } });
  await tap(page, 'Proceed');
  await read(page, 'Not after 8 pm.');
  await page.locator('#referral').fill('MGRB');
  await tap(page, 'Proceed');
  await tap(page, 'Next');
  // Naming no nominee takes an explicit No and then a second confirmation. Leaving the question
  // open is not enough.
  await read(page, 'Please choose the nomination facility to be availed.');
  await tick(page.getByLabel('No', { exact: true }));
  await tap(page, 'Next');
  await read(page, 'Would you like to open the deposit without a nominee?');
  // The bank has calculated 438.596...
  await expect(facts(page)).toHaveText([
    ...['₹ 438.59', 'Normal TVH', '50100012345678', '24 Month(s)', '7.00 %'],
    ...[new RegExp(` ${new Date().getFullYear() + 2}$`), '₹ 500.00', 'No'],
  ]);
  await readTerms(page, 'combined');
  await tick(page.getByLabel('I accept the terms'));
  await tap(page, 'Confirm');
  const refusal = { applnResponse: { status: 'success', statusCode: '1', errorMessage: 'Not on a Sunday.' } };
  desk.bank.orderFault(testId, 'TwinHarvestDepositThreefactorAuth', answered(refusal));
  await authorise(page);
  await expect(page.getByText('Not on a Sunday.')).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText('Amount₹\u00a0438.59');
  // 500 / 1.14 is cut to 438.59 here too, so the order carries the very amount the customer has
  // read. Declining a nominee shows up twice, in the declaration and in the flag.
  expect(sent[0].threeFactorAuthReq.Request).toMatchObject({
    CatType: 'NORMAL_TVH',
    maturityAmount: '500',
    depositAmount: '438.59',
    NoNomineeDec: 'Yes',
    nomineeFlag: 'N',
  });

  // The price may have changed by then.
  const response = { prinValue: '438.6', interestRate: '7.00', maturityDate: '' };
  // Going back to the form asks for the price again, so the new one is ordered before the tap. It
  // comes with one decimal and is shown with two, as 438.60.
  desk.bank.orderFault(testId, 'TwinHarvestDepositCalculator', { body: { statusCode: '0', response } });
  await tap(page, 'Try again');
  await expect(page.locator('#months')).toHaveValue('24');
  await expect(page.locator('#calculation')).toContainText('438.60');
  await tap(page, 'Proceed');
  await tick(page.getByLabel('No', { exact: true }));
  await tap(page, 'Next');
  await read(page, /without a nominee/);
  await tick(page.getByLabel('I accept the terms'));
  await tap(page, 'Confirm');
  desk.bank.orderFault(testId, 'TwinHarvestDepositThreefactorAuth', 'silence');
  await authorise(page);
  await read(page, /^The bank's answer didn't reach your phone/);
  await onScreen(page, 'LandingPage');
  // The refused order and the unanswered one make two. A third would mean that the app had
  // repeated an order whose outcome it doesn't know.
  expect(sent).toHaveLength(2);
});
