import type { ComponentChildren, JSX } from 'preact';
import { Checkbox } from '../field/Checkbox.tsx';
import type { Actions } from '../page/actions.tsx';

interface Props extends Pick<Actions, 'on' | 'with'> {
  id: string;
  /** Id of the line that says so when it isn't given. */
  error?: string;
  children: ComponentChildren;
}

/**
 * What the customer agrees to by a tick, which `checkTerms` asks for. It belongs to what stands above it in its view:
 * once that has changed, the tick is gone.
 */
export function Consent({ id, error = `${id}_error`, ...props }: Props): JSX.Element {
  return <Checkbox id={id} look="consent" error={error} {...props} />;
}
