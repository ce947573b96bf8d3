/*
 * Lays out the list of blocked UPI IDs, with a footer button that opens the form for blocking
 * another. The single ListRow is the pattern for a record, and its Text elements name the fields
 * to show. showBlocked is handed over as the list's retry.
 */
import type { BlockedAddress } from '../../bank/upiHistory.ts';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { blockAnother, showBlocked } from './UPIBlockedListVPA.ts';

/**
 * Holds field names, not data. The type argument ties them to the bank's record.
 */
const blocked = fieldsOf<BlockedAddress>();

export default (
  <Screen title="Blocked UPI IDs" footer={<Button run={blockAnother}>Block a UPI ID</Button>}>
    <List
      id="blocked"
      node="BlockedVPARes"
      iface="UPIBlockedVPAList"
      empty={<EmptyState icon="blocked" title="No blocked UPI IDs" />}
      retry={showBlocked}
    >
      <ListRow
        icon="blocked"
        title={<Text field={blocked.PAYEEADDR} />}
        detail={
          <>
            for <Text field={blocked.PAYERADDR} />
          </>
        }
      />
    </List>
  </Screen>
);
