/*
 * Lays out the wallet's dashboard: a list of cards with their actions, above buttons for adding a
 * card and for statements. The list repeats its content for each record that paintCards supplies,
 * and every handler gets the tapped control, from which it finds the record again. A failed load
 * can be retried with the function that loads the list at first.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Card } from '../../kit/card/Card.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import {
  type CardWithBalance,
  cardListClicked,
  checkBalance,
  deleteBeneficiary,
  launchAddWallet,
  launchViewStatement,
  paintDashboardCardList,
} from './PZWallet_Dashboard.ts';

/**
 * Gives the names of the record's fields to the template, typed by the record that the handlers
 * fill.
 */
const card = fieldsOf<CardWithBalance>();

/**
 * The balance has two controls with one handler: the button asks for it first and the icon asks
 * again. Tapping the row does the same as Top up. The balance field has no value until the
 * customer asks.
 */
export default (
  <Screen
    title="Pelzoa Wallet"
    footer={
      <>
        <Button look="secondary" run={launchAddWallet}>
          Add a card
        </Button>
        <Button run={launchViewStatement}>Statement</Button>
      </>
    }
  >
    <List
      id="walletCards"
      node="PelzoaBeneficiaryRes"
      iface="OnUsWalletAPI_ManageBeneficiary"
      retry={paintDashboardCardList}
      empty={<EmptyState icon="wallet" title="No cards yet" />}
    >
      <Card>
        <ListRow
          icon="wallet"
          title={
            <>
              <Text field={card.cardName} />{' '}
              <span class="wallet-type">
                <Text field={card.shownType} />
              </span>
            </>
          }
          detail={
            <>
              Card <Text field={card.shownNumber} />
              <br />
              Mobile <Text field={card.mobileNo} />
            </>
          }
          run={cardListClicked}
          tools={<HeaderButton icon="delete" label="Remove this card" run={deleteBeneficiary} />}
        />
        <div class="wallet-tools">
          <Button look="quiet" run={checkBalance}>
            Show balance
          </Button>
          <span class="wallet-balance">
            <output class="amount amount-lead">
              <Text field={card.balance} />
            </output>
            <HeaderButton icon="refresh" label="Refresh the balance" run={checkBalance} />
          </span>
          <Button look="quiet" run={cardListClicked}>
            Top up
          </Button>
        </div>
      </Card>
    </List>
  </Screen>
);
