import { mpinSheet } from '../../kit/mpinSheet/ids';
import { askMpin, takeMpin } from '../../kit/mpinSheet/mpinSheet';

let answer: (mpin?: string) => void = () => {};

/** Answers the MPIN once it is typed, or nothing when the customer closes the sheet instead. */
export function readMpin(): Promise<string | undefined> {
  askMpin();
  return new Promise((resolve) => {
    answer = resolve;
    document.getElementById(mpinSheet)?.addEventListener('close', () => resolve(undefined), { once: true });
  });
}

/** What the sheet runs when the last digit is in. */
export function cardMpinTyped(): void {
  answer(takeMpin());
}
