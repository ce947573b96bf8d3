/*
 * Lays out the customer's accounts of one group as a carousel of cards, with a row of actions and
 * the latest entries below. The actions and the panel concern the card in front, while a tap on a
 * card opens that card's own account. Except for "Details", the action buttons start hidden; the
 * screen's code reveals those that fit the group or the account. The cards and the notice for an
 * empty group take turns, depending on whether there are accounts.
 */
import { Amount } from '../../kit/amount/Amount.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Card } from '../../kit/card/Card.tsx';
import { Carousel } from '../../kit/carousel/Carousel.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import {
  callGetMiniStatement,
  closeDeposit,
  downloadReceipt,
  launchAccountStmt,
  launchaccdetails,
  launchLoanSchedule,
  type OwnAccount,
  openAccountInFront,
  payLoan,
} from './MyAccounts.ts';
import { StatementPanel } from './StatementPanel.tsx';

/**
 * Typed field names from the record the screen's code prepares, so the card can't refer to a field
 * that isn't there.
 */
const account = fieldsOf<OwnAccount>();

export default (
  <Screen title="Accounts">
    <div id="accountsHeld">
      <Carousel id="myAccounts" label="Your accounts" names={[account.Productname, account.AccountNo]}>
        <List id="myacc_sb_acct_list" node="tbmbAccounts" iface="Accountcustom">
          <Account />
        </List>
      </Carousel>
      <div class="account-actions">
        <Button look="quiet" icon="info" run={openAccountInFront}>
          Details
        </Button>
        <Button id="accountStatement" hidden look="quiet" icon="statement" run={launchAccountStmt}>
          Statement
        </Button>
        <Button id="loanSchedule" hidden look="quiet" icon="schedule" run={launchLoanSchedule}>
          Schedule
        </Button>
        <Button id="payLoan" hidden look="quiet" icon="rupee" run={payLoan}>
          Pay
        </Button>
        <Button id="E-receiptcolumn" hidden look="quiet" icon="receipt" run={downloadReceipt}>
          Receipt
        </Button>
        <Button id="closeDeposit" hidden look="quiet" icon="closure" run={closeDeposit}>
          Close
        </Button>
      </div>
      <StatementPanel retry={callGetMiniStatement} />
    </div>
    <EmptyState id="noAccounts" hidden icon="account" title="No account of this type" />
  </Screen>
);

/**
 * The template for one card, repeated for each account in the list. The screen's code finds the
 * amount by its field name and row and sets a style property on the element around it, so the
 * field name and that nesting matter.
 */
function Account() {
  return (
    <Card look="brand" run={launchaccdetails}>
      <span class="account">
        <Text field={account.Productname} />
        <Text field={account.AccountNo} />
        <small>
          <Text field={account.balanceLabel} />
        </small>
        <Amount field={account.BalanceAvail} currency={account.CurrencyCode} size="display" />
      </span>
    </Card>
  );
}
