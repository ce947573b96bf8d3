import { fernlight } from '../../runtime/namespace.ts';
import { refreshAccounts } from '../../shell/accounts/list.ts';
import { loadAccountLists } from './accountCards.ts';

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

/** Fetches the accounts anew. When that fails, the customer keeps what he sees and hears why. */
export async function getAccountList(): Promise<void> {
  await refreshAccounts();
  if (fernlight.data.scrid === 'LandingPage') loadAccountLists();
}
