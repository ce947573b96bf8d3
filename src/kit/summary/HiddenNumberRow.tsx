import type { Operation } from '../page/actions.tsx';
import { HeaderButton } from '../page/Screen.tsx';
import type { HiddenNumberIds } from './hiddenNumber.ts';
import { SummaryRow } from './Summary.tsx';

interface Props {
  ids: HiddenNumberIds;
  label: string;
  /** Operations that show the whole number and hide it again, and what both are given. */
  show: Operation;
  hide: Operation;
  with?: unknown[];
}

/** A number that is partly hidden until the customer has typed an OTP. `paintHiddenNumber` fills it. */
export function HiddenNumberRow({ ids, label, show, hide, with: values }: Props) {
  return (
    <SummaryRow row={ids.row} label={label} hidden>
      <span class="hidden-number">
        <span id={ids.number} />
        <HeaderButton id={ids.show} icon="show" label={`Show the whole ${label}`} run={show} with={values} />
        <HeaderButton id={ids.hide} icon="hide" label={`Hide the ${label}`} run={hide} with={values} />
      </span>
    </SummaryRow>
  );
}
