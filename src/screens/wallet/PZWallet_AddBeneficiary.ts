import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { watchScreen } from '../../shell/page';
import { PZWalletManageBeneficiary } from './shared/cards';

export function load_PZWallet_AddBeneficiary(): void {
  fernlight.app.appUtilitiesInit();
}

/** Cards are added elsewhere: the list shows them once it has been fetched anew. */
export async function refreshCards(): Promise<void> {
  const hasLeft = watchScreen();
  const hasArrived = await PZWalletManageBeneficiary();
  if (hasArrived && !hasLeft()) fernlight.util.launchScreen('PZWallet_Dashboard', 10);
}

export const backPressed = wayBack({ screen: 'PZWallet_Dashboard', search: false });
