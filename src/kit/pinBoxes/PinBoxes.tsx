import { describedBy, FieldFrame, type FrameProps } from '../field/FieldFrame.tsx';
import { type Operation, useActions } from '../page/actions.tsx';
import { pinBoxFocused, pinKeyPressed, pinKeyReleased, pinRowTapped, pinTyped } from './pinBoxes.ts';

interface Props extends FrameProps {
  /** The boxes' ids are this and a number, from 1. The field's own id has all digits. */
  prefix: string;
  /** 4 for an MPIN, 6 for a login PIN. */
  count: number;
  /** Operation that runs when the last digit is in. It gets the field with all digits. */
  complete?: Operation;
  autofocus?: boolean;
}

/** A row of boxes for one digit each, which behaves as one field. */
export function PinBoxes({ prefix, count, complete, autofocus, ...frame }: Props) {
  const end = complete ? '. The app then goes on automatically' : '';
  const typing = useActions({
    on: {
      click: pinRowTapped,
      input: pinTyped,
      keydown: pinKeyPressed,
      keyup: pinKeyReleased,
      focusin: pinBoxFocused,
    },
  });
  const whole = useActions({ on: { change: complete } });
  const { id } = frame;
  return (
    <FieldFrame group {...frame}>
      <div class="pin-boxes" data-whole={id} {...typing}>
        {Array.from({ length: count }, (_, index) => (
          <input
            key={index}
            id={`${prefix}${index + 1}`}
            type="password"
            autocomplete="off"
            inputmode="numeric"
            tabIndex={index === 0 ? 0 : -1}
            autofocus={autofocus && index === 0}
            aria-label={`Digit ${index + 1} of ${count}${index + 1 === count ? end : ''}`}
            aria-describedby={describedBy(frame)}
          />
        ))}
      </div>
      <input type="hidden" id={id} name={id} {...whole} />
    </FieldFrame>
  );
}
