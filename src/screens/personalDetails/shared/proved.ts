import { checkField } from '../../../kit/rules/rules.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { prove, proved } from './provedIds.ts';

interface Proved {
  /** Whether the form still contains the verified value. If it doesn't, `text` appears below the field. */
  check(field: ElementId, text: string): boolean;
  accept(value: string): void;
  /** Shows after every edit whether the value is still verified. */
  paint(): void;
}

/** A value that the bank has verified, such as a number that got its OTP. Any edit ends that. */
export function defineProved(read: () => string): Proved {
  let value = '';
  const holds = () => value !== '' && value === read();
  const paint = () => {
    showIf(!holds(), prove);
    showIf(holds(), proved);
  };
  return {
    check: (field, text) => checkField(field, [holds, text]),
    paint,
    accept(accepted) {
      value = accepted;
      paint();
    },
  };
}
