import { areBalancesOld, onNewBalances, refreshAccounts } from '../../shell/accounts/list.ts';
import { loadAccountLists, paintNewBalances } from './accountCards.ts';

/** What may have changed the balances since the customer's last visit. */
const reasons = [
  'isPreApprovedLoanLaunch',
  'isMutualFundLaunch',
  'isAmtDebited',
  'isIRCTCFundTransDone',
  'isEDLopenRepayClosurecomplted',
] as const;

/**
 * Shows the account cards. After money has moved, new balances follow in the background, once for each reason. If
 * they can't be loaded, the old ones stay and the customer reads why. Later visits try again silently.
 */
export function showAccounts(): void {
  const reason = reasons.find((name) => globalThis[name]);
  loadAccountLists();
  onNewBalances(paintNewBalances);
  if (reason) globalThis[reason] = false;
  if (reason || areBalancesOld()) void refreshAccounts({ background: true, tells: reason && 'all' });
}
