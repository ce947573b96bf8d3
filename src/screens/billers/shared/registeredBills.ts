import { fernlight } from '../../../runtime/namespace';
import { store } from '../../../runtime/store';
import { askBillDesk, billDeskHeader, noAnswer } from '../../../shell/billers/aggregator';
import type { Biller, Registration } from '../../../shell/billers/record';
import type { Notice } from '../../../shell/callBank';
import { belongsTo } from '../../../shell/owners';
import { watchScreen } from '../../../shell/page';

/** A registered biller with the bills that he has for the customer. */
export interface RegisteredBill {
  billeraccount: Registration;
  billerObj: Biller;
  /** The first one counts. */
  billlist: {
    billid: string;
    billstatus: string;
    net_billamount: string;
    billdate: string;
    billduedate: string;
  }[];
  biller_name: string;
  /** "Yes", and until when, as "05-09-2026". */
  isPaylaterAllowed: string;
  isPaylaterDate: string;
}

belongsTo('customer', {
  keys: [
    'BBPS_ONEVIEW_LIST',
    'REGBILLERDATA',
    'INSTABILLFORREGBILL',
    'BBPSFetchData',
    'AddBillerDetails',
    'VIEW_BILLER_BILLER_LIST',
    'VIEWPAYSTATUS',
  ],
});

const technical: Notice = ['QZR-LOGIN-TECH'];

/** Fetches the bills of the registered billers and shows them. `failed` runs once the customer knows why not. */
export async function viewBillsBillDesk(failed?: () => void): Promise<void> {
  const hasLeft = watchScreen();
  const named = { customerid: Qzr.custDetails.custId };
  const reply = await askBillDesk<RegisteredBill[]>(
    'DIZOneViewAPI',
    { BillDeskReqHeader: billDeskHeader(named, { newApp: 'Y', newVersion: 'Y' }) },
    {
      callId: '124',
      paint: true,
      refusals: { unclear: technical, missing: noAnswer },
      failure: { any: technical, otherStatus: ['PLQ-ERROR-001', 'Service unavailable'] },
    },
  );
  if (hasLeft()) return;
  if (!reply) {
    failed?.();
    return;
  }
  store('BBPS_ONEVIEW_LIST', String(reply.StatusCode) === '0' ? JSON.stringify(reply.BillDeskRes) : '');
  fernlight.util.launchScreen('ViewPayBills', 9);
}
