/*
 * Takes the form for any bill from the choice of a biller to the receipt, along with the ways it
 * can stop short. The tests drive the screens as a customer would, order faults from the desk's
 * bank just before the step that triggers the request, and compare what was shown with what was
 * sent. A fault serves a single request, so repeated attempts need a new order each time. Requests
 * are recorded in sequence, which lets their number and position prove that refused input never
 * reached the bank.
 */
import { answered, demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import { authorise, fill, logIn, onScreen, open, pressBack, read, tap } from '../hands.ts';
import { choose, chooseBiller, openItem } from './hands.ts';

/**
 * Ten digits, as the biller chosen below demands; the same field refuses "12345".
 */
const number = { 'Consumer Number': '1234567890' };

test('a bill is fetched, paid and shown with its receipt; then there is none left', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  // Both services share one list, so a fetched bill comes before its payment.
  const sent = requestsTo(page, 'DIZValidateInstaPayment', 'DIZInstantBillPaythreefactorAuth');
  await logIn(page);
  // The bill of a relative.
  desk.bank.phone(testId).customer.name = 'Ramesh Sharma';
  await openItem(page, 'Instant bill payment', 'InstantBillPayment');
  await chooseBiller(page, 'Electricity', 'Malenad Electricity Board');
  await expect(page.getByRole('button', { name: 'Sample' })).toBeHidden();
  await expect(page.getByLabel('Subdivision')).toHaveValue('');
  await fill(page, { 'RR Number': '12345678' });
  // Changing the biller rebuilds the details: Subdivision belongs to the first biller only, while
  // the sample bill is offered just for the second.
  await choose(page, 'Choose Biller', 'Kaveri Power Supply');
  await expect(page.getByLabel('Subdivision')).toBeHidden();
  // It has another number for the customer.
  await expect(page.getByLabel('Consumer Number')).toHaveValue('');
  await tap(page, 'Sample');
  await expect(page.getByAltText('A bill of this biller')).toBeVisible();
  await pressBack(page);
  await fill(page, { 'Consumer Number': '12345' });
  await tap(page, 'Get bill');
  await expect(page.getByRole('alert')).toHaveText(['Please enter your Consumer Number of 10 digits.']);
  await fill(page, number);
  await tap(page, 'Get bill');
  // A locator is looked up anew at each use, so this one still works at the end of the test, when
  // the form shows another biller's amount.
  const amount = page.getByRole('textbox', { name: 'Amount' });
  await expect(amount).toBeDisabled();
  // The amount comes from the bank, so it is read here once and then expected unchanged in the
  // order, the request and the ledger.
  const owed = await amount.inputValue();
  await tap(page, 'Proceed');
  await expect(page.locator('#orderRows')).toContainText(`₹ ${owed}`);
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Payment Successful' })).toBeVisible();
  await expect(page.getByRole('button', { name: /^Add this biller/ })).toBeVisible();
  await tap(page, 'View receipt');
  // Captions and values stand in separate elements without spaces between them, hence the joined
  // words. The bill's customer and the payer must stay two different people here.
  await expect(page.locator('#receiptRows')).toContainText('Customer nameRamesh SharmaPaid byAsha Rao');
  await expect(page.locator('#receiptRows')).toContainText(/Payment channelAgent.*Biller statusSUCCESS/);

  // The number that was too short is missing from the list: the first request already carries all
  // ten digits.
  const [fetched, { threeFactorAuthReq: paid }] = sent;
  const authenticators = [{ parameter_name: 'Consumer Number', value: '1234567890' }];
  expect(fetched.BillDeskReqBody).toMatchObject({ billerid: 'KAVE', authenticators, currency: '356' });
  expect(paid).toMatchObject({
    additionalData: { billerid: 'KAVE', authenticators, paymentType: 'PAYMENT' },
    BillDeskReqBody: {
      payment_type: 'instapay',
      validationid: expect.stringMatching(/^HVAKAVE\d{6}$/),
      payment_amount: owed,
      payment_account: { account_number: '50100012345678', ifsc: '' },
    },
    TXN_Amt: owed,
  });
  // The ledger counts in hundredths of a rupee, from 1,000.00. Rounding is needed because a
  // product such as 1.15 * 100 falls just below 115. The conversion only works for amounts without
  // a thousands separator, since Number('1,000.00') is NaN.
  expect(desk.bank.phone(testId).ledger[0].balance).toBe(1000_00 - Math.round(Number(owed) * 100));

  await onPhone(page, (phone) => phone.pressBack());
  await onScreen(page, 'UtilityBillPayment');
  await tap(page, /^Instant bill payment/);
  await onScreen(page, 'InstantBillPayment');
  await chooseBiller(page, 'Electricity', 'Kaveri Power Supply');
  await fill(page, number);
  await tap(page, 'Get bill');
  // Paying has settled the bill at the desk's bank, so the same number now finds none.
  await read(page, 'There is no bill to pay for this number.');

  // The two lists belong together by position: the message added second is the one shown for the
  // page added second. They change while the form is already open, so the block must be looked up
  // at the tap.
  await page.evaluate(() => {
    Qzr.blocklistpage.push('BBPS');
    Qzr.blocklistmsg.push('Bills can be paid again at noon.');
  });
  await tap(page, 'Get bill');
  await read(page, 'Bills can be paid again at noon.');
  // A biller outside the closed network can still be paid.
  await choose(page, 'Category', 'Housing Society');
  // Another category clears the biller, because the former one isn't part of it.
  await expect(page.getByRole('textbox', { name: 'Choose Biller' })).toHaveValue('');
  await choose(page, 'Choose Biller', 'Lakeside Homes');
  await fill(page, { 'Flat Number': '12 B' });
  await tap(page, 'Next');
  await expect(amount).toBeEnabled();
});

test('a biller that accepts any amount gets one within its limits; a pending status is no failure', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'DIZValidateInstaPayment', 'DIZInstantBillPaythreefactorAuth');
  await logIn(page);
  await openItem(page, 'Instant bill payment', 'InstantBillPayment');
  await chooseBiller(page, 'Housing Society', 'Lakeside Homes');
  await fill(page, { 'Flat Number': '12 B' });
  await tap(page, 'Next');
  const amount = page.getByRole('textbox', { name: 'Amount' });
  // The last two amounts miss the limits by 0.01 each. Object.entries puts a key that looks like
  // an integer first, so the loop starts with '0' and only then tries the empty text.
  const faults = {
    '': 'Please enter a valid Payable amount.',
    '0': 'Please enter a valid Payable amount.',
    '99.99': 'Minimum Payment amount to be Rs.100.00',
    '25000.01': 'Maximum Payment amount to be Rs.25,000.00',
  };
  for (const [typed, fault] of Object.entries(faults)) {
    await amount.fill(typed);
    await tap(page, 'Proceed');
    await expect(page.getByRole('alert')).toHaveText([fault]);
  }
  // The upper limit itself is allowed, so this amount passes the form's own check and fails on the
  // balance instead.
  await amount.fill('25000');
  await tap(page, 'Proceed');
  await read(page, 'Insufficient Balance in your account');
  await amount.fill('1000');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  const service = 'DIZInstantBillPaythreefactorAuth';
  desk.bank.orderFault(testId, service, answered({ status: 'failure', error: 'Not now.' }));
  // The typed 1000 is shown with separator and decimals, and the flat number stands beside the
  // biller, so the customer authorises a specific order.
  await expect(page.locator('#auth_subject')).toHaveText('₹\u00a01,000.00 to Lakeside Homes, 12 B');
  await authorise(page);
  await tap(page, 'Try again');
  await tap(page, 'Next');
  // Trying again leads back through the details to the amount, which is kept in its formatted
  // form. The next step must accept that form as input.
  await expect(amount).toHaveValue('1,000.00');
  await tap(page, 'Proceed');
  await tap(page, 'Confirm');
  // The transfer succeeded, but the biller hasn't finished, which gives a title of its own. The
  // additional information is a single object rather than a list and must still become a row of
  // the receipt.
  const transferresponse = {
    status: 'success',
    billDeskUrnNo: 'HBP7',
    response: {
      biller_status: 'IN_PROCESS',
      additional_info: { parameter_name: 'Approval', value: '42' },
    },
  };
  desk.bank.orderFault(testId, service, answered(transferresponse));
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Payment Success Biller Status Pending' })).toBeVisible();
  await tap(page, 'View receipt');
  await expect(page.locator('#receiptRows')).toContainText('Approval42');
  // The recorder also listens for validations. Two requests in total are therefore the two
  // payments, and no bill was ever asked for.
  expect(sent).toHaveLength(2);
  const { BillDeskReqBody } = sent[1].threeFactorAuthReq;
  expect(BillDeskReqBody).toMatchObject({ payment_type: 'adhoc', payment_amount: '1,000.00' });
  expect(BillDeskReqBody).not.toHaveProperty('validationid');
});

test('a payment whose answer is lost is sent once; a refused one says why', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'DIZInstantBillPaythreefactorAuth');
  await logIn(page);
  // Stops right before the authorisation, so that each caller can order a different answer for the
  // payment. It starts from the dashboard's launcher and can run again after a failed payment.
  const confirm = async () => {
    await openItem(page, 'Instant bill payment', 'InstantBillPayment');
    await chooseBiller(page, 'Electricity', 'Kaveri Power Supply');
    await fill(page, number);
    await tap(page, 'Get bill');
    await tap(page, 'Proceed');
    await tap(page, 'Confirm');
  };
  await confirm();
  const transferresponse = { status: 'failure', error: 'The biller is closed today.' };
  // The login part is positive while the transfer is refused: the customer was recognised, and the
  // reason shown must be the one from the transfer.
  const body = { threeFactorAuthRes: { loginResponse: { status: 'true' }, transferresponse } };
  desk.bank.orderFault(testId, 'DIZInstantBillPaythreefactorAuth', { body });
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Payment Failed' })).toBeVisible();
  await expect(page.locator('#result_reason')).toHaveText('The biller is closed today.');
  await confirm();
  // With no answer, nobody knows whether the money has left. The app refers to the balance and the
  // history and returns home instead of offering another attempt.
  desk.bank.orderFault(testId, 'DIZInstantBillPaythreefactorAuth', 'silence');
  await authorise(page);
  await read(page, /your balance and your bill payment history/);
  await onScreen(page, 'LandingPage');
  // One request for the refused payment and one for the lost one; an automatic repeat would make
  // it three.
  expect(sent).toHaveLength(2);
});

test('the amount that may change is paid only by a customer who agrees; back leads to the filled form', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openItem(page, 'Instant bill payment', 'InstantBillPayment');
  await chooseBiller(page, 'Electricity', 'Kaveri Power Supply');
  await fill(page, number);
  // Each value tests a way of showing it: markup must appear as plain text, empty objects count as
  // missing, and whole numbers gain decimals, so "10" becomes 10.00.
  const Response = {
    validationid: 'V1',
    biller_name: '<b>Kaveri</b>',
    early_billdiscount: {},
    late_payment_charges: '25',
    billlist: [{ net_billamount: '10', customer_name: {} }],
  };
  const body = {
    BillDeskRes: { StatusCode: 200, Status: 'success', Response },
    isBillerFlucating: 'Y',
    message: 'The amount may still change.',
  };
  // The status still says success, yet there is no bill inside, so the status alone must not lead
  // on to the next screen.
  const nothing = { BillDeskRes: { ...body.BillDeskRes, Response: '' } };
  desk.bank.orderFault(testId, 'DIZValidateInstaPayment', { body: nothing });
  await tap(page, 'Get bill');
  await read(page, 'Service unavailable');
  // Paid ahead, to a biller that only accepts the whole bill.
  const ahead = { ...Response, billlist: [{ net_billamount: '-120.00' }] };
  desk.bank.orderFault(testId, 'DIZValidateInstaPayment', {
    body: { BillDeskRes: { ...body.BillDeskRes, Response: ahead } },
  });
  await tap(page, 'Get bill');
  await read(page, 'There is nothing to pay on this bill.');
  // The order of the captions matters: NO stays on the form, where the bill can be fetched again,
  // while YES moves on to the bill. Each turn uses up one answer.
  for (const caption of ['NO', 'YES']) {
    desk.bank.orderFault(testId, 'DIZValidateInstaPayment', { body });
    await tap(page, 'Get bill');
    await read(page, body.message, caption);
  }
  await expect(page.locator('#billRows')).toContainText('<b>Kaveri</b>');
  await tap(page, 'Proceed');
  // The order names the biller as the customer chose it, not as the fetched bill spells it.
  await expect(page.locator('#orderRows')).toContainText(
    /₹\s10\.00.*BillerKaveri Power Supply.*Charges for paying late₹\s25\.00/,
  );
  await expect(page.locator('#orderRows')).not.toContainText(/Customer name|Discount/);
  await onPhone(page, (phone) => phone.pressBack());
  await expect(page.getByLabel('Consumer Number')).toHaveValue(number['Consumer Number']);
});

test('a registered bill is filled in; the way back leads through the bills, or home if there are none', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'UtilityBillPayment');
  await page.evaluate(() => {
    // Covers the kinds of detail a biller can ask for: an optional one, a list with names and
    // values, and a required one whose pattern is empty and so rules nothing out.
    const billerObj = {
      billerid: 'MALE',
      biller_name: 'Malenad Electricity Board',
      biller_category: 'Electricity',
      online_validation: 'Y',
      authenticators: [
        { parameter_name: 'Date of Birth', optional: 'Y' },
        {
          parameter_name: 'Subdivision',
          data_type: 'List',
          list_of_values: [
            { name: 'Hassan', value: 'HSN' },
            { name: 'Belur', value: 'BLR' },
          ],
        },
        { parameter_name: 'RR Number', optional: 'N', regex: '' },
      ],
    };
    // The registered values come in the reverse order of the biller's own details, so they have to
    // be matched by parameter name and not by position.
    const authenticators = [
      { parameter_name: 'RR Number', value: '12345678' },
      { parameter_name: 'Subdivision', value: 'BLR' },
      { parameter_name: 'Date of Birth', value: '' },
    ];
    const bill = { billerObj: [billerObj], billeraccount: { billerid: 'MALE', authenticators } };
    // Stored before the launch, so that the screen can find where the customer came from; the way
    // back below depends on it.
    fernlight.util.store('INSTANTBILLPAY', 'ViewPayBills');
    fernlight.util.launchScreen('InstantBillPayment', 9, { bill });
  });
  await onScreen(page, 'InstantBillPayment');
  await expect(page.getByRole('textbox', { name: 'Choose Biller' })).toHaveValue('Malenad Electricity Board');
  await tap(page, 'Get bill');
  // The rows follow the biller's order and show the name from the list: the stored "BLR" reads
  // "Belur".
  await expect(page.locator('#billRows')).toContainText(/SubdivisionBelur.*RR Number12345678/);
  await onPhone(page, (phone) => phone.pressBack());
  await expect(page.getByLabel('RR Number')).toHaveValue('12345678');
  // The first step back only returned to the filled form. The second one asks for the registered
  // bills, so the fault has to be ordered between the two.
  desk.bank.orderFault(testId, 'DIZOneViewAPI', 'unreachable');
  await onPhone(page, (phone) => phone.pressBack());
  await read(page, /check your network/);
  await onScreen(page, 'UtilityBillPayment');
  await open(page, 'InstantBillPayment');
  // Opened without a bill, the form must not keep the biller of the previous visit.
  await expect(page.getByRole('textbox', { name: 'Choose Biller' })).toHaveValue('');
  // What a biller no longer allows isn't possible by a favourite either.
  await open(page, 'InstantBillPayment', { favourite: { toaccount: 'PATR' } });
  await read(page, /^This Biller is not allowed for Instant Bill Payment/);
});
