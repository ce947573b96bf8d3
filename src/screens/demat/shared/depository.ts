import type { AccountRecord } from '../../../bank/accounts.ts';
import {
  checkDematAccount,
  type DepositoryReply,
  listDepositoryIds,
  openDepository,
} from '../../../bank/demat.ts';
import { accountNames } from '../../../kit/accounts/chooser.ts';
import { fernlight, publish, publishGlobals } from '../../../runtime/namespace.ts';
import { isLoggedIn } from '../../../runtime/server/mark.ts';
import { type DebitAccount, offeredAccount } from '../../../shell/accounts/debit.ts';
import { reportTap } from '../../../shell/analytics.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { ask, tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { outcomeRead } from '../../../shell/requests/orders.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { accountChoice, dematOpening } from './screens.ts';
import type { DematPage } from './statements.ts';

export type DepositoryAccount = ReturnType<typeof depositoryAccount>;

export const depositoryAccount = (CustDpID: string) => ({ CustDpID });

/** The account ordered from the depository last. */
let ordered = { reqRefNo: '', transactionNo: '' };
export function noteOrdered(numbers: typeof ordered): void {
  ordered = numbers;
}
belongsTo('customer', { forget: () => noteOrdered({ reqRefNo: '', transactionNo: '' }) });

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

/** Opens a view of one depository account, after the customer has selected one. */
async function getDPID(next: DematPage): Promise<void> {
  const ids = await fetchDpIds();
  if (ids) accountChoice.open({ ids, next });
}

async function beginDematAccount(): Promise<void> {
  reportTap('open_demat_account_button');
  const reply = await callBank(openDepository, { DematAccntOpenReq: { newVersion: 'Y' } });
  if (!reply) return;
  const { DematAccntOpenRes: opening } = reply;
  if (await wantsAccount(opening)) dematOpening.open(opening.response?.CASAAccList);
}

/** The accounts that can pay for shares, as the pages offer them. */
export const payingAccounts = (accounts: AccountRecord[] = []): DebitAccount[] =>
  accounts.map((account) => ({ ...offeredAccount(account), Label: accountNames[account.Flg] ?? '' }));

/** Handles the final report of the depository's page, which is shown above the app. */
async function DematURLSuccess(report?: { ISDEMATURL?: unknown }): Promise<void> {
  await outcomeRead();
  const isOpened = ['true', '1'].includes(String(report?.ISDEMATURL));
  if (!isOpened || !isLoggedIn() || fernlight.data.scrid === 'DematMenu') return;
  const reply = await callBank(checkDematAccount, ordered, {
    keepRequestKey: true,
    afterFailure: () => fernlight.plugin.closeWebview(),
  });
  if (!reply) return;
  if (reply.status?.dpId) openScreen('DematMenu');
  else await tell('QZR-LOGIN-TECH');
}

publish(fernlight.app, { getDPID, beginDematAccount });
publishGlobals({ DematURLSuccess, DematURLFailure: () => {} });
