import { ListRow } from '../../../kit/listRow/ListRow.tsx';
import type { Operation } from '../../../kit/page/actions.tsx';

/** The customer selects the kind of issue first. `run` gets it as "IPO" or "RIGHTS". */
export function IssueKinds({ run }: { run: Operation }) {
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
