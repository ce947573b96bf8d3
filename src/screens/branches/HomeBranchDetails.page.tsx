/*
 * Lays out the customer's home branch: a summary, the staff to write to and a button for changing
 * the branch. The rows and the staff aren't written here; the elements have IDs by which they can
 * be filled.
 */
import type { BranchContact } from '../../bank/branches.ts';
import { Button } from '../../kit/button/Button.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { callHomeBranchDetails, launchAccountPorting, sendMail } from './HomeBranchDetails.ts';

const contact = fieldsOf<BranchContact>();

/**
 * The failure notice and the staff section both start hidden, so neither shows before the outcome
 * is known. The notice runs `callHomeBranchDetails` for another try.
 */
export default (
  <Screen
    title="Home branch"
    footer={
      <Button look="secondary" run={launchAccountPorting}>
        Change your home branch
      </Button>
    }
  >
    <Summary id="branchRows" />
    <LoadFailure id="branchFailed" hidden title="We couldn't find your branch" run={callHomeBranchDetails} />
    <Section id="branchStaff" hidden title="Write to the branch">
      <List id="staff" node="Staff" iface="HomeBranchDetailsCustom">
        <ListRow
          icon="email"
          title={<Text field={contact.NAME} />}
          detail={
            <>
              <Text field={contact.DESIGNATION} />
              <br />
              <Text field={contact.EMAIL} />
            </>
          }
          run={sendMail}
        />
      </List>
    </Section>
  </Screen>
);
