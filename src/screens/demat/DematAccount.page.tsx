/*
 * Draws the form for opening a demat account: the account to link, the terms to accept and the
 * button that sends the order. DematAccount.ts finds the chooser and the checkbox by the ids
 * 'FromAccRow' and 'chkDemat', so these must match there.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Terms } from '../../kit/terms/Terms.tsx';
import { checkboxChange, openDematAccount, openrdtermsandcondiDemat } from './DematAccount.ts';

export default (
  <Screen title="Open demat account" footer={<Button run={openDematAccount}>Open</Button>}>
    <p>
      Shares, bonds and funds are kept in a demat account. Our partner opens it for you, in your phone's
      browser.
    </p>
    <AccountChooser id="FromAccRow" title="Account to link" balance="none" node="DepositAccList" />
    <Terms
      id="chkDemat"
      error="ERROR_CONFIRM"
      on={{ change: checkboxChange }}
      read={{ run: openrdtermsandcondiDemat }}
    />
  </Screen>
);
