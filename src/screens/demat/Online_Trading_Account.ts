/*
 * Leads the customer through proof, paying account and depository ID to the broker's page in the
 * phone's browser. One flow holds the order of the steps; its functions fetch or fill what the
 * next view shows and report whether that worked.
 */
import { fetchBrokerPage } from '../../bank/demat.ts';
import { offerAccounts } from '../../kit/accounts/chooser.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { orderFlow } from '../../kit/order/order.ts';
import type { WayOut } from '../../kit/views/wayOut.ts';
import { reportStep } from '../../shell/analytics.ts';
import { leaveForBrowser, partnerQuestion } from '../../shell/partners/openPage.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import {
  type DepositoryAccount,
  depositoryAccount,
  fetchDpIds,
  payingAccounts,
} from './shared/depository.ts';
import { tradingAccount } from './shared/screens.ts';
import { proofFor } from './shared/trading.ts';

const menu: WayOut = { screen: 'DematMenu' };
/**
 * Carries the tapped ID from launchWebview to openBroker, so it must be set before the flow
 * proceeds.
 */
let DpId = '';

/**
 * The texts name views, and the functions do the work between them. A function must therefore
 * stand before the view that it fills.
 */
const flow = orderFlow({
  steps: ['proof', proofFor('Online_Trading_Account'), offerAll, 'accounts', offerIds, 'ids', openBroker],
  rows: () => [],
  views: {
    accounts: { back: menu },
    ids: { title: 'Select DP ID' },
  },
  panelBack: 'close',
  exit: { screen: 'OpenTradingAccount' },
});
export const { proceed, backPressed } = flow;

export function Online_Trading_Account_Shown(): void {
  // Only the status '2' takes the way through the proof.
  if (tradingAccount.given()?.statusCode === '2') void proceed();
  else {
    // Starting at 'accounts' passes over the offerAll step, so the accounts are filled in by hand
    // here.
    offerAll();
    flow.begin({}, 'accounts');
  }
}

function offerAll(): true {
  offerAccounts('FromAccRow', payingAccounts(tradingAccount.given()?.CASAAccList));
  return true;
}

/**
 * Gives false both when the fetch brings nothing and when the customer has no ID. Only the second
 * case is told here.
 */
async function offerIds(): Promise<boolean> {
  const ids = await fetchDpIds();
  if (!ids) return false;
  fillList('dpIds', ids.map(depositoryAccount));
  if (ids.length === 0) await tell('QZR-LOGIN-TECH');
  return ids.length > 0;
}

export function launchWebview(row: Element): void {
  DpId = recordOf<DepositoryAccount>(row).CustDpID;
  void proceed();
}

/** Opens the broker's page for this depository ID, in the phone's browser. */
async function openBroker(): Promise<boolean> {
  reportStep('open_trading_account_next', 'open_trad_acct_next_click');
  const answer = await callBank(fetchBrokerPage, { OnlineTradingAccntInqReq: { DpId } });
  // Without an address there is nothing to open, so the step reports false.
  if (!answer?.response?.URL) return false;
  return leaveForBrowser(answer.response.URL, { question: partnerQuestion() });
}
