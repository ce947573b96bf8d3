import { bank } from '../../appconfig/bank.ts';
import { fetchPledgedGold } from '../../bank/goldLoans.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { pledgedGold } from './shared/screens.ts';

/** Fetches the gold that the customer has pledged. */
export async function Collaterals(): Promise<void> {
  const reply = await callBank(fetchPledgedGold, { appReq: { custId: Qzr.custDetails.userId } });
  if (reply) pledgedGold.open({ gold: reply.appRes.Response.Collaterals ?? [] });
}

/** The rates are on a page of the bank. */
function GoldLoanRateMenu(): void {
  showBankPage(bank.goldLoanRatesPage, 'Gold Loan Rate');
}

publish(fernlight.app, { Collaterals, GoldLoanRateMenu });
