import { mpinSheet } from '../../kit/mpinSheet/ids.ts';
import { askMpin, takeMpin } from '../../kit/mpinSheet/mpinSheet.ts';

/** Answers the MPIN once it is typed, or nothing when the customer closes the sheet instead. */
export function readMpin(): Promise<string | undefined> {
  return new Promise((resolve) => {
    askMpin(() => resolve(takeMpin()));
    document.getElementById(mpinSheet)?.addEventListener('close', () => resolve(undefined), { once: true });
  });
}
