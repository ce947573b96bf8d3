import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { registrations } from './shared/registrations.ts';

export async function openRegistered(screen: string): Promise<void> {
  if (await registrations.renew()) fernlight.util.launchScreen(screen, 9);
}

export const backPressed = wayBack({ screen: 'UtilityBillPayment' });
