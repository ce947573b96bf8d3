/*
 * Checks the status page for IMPS transfers with ordered answers: rows of either kind, a message
 * from the bank, and a bank that can't be reached. It also fixes the order of the fields in the
 * request.
 */
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { logIn, open, read, tap, tick } from '../hands.ts';

test('the latest IMPS transfers are listed by kind, or the bank says why not', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'IMPSStat');
  await logIn(page);
  await open(page, 'IMPSStat');
  // With the code 71, ResponseDesc carries the transfers. With 72, it is a message for the
  // customer.
  const answer = (ResponseCode: string, ResponseDesc: string) => {
    const body = { OMBRINMOBRES: { Response: { ResponseCode, ResponseDesc } } };
    desk.bank.orderFault(testId, 'IMPSStat', { body });
  };
  const rows = page.locator('#impsTransfers_list_div .list-row:visible');

  // A bar separates transfers and a hash their fields. The second transfer ends after its amount
  // and still gets a row, without payee or state.
  answer('71', '05-Mar-2024#20#9845067890#9123456#Success|04-Mar-2024#30|');
  await tap(page, 'Show status');
  await expect(rows).toHaveText(['98450678905 Mar 2024 · 9123456₹20.00Success', '4 Mar 2024 · ₹30.00']);
  await tick(page.getByRole('radio', { name: 'Accounts' }));
  // Changing the kind empties the list, so transfers of one kind don't stand under the other.
  await expect(rows).toHaveCount(0);
  answer('71', '05-Mar-2024#20#0021#SB#SAGA0000214#Failed');
  await tap(page, 'Show status');
  await expect(rows).toHaveText(['00215 Mar 2024 · SAGA0000214₹20.00Failed']);
  answer('72', 'No <b>transfers</b>');
  await tap(page, 'Show status');
  await expect(page.getByText('No <b>transfers</b>')).toBeVisible();
  await expect(rows).toHaveCount(0);
  desk.bank.orderFault(testId, 'IMPSStat', 'unreachable');
  await tap(page, 'Show status');
  await read(page, 'Not able to connect to external system.');

  const [{ getOMBRINMOBAPP_IMPSDetails: details }] = sent;
  // The keys are joined into one text because comparing objects would ignore their order.
  expect(Object.keys(details.OMBRINEREQUEST).join()).toBe(
    'SERVICE_ID,SERVICE_TYPE,SERVICE_DESCRIPTION,DATETIMESTAMP,CustID,Option,RequestID,Module,AccountNo,RemitterMobileNumber',
  );
});
