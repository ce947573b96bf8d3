/*
 * Tells the customer that the app must be updated, with the old and new version numbers and a list
 * of what is new. The only button leads to the store, and neither back nor home is offered.
 * InApp_Upgrade.ts fills the empty elements by id.
 */
import type { NewFeature } from '../../bank/login.ts';
import { Button } from '../../kit/button/Button.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { Icon } from '../../kit/icon/Icon.tsx';
import { List } from '../../kit/list/List.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { redirectAppToStore } from '../../shell/device/appVersion.ts';

const feature = fieldsOf<NewFeature>();

/**
 * The section whats_new is separate from its list, so that the heading disappears as well when
 * there are no features.
 */
export default (
  <Screen
    title="A new version is available"
    back={false}
    home={false}
    footer={<Button run={redirectAppToStore}>Update Mavro</Button>}
  >
    <p class="versions">
      <span id="appUpgrade__oldappversion" />
      <Icon name="next" label="becomes" />
      <strong id="appUpgrade__newappversion" />
    </p>
    <Section id="whats_new" title="What's new">
      <List id="whats_new_list" node="appUpgrade" iface="InApp_Upgrade">
        <p class="new-feature">
          <Icon name="check" />
          <Text field={feature.description} />
        </p>
      </List>
    </Section>
  </Screen>
);
