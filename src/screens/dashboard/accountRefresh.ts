import { areBalancesOld, onNewBalances, refreshAccounts } from '../../shell/accounts/list.ts';
import { loadAccountLists, paintNewBalances } from './accountCards.ts';

/** What may have changed the balances since the customer was here last. */
const reasons = [
  'isUPITxnDone',
  'isPreApprovedLoanLaunch',
  'isMutualFundLaunch',
  'isAmtDebited',
  'isIRCTCFundTransDone',
  'isEDLopenRepayClosurecomplted',
] as const;

/**
 * Shows the account cards; after money has moved, new balances follow while the customer goes on. Each reason counts
 * once. When they can't be had, he keeps what he sees and hears why; the next visits try again without a word.
 */
export function showAccounts(): void {
  const reason = reasons.find((name) => globalThis[name]);
  loadAccountLists();
  onNewBalances(paintNewBalances);
  if (reason) globalThis[reason] = false;
  if (reason || areBalancesOld()) void refreshAccounts({ background: true, tells: reason && 'all' });
}
