import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Picture } from '../../kit/picture/Picture.tsx';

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
        mark={<Picture field="logoUrl" icon="insurance" />}
        title={<Text field="Subcategory" />}
        detail={<Text field="standing" />}
        run="onClickInsurance"
      />
    </List>
  </Screen>
);
