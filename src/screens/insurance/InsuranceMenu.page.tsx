/*
 * Lists the insurance partners, or a note when there are none. The rows show fields of the
 * prepared records, among them `logoUrl` and `standing`, which the handlers adapt before the list
 * is filled. A tap passes the row to `onClickInsurance`, which gets the record back from it.
 */
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Picture } from '../../kit/picture/Picture.tsx';
import { onClickInsurance, type ShownInsurer } from './InsuranceMenu.ts';

const insurer = fieldsOf<ShownInsurer>();

export default (
  <Screen title="Insurance partners" home={false}>
    <p>Their policies are offered on their own pages, which open in your phone's browser.</p>
    <List
      id="insurers"
      node="URLMaintenancePaint"
      iface="URLMaintenanceCustom"
      empty={<EmptyState icon="insurance" title="No partners at the moment" />}
    >
      <ListRow
        mark={<Picture field={insurer.logoUrl} icon="insurance" />}
        title={<Text field={insurer.Subcategory} />}
        detail={<Text field={insurer.standing} />}
        run={onClickInsurance}
      />
    </List>
  </Screen>
);
