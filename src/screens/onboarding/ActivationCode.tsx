import type { ComponentChildren, JSX } from 'preact';
import { Validity } from '../../kit/validity/Validity';
import { supportNote } from './shared/passwordIds';

/** A code for the customer's other phone, with the time that is left to use it. `showActivationCode` starts that. */
export function ActivationCode({ children }: { children: ComponentChildren }): JSX.Element {
  return (
    <div class="activation-code">
      <p>Use this code on the phone that you are setting up.</p>
      {children}
      <Validity id="activationTime" />
      <p>
        <small id={supportNote} />
      </p>
    </div>
  );
}
