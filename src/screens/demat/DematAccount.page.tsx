import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { Checkbox } from '../../kit/field/Checkbox';
import { Screen } from '../../kit/page/Screen';

export default (
  <Screen title="Open demat account" footer={<Button run="openDematAccount">Open</Button>}>
    <p>
      Shares, bonds and funds are kept in a demat account. Our partner opens it for you, in your phone's
      browser.
    </p>
    <AccountChooser id="FromAccRow" title="Account to link" node="DepositAccList" />
    <Checkbox id="chkDemat" error="ERROR_CONFIRM" on={{ change: 'checkboxChange' }}>
      I accept the terms and conditions
    </Checkbox>
    <Button look="quiet" run="openrdtermsandcondiDemat">
      Read the terms and conditions
    </Button>
  </Screen>
);
