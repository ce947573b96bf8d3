import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { watchScreen } from '../../shell/page.ts';
import { PZWalletManageBeneficiary } from './shared/cards.ts';

/** Cards are added elsewhere: the list shows them once it has been fetched anew. */
export async function refreshCards(): Promise<void> {
  const hasLeft = watchScreen();
  const hasArrived = await PZWalletManageBeneficiary();
  if (hasArrived && !hasLeft()) fernlight.util.launchScreen('PZWallet_Dashboard', 10);
}

export const backPressed = wayBack({ screen: 'PZWallet_Dashboard' });
