import type { ComponentChildren } from 'preact';
import { onAmtFocus, onAmtKeyUp, onBlurAmtChange } from '../../shell/fields/typedAmounts.ts';
import { showCalendar, showCalendarByKey } from '../calendar/calendar.ts';
import { useInput, valueKinds } from '../form/binding.tsx';
import { Icon } from '../icon/Icon.tsx';
import { type Actions, useActions } from '../page/actions.tsx';
import { describedBy, FieldFrame, type FieldProps } from './FieldFrame.tsx';

const kinds = {
  text: { type: 'text' },
  /** Rupees; decimals are allowed. */
  amount: { type: 'text', inputmode: 'decimal' },
  /** A number with decimals that isn't money, such as a rate or a weight. */
  decimal: { type: 'text', inputmode: 'decimal' },
  /** Digits only, such as an account number. */
  number: { type: 'text', inputmode: 'numeric' },
  /** iPhones suggest the code from the latest SMS. */
  otp: { type: 'text', inputmode: 'numeric', autocomplete: 'one-time-code' },
  /** A mobile number. With a `DialCode` beside it, it may be one of any country. */
  mobile: { type: 'tel' },
  email: { type: 'email' },
  /** Capital letters, such as an IFSC or a PAN. */
  code: { type: 'text', autocapitalize: 'characters' },
  search: { type: 'search' },
  /** Chosen from a picker, in the customer's format. */
  date: { type: 'text', inputmode: 'none' },
  time: { type: 'text', inputmode: 'none' },
  password: { type: 'password' },
  pin: { type: 'password', inputmode: 'numeric' },
} as const;

interface Props extends FieldProps, Actions {
  kind?: keyof typeof kinds | 'lines';
  /** A filled-in email address wraps onto a second line if large text would cut it off. */
  wraps?: boolean;
  value?: string;
  placeholder?: string;
  /** The most characters allowed. Nothing is cut: the customer reads that the text is too long. */
  maxlength?: number;
  /** For a number that is read off a card, in groups of four. */
  inFours?: boolean;
  /** Id of the `DialCode` that belongs to a mobile number. */
  dialCode?: string;
  /** With an operation to run, the field opens a list to choose from. */
  readonly?: boolean;
  disabled?: boolean;
  autofocus?: boolean;
  /** Shown inside the field's box before the typed text, such as the first digits of a code. */
  start?: ComponentChildren;
  /** A control inside the field's box, such as a quiet button that verifies what was typed. */
  end?: ComponentChildren;
}

/** A field can replace these with its own operations. */
const amountOperations = {
  focusin: onAmtFocus,
  input: onAmtKeyUp,
  focusout: onBlurAmtChange,
} as const;

/** How the value of a field is stored. Digits that aren't a quantity are text. */
function typeOf(kind: Props['kind']) {
  return valueKinds[kind === 'amount' || kind === 'date' || kind === 'time' ? kind : 'text'];
}

export function Field({
  kind = 'text',
  wraps,
  value,
  placeholder,
  maxlength,
  inFours,
  dialCode,
  readonly,
  disabled,
  autofocus,
  start,
  end,
  run,
  with: values,
  on,
  ...binding
}: Props) {
  const frame = useInput(binding, typeOf(kind));
  const isPicked = kind === 'date' || kind === 'time';
  const opens = Boolean(readonly && run);
  const attributes = {
    id: frame.id,
    name: frame.id,
    placeholder: placeholder ?? (opens ? 'Please Select' : undefined),
    'data-most': maxlength,
    'data-in-fours': inFours,
    'data-dial-code': dialCode,
    readonly,
    disabled,
    autofocus,
    // Names, ids and amounts stay as they are typed.
    autocomplete: 'off',
    autocorrect: 'off',
    autocapitalize: 'off' as const,
    spellcheck: false,
    'aria-describedby': describedBy(frame),
    'aria-readonly': isPicked || undefined,
    'aria-haspopup': opens || isPicked ? ('dialog' as const) : undefined,
    ...useActions(
      isPicked
        ? { run: showCalendar, on: { keydown: showCalendarByKey, ...on } }
        : { run, with: values, on: kind === 'amount' ? { ...amountOperations, ...on } : on },
    ),
  };
  return (
    <FieldFrame {...frame}>
      <div class={`field-box field-${kind}${opens ? ' field-opens' : ''}`}>
        {kind === 'amount' && (
          <span class="field-currency" aria-hidden="true">
            ₹
          </span>
        )}
        {kind === 'search' && <Icon name="search" />}
        {start}
        {kind === 'lines' || wraps ? (
          <textarea rows={opens || wraps ? 1 : 3} inputmode={wraps ? 'email' : undefined} {...attributes}>
            {value}
          </textarea>
        ) : (
          <input {...attributes} {...kinds[kind]} value={value} />
        )}
        {opens && <Icon name="down" />}
        {isPicked && <Icon name={kind === 'date' ? 'calendar' : 'pending'} />}
        {end}
      </div>
    </FieldFrame>
  );
}
