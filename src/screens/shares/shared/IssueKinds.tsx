import type { JSX } from 'preact';
import { ListRow } from '../../../kit/listRow/ListRow.tsx';

/** First comes the kind of issue. `run` gets it as "IPO" or "RIGHTS". */
export function IssueKinds({ run }: { run: string }): JSX.Element {
  return (
    <>
      <ListRow icon="stocks" title="IPO" detail="A company's first public shares" run={run} with={['IPO']} />
      <ListRow
        icon="customers"
        title="Rights"
        detail="More shares for existing shareholders"
        run={run}
        with={['RIGHTS']}
      />
    </>
  );
}
