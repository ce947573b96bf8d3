/*
 * Lays out the service search: a button on the dashboard and the sheet that it opens.
 * `searchClick` empties the field, opens the sheet and focuses the field, and each input then runs
 * `searchServices`, which refills the list. A tapped result closes the sheet and follows its
 * action.
 */
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { Icon } from '../../kit/icon/Icon.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { useActions } from '../../kit/page/actions.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import {
  onblurofsrch,
  onclickofsrchList,
  type SearchedService,
  searchClick,
  searchServices,
} from './search.ts';

const service = fieldsOf<SearchedService>();

/** Looks like the field that it opens. */
export function SearchBar() {
  return (
    <button type="button" class="search-bar" {...useActions({ run: searchClick })}>
      <Icon name="search" />
      Search for a service
    </button>
  );
}

export function SearchPanel() {
  // The notice of no results starts hidden, and `searchServices` shows it after the services have
  // loaded and a valid search has matched none. Leaving the field while it is empty closes the
  // sheet.
  return (
    <Sheet id="search_toggle_main_div" title="Search">
      <LoadFailure id="searchFailed" hidden alone title="We couldn't load the list of services" />
      <Field
        kind="search"
        id="searchinput"
        label="What would you like to do?"
        on={{ input: searchServices, focusout: onblurofsrch }}
      />
      <div class="unseen">
        <p id="searchList_found" role="status" />
      </div>
      <List id="searchList" node="Searchitems" iface="DashBoardSearchItems">
        <ListRow icon="service" title={<Text field={service.moduleName} />} run={onclickofsrchList} />
      </List>
      <EmptyState id="nodata_img_main_div" hidden icon="search" title="No service found">
        <p>Try another word, such as “cheque”, “limit” or “loan”.</p>
      </EmptyState>
    </Sheet>
  );
}
