import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { callBankCare } from '../../shell/support.ts';
import { PZWalletManageBeneficiary } from './shared/cards.ts';

/** Cards are added elsewhere. The list shows them once it is fetched again. */
export async function refreshCards(): Promise<void> {
  const hasArrived = await PZWalletManageBeneficiary();
  if (hasArrived) fernlight.util.launchScreen('PZWallet_Dashboard', 10);
}

export { callBankCare };

export const backPressed = wayBack({ screen: 'PZWallet_Dashboard' });
