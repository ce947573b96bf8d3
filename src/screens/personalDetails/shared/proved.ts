import { showIf } from '../../../runtime/page/visibility.ts';
import { prove, proved } from './provedIds.ts';

interface Proved {
  /** What stands in the form now is the very thing that was proved. */
  holds(): boolean;
  accept(value: string): void;
  /** For every edit: shows whether it still holds. */
  paint(): void;
}

/** Something that the bank has found to be right, such as a number that has got its OTP. An edit ends that. */
export function defineProved(read: () => string): Proved {
  let value = '';
  const holds = () => value !== '' && value === read();
  const paint = () => {
    showIf(!holds(), prove);
    showIf(holds(), proved);
  };
  return {
    holds,
    paint,
    accept(accepted) {
      value = accepted;
      paint();
    },
  };
}
