import { logIn } from '../dashboard/home.ts';
import { demoUser, test } from '../desk.ts';
import { read, tap } from '../transfers/form.ts';
import { arrived } from './road.ts';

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
  await arrived(page, 'UtilityBillPayment');
  await tap(page, /^Auto bill payment/);
  await read(page, 'Autopay rests today.');
  desk.bank.orderFault(testId, 'DIZRetrieveBillerList', 'unreachable');
  await tap(page, /^Instant bill payment/);
  await read(page, 'Unable to fetch the details, Please try again after sometime.');
  await tap(page, /^Instant bill payment/);
  await arrived(page, 'InstantBillPayment');
});
