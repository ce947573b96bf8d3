/*
 * Follows customers through government schemes, insurance policies and partners' pages, from the
 * menu to the request the bank receives. `openService` brings a test to the right screen, `row`
 * reads a summary there, and `nameNominee` completes and submits the enrolment form. Replies
 * ordered from the bank replace one answer each, so the next request, such as a retry, gets the
 * usual one. The enrolment test relies on its order: the scheme it joins is first shown as not
 * joined and at the end as held.
 */
import type { Page } from '@playwright/test';
import { inDays } from '../../standin/bank/days.ts';
import { expect, onPhone, requestsTo, test } from '../desk.ts';
import {
  answer,
  authorise,
  daysOffered,
  enterDay,
  isReady,
  onScreen,
  openService,
  pick,
  pressBack,
  read,
  tap,
  tick,
  turnTo,
} from '../hands.ts';

/**
 * The list keeps growing during a test, so a second visit is seen by its length.
 */
const opened = (page: Page) => onPhone(page, (phone) => phone.opened);
/**
 * `hasText` matches part of a row, the value included, so the label must single out one visible
 * row; with several, the assertion fails.
 */
const row = (page: Page, label: string) =>
  page.locator('.pt-page-current .summary-row:visible', { hasText: label }).locator('dd');

const accident = 'Pradhan Mantri Suraksha Bima Yojana (PMSBY)';

/** The date of birth of a nominee who comes of age in so many days. */
function birthBefore18(days: number): string {
  const day = new Date();
  // Going back 18 years and then forward by `days` puts the 18th birthday that many days ahead.
  // With 0 the nominee comes of age today and is no minor; with 1 it happens tomorrow, so a
  // guardian is needed.
  day.setFullYear(day.getFullYear() - 18);
  day.setDate(day.getDate() + days);
  // British format gives '09 Mar 1990', and the hyphens turn it into '09-Mar-1990', the form in
  // which the date field is filled.
  return day
    .toLocaleDateString('en-GB', { day: '2-digit', month: 'short', year: 'numeric' })
    .replaceAll(' ', '-');
}

/** Fills in the rest of the form and submits it. */
async function nameNominee(page: Page): Promise<void> {
  // The date of birth, and the guardian of a minor, have to be entered before this runs, because
  // its last step submits the form.
  await page.locator('#nomineeName').fill('Meera Rao');
  await pick(page, 'nomineeRelation', 'Daughter');
  await page.locator('#nomineeLine1').fill('#12, MG Road');
  await pick(page, 'nomineeState', 'Karnataka');
  await pick(page, 'nomineeCity', 'Bengaluru');
  await page.locator('#nomineePin').fill('560001');
  await tap(page, 'Proceed');
}

test('a customer joins a scheme with a minor as nominee, and sees it afterwards', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openService(openApp, 'Government Scheme', 'GovernmentScheme');
  const sent = requestsTo(page, 'socialSecurityThreeFactorAuth');
  // The dots stand for the brackets around the short name, which would otherwise form a group in
  // the pattern.
  await tap(page, /^Pradhan Mantri Jeevan Jyoti Bima Yojana .PMJJBY.$/);
  await expect(row(page, 'Scheme')).toHaveText(/PMJJBY/);
  await expect(page.locator('#enrolmentRows')).toContainText(/NomineeKavya Rao.*GuardianRavi Rao/);
  await tap(page, 'Back');
  // Brackets become dots for the same reason, and the anchors keep this from matching the longer
  // button that offers the scheme for joining.
  await tap(page, new RegExp(`^${accident.replace(/[()]/g, '.')}$`));
  await read(page, 'You have not joined this scheme yet.');
  // Only the first query fails, so 'Try again' below gets an answer and the form appears.
  desk.bank.orderFault(testId, 'RelationTypeVal_Query', { code: 'REX_0' });
  await tap(page, /PMSBY.*after an accident/);
  await read(page, /temporarily unavailable/);
  await tap(page, 'Try again');
  // The amount is joined to the rupee sign by a no-break space, which the test spells out to make
  // it visible.
  await expect(row(page, 'Premium')).toHaveText('₹\u00a020.00');
  await tap(page, 'What the scheme offers');
  await expect.poll(() => opened(page)).toEqual(['https://schemes.example/PMSBY']);
  // Not every phone has a browser.
  await page.evaluate(() => delete Android.openBrowser);
  await tap(page, 'What the scheme offers');
  await read(page, /^The page could not be opened/);
  await tap(page, 'Proceed');
  await expect(page.locator('#nomineeName_error')).toHaveText('Please enter valid Nominee Name.');

  // The second value is the last day on offer. It is today, so a nominee can't be born in the
  // future.
  expect((await daysOffered(page, 'nomineeBirth'))[1]).toBe(inDays(0, 'yyyy-MM-dd'));
  const guardian = page.locator('#guardianName');
  // These two dates lie on either side of the limit: 18 today hides the guardian, 18 tomorrow asks
  // for one.
  await enterDay(page, 'nomineeBirth', birthBefore18(0));
  await expect(guardian).toBeHidden();
  await expect(page.locator('#nomineeMinor')).toHaveText('MinorNo');
  await enterDay(page, 'nomineeBirth', birthBefore18(1));
  await expect(page.locator('#nomineeMinor')).toHaveText('MinorYes');
  await tap(page, 'Proceed');
  await expect(page.locator('#guardianName_error')).toHaveText('Please enter the valid Guardian Name.');
  await guardian.fill('Somebody');
  // Making the nominee an adult and then a minor again has to empty the guardian's name, or one
  // typed for another date would be sent unnoticed.
  for (const days of [0, 1]) await enterDay(page, 'nomineeBirth', birthBefore18(days));
  await expect(guardian).toHaveValue('');
  await guardian.fill('Ravi Rao');
  await turnTo(page, 'FromAccRow', '50100087654321');
  await nameNominee(page);
  // The confirmation shows the flag as 'Y', as it is sent, while the form said 'Yes'.
  await expect(page.locator('#orderRows')).toHaveText(
    /^Premium₹\s20\.00.*Pay from50100087654321NomineeMeera Rao.*DaughterMinorYGuardianRavi Rao/,
  );
  // The terms are not ticked yet, so this tap must stop at the error and not reach the
  // authorisation.
  await tap(page, 'Confirm');
  await expect(page.locator('#schemeTerms_error')).toBeVisible();
  await tap(page, 'Read the terms and conditions');
  await expect(page.getByText('https://schemes.example/PMSBY/terms')).toBeVisible();
  await onPhone(page, (phone) => phone.leaveWebView());
  await tick(page.locator('#schemeTerms'));
  await tap(page, 'Confirm');
  // From the panel the back key leads to the confirmation.
  await expect(page.getByRole('heading', { name: 'Authorise' })).toBeVisible();
  await pressBack(page);
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Scheme Applied Successfully' })).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText(/Application IDSS\d+.*Reference numberRF\d+/);
  // The address is put together from the line, state, city and PIN code, with a hyphen before the
  // last. The premium goes out as '20', though it is shown with two decimals.
  expect(sent[0].threeFactorAuthReq).toMatchObject({
    TXN_Module_Alias: 'SOCIALSECURITYSCHEME',
    newapp: 'Y',
    Request: {
      Scheme: 'PMSBY',
      AccountNo: '50100087654321',
      NomineeName: 'Meera Rao',
      AppointeeNominee: 'Ravi Rao',
      NomineeMinor: 'Y',
      // The customer's, not the nominee's.
      cust_dob: '14-08-1988',
      NomineeAddress: '#12, MG Road,Karnataka,Bengaluru-560001',
      city: 'Bengaluru',
      state: 'Karnataka',
      pincode: '560001',
      premium_Amount: '20',
    },
  });
  await pressBack(page);
  await expect(page.getByRole('heading', { name: 'Join a scheme' })).toBeVisible();
  // The list has to be ready again before the tap, which now opens the scheme just joined instead
  // of saying that there is none.
  await isReady(page);
  await tap(page, new RegExp(`^${accident.replace(/[()]/g, '.')}$`));
  await expect(row(page, "Nominee's address")).toHaveText('#12, MG Road,Karnataka,Bengaluru-560001');
  await expect(row(page, 'Relation')).toHaveText('Daughter');
  await expect(row(page, 'Guardian')).toHaveText('Ravi Rao');
  await expect(row(page, 'Requested on')).toHaveText(/^\d+ [A-Z][a-z]+ \d{4}$/);
  // The first step back leads from the scheme to the list, the second from the list to the landing
  // page.
  await pressBack(page);
  await pressBack(page);
  await onScreen(page, 'LandingPage');
});

test("the bank's answer to an enrolment is shown, and never leaves the panel open", async ({
  openApp,
  desk,
}) => {
  const page = await openService(openApp, 'Government Scheme', 'GovernmentScheme');
  // Goes from the list of schemes to the end of the authorisation, so the list has to be on screen
  // before each call. A nominee born in 1990 is an adult, and no guardian is asked for.
  const fill = async () => {
    await tap(page, /PMSBY.*after an accident/);
    await enterDay(page, 'nomineeBirth', '09-Mar-1990');
    await nameNominee(page);
    await tick(page.locator('#schemeTerms'));
    await tap(page, 'Confirm');
    await authorise(page);
  };
  // The authorisation itself succeeds in each reply, so the outcome depends only on what the bank
  // says about the enrolment.
  const order = (transferresponse: object) => {
    const body = { threeFactorAuthRes: { loginResponse: { status: 'true' }, transferresponse } };
    desk.bank.orderFault(test.info().testId, 'socialSecurityThreeFactorAuth', { body });
  };
  order({ status: 'success', statusCode: '0', response: { ErrorCode: '7', ErrorMessage: 'Too old' } });
  await fill();
  await read(page, 'Too old');
  await tap(page, /PMSBY.*after an accident/);
  // After a refusal the form still holds what was typed, so the customer needn't start again.
  await expect(page.locator('#nomineeName')).toHaveValue('Meera Rao');
  await tap(page, 'Back');
  const doubt = /money may have left your account.*your schemes/;
  // A plain failure is reported as technical. A success that lacks either the error code or the
  // status code proves nothing, so the customer is warned about the money and sent to look at
  // their schemes.
  for (const [reply, text] of [
    [{ status: 'failure', statusCode: '3', response: {} }, /technical/],
    // The premium may have been paid.
    [{ status: 'success', statusCode: '0', response: {} }, doubt],
    [{ status: 'success', response: { ErrorCode: '0' } }, doubt],
  ] as const) {
    order(reply);
    await fill();
    await read(page, text);
    await expect(page.getByRole('heading', { name: 'Join a scheme' })).toBeVisible();
    await isReady(page);
  }
  // The customer looks at the schemes they have, which are none, and then joins.
  const held = { status: 'success', statusCode: '0', response: { ErrorCode: '1', Scheme: 'PMSBY' } };
  // Fields without a value arrive as empty objects here instead of text, and the summary still has
  // to show its rows.
  const SS_ViewDetails = { SSAPIDetails: { RequestDate: {}, GuardianName: {} } };
  const body = { ...held, SS_ViewDetails };
  desk.bank.orderFault(test.info().testId, 'SocialSecuritySchemeView', { body });
  await tap(page, accident);
  await expect(row(page, 'Guardian')).toBeVisible();
  await tap(page, 'Back');
  // This failure carries the bank's own message, so it gets a result screen with 'Try again',
  // unlike the empty failure above, which ended in a popup.
  order({ status: 'failure', statusCode: '1', response: { ErrorCode: '1', ErrorMessage: 'Joined before' } });
  await fill();
  await expect(page.getByRole('heading', { name: 'Scheme Opening Failed' })).toBeVisible();
  await expect(page.getByText('Joined before')).toBeVisible();
  await tap(page, 'Try again');
  await expect(page.getByRole('heading', { name: 'Join a scheme' })).toBeVisible();
});

test('a policy is shown, or can be requested', async ({ desk, openApp }, { testId }) => {
  const page = await openService(openApp, 'General Insurance Request', 'InsuranceDetails');
  const sent = requestsTo(page, 'InsuranceDetails');
  const type = page.locator('#insuranceType');
  await tap(page, 'Show my policy');
  await expect(page.locator('#insuranceType_error')).toHaveText('Please select the insurance type.');
  await type.selectOption('Life Insurance');
  await read(page, 'Coming Soon');
  // The page opens again.
  await expect(type).toHaveValue('');
  // The screen is opened anew after the message, so the next choice must wait until it is ready.
  await isReady(page);
  await type.selectOption('Social Security Scheme');
  await page.locator('#insuranceScheme').selectOption('Pradhan Mantri Jeevan Jyoti Bima Yojana (PMJJBY)');
  await tap(page, 'Show my policy');
  await expect(row(page, 'Policy number')).toHaveText('SB20410077');
  await expect(row(page, 'Premium')).toHaveText('₹\u00a0436.00');
  await page.locator('#insuranceScheme').selectOption('Atal Pension Yojana (APY)');
  // Another scheme hides the policy on display, or it could be taken for one of the newly chosen
  // scheme.
  await expect(page.locator('#policy')).toBeHidden();
  await tap(page, 'Show my policy');
  const question = 'Sorry you have not registered for Atal Pension Yojana (APY). Do you want to register?';
  await read(page, question, 'No');
  await tap(page, 'Show my policy');
  await read(page, question, 'Yes');
  await read(page, 'Your request has been received. Your branch will call you.');
  const asked = sent.map(({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }) => OMBRINEREQUEST);
  // The first tap without a type and the life insurance sent nothing. Three lookups follow, with
  // '1' for PMJJBY and '3' twice for APY, as the question was first declined and then accepted.
  // Accepting sends the last request, which has no branch code.
  expect(asked.map(({ Option, BranchCode }) => [Option, BranchCode])).toEqual([
    ['11', '1'],
    ['11', '3'],
    ['11', '3'],
    ['14', null],
  ]);

  // An empty record is no policy.
  desk.bank.orderFault(testId, 'InsuranceDetails', {
    body: { OMBRINMOBRES: { Response: { PolicyInfo: {} } } },
  });
  await tap(page, 'Show my policy');
  await read(page, 'No information found for this account.');
});

test("partners' pages end the session of a logged-in customer", async ({ openApp }) => {
  const page = await openService(openApp, 'Insurance Partner', 'InsuranceMenu');
  // Tapping a partner that isn't open yet must do nothing, as the single address checked below
  // shows.
  await tap(page, /^Health insurance Not open yet$/);
  await tap(page, /^Motor insurance$/);
  await answer(page, 'Yes');
  await onScreen(page, 'Login');
  await expect.poll(() => opened(page)).toEqual(['https://insurance.example/motor']);

  // Before the log-in the same menu is reached through a function of its own, and the page opens
  // without a session to end.
  await page.evaluate(() => fernlight.app.preLoginInsurance());
  await onScreen(page, 'InsuranceMenu');
  await tap(page, /^Motor insurance/);
  await answer(page, 'Yes');
  // The address from the first visit is still in the list, so the second makes two.
  await expect.poll(() => opened(page)).toHaveLength(2);
  await pressBack(page);
  await onScreen(page, 'Login');
});
