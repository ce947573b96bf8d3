import { type Actions, useActions } from '../page/actions.tsx';

interface Props extends Pick<Actions, 'on'> {
  id: string;
  /** For a customer who can't see what it belongs to. */
  label: string;
}

/** Chooses an amount by feel, from 0 to 100 of what is possible. The field beside it takes the exact one. */
export function Slider({ id, label, on }: Props) {
  return (
    <input id={id} type="range" class="slider" min={0} max={100} aria-label={label} {...useActions({ on })} />
  );
}
