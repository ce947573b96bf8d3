/*
 * Lists the customer's registered demat accounts. `calleASBAcustDetail` fills the list by its id
 * and also serves as its retry, and a tap on a row hands that row to `viewCustDetail`.
 */
import type { BidAccount } from '../../bank/shares.ts';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { calleASBAcustDetail, goToRegister, viewCustDetail } from './ViewASBARegistration.ts';

const registration = fieldsOf<BidAccount>();

/**
 * After an empty result, `calleASBAcustDetail` goes on to registration by itself once its message
 * is closed. This button offers the same way from the list.
 */
const none = (
  <EmptyState icon="stocks" title="No registration available">
    <Button look="secondary" run={goToRegister}>
      Proceed to Register
    </Button>
  </EmptyState>
);

/**
 * The `registrations` id must stay the same as the one passed to `fillList`.
 */
export default (
  <Screen title="Your registrations">
    <List
      id="registrations"
      node="custRegDetail"
      iface="eASBACustRegView"
      empty={none}
      retry={calleASBAcustDetail}
    >
      <ListRow
        icon="stocks"
        title={<Text field={registration.clientId} />}
        detail={
          <>
            <Text field={registration.depositoryName} /> <Text field={registration.dpId} />
            <br />
            <Text field={registration.firstAcctHolderName} />
          </>
        }
        run={viewCustDetail}
      />
    </List>
  </Screen>
);
