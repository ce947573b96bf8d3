import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { forgetComplaints } from './shared/complaints.ts';

export { openComplaints } from './shared/complaints.ts';

export const backPressed = wayBack(() => {
  forgetComplaints();
  leaveTo({ screen: 'UtilityBillPayment' });
});
