import type { ComponentProps, JSX } from 'preact';
import { ListRow } from '../../kit/listRow/ListRow.tsx';

export const ScreenRow = ({ to, ...row }: ComponentProps<typeof ListRow> & { to: string }): JSX.Element => (
  <ListRow {...row} run="upicommon.openScreen" with={[to]} />
);
