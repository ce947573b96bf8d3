/*
 * Checks how the bill payment menu answers a tap on an item that is closed, on one whose biller
 * list can't be fetched, and on that same item again.
 */
import { demoUser, test } from '../desk.ts';
import { logIn, onScreen, read, tap } from '../hands.ts';

test('the first tap opens an item, unless the bank has closed it or its billers do not come', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(() => {
    Qzr.blocklistpage = ['AutoBillPayment'];
    Qzr.blocklistmsg = ['Autopay rests today.'];
    fernlight.app.launchPayBills();
  });
  await onScreen(page, 'UtilityBillPayment');
  await tap(page, /^Auto bill payment/);
  await read(page, 'Autopay rests today.');
  desk.bank.orderFault(testId, 'DIZRetrieveBillerList', 'unreachable');
  await tap(page, /^Instant bill payment/);
  await read(page, 'Unable to fetch the details, Please try again after sometime.');
  // The fault was used up by the request before, so the same tap now opens the form.
  await tap(page, /^Instant bill payment/);
  await onScreen(page, 'InstantBillPayment');
});
