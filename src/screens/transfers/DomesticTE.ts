/*
 * Offers the accounts, fetches the transfers of the tapped one and opens the statement with them
 * through domesticTransfers. Data moves on only when the reply contains transfers.
 */
import { fetchDomesticTransfers } from '../../bank/transferLog.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { allowedAccounts, type DebitAccount } from '../../shell/accounts/debit.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/requests/envelope.ts';
import { domesticTransfers } from './shared/screens.ts';

export function DomesticTE_Shown(): void {
  fillList('accounts', allowedAccounts());
}

export async function showTransfers(row: Element): Promise<void> {
  const request = callEnvelope('0026', {
    Option: 'domtrf' as const,
    selAcct: recordOf<DebitAccount>(row).AccountNo,
  });
  const none = 'There are no transfers to other banks from this account.';
  const noRecords = () => void tell('PLQ-INFORMATION', none);
  const transfers = openEnvelope(await callBank(fetchDomesticTransfers, request, { noRecords }))?.Transfers;
  // Covers a missing reply as well as a reply without transfers, and the customer stays on the
  // list of accounts. An empty array would pass, because it is truthy.
  if (!transfers) return;
  domesticTransfers.open(transfers);
}

export const backPressed = wayBack({ screen: 'TransferHamburgerMenu' });
