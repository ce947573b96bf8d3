/*
 * Leads back from the lost card page to debit card services.
 */
import { wayBack } from '../../kit/views/wayBack.ts';

export const backPressed = wayBack({ screen: 'DebitCardServices' });
