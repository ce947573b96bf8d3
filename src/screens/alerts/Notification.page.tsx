import { Badge } from '../../kit/badge/Badge.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="Notifications">
    <List
      id="notifications"
      node="notifications"
      iface="Notification"
      empty={
        <EmptyState icon="alert" title="No notifications yet">
          <p>Messages from your bank will appear here.</p>
        </EmptyState>
      }
      retry="Notification_Shown"
    >
      <ListRow
        title={<Text field="message" />}
        detail={<Text kind="moment" field="time" />}
        value={
          <Badge look="good">
            <Text field="state" />
          </Badge>
        }
        run="openNotification"
      />
    </List>
  </Screen>
);
