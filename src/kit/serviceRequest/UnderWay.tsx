import { ListRow } from '../listRow/ListRow.tsx';
import { underWay } from './ids.ts';

/** Appears beside the customer's details while one of them is being changed. `showUnderWay` shows it. */
export function UnderWay() {
  return (
    <ListRow
      id={underWay}
      hidden
      icon="pending"
      title="Change in progress"
      detail={<span id={`${underWay}Names`} />}
      run="common.ViewTickets"
    />
  );
}
