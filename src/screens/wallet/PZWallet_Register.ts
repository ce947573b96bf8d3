/*
 * Registers the customer for the wallet and moves on to its dashboard. The terms are checked
 * first, so nothing is ordered until they are accepted, and an order without an outcome leaves the
 * customer on this page.
 */
import { PZWalletTermsAndCondition } from '../../appconfig/bank/wallet.ts';
import { registerWallet } from '../../bank/wallet.ts';
import { checkTerms } from '../../kit/field/values.ts';
import { orderAtOnce } from '../../kit/order/orderAtOnce.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { finishPage } from '../../shell/navigation/way.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { openWallet } from './entries.ts';

export async function callRegister(): Promise<void> {
  if (!checkTerms('terms', 'Please accept terms & conditions.')) return;
  const registered = await orderAtOnce(
    registerWallet,
    { action: 'register' },
    // Opening the wallet shows whether there is one now.
    { kind: 'change', seenIn: ['your wallet', openWallet] },
  );
  if (!registered) return;
  // Finishes the register page before the dashboard opens; in the other order it would act on the
  // dashboard.
  finishPage();
  openScreen('PZWallet_Dashboard');
}

export const viewTermsandConditions = (): void =>
  showBankPage(PZWalletTermsAndCondition, 'Terms & Conditions');
