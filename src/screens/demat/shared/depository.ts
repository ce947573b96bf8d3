import type { AccountKind, AccountRecord } from '../../../bank/accounts.ts';
import { checkDematAccount, type DepositoryReply, listDepositoryIds } from '../../../bank/demat.ts';
import { fernlight, publishGlobals } from '../../../runtime/namespace.ts';
import { isLoggedIn } from '../../../runtime/server/mark.ts';
import { type DebitAccount, offeredAccount } from '../../../shell/accounts/debit.ts';
import { callBank } from '../../../shell/callBank.ts';
import { outcomeRead } from '../../../shell/orders.ts';
import { ask, tell } from '../../../shell/question.ts';
import { openScreen } from '../../../shell/screens.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

declare global {
  /** The account ordered from the depository last. */
  var REQ_REF_NO: string;
  var TRANSACTION_NO: string;
}

belongsTo('customer', {
  globals: () => ({ REQ_REF_NO: '', TRANSACTION_NO: '' }),
  members: () => ({ DematAccount: {}, OnlineTradingAccDetails: {}, TradeName: '', Tradeurl: '' }),
  keys: ['DEMATSCREEN', 'DpId', 'DEMATBILL'],
});

/** Returns the customer's IDs at the depository, or undefined after telling the customer why there are none. */
export async function fetchDpIds(): Promise<string[] | undefined> {
  const reply = await callBank(listDepositoryIds, { getDPIDReq: { custId: Qzr.custDetails.userId } });
  return reply && (reply.response?.DpIdList ?? []);
}

/** Asks a customer who already has an account whether they want another one. */
export async function wantsAccount({ respCode, respMessage }: DepositoryReply): Promise<boolean> {
  return (
    respCode !== '1' ||
    ask(
      respMessage ||
        'You have already opened an account through Mavro mobile banking. Do you wish to open an another demat account?',
    )
  );
}

export const partnerQuestion = 'You will be re-directed to a partner web page confirm to proceed';

const labels: Partial<Record<AccountKind, string>> = {
  CA: 'Current',
  SB: 'Savings',
  OD: 'Overdraft',
  CC: 'Cash Credit',
};

/** The accounts that can pay for shares, as the pages offer them. */
export const payingAccounts = (accounts: AccountRecord[] = []): DebitAccount[] =>
  accounts.map((account) => ({ ...offeredAccount(account), Label: labels[account.Flg] ?? '' }));

/** Handles the final report of the depository's page, which is shown above the app. */
async function DematURLSuccess(report?: { ISDEMATURL?: unknown }): Promise<void> {
  await outcomeRead();
  const isOpened = ['true', '1'].includes(String(report?.ISDEMATURL));
  if (!isOpened || !isLoggedIn() || fernlight.data.scrid === 'DematMenu') return;
  const request = { reqRefNo: REQ_REF_NO, transactionNo: TRANSACTION_NO };
  const reply = await callBank(checkDematAccount, request, {
    afterFailure: () => fernlight.plugin.closeWebview(),
  });
  if (!reply) return;
  if (reply.status?.dpId) openScreen('DematMenu');
  else await tell('QZR-LOGIN-TECH');
}

publishGlobals({ DematURLSuccess, DematURLFailure: () => {} });
