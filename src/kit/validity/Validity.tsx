import type { JSX } from 'preact';

/** A ring that closes while a code is still valid, with the time left inside. `showValidity` starts it. */
export function Validity({ id }: { id: string }): JSX.Element {
  return (
    <div id={id} class="validity" role="timer" aria-label="Time left">
      <span class="validity-time" />
    </div>
  );
}
