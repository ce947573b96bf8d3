import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { Screen } from '../../kit/page/Screen';
import { Terms } from '../../kit/terms/Terms';

export default (
  <Screen title="Open demat account" footer={<Button run="openDematAccount">Open</Button>}>
    <p>
      Shares, bonds and funds are kept in a demat account. Our partner opens it for you, in your phone's
      browser.
    </p>
    <AccountChooser id="FromAccRow" title="Account to link" node="DepositAccList" />
    <Terms
      id="chkDemat"
      error="ERROR_CONFIRM"
      on={{ change: 'checkboxChange' }}
      read={{ run: 'openrdtermsandcondiDemat' }}
    />
  </Screen>
);
