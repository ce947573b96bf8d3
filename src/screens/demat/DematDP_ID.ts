/*
 * Lets the customer choose one of several demat accounts, then opens the page that was asked for
 * with its ID. Both the IDs and that next page come from accountChoice.
 */
import { fillList, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { tell } from '../../shell/question.ts';
import { type DepositoryAccount, depositoryAccount } from './shared/depository.ts';
import { accountChoice } from './shared/screens.ts';
import { dematPage } from './shared/statements.ts';

export async function DematDP_ID_Shown(): Promise<void> {
  const { ids } = accountChoice.given();
  fillList('DematAccountList', ids.map(depositoryAccount));
  // The empty list is filled first, so its own text stands behind the message.
  if (ids.length === 0) await tell('QZR-LOGIN-TECH');
}

export function fnNavigateDematServices(row: Element): void {
  dematPage(accountChoice.given().next).open(recordOf<DepositoryAccount>(row).CustDpID);
}

export const backPressed = wayBack({ screen: 'DematMenu' });
