import type { IconName } from '../../theme/icons.ts';

interface Props {
  name: IconName;
  /** What the icon says to a customer who can't see it. Without it the icon is decoration. */
  label?: string;
}

export function Icon({ name, label }: Props) {
  return (
    <svg class="icon" role={label ? 'img' : undefined} aria-label={label} aria-hidden={!label}>
      <use href={`#icon-${name}`} />
    </svg>
  );
}
