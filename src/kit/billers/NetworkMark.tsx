import { Icon } from '../icon/Icon.tsx';

/** Marks a biller that belongs to the national network. A page can have several of these. */
export function NetworkMark() {
  return (
    <p class="network-mark dispnone">
      <Icon name="safeMode" />
      BBPS assured
    </p>
  );
}
