/*
 * Opens a screen about registered billers only once the registrations have been renewed; otherwise
 * the customer stays on this menu.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { registrations } from './shared/registrations.ts';

export async function openRegistered(screen: ScreenId): Promise<void> {
  if (await registrations.renew()) openScreen(screen);
}

export const backPressed = wayBack({ screen: 'UtilityBillPayment' });
