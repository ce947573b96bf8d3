import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { Screen } from '../../kit/page/Screen';
import { PeriodFields } from '../../kit/period/PeriodFields';

export default (
  <Screen title="Statement by e-mail" footer={<Button run="launchEmailStmt">Send statement</Button>}>
    <AccountChooser id="FromAccRow" title="Account" />
    <PeriodFields fields={['fromDate', 'toDate']} />
    <p>Sent to your registered e-mail address.</p>
  </Screen>
);
