import { Button } from '../../kit/button/Button.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';

export default (
  <Screen
    title="Home branch"
    footer={
      <Button look="secondary" run="launchAccountPorting">
        Change your home branch
      </Button>
    }
  >
    <Summary id="branchRows" />
    <LoadFailure id="branchFailed" hidden title="We couldn't find your branch" run="callHomeBranchDetails" />
    <Section id="branchStaff" hidden title="Write to the branch">
      <List id="staff" node="Staff" iface="HomeBranchDetailsCustom">
        <ListRow
          icon="email"
          title={<Text field="NAME" />}
          detail={
            <>
              <Text field="DESIGNATION" />
              <br />
              <Text field="EMAIL" />
            </>
          }
          run="sendMail"
        />
      </List>
    </Section>
  </Screen>
);
