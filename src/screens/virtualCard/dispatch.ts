/*
 * Lets the customer pick an account and see where its plastic card is. Opening loads the accounts,
 * submitting asks for the status of the chosen one, and choosing another account clears the old
 * status. The submit button and the status take turns: one is hidden whenever the other is shown.
 */
import { fetchDispatch, fetchDispatchAccounts } from '../../bank/virtualCard.ts';
import { fillSelect } from '../../kit/field/values.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { readFields, showFault } from '../../kit/rules/rules.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { reportStep } from '../../shell/analytics.ts';
import { askVirtualCard } from './shared/service.ts';
import { views } from './views.ts';

/** Tracks a plastic card on its way from the bank, by its account. */
export async function openDispatch(): Promise<void> {
  reportStep('virtual_db_dispatch_click');
  const answer = await askVirtualCard(fetchDispatchAccounts, { Type: 'dispatch' });
  if (!answer) return;
  // An answer without a list gives an empty choice, while no answer at all leaves the customer
  // where they were.
  const accounts = answer.AccountListResponse ?? [];
  fillSelect(
    'DispAcc_number',
    accounts.map(({ AccountNumber }) => AccountNumber),
  );
  hideStatus();
  views.show('dispatch');
}

export function selectDispNumber(): void {
  reportStep('virtual_db_dispatch_account_click');
  hideStatus();
}

/** The status belongs to the previous account. */
function hideStatus(): void {
  showFault('DispAcc_number');
  hide('Dispatch_status');
  show('Dispatch_submit');
}

export async function submitDispNumber(): Promise<void> {
  reportStep('virtual_db_dispatch_submit_click');
  const chosen = readFields({ AccountNumber: ['DispAcc_number', [Boolean, 'Select Account Number']] });
  // Nothing is sent until an account is chosen; Boolean rejects an empty value.
  if (!chosen) return;
  const answer = await askVirtualCard(fetchDispatch, { Type: 'submit', ...chosen });
  if (!answer) return;
  const found = answer.FinalResponse?.dispatchAPIResponse ?? {};
  paintRows('Dispatch_status', [
    ['Status', found.DispatchStatus],
    ['Courier', found.CourierName],
    ['Courier number', found.CourierNumber],
    ['Date', momentText(found.PanGendate)],
  ]);
  show('Dispatch_status');
  // The button returns through hideStatus, once the customer picks an account again or reopens the
  // view.
  hide('Dispatch_submit');
}
