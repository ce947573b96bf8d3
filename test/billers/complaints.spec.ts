/*
 * Complaints about bill payments are raised from the payment history in the first test and
 * reopened from their own list in the second. Both prepare the bank's payments or answers before
 * the tap that asks for them, and then compare the recorded requests with what the customer
 * confirmed. Refusals, lost answers and detours lie in between, so the number of requests proves
 * that a complaint isn't sent more often than it was confirmed. Both also check that the chosen
 * days are still there after a visit to another screen.
 */
import { writeDate } from '../../src/runtime/formats/dates.ts';
import { billerOf } from '../../standin/bank/billers.ts';
import { newPayment, payments } from '../../standin/bank/bills.ts';
import { inDays } from '../../standin/bank/days.ts';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { enterDay, fill, isReady, logIn, onScreen, open, pressBack, read, tap } from '../hands.ts';
import { openItem } from './hands.ts';

test('a payment in the history leads to a complaint about it, and back', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'DIZRaiseCompliants');
  await logIn(page);
  await openItem(page, 'Bill payment history', 'PaymentHistory');
  // Locators look up their field at each use, so these two still work after the customer has left
  // the screen and returned. The values read below are plain texts, kept to compare with later.
  const [from, to] = ['fromDt', 'toDate'].map((id) => page.locator(`#${id}`));
  await enterDay(page, 'fromDt', inDays(-150));
  const [start, end] = [await from.inputValue(), await to.inputValue()];

  // Still to come, so without a day or a number in the network: the bank may write an empty record for those.
  const coming = {
    billerid: 'KAVE',
    biller_name: 'Kaveri',
    payment_amount: '10',
    payment_status: 'SCHEDULED',
    authenticators: { parameter_name: 'Consumer Number', value: '400123' },
    txn_date_time: {},
    bbps_ref_no: {},
    payment_account: { account_number: '50100012345678' },
  };
  // A single payment comes as an object instead of a list with one entry, and it must still be
  // listed.
  const listed = { StatusCode: '0', BillDeskRes: { Response: coming } };
  desk.bank.orderFault(testId, 'DIZListPayment', { body: listed });
  await tap(page, 'Show payments');
  // An empty record that is written out as text would read “[object Object]”.
  await expect(page.getByRole('button', { name: /^Kaveri/ })).not.toContainText('object');
  await tap(page, /^Kaveri.*400123.*Scheduled$/);
  await expect(page.locator('#paymentRows')).toContainText(/Date and time-.*Pay from5010/);
  await tap(page, 'Raise a complaint');
  await onScreen(page, 'BillDesk_NewComplaints');
  await expect(page.getByLabel('R-Irazavo TXN ID')).toHaveValue('');
  // Waits until the dispositions are there: a single option would be the list before it is filled.
  await expect(page.getByLabel('Disposition').getByRole('option')).not.toHaveCount(1);
  await pressBack(page);
  await onScreen(page, 'PaymentHistory');
  // The chosen days are still there, and a new one that doesn't suit them changes nothing.
  await enterDay(page, 'toDate', '05-Jan-2020');
  await read(page, 'To date cannot be less than from date.');
  await expect(from).toHaveValue(start);
  await expect(to).toHaveValue(end);

  const paid = payments(desk.bank.phone(testId));
  // The bank's own payment is changed before unshift moves it to the second place. The page learns
  // of both changes when “Show payments” is tapped again.
  paid[0].biller_status = 'FAILED';
  paid.unshift(newPayment(billerOf('LHOM')!, { billid: 'LHOM12B', amount: '2500.00' }));
  // A period that starts today leaves out the older payment to Vayu Mobile and keeps the new one.
  await enterDay(page, 'fromDt', inDays(0));
  await tap(page, 'Show payments');
  await expect(page.getByRole('button', { name: /^Vayu Mobile/ })).toHaveCount(0);
  await tap(page, /^Lakeside Homes.*Paid$/);
  await expect(page.locator('#paymentRows')).toContainText(/Lakeside Homes.*₹\s2,500\.00/);
  // Only the national network takes complaints.
  await expect(page.getByRole('button', { name: 'Raise a complaint' })).toBeHidden();
  // The first step back leaves the payment, the second its list, so that the days can be entered
  // again.
  await pressBack(page);
  await pressBack(page);
  await enterDay(page, 'fromDt', start);
  // Needs the payment history with its days on screen, and a period that reaches back to the
  // payment to Vayu Mobile.
  const complain = async () => {
    await tap(page, 'Show payments');
    await tap(page, /^Vayu Mobile.*Not accepted$/);
    await tap(page, 'Raise a complaint');
    await onScreen(page, 'BillDesk_NewComplaints');
  };
  await complain();
  await tap(page, 'Proceed');
  await expect(page.getByRole('alert')).toHaveText([
    'Please select disposition type',
    'Please enter complaint description.',
  ]);
  // The line break is typed on purpose. It reaches the bank as a space, “Paid twice, see my
  // statement”.
  const describe = async () => {
    await page.getByLabel('Disposition').selectOption('Amount debited more than once');
    await fill(page, { Description: 'Paid twice,\nsee my statement' });
    await tap(page, 'Proceed');
  };
  await describe();
  const ErrorResponse = { message: 'There is a complaint already.' };
  // The reason lies two levels down, in ErrorResponse, and that text is what the customer has to
  // read, not the errorCode.
  const refusal = { errorCode: 'VYL-ACTIONS-ERR', response: { StatusCode: 422, ErrorResponse } };
  const body = { BillDeskRaiseComplaintsRes: refusal };
  desk.bank.orderFault(testId, 'DIZRaiseCompliants', { body });
  await tap(page, 'Confirm');
  await expect(page.locator('#result_reason')).toHaveText(ErrorResponse.message);
  // “Try again” brings back the form as it was filled in, so Proceed works without describing the
  // complaint anew.
  await tap(page, 'Try again');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await expect(page.getByRole('heading', { name: 'BillDesk Complaint Raised Successfully' })).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText(/Complaint IDCMP/);
  // One request was refused and one accepted. The form that was incomplete sent nothing.
  expect(sent).toHaveLength(2);
  expect(sent[1].BillDeskReqBody).toEqual({
    bbps_ref: expect.stringMatching(/^MV01\d+$/),
    disposition: 'Amount debited more than once',
    compDesc: 'Paid twice, see my statement',
  });
  await tap(page, 'Done');
  await onScreen(page, 'PaymentHistory');

  // The answer is lost, so the customer checks whether the bank has it.
  await complain();
  await describe();
  desk.bank.orderFault(testId, 'DIZRaiseCompliants', 'silence');
  await tap(page, 'Confirm');
  await read(page, /your complaints/);
  await onScreen(page, 'BillDesk_ViewComplaints');
  // Without an answer the app doesn't send the complaint again by itself; it shows the list in
  // which the customer can look for it.
  expect(sent).toHaveLength(3);

  // The next complaint is about another payment.
  await pressBack(page);
  await onScreen(page, 'PaymentHistory');
  await open(page, 'Complaints');
  await tap(page, /^New complaints/);
  await onScreen(page, 'BillDesk_NewComplaints');
  await expect(page.getByLabel('R-Irazavo TXN ID')).toHaveValue('');
});

test('a complaint is reopened with a new text, even after a refusal or a change', async ({ desk, openApp }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'DIZReopenComplaints');
  await logIn(page);
  await openItem(page, 'Complaints', 'Complaints');
  // The bank sets how far back complaints can be seen. This “3” is read again near the end, in
  // “from the last 3 months”.
  const BillDeskComplaintsInitRes = { statusCode: '0', response: { MaxRetrievePeriod: '3' } };
  desk.bank.orderFault(testId, 'BillDeskComplaintsInit', { body: { BillDeskComplaintsInitRes } });
  await tap(page, /^View/);
  await onScreen(page, 'BillDesk_ViewComplaints');
  const from = page.locator('#fromDt');
  const start = await from.inputValue();
  await enterDay(page, 'fromDt', inDays(0));
  await tap(page, 'Show complaints');
  await read(page, 'No complaints raised in selected range of date.');
  // Wraps the part that varies in the envelope that these answers share. StatusCode stays 200
  // unless the given response brings its own.
  const answer = (response: object) => ({
    body: { BillDeskRaiseComplaintsRes: { statusCode: '0', response: { StatusCode: 200, ...response } } },
  });
  // A success with no complaints in it opens an empty list, unlike the message before, so it takes
  // a step back to reach the days again.
  desk.bank.orderFault(testId, 'DIZRetrieveComplaints', answer({ Status: 'success', Response: '' }));
  await tap(page, 'Show complaints');
  await expect(page.getByText('No complaints in this period')).toBeVisible();
  await pressBack(page);
  // 864e5 milliseconds are one day. Starting a day later than the screen proposes shows, after the
  // return, that the customer's day was kept and not just proposed anew.
  const later = new Date(Date.parse(start) + 864e5);
  await enterDay(page, 'fromDt', writeDate(later, 'dd-MMM-yyyy'));
  await tap(page, 'Show complaints');
  // Whether the bank calls it a failure or a success, an answer without details gives the same
  // message and leaves the list usable for the next tap.
  for (const Status of ['failure', 'success']) {
    desk.bank.orderFault(testId, 'DIZRetrieveComplaintsByComplaintID', answer({ Status, Response: '' }));
    await tap(page, /^CMP/);
    await read(page, 'No Details Found');
  }
  await tap(page, /^CMP/);
  await tap(page, 'Reopen complaint');
  await onScreen(page, 'BillDesk_ReopenComplaints');
  await tap(page, 'Proceed');
  await read(page, 'No changes Found');
  for (const [text, fault] of Object.entries({
    '': 'Please enter complaint Description.',
    'Still due #1': "Please enter valid complaint Description. “#” can't be used here.",
  })) {
    await fill(page, { Description: text });
    await tap(page, 'Proceed');
    await expect(page.getByRole('alert')).toHaveText([fault]);
  }
  await fill(page, { Description: 'Still due' });
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText('Still due');
  await pressBack(page);
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  await expect(page.getByRole('heading', { name: 'BillDesk Complaint Reopened' })).toBeVisible();
  // Unchanged, empty and unsuitable texts were stopped on the form, and the step back from the
  // confirmation sent nothing either.
  expect(sent.map(({ BillDeskReqBody }) => BillDeskReqBody.ComplainDesc)).toEqual(['Still due']);
  await pressBack(page);
  await onScreen(page, 'BillDesk_ViewComplaints');
  await expect(from).toHaveValue(writeDate(later, 'dd-MMM-yyyy'));
  await expect(page.getByText('from the last 3 months')).toBeVisible();
  await tap(page, 'Show complaints');
  await tap(page, /^CMP.*REOPENED/);
  // A button that hasn't been drawn yet counts as hidden, so the check below would pass too early
  // without this wait.
  await isReady(page);
  await expect(page.getByRole('button', { name: 'Reopen complaint' })).toBeHidden();
});
