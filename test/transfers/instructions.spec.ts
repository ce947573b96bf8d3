/*
 * Checks in a browser how standing instructions are changed, deleted and added, each by way of a
 * confirmation and an authorisation. The tests start from openHub, which logs in and opens the
 * menu. They watch the requests with requestsTo, and replace or delay answers with orderFault and
 * holdAnswer, which have to be set up before the step that asks the bank. After each change they
 * read the list again, since it must agree with what the bank has accepted.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, holdAnswer, requestsTo, test } from '../desk.ts';
import { authorise, logIn, onScreen, open, pressBack, read, tap, turnTo } from '../hands.ts';

/**
 * Limited to the current page, so that rows elsewhere in the document don't count.
 */
const rows = (page: Page) => page.locator('.pt-page-current .list-row:visible');

async function openHub(page: Page): Promise<void> {
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  await logIn(page);
  await open(page, 'StandingInstruction_Maintenence');
  // These two rows are the entries of the menu, one to modify or delete and one to add. They
  // aren't instructions.
  await expect(rows(page)).toHaveCount(2);
}

/** As the calendar does it. */
async function chooseDay(page: Page, field: string, day: string): Promise<void> {
  // Assigning the property fires no input or change event, unlike typing into the field.
  await page.locator(`#${field}`).evaluate((input, value) => Object.assign(input, { value }), day);
}

const modify = /^Modify\/delete/;

test("a changed instruction keeps what the customer hasn't touched", async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  // Both services are recorded in one array, in the order of their requests: first the one for the
  // OTP, then the one that carries out the change.
  const sent = requestsTo(page, 'ThreeFactorAuth_GenerateOTP', 'StandingInstructionThreefactorAuth');
  await openHub(page);
  await tap(page, modify);
  await expect(rows(page)).toHaveText([/Ravi Menon.*6,500.00Monthly/, /Savings.*250.00Quarterly/]);
  await tap(page, /^Savings/);
  await expect(page.locator('#instructionDetails')).toContainText('Last execution-');
  await tap(page, 'Modify');
  await expect(page.locator('#instructionAccounts')).toHaveText('Pay from50100012345678Pay to50100087654321');
  await page.locator('#amt_Within').fill('');
  await tap(page, 'Proceed');
  await expect(page.getByRole('alert')).toHaveText('Please enter a valid transfer amount.');
  await page.locator('#amt_Within').fill('1200.50');
  await page.locator('#SI_frequency').selectOption('Weekly');
  await chooseDay(page, 'SI_firrst_exec', '05-Jan-2027');
  await chooseDay(page, 'SI_expiry', '05-Jan-2028');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('First execution date5 Jan 2027');
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Standing instruction modified' })).toBeVisible();

  // The two requests are told apart by position alone, so a further request to either service
  // before this line would shift them. Both must carry the same Request: what is authorised is
  // what gets carried out.
  const [asked, done] = sent.map(({ threeFactorAuthReq }) => threeFactorAuthReq);
  // Both instructions have the number 1, so only the priority identifies them.
  const Request = {
    amount: '1200.5',
    beneficiaryAccountId: '50100087654321',
    frequency: '1',
    accountId: '50100012345678',
    instrStartDate: '05-Jan-2027',
    instrEndDate: '05-Jan-2028',
    codMntAction: 'm',
    instructionNumber: '1',
    priority: '2',
    remarks: '-',
  };
  // The amount loses its last zero, from 1200.50 to 1200.5. The frequency travels as a number, 1
  // for Weekly here and 2 for Monthly below, and the untouched remarks go out as a dash.
  expect(asked).toMatchObject({ Request, srxopxgnx: 'SI_MAINTENANCE' });
  expect(done).toMatchObject({ Request, srxsgxin: 'SXI_MXN_3XF_AXN' });
  await tap(page, 'Done');
  await expect(rows(page)).toHaveText([/Ravi Menon.*6,500.00Monthly/, /Savings.*1,200.50Weekly/]);

  // Removed remarks don't become a dash. An instruction without a last day needs none.
  const { dateSiStart: instrStartDate } = await page.evaluate(() => fernlight.data.scrdata.ListSI[0]);
  await page.evaluate(() => {
    // Not every phone writes dates like the bank.
    fernlight.user.dateformat = 'dd/MM/yyyy';
  });
  await tap(page, /^Ravi Menon/);
  await tap(page, 'Modify');
  // The field follows the changed date format, whereas the request further down must still carry
  // the start date just as the bank had written it.
  await expect(page.locator('#SI_firrst_exec')).toHaveValue(/^05\/\d\d\/\d{4}$/);
  await expect(page.locator('#amt_Within')).toHaveValue('6,500.00');
  await page.locator('#amt_Within').fill('7000');
  await page.locator('#desc_Within').fill('');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  // The last entry in sent is at first still the previous change, so the check is repeated until
  // the new request has gone out. Cleared remarks are sent as an empty text, while the missing
  // last day is sent as a dash.
  await expect
    .poll(() => sent.at(-1).threeFactorAuthReq.Request)
    .toMatchObject({ amount: '7000', frequency: '2', instrStartDate, instrEndDate: '-', remarks: '' });

  // The bank answers while the customer looks at the list again.
  const answer = await holdAnswer(page, 'StandingInstructionThreefactorAuth');
  // The bank's answer is held back until answer() is called. Until then, the reopened list has to
  // show the old 6,500.00. Afterwards it must change to 7,000.00 without being opened again.
  await authorise(page);
  await open(page, 'StandingInstruction_Maintenence');
  await tap(page, modify);
  await expect(rows(page).first()).toHaveText(/6,500.00Monthly/);
  answer();
  await read(page, /^Standing instruction modified/);
  await expect(rows(page).first()).toHaveText(/7,000.00Monthly/);
});

test('a deleted instruction is gone, unless the bank refuses', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await openHub(page);
  await tap(page, modify);
  // The login part of the answer succeeds and only the instruction is refused. Its status says
  // success, yet statusCode 1 makes it a refusal, and the errorMessage is shown to the customer.
  const refusal = { status: 'success', statusCode: '1', errorMessage: 'It is being carried out.' };
  desk.bank.orderFault(testId, 'StandingInstructionThreefactorAuth', {
    body: {
      threeFactorAuthRes: {
        loginResponse: { status: 'true' },
        transferresponse: { applnResponse: refusal },
      },
    },
  });
  await tap(page, /^Savings/);
  await tap(page, 'Delete');
  await tap(page, 'Confirm');
  await authorise(page);
  // The panel named no sum to be paid.
  await expect(page.locator('#auth_subject')).toHaveText('Delete instruction');
  await expect(page.getByRole('heading', { name: 'Standing instruction not deleted' })).toBeVisible();
  await expect(page.getByText('It is being carried out.')).toBeVisible();
  // The ordered refusal was used up by the first attempt, so the second one gets the bank's
  // ordinary answer.
  await tap(page, 'Try again');
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Standing instruction deleted' })).toBeVisible();
  // A customer whom a link leads away doesn't return to a list that still has it.
  await open(page, 'Calculator');
  await pressBack(page);
  await onScreen(page, 'StandingInstruction_Maintenence');
  await tap(page, modify);
  await expect(rows(page)).toHaveText([/Ravi Menon/]);
});

test('a customer without instructions adds one, or reads why the bank has no list', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await openHub(page);
  // One service delivers the list, the data for the form and the check of the payee. The answers
  // must therefore be ordered in step with the taps, or one would reach the wrong request.
  const answerWith = (body: object) => desk.bank.orderFault(testId, 'PostLoginWorkflowWrapper', { body });
  answerWith({ status: 'failure', errormessage: 'Closed until nine.' });
  await tap(page, modify);
  await read(page, 'Closed until nine.');
  // Some of the bank's systems write an empty record for an empty text.
  const endless = { CustShrtName: 'Rent', SiAmount: '6500.00', dateSiEnd: {}, dateSiNext: {}, txtSiNarr: {} };
  answerWith({ standingInsRes: { statusCode: '0', response: { SiLists: [endless] } } });
  await tap(page, modify);
  await tap(page, /^Rent/);
  // dateSiNext and txtSiNarr are empty objects, which JavaScript would write as "[object Object]".
  // The details show a dash instead, and the field for the remarks stays empty.
  await expect(page.locator('#instructionDetails')).toContainText('Next execution-');
  await tap(page, 'Modify');
  await expect(page.locator('#desc_Within')).toHaveValue('');
  await open(page, 'StandingInstruction_Maintenence');
  answerWith({ standingInsRes: { statusCode: '0', response: { SiLists: [], standingInsFrequency: [] } } });
  await tap(page, modify);
  // Without the frequencies, the form can't be filled in.
  answerWith({ SIAddServiceRes: { statusCode: '0' } });
  // This first tap meets an answer without frequencies and ends in a message. The second has no
  // order waiting, gets the ordinary data and opens the form.
  await tap(page, 'Add an instruction');
  await read(page, /technical/);
  await tap(page, 'Add an instruction');
  await expect(page.locator('#FromAccRow .swiper-slide-active')).toContainText('50100012345678');
  await turnTo(page, 'FromAccRow', '50100087654321');
  // The same account as the one just chosen to pay from, which the form has to refuse.
  await page.locator('#To_Accnt').fill('50100087654321');
  await page.locator('#amt_Within').fill('100');
  await page.locator('#SI_frequency').selectOption('Monthly');
  await chooseDay(page, 'SI_firrst_exec', '05-Jan-2027');
  await chooseDay(page, 'SI_expiry', '05-Jan-2028');
  await tap(page, 'Proceed');
  await expect(page.getByRole('alert')).toHaveText('Please enter an account other than the one you pay from');
  await page.locator('#To_Accnt').fill('12');
  await tap(page, 'Proceed');
  await read(page, 'Invalid/Ineligible account');
  await page.locator('#To_Accnt').fill('50100033445566');
  // Now the account number is acceptable, but the bank turns the payee down. The form keeps its
  // entries, so a second "Proceed" is enough once this answer is used up.
  answerWith({ response: 'failure', error: 'No more payees today.' });
  await tap(page, 'Proceed');
  await read(page, 'No more payees today.');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  // Without the accepted terms, "Confirm" stops at this alert and no authorisation begins.
  await expect(page.getByRole('alert')).toHaveText('Please check the Terms and Conditions to continue');
  await page.getByLabel('I accept').click();
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Standing instruction added' })).toBeVisible();
  await tap(page, 'Done');
  // The empty list was merely an ordered answer. The bank still has its two instructions, and the
  // new one comes last.
  await expect(rows(page)).toHaveText([/Ravi/, /Savings/, /Ravi Menon.*100.00Monthly/]);
  await rows(page).last().click();
  await expect(page.locator('#instructionDetails')).toContainText(
    /Pay to50100033445566Pay from50100087654321/,
  );
  await pressBack(page);

  await page.getByRole('button', { name: 'Back' }).click();
  await page.evaluate(() => {
    Qzr.AccountList = [];
  });
  // With the list of accounts emptied, there is none to pay from. The customer reads why and stays
  // in the menu instead of reaching a form that can't be filled in.
  await tap(page, /^Standing instruction addition/);
  await read(page, 'You are not allowed for this transaction.');
  await onScreen(page, 'StandingInstruction_Maintenence');
});
