import { wayBack } from '../../kit/views/wayBack.ts';
import { callBankCare } from '../../shell/device/support.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { walletCards } from './shared/cards.ts';

/** Cards are added elsewhere. The list shows them once it is fetched again. */
export async function refreshCards(): Promise<void> {
  if (await walletCards.renew()) returnTo('PZWallet_Dashboard');
}

export { callBankCare };

export const backPressed = wayBack({ screen: 'PZWallet_Dashboard' });
