/*
 * Lays out the notifications as a list with one row template, bound to the fields that
 * `shownNotification` returns. The badge therefore reads `New` for an unread message and has no
 * text for a read one. A tap marks the message as read and follows its destination if it has one,
 * and a retry fetches the whole list again.
 */
import { Badge } from '../../kit/badge/Badge.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Notification_Shown, openNotification, type ShownNotification } from './Notification.ts';

/**
 * Typed by what the script returns, so a field that is renamed there no longer compiles here.
 */
const notification = fieldsOf<ShownNotification>();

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
      retry={Notification_Shown}
    >
      <ListRow
        title={<Text field={notification.message} />}
        detail={<Text kind="moment" field={notification.time} />}
        value={
          <Badge look="good">
            <Text field={notification.state} />
          </Badge>
        }
        run={openNotification}
      />
    </List>
  </Screen>
);
