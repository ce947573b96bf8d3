import { fernlight } from '../../runtime/namespace.ts';
import { refreshAccounts } from '../../shell/accounts/list.ts';
import { loadAccountLists, renewBalances } from './accountCards.ts';

/** What may have changed the balances since the customer was here last. */
const reasons = [
  'isUPITxnDone',
  'isPreApprovedLoanLaunch',
  'isMutualFundLaunch',
  'isAmtDebited',
  'isIRCTCFundTransDone',
  'isEDLopenRepayClosurecomplted',
] as const;

/** Shows the account cards; after money has moved, with new balances. Each reason counts once. */
export function showAccounts(): void {
  const reason = reasons.find((name) => globalThis[name]);
  loadAccountLists();
  if (!reason) return;
  globalThis[reason] = false;
  getAccountList();
}

/**
 * Fetches the accounts anew, while the customer goes on. When that fails, he keeps what he sees and hears why, unless he
 * is elsewhere by then.
 */
export async function getAccountList(): Promise<void> {
  await refreshAccounts({ background: true, tells: 'all' });
  // A dashboard that is still on its way shows them by itself.
  const isThere = document.getElementById('landing_savings_row_main_div') !== null;
  if (isThere && fernlight.data.scrid === 'LandingPage') renewBalances();
}
