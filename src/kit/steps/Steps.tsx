import { Icon } from '../icon/Icon.tsx';

/** What the app is doing for the customer, one after another. `markStep` moves it on. */
export function Steps({ label, steps }: { label: string; steps: { id: string; label: string }[] }) {
  return (
    <ol class="steps" aria-label={label} aria-live="polite">
      {steps.map(({ id, label }) => (
        <li key={id} id={id} class="step" data-state="waiting">
          <span class="step-mark">
            <Icon name="check" />
            <Icon name="close" />
          </span>
          <span class="step-text">{label}</span>
        </li>
      ))}
    </ol>
  );
}
