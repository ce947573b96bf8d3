/*
 * Runs the rows of the contact screen: calling, writing to the support address and finding a
 * branch.
 */
import { bank } from '../../appconfig/bank.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { store } from '../../runtime/store.ts';
import { openScreen } from '../../shell/screens.ts';
import { callBankCare, writeToBank } from '../../shell/support.ts';
import { mapScreen } from './shared/locator.ts';

export { callBankCare };

export const writeToSupport = (): void => writeToBank(bank.supportEmail);

export function findBranch(): void {
  // Stored first, because `openScreen` is given nothing but the screen.
  store('ATMORCDM', 'BRM');
  openScreen(mapScreen);
}

export const backPressed = wayBack();
