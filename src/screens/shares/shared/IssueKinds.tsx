import type { JSX } from 'preact';
import { ListRow } from '../../../kit/listRow/ListRow.tsx';

/** First comes the kind of issue. `run` gets it as "IPO" or "RIGHTS". */
export function IssueKinds({ run }: { run: string }): JSX.Element {
  return (
    <>
      <ListRow icon="stocks" title="IPO" detail="The first shares of a company" run={run} with={['IPO']} />
      <ListRow
        icon="customers"
        title="Rights"
        detail="Further shares, for those who own some"
        run={run}
        with={['RIGHTS']}
      />
    </>
  );
}
