/*
 * Gives the complaints menu its action and its way back.
 */
import { wayBack } from '../../kit/views/wayBack.ts';

export { openComplaints } from './shared/complaints.ts';

export const backPressed = wayBack({ screen: 'UtilityBillPayment' });
