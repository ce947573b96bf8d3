/*
 * Warns the customer that apps on the phone can show the screen to others, and lists their names.
 * load_RemoteShareAlert fills the list from what the device check found. The only way on is the
 * button, which continues to the first screen.
 */
import { Button } from '../../kit/button/Button.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { continueAfterWarning, type SharingApp } from './RemoteShareAlert.ts';

/**
 * A row has just a name, wrapped in an object because the list binds by field.
 */
const app = fieldsOf<SharingApp>();

export default (
  <Screen
    title="Is somebody watching?"
    back={false}
    home={false}
    footer={<Button run={continueAfterWarning}>Continue to Mavro</Button>}
  >
    <Notice look="warning">
      These apps can show your screen to others. Never share your screen while you bank, and never tell
      anybody a PIN or an OTP.
    </Notice>
    <List id="sharing_apps" node="sharingApps" iface="SharingApps">
      <p>
        <Text field={app.name} />
      </p>
    </List>
  </Screen>
);
