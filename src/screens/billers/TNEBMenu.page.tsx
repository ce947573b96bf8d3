/*
 * Offers quick payment, adding a biller and past payments, followed by the list of saved billers.
 * showBoardBillers fills that list when the screen loads and again on retry. A tap on a biller
 * fetches its bill, while the delete button in the same row removes the biller; both handlers find
 * the biller through the element they are given.
 */
import type { BoardBiller } from '../../bank/electricityBoard.ts';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import {
  AddBiller,
  CallFetchBill,
  deleteBiller,
  launchTNEBTransaction,
  quickPayTNEB,
  showBoardBillers,
} from './TNEBMenu.ts';

/**
 * One ListRow is written for all billers, so its texts name fields of a record instead of holding
 * values.
 */
const biller = fieldsOf<BoardBiller>();

/**
 * The detail of a biller shows branchname as it was saved, with the region's code before its name.
 */
export default (
  <Screen title="Tamil Nadu electricity" menu>
    <ListRow
      icon="electricity"
      title="Quick pay"
      detail="Pay any bill of the electricity board"
      run={quickPayTNEB}
    />
    <ListRow icon="add" title="Add a biller" detail="Save a consumer number for next time" run={AddBiller} />
    <ListRow
      icon="history"
      title="Transactions"
      detail="Check the status of your payments"
      run={launchTNEBTransaction}
    />
    <Section title="Your billers">
      <List
        id="boardBillers"
        node="TNEBBillerList"
        iface="TNEBBiller"
        retry={showBoardBillers}
        empty={
          <EmptyState icon="electricity" title="No billers yet">
            <p>Add a consumer number once, and pay its bills with a tap.</p>
          </EmptyState>
        }
      >
        <ListRow
          icon="electricity"
          title={<Text field={biller.nickname} />}
          detail={
            <>
              <Text field={biller.benaccno} />
              <br />
              <Text field={biller.branchname} />
            </>
          }
          run={CallFetchBill}
          tools={<HeaderButton icon="delete" label="Delete" run={deleteBiller} />}
        />
      </List>
    </Section>
  </Screen>
);
