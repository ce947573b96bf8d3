/*
 * Shows the statement of one account: the account and period at the top, the totals of money in
 * and out, and a row for each entry. The head, the totals and the notice for an empty period are
 * bare elements with ids, with nothing in them until they are filled from outside this markup. A
 * tap on an entry runs showEntry, and the download button opens a sheet with the two file formats.
 */
import { Amount } from '../../kit/amount/Amount.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { openSheet } from '../../kit/sheet/sheet.ts';
import { DownloadLoanExcel, DownloadLoanPdf, type PassbookEntry, showEntry } from './EpassbookView.ts';
import { EntrySheet } from './StatementPanel.tsx';

/**
 * Gives the names of the entry's fields, typed by PassbookEntry, so a misspelt field fails the
 * type check.
 */
const entry = fieldsOf<PassbookEntry>();

/**
 * The button starts disabled, and the totals and the notice start hidden, so nothing is offered or
 * claimed before the entries are there. The id in with is that of the download sheet below; rename
 * both together.
 */
export default (
  <Screen
    title="Account statement"
    footer={
      <Button
        id="downloadStatement"
        disabled
        icon="download"
        run={openSheet}
        with={['option_modal_main_div']}
      >
        Download
      </Button>
    }
  >
    <div class="statement-head">
      <strong id="EpassView_Acct_No3" />
      <p>
        <span id="EpassView_Acct_No1" class="whole" /> to <span id="EpassView_Acct_No2" class="whole" />
      </p>
      <dl id="statementTotals" class="dispnone">
        <div id="totalIn">
          <dt>Money in</dt>
          <dd id="moneyIn" />
        </div>
        <div id="totalOut">
          <dt>Money out</dt>
          <dd id="moneyOut" />
        </div>
      </dl>
    </div>
    <List id="acc_stmt_list" node="transDetails" iface="EpassbookViewcustom" long>
      <ListRow
        title={<Text field={entry.transDesc} />}
        detail={<Text field={entry.day} />}
        value={<Amount field={entry.transAmount} currency={entry.currency} />}
        valueDetail={<Text field={entry.balance} />}
        run={showEntry}
      />
    </List>
    <EmptyState id="noEntries" hidden icon="statement" title="No transactions in this period" />
    <Sheet id="option_modal_main_div" title="Download statement">
      <ListRow icon="statement" title="PDF" detail="To read, print or send" run={DownloadLoanPdf} />
      <ListRow icon="tax" title="Spreadsheet" detail="To sort and add up" run={DownloadLoanExcel} />
    </Sheet>
    <EntrySheet />
  </Screen>
);
