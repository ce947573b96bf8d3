import { doubleTap } from '../../runtime/page/arriving.ts';
import { isBusy } from '../../shell/busy.ts';

/** For the taps in a flow: what one has begun ends before the next counts. */
export function oneAtATime() {
  /** When the current step or order began. 0 while the customer is free to go on. */
  let begun = 0;

  /**
   * Does what the customer tapped, unless something is under way. The phone may close one of its pads without a word.
   * So if the bank isn't being asked and the page takes taps, nothing is under way any more.
   */
  async function once(act: () => Promise<void>): Promise<void> {
    if (begun && (performance.now() - begun < doubleTap || isBusy())) return;
    await hold(act);
  }

  /** Does something, and ignores taps until it is done. */
  async function hold(act: () => Promise<void>): Promise<void> {
    const own = performance.now();
    begun = own;
    await act().finally(() => {
      if (begun === own) begun = 0;
    });
  }

  return { once, hold };
}
