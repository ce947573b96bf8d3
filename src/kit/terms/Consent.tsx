import type { ComponentChildren } from 'preact';
import { Checkbox } from '../field/Checkbox.tsx';
import type { Actions } from '../page/actions.tsx';

interface Props extends Pick<Actions, 'on' | 'with'> {
  id: string;
  /** Id of the line that says that the consent is missing. */
  error?: string;
  children: ComponentChildren;
}

/**
 * What the customer agrees to with a tick, which `checkTerms` asks for. If the facts above it in its view are shown
 * again, the tick is gone.
 */
export function Consent({ id, error = `${id}_error`, ...props }: Props) {
  return <Checkbox id={id} look="consent" error={error} {...props} />;
}
