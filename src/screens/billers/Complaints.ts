import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { endBusy } from '../../shell/busy.ts';
import { forgetComplaints } from './shared/complaints.ts';

export { openComplaints } from './shared/complaints.ts';

export function load_Complaints(): void {
  fernlight.app.initSwipeMenu();
}

export function Complaints_Shown(): void {
  fernlight.app.appUtilitiesInit();
  endBusy();
}

export const backPressed = wayBack(() => {
  forgetComplaints();
  leaveTo({ screen: 'UtilityBillPayment' });
});
