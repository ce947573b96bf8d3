import { Icon } from '../icon/Icon.tsx';
import { nameOf, type Operation, useActions } from '../page/actions.tsx';
import { usePage } from '../page/context.tsx';
import { keypadKey } from './keypad.ts';

interface Props {
  /** Operation that a digit runs. It gets the key, whose text is the digit. */
  press: Operation;
  /** Operation that takes the last digit back. */
  back: Operation;
}

/** Digits for PINs and OTPs, which the phone's keyboard must not see. */
export function Keypad({ press, back }: Props) {
  const digit = useKey(press);
  return (
    <div class="keypad">
      {[1, 2, 3, 4, 5, 6, 7, 8, 9, 0].map((value) => (
        <button key={value} type="button" class="otpk" {...digit}>
          {value}
        </button>
      ))}
      <button type="button" class="otpbk" {...useKey(back)}>
        <Icon name="backspace" label="Delete" />
      </button>
    </div>
  );
}

function useKey(operation: Operation): Record<string, string> {
  const name = nameOf(operation);
  usePage().operations.add(name);
  return useActions({ run: keypadKey, with: [name], on: { pointerdown: keypadKey } });
}
