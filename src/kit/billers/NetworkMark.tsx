import type { JSX } from 'preact';
import { Icon } from '../icon/Icon.tsx';

/** Shows with a biller that belongs to the national network. A page can have it in several places. */
export function NetworkMark(): JSX.Element {
  return (
    <p class="network-mark dispnone">
      <Icon name="safeMode" />
      BBPS assured
    </p>
  );
}
