import { areBalancesOld, onNewBalances, refreshAccounts } from '../../shell/accounts/list.ts';
import { loadAccountLists, paintNewBalances } from './accountCards.ts';

/**
 * Shows the account cards. After money has moved, new balances follow in the background. If they can't be loaded, the
 * old ones stay and the customer reads why. Later visits try again silently.
 */
export function showAccounts(): void {
  const hasMoved = isAmtDebited;
  loadAccountLists();
  onNewBalances(paintNewBalances);
  globalThis.isAmtDebited = false;
  if (hasMoved || areBalancesOld())
    void refreshAccounts({ background: true, tells: hasMoved ? 'all' : undefined });
}
