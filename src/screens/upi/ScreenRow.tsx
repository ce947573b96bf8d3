/*
 * A list row that opens the screen in `to`. `run` and `with` follow the spread, so they win over
 * the caller's own.
 */
import type { ComponentProps } from 'preact';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { openScreen } from '../../shell/navigation/screens.ts';

export const ScreenRow = ({ to, ...row }: ComponentProps<typeof ListRow> & { to: ScreenId }) => (
  <ListRow {...row} run={openScreen} with={[to]} />
);
