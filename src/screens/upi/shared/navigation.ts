import { openScreen } from '../../../shell/navigation/screens.ts';
import type { Cause } from '../../../shell/requests/callBank.ts';

export function openUpiHome(): void {
  openScreen('UPI_Menu');
}

/** Nobody may repeat an order that has timed out. After a refusal, the customer can correct it. */
export function leaveAfterTimeOut(cause: Cause): void {
  if (cause === 'technical') openUpiHome();
}
