/*
 * Tests how `readAnswer` turns the answers of many bank services into a verdict and a reason,
 * without opening the app. Each row of one table pairs a service with a made-up answer and the
 * reading expected of it. The services wrap and name their results differently, so the same words
 * can mean different things, and a new service or a changed rule is covered by adding a row.
 */
import { readAnswer } from '../../src/bank/answers.ts';
import { fetchLatestPayment, payShop, payShopBeforeLogin } from '../../src/bank/bharatQr.ts';
import {
  listAllBillers,
  listBillPayments,
  listCategories,
  payBill,
  payBillBeforeLogin,
} from '../../src/bank/billers.ts';
import { listComplaints, raiseComplaint } from '../../src/bank/complaints.ts';
import { payCardBill } from '../../src/bank/creditCard.ts';
import { payBoardBill, saveBoardBiller } from '../../src/bank/electricityBoard.ts';
import { recharge, rechargeWithTpin } from '../../src/bank/recharges.ts';
import { addBiller, deleteOwnBiller, forgetBiller, listRegistrations } from '../../src/bank/registrations.ts';
import type { Service } from '../../src/bank/service.ts';
import { payPortalOrder } from '../../src/bank/shopping.ts';
import { expect, test } from '../desk.ts';

// A missing verdict is a result too: the outcome is unclear, and a payment must not be offered
// again as if it had failed. So "timed out" gives none, unless the error is one that settles the
// matter, as "transfer failed" does for `payShop`. "debited" means that the payment went through
// but the biller refused it: `biller_status: 'FAILED'` gives it under `statuscode: '0'`, whereas
// under '1' the whole payment is a plain failure. A reference number in the answer proves no
// success.
test('answers about bills and payments are read as each service means them', () => {
  const done = { StatusCode: '200', Status: 'SUCCESS' };
  // The envelope of payments before login. With nothing inside, the outcome is unclear; a refused
  // MPIN arrives beside it, as `loginResponse`, and has to be told from a refused payment.
  const unlocked = (transferresponse: object) => ({ threeFactorAuthRes: { transferresponse } });
  // The envelope reports success in every case, so the verdict can come only from the `response`
  // inside. An empty message there means that there are no complaints, not that the service
  // failed.
  const complaints = (response: object) => ({
    BillDeskRaiseComplaintsRes: { statusCode: '0', errorMessage: 'Success', response },
  });
  // biome-ignore lint/suspicious/noExplicitAny: every service has an answer of its own shape.
  const cases: [service: Service<object, any>, answer: object, verdict?: string, reason?: string | RegExp][] =
    [
      [payBill, { status: 'success', response: { biller_status: 'SUCCESS' } }, 'success'],
      [payBill, { status: 'success', response: { biller_status: 'PENDING' } }, 'pending'],
      [payBill, { status: 'success', response: { biller_status: 'FAILED' } }, 'debited', /has not accepted/],
      [payBill, { status: 'Success', error: 'Late', response: { biller_status: 'SUCCESS' } }, 'success'],
      [payBill, { status: 'failure', error: 'Closed' }, 'failure', 'Closed'],
      [payBill, { error: 'Closed' }, 'failure', 'Closed'],
      // The money may have left, and would leave twice.
      [payBill, { status: 'timed out', error: 'Try later' }, undefined, 'Try later'],
      [payBill, { status: 'pending', error: 'In process' }, undefined, 'In process'],
      [payPortalOrder('food'), { status: 'timed out', error: 'Try later' }, undefined, 'Try later'],
      [payPortalOrder('food'), { status: 'pending' }],
      [payShop, { status: 'timed out', error: 'Try later' }, undefined, 'Try later'],
      [payShop, { status: 'timed out', error: 'transfer failed' }, 'failure'],
      [payBill, { error: '' }],
      [payBillBeforeLogin, { threeFactorAuthRes: { loginResponse: { status: 'false' } } }, 'failure', /MPIN/],
      [payBillBeforeLogin, unlocked({})],
      [payBillBeforeLogin, unlocked({ statuscode: '0', response: {} }), 'success'],
      [payBillBeforeLogin, unlocked({ statuscode: '0', response: { biller_status: 'FAILED' } }), 'debited'],
      [
        payBillBeforeLogin,
        unlocked({ statuscode: '1', error: 'No funds', response: { biller_status: 'FAILED' } }),
        'failure',
        'No funds',
      ],
      [payShopBeforeLogin, { twoFactorAuthRes: { error: 'pin failed' } }, 'failure', /MPIN/],
      [recharge.mobile, { status: 'success', error: '' }, 'success'],
      [payBoardBill, { status: 'failure', error: 'tneb payment failed', errorMsg: '' }, 'failure', ''],
      [
        payBoardBill,
        { status: 'failure', error: 'tneb payment failed', errorMsg: 'Paid' },
        'failure',
        'Paid',
      ],
      [payBoardBill, { errorMsg: 'Closed' }, 'failure', 'Closed'],
      // The bank numbers refused payments too.
      [payBoardBill, { status: 'failure', error: 'Closed', tnebUrnNo: 'HBT1' }, 'failure', 'Closed'],
      [payCardBill, { status: 'failure', transUTRNO: 'UTR1' }, 'failure', /^$/],
      [
        rechargeWithTpin,
        { twoFactorAuthRes: { error: 'recharge failed', rechargeUrnNo: 'R1' } },
        'failure',
        /^$/,
      ],
      [
        payBillBeforeLogin,
        unlocked({ statuscode: '1', error: 'Closed', bankRefno: 'B1' }),
        'failure',
        'Closed',
      ],
      [saveBoardBiller, { status: 'failure', errormessage: 'Busy' }, 'failure', 'Busy'],
      // The aggregator deletes a biller without giving details.
      [forgetBiller, { BillDeskRes: {} }, 'success'],
      [forgetBiller, { BillDeskRes: { ErrorResponse: { error_code: '', message: '' } } }, 'success'],
      [forgetBiller, {}],
      [deleteOwnBiller, { BillerResp: { valid: 'N', errorMessage: 'Unknown' } }, 'failure', 'Unknown'],
      [addBiller, { applnResponse: { BillDeskRes: { ...done, ErrorResponse: {} } } }, 'success'],
      [
        addBiller,
        {
          applnResponse: {
            BillDeskRes: { ...done, ErrorResponse: { message: 'Known already' }, Response: '' },
          },
        },
        'failure',
        'Known already',
      ],
      [listCategories, { BBPSInitResp: { status: 'success' } }],
      [listAllBillers, { BillDeskRes: { ...done, Response: [] } }, 'failure'],
      [listRegistrations, { BillDeskRes: { ...done, Response: [] } }, 'success'],
      [listRegistrations, { BillDeskRes: { valid: 'N' } }, 'success'],
      [listRegistrations, { BillDeskRes: done }, 'failure'],
      [listBillPayments, { StatusCode: '2', BillDeskRes: {} }, 'success'],
      [listBillPayments, { StatusCode: '1', BillDeskRes: {} }, 'failure'],
      [listComplaints, complaints({ Status: 'failure', ErrorResponse: { message: '' } }), 'empty'],
      [listComplaints, complaints({ ...done, Response: [{}] }), 'success'],
      [raiseComplaint, complaints({ StatusCode: '200', Status: 'failure' }), 'failure'],
      [fetchLatestPayment, { out_msg: { result: '' } }, 'empty'],
      [fetchLatestPayment, { out_msg: { exception: { ErrorMessage: '' } } }, 'failure'],
      [fetchLatestPayment, { out_msg: { exception: { ErrorMessage: 'Closed' } } }, 'failure', 'Closed'],
    ];
  // The rows don't depend on each other, but they share one test: the first that fails ends the
  // loop and hides those after it.
  for (const [service, answer, verdict, reason] of cases) {
    const said = readAnswer(service, answer);
    // A row without a verdict demands exactly `undefined`; it isn't skipped. The service and its
    // answer go into the message because all rows fail at this same line.
    expect(said.verdict, `${service.name} ${JSON.stringify(answer)}`).toBe(verdict);
    // A row without a reason leaves it unchecked. A string need only occur in the reason, while
    // `/^$/` demands that there is none, whether it is missing or empty.
    if (reason !== undefined) expect(said.reason ?? '').toMatch(reason);
  }
});
