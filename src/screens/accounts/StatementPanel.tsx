/*
 * Draws the recent transactions of an account in one of four states: the list, a loading
 * placeholder, an empty note or a failure with a retry. `paintStatement` switches between them by
 * element id and fills the list with `ShownEntry` records. A tap on a row passes the row to
 * `showEntry`, which fills the sheet placed below the section.
 */
import { Amount } from '../../kit/amount/Amount.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import type { Operation } from '../../kit/page/actions.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { showEntry } from './entrySheet.ts';
import type { ShownEntry } from './shared/miniStatements.ts';

/**
 * These fields exist on the records that `entriesToShow` builds; `day` and `currency` are added
 * there, not sent by the bank.
 */
const entry = fieldsOf<ShownEntry>();

/** The latest transactions of an account. A tap on one opens its details. */
export function StatementPanel({ retry }: { retry: Operation }) {
  // At first the placeholder alone is visible. The ids must match `parts` in miniStatements.ts, or
  // a state would never show or never go away.
  return (
    <>
      <Section title="Recent transactions">
        <div id="statementEntries" class="dispnone">
          <List id="MiniStmtList" node="transSummary" iface="MiniStatementcustom">
            <ListRow
              title={<Text field={entry.transDesc} />}
              detail={<Text field={entry.day} />}
              value={<Amount field={entry.transAmount} currency={entry.currency} />}
              run={showEntry}
            />
          </List>
        </div>
        <div id="entriesToCome" class="entries-to-come" role="status" aria-label="Loading transactions">
          <i />
          <i />
          <i />
        </div>
        <EmptyState id="noEntries" hidden icon="statement" title="No recent transactions" />
        <LoadFailure id="entriesFailed" hidden title="We couldn't load the transactions" run={retry} />
      </Section>
      <EntrySheet />
    </>
  );
}

/** `showEntry` fills and opens this sheet. */
export function EntrySheet() {
  // The summary is empty until `showEntry` paints rows into `entryRows`, so a page with tappable
  // entries needs this sheet in it.
  return (
    <Sheet id="entrySheet" title="Transaction">
      <Summary id="entryRows" />
    </Sheet>
  );
}
