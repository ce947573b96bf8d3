import type { ComponentChildren } from 'preact';
import { SupportNote } from '../../kit/supportNote/SupportNote.tsx';

/** A code for the customer's other phone, with the time left to use it. `showCodeTime` starts the countdown. */
export function ActivationCode({ children }: { children: ComponentChildren }) {
  return (
    <div class="activation-code">
      <p>Use this code on the phone that you are setting up.</p>
      {children}
      <div id="activationTime" class="validity" role="timer" aria-label="Time left">
        <span class="validity-time" />
      </div>
      <ActivationNote />
    </div>
  );
}

export function ActivationNote() {
  return (
    <p>
      <small>
        <SupportNote purpose="to get your access code and follow the activate through access code option." />
      </small>
    </p>
  );
}
