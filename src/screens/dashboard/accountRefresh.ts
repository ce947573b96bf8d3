import { fernlight } from '../../runtime/namespace';
import { keepAccounts } from '../../shell/accounts/list';
import { asList, callBank } from '../../shell/callBank';
import { callEnvelope } from '../../shell/envelope';
import { loadAccountLists } from './accountCards';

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
  const { userId } = Qzr.custDetails;
  const request = callEnvelope('0065', { Option: 'Customer360', Custid: userId, Module: '1' });
  const reply = await callBank('Customer360_Req', request, { callId: 'Customer360', paint: true });
  const { CUSTOMERDET: customer, AccountDet: accounts } = reply?.OMBRINMOBRES?.Response ?? {};
  const isHis = customer && String(customer.CUSTOMERID) === Qzr.custDetails.userId;
  if (!isHis || asList(accounts).length === 0) return;
  keepAccounts(accounts);
  if (fernlight.data.scrid === 'LandingPage') loadAccountLists();
}
