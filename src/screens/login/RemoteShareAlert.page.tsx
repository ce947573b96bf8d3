import { Button } from '../../kit/button/Button';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { Notice } from '../../kit/notice/Notice';
import { Screen } from '../../kit/page/Screen';

export default (
  <Screen
    title="Is somebody watching?"
    back={false}
    home={false}
    footer={<Button run="continueAfterWarning">Continue to Mavro</Button>}
  >
    <Notice look="warning">
      These apps can show your screen to others. Never share your screen while you bank, and never tell
      anybody a PIN or an OTP.
    </Notice>
    <List id="sharing_apps" node="sharingApps" iface="SharingApps">
      <p>
        <Text field="name" />
      </p>
    </List>
  </Screen>
);
