import type { ComponentProps } from 'preact';
import { ListRow } from '../../kit/listRow/ListRow.tsx';

export const ScreenRow = ({ to, ...row }: ComponentProps<typeof ListRow> & { to: ScreenId }) => (
  <ListRow {...row} run="upicommon.openScreen" with={[to]} />
);
