import { wayBack } from '../../kit/views/wayBack';
import { leaveTo } from '../../kit/views/wayOut';
import { fernlight } from '../../runtime/namespace';
import { endBusy } from '../../shell/busy';
import { forgetComplaints } from './shared/complaints';

export { openComplaints } from './shared/complaints';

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
