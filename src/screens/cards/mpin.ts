import { mpinSheet } from '../../kit/mpinSheet/ids.ts';
import { askMpin, takeMpin } from '../../kit/mpinSheet/mpinSheet.ts';

/** Resolves to the typed MPIN, or to undefined if the customer closes the sheet. */
export function readMpin(): Promise<string | undefined> {
  return new Promise((resolve) => {
    askMpin(() => resolve(takeMpin()));
    document.getElementById(mpinSheet)?.addEventListener('close', () => resolve(undefined), { once: true });
  });
}
