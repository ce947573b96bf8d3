/*
 * Lays out the list of linked UPI accounts as one card pattern, with an invitation to link an
 * account if there are none. The card holds field names, not values: `showAccountCards` supplies
 * the records, and each field shows the entry of the same name. The screen that uses it adds its
 * own buttons and value.
 */
import type { ComponentChildren } from 'preact';
import { Badge } from '../../../kit/badge/Badge.tsx';
import { Button } from '../../../kit/button/Button.tsx';
import { Card } from '../../../kit/card/Card.tsx';
import { EmptyState } from '../../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../../kit/form/Text.tsx';
import { List } from '../../../kit/list/List.tsx';
import { ListRow } from '../../../kit/listRow/ListRow.tsx';
import type { Operation } from '../../../kit/page/actions.tsx';
import { Picture } from '../../../kit/picture/Picture.tsx';
import { openScreen } from '../../../shell/navigation/screens.ts';
import type { UpiAccountCard } from './accountCards.ts';

const account = fieldsOf<UpiAccountCard>();

interface Props {
  /** Operation that fetches the accounts again. */
  retry: Operation;
  /** The value at the end of an account's first row. */
  value?: ComponentChildren;
  /** The buttons of an account. */
  children: ComponentChildren;
}

/** The customer's linked accounts. `showAccountCards` fills the list. */
export function UpiAccountCards({ retry, value, children }: Props) {
  // Both badges belong to the card. `accountCard` gives text to exactly one of `pin` and `missing`
  // and leaves the other empty, so an account with a 4-digit PIN fills the first with '4-digit
  // PIN'. `children` is the same for each account, so a button's handler finds its own account
  // through `accountOf`.
  return (
    <List
      id="upiAccounts"
      node="UPIAccountLinkRes"
      iface="UPIAccountLink"
      retry={retry}
      empty={
        <EmptyState icon="account" title="No Linked Accounts Available" alone>
          <p>Link one to send and receive money with UPI.</p>
          <Button run={openScreen} with={['UPIAR_AddAccount']}>
            Link an account
          </Button>
        </EmptyState>
      }
    >
      <Card>
        <ListRow
          mark={<Picture field={account.logo} icon="account" />}
          title={<Text field={account.BANKNAME} />}
          detail={
            <>
              <Text field={account.PAYERADDR} />
              <br />
              <Text field={account.number} />
            </>
          }
          value={value}
          valueDetail={
            <>
              <Badge look="good">
                <Text field={account.pin} />
              </Badge>
              <Badge look="waiting">
                <Text field={account.missing} />
              </Badge>
            </>
          }
        />
        <div class="upi-account-tools">{children}</div>
      </Card>
    </List>
  );
}
