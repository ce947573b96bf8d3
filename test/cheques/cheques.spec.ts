/*
 * Follows a customer through ordering a cheque book, stopping a cheque and announcing one with its
 * picture. The tests that open the app log in and start from `ChequeBookServices`, while one test
 * feeds answers straight into `readAnswer`. Faults ordered under `testId` replace a single answer
 * of the bank. When the answer to an order is lost, the customer has to land on a screen that
 * shows what the bank has recorded. The bank keeps its state during a test, so cheques stopped or
 * announced early are looked up later.
 */
import type { Page } from '@playwright/test';
import { readAnswer } from '../../src/bank/answers.ts';
import { announceCheque, fetchAnnouncedCheques, stopCheque } from '../../src/bank/cheques.ts';
import { cancelMandate } from '../../src/bank/mandates.ts';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import {
  addPicture,
  authorise,
  daysOffered,
  enterDay,
  isReady,
  logIn,
  onScreen,
  open,
  pressBack,
  read,
  tap,
  turnTo,
  typeMpin,
} from '../hands.ts';

test('a cheque book is ordered once, and a stopped cheque shows as stopped', async ({ desk, openApp }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'ChequeBookServices');
  const books = requestsTo(page, 'ChequeBookServiceImpl');
  await tap(page, /^Request Cheque Book/);
  await onScreen(page, 'ChequeBookRequest');
  await turnTo(page, 'selectAccount', '50100087654321');
  await tap(page, 'Request cheque book');
  await read(page, /^Cheque book request has been successfully submitted\. Upon processing, we/);
  await onScreen(page, 'ChequeBookServices');
  // Compares the whole list, so a second order or any field besides the account would fail here.
  expect(books).toEqual([{ accountNumber: '50100087654321' }]);

  await tap(page, /^Stop Payment of Cheque/);
  await onScreen(page, 'StopChequePayment');
  // One digit short. The zeros in front belong to the number, so `000040` has to stay a text: as a
  // number it would shrink to 40.
  await page.getByLabel('Cheque number').fill('00040');
  await tap(page, 'Proceed');
  await expect(page.getByText('Please enter the six digits of the cheque number.')).toBeVisible();
  await page.getByLabel('Cheque number').fill('000040');
  await page.getByLabel('Reason').selectOption('Lost');
  // One step to the right reaches the second account, which the confirmation then names.
  await page.locator('#account .swiper').press('ArrowRight');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(
    'Account50100087654321Cheque number000040ReasonLost',
  );
  await tap(page, 'Confirm');
  await typeMpin(page);
  await expect(page.getByRole('heading', { name: 'Cheque stopped' })).toBeVisible();
  await tap(page, 'Done');
  await onScreen(page, 'ChequeBookServices');

  await tap(page, /^Cheque Status Enquiry/);
  await onScreen(page, 'ChequeStatusEnquiry');
  await turnTo(page, 'account', '50100087654321');
  // One cheque stopped just now, one that nobody has presented, and one already paid, which shows
  // its amount.
  for (const [number, status] of [
    ['000040', 'Stopped'],
    ['000041', 'Not presented yet'],
    ['000031', 'Amount₹ 4,500.00'],
  ]) {
    await page.getByLabel('Cheque number').fill(number);
    // A new number hides the previous answer, which could otherwise be taken for the status of the
    // new cheque.
    await expect(page.locator('#chequeStatus')).toBeHidden();
    await tap(page, 'Show status');
    await expect(page.locator('#chequeStatus')).toContainText(status);
  }
  // Each account has cheques with these numbers.
  await page.locator('.pt-page-current #account .swiper').press('ArrowLeft');
  await expect(page.locator('#chequeStatus')).toBeHidden();

  // If the answer is lost, the customer can look up the same account's cheque.
  await open(page, 'StopChequePayment');
  await turnTo(page, 'account', '50100087654321');
  await page.getByLabel('Cheque number').fill('000041');
  await page.getByLabel('Reason').selectOption('Lost');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  // Typing the MPIN is what sends the order, so the fault has to be in place before it.
  desk.bank.orderFault(testId, 'StopChequeServiceImpl', 'silence');
  await typeMpin(page);
  await read(page, /check the status of the cheque/);
  await onScreen(page, 'ChequeStatusEnquiry');
  // Several screens opened so far contain an `#account`, so the selector has to name the current
  // one. It must show the second account, on which the cheque was to be stopped, and not the
  // first.
  await expect(page.locator('.pt-page-current #account .swiper-slide-active')).toContainText(
    '50100087654321',
  );
});

test("a cheque isn't stopped until the bank says so, and a refusal isn't an empty list", () => {
  const refusal = { statusCode: '1', errorCode: 'VYL-ACTIONS-ERR', errorMessage: 'Come back tomorrow.' };
  // Differs from the refusal in its error code alone. Both have the status code 1, yet this one
  // means that there are no cheques, and the other that the bank didn't say.
  const none = { ...refusal, errorCode: 'VYL-ACTIONS-INFO' };
  // The first answer has the status code 0 and is still only `pending`: telling the customer that
  // the cheque is stopped would be premature.
  const said = [
    readAnswer(stopCheque, { twoFactorAuthRes: { status: 'pending', statusCode: '0' } }),
    readAnswer(fetchAnnouncedCheques, { CPPSServiceRes: refusal }),
    readAnswer(fetchAnnouncedCheques, { CPPSServiceRes: none }),
    readAnswer(announceCheque, { applnResponse: { ...refusal, status: 'failure' } }),
    readAnswer(cancelMandate, { applnResponse: { ...refusal, status: 'failure' } }),
  ];
  expect(said.map(({ verdict }) => verdict)).toEqual(['pending', 'failure', 'empty', 'failure', 'failure']);
});

test('a refused cheque book keeps the customer on the screen if they can correct the request', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'ChequeBookServices');
  // The order matters: each round begins at the services, so the row that stays on the request
  // form comes last. Only that one, a validation error, can be put right there. An answer without
  // any status is treated as one that didn't arrive.
  for (const [answer, text, screen] of [
    [{ statusCode: '1', status: 'failure', errorMessage: 'You have one.' }, 'You have one.', 'Services'],
    [{}, /^The bank's answer didn't reach your phone/, 'Services'],
    [{ statusCode: '1', status: 'failure', errorCode: 'CHQ_ERR_VALIDATION' }, /^No information/, 'Request'],
  ] as const) {
    await tap(page, /^Request Cheque Book/);
    await onScreen(page, 'ChequeBookRequest');
    desk.bank.orderFault(testId, 'ChequeBookServiceImpl', { body: answer });
    await tap(page, 'Request cheque book');
    await read(page, text);
    await onScreen(page, `ChequeBook${screen}`);
  }
});

/**
 * Fills in everything but the account and doesn't submit. The amount, payee, purpose and date that
 * the callers expect later are the ones set here.
 */
async function fillCheque(page: Page, number: string): Promise<void> {
  await page.getByLabel('Cheque number').fill(number);
  await enterDay(page, 'Enter_cheque_Date', '23-Dec-2026');
  await page.getByLabel('Amount').fill('1500.00');
  await page.getByLabel('Payee').fill('Meera Nair');
  await page.getByLabel('Purpose').fill('Rent');
  await addPicture(page, 'Picture of the cheque');
}

test('a cheque is confirmed with its picture, and found with its status', async ({ openApp, desk }, {
  testId,
}) => {
  // Triples the time limit, since two cheques are announced and two accounts looked through in one
  // test.
  test.slow();
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'ChequeBookServices');
  const sent = requestsTo(page, 'CPPSThreefactorAuth');
  // The validator reports success but lists just one account, which can't be used here, so it is
  // up to the app to refuse. The second tap gets the bank's usual answer with three accounts.
  const response = { CASAAccList: [{ Accountno: '50600033557788', Flg: 'OD' }] };
  desk.bank.orderFault(testId, 'CPPSInitServiceValidator', {
    body: { CPPSServiceRes: { statusCode: '0', response } },
  });
  await tap(page, /^Cheque Positive Pay Details/);
  await read(page, 'You are not allowed for this transaction.');
  await tap(page, /^Cheque Positive Pay Details/);
  await onScreen(page, 'ChequePositivePaysystem');
  await expect(page.locator('#account .swiper-slide')).toHaveCount(3);
  await tap(page, 'Proceed');
  await expect(page.getByText('Please upload the picture of the cheque.')).toBeVisible();
  await fillCheque(page, '000031');
  await tap(page, 'Proceed');
  await read(page, 'This cheque has been paid already.');
  // Only the number is replaced. The other fields and the picture have to survive the refusal, or
  // this Proceed would fail.
  await page.getByLabel('Cheque number').fill('000033');
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(
    'Account50100012345678Cheque number000033PayeeMeera NairPurposeRentAmount₹ 1,500.00Date on the cheque23 Dec 2026',
  );
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Cheque Submitted Successfully' })).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText(/Reference number\s*PP2064\d/);
  // A single entry shows that the paid cheque didn't get this far. The amount typed as `1500.00`
  // is sent as `1500`, and `iVBOR` is how a PNG begins in base64, so the picture is sent without a
  // prefix.
  expect(sent).toMatchObject([
    {
      threeFactorAuthReq: {
        TXN_Module_Alias: 'CHEQUE_SERVICES_CPPS',
        newapp: 'Y',
        Request: {
          accNo: '50100012345678',
          chequeNo: '000033',
          amount: '1500',
          purpose: 'Rent',
          payeeName: 'Meera Nair',
          issueDate: '23-Dec-2026',
          draweeRoutNo: '560999002',
          fileString: expect.stringMatching(/^iVBOR/),
          fileExt: 'png',
        },
      },
    },
  ]);
  await tap(page, 'Done');
  await onScreen(page, 'ChequeBookServices');

  // If the answer is lost, the customer sees the bank's list of cheques.
  desk.bank.orderFault(testId, 'CPPSThreefactorAuth', 'silence');
  await tap(page, /^Cheque Positive Pay Details/);
  await onScreen(page, 'ChequePositivePaysystem');
  const accounts = page.locator('.pt-page-current #account .swiper');
  // The second account has a MICR code of its own, 570999002, where 560999002 was sent for the
  // first.
  await accounts.press('ArrowRight');
  await expect(page.locator('#chequeCodes')).toContainText('654321MICR code570999002');
  const [first] = await daysOffered(page, 'Enter_cheque_Date');
  // The first day offered is 89 days back, which makes 90 days including today. On 31 March at
  // 10:00 in India, with 1 January as the first day, 89 days and 10 hours have passed, rounded
  // down to 89. The offset pins midnight to Indian time, whatever the zone of the machine.
  expect(Math.floor((Date.now() - Date.parse(`${first}T00:00+05:30`)) / 86_400_000)).toBe(89);
  await fillCheque(page, '000034');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await authorise(page);
  await read(page, /Please check your Positive Pay cheques before you try again\.$/);
  await onScreen(page, 'CPPSViewStatus');
  // The numbers become part of a `RegExp`, so the first one can check the date too. Cheque 000034
  // is listed although its answer was lost, and one step to the left the other account shows
  // 000032.
  for (const [number, amount] of [
    ['000034 .* Dated 23 Dec', '₹ 1,500.00'],
    ['000032', '₹ 7,500.00'],
  ]) {
    await tap(page, 'Show cheques');
    await expect(page.getByRole('button', { name: 'Show cheques' })).toBeHidden();
    await tap(page, new RegExp(`^Cheque ${number}`));
    await expect(page.locator('#cheque')).toContainText(amount);
    await expect(page.locator('#cheque')).toContainText(/Status\s*Registered/);
    await pressBack(page);
    await isReady(page);
    await accounts.press('ArrowLeft');
  }
  await pressBack(page);
  await onScreen(page, 'ChequeBookServices');
});
