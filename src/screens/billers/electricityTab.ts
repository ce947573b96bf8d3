/*
 * Runs the electricity board's tab, where a customer pays a bill or looks up a payment. Opening
 * the tab resets the form, and the chosen `boardService` then decides which controls show. Both
 * actions go on only with what the field readers return.
 */
import { fillField } from '../../kit/field/values.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { showTab } from '../../kit/tabs/tabs.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { isBlocked, tellBlocked } from '../../shell/availability/switches.ts';
import { fillConsumer, openBoardPayment, readConsumer, showPaymentStatus } from './shared/electricity.ts';

const trackingField: ElementId = 'BillBrok__trackid';

/** Empties the board's form whenever the customer opens its tab. */
export function tabTurned({ id }: Element): void {
  if (id !== 'electricityTab') return;
  if (isBlocked('TNEB')) {
    showTab('billsTab');
    tellBlocked('TNEB');
    return;
  }
  // Has to precede `showBoardService`, which reads this choice; setting it from script fires no
  // change event.
  document.querySelector<HTMLInputElement>('[name=boardService][value=bill]')!.checked = true;
  fillConsumer();
  fillField(trackingField);
  showBoardService();
}

export function showBoardService(): void {
  const isStatus = typedIn('boardService') === 'status';
  showIf(isStatus, 'BillBrok__trackid', 'statusButton');
  showIf(!isStatus, 'billButton');
}

export async function fetchBill(): Promise<void> {
  const consumer = readConsumer();
  if (consumer) await openBoardPayment(consumer.consumer, consumer.region);
}

export async function fetchBrokenTxnDtl(): Promise<void> {
  const consumer = readConsumer(undefined, 'Please enter consumer number.');
  // Read before either result is tested, so a missing consumer number doesn't keep this field from
  // being checked.
  const tracked = readFields({ id: [trackingField, [QzrPattern.number, 'Please enter tracking Id.']] });
  if (consumer && tracked) await showPaymentStatus(tracked.id, consumer.consumer);
}
