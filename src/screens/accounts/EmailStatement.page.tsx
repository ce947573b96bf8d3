/*
 * Asks for an account and a period, and has EmailStatement.ts mail the statement of those days.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PeriodFields } from '../../kit/period/PeriodFields.tsx';
import { launchEmailStmt } from './EmailStatement.ts';

/**
 * The two field names have to equal those in EmailStatement.ts, which reads and sets the dates
 * through them.
 */
export default (
  <Screen title="Statement by e-mail" footer={<Button run={launchEmailStmt}>Send statement</Button>}>
    <AccountChooser id="FromAccRow" title="Account" balance="none" />
    <PeriodFields fields={['fromDate', 'toDate']} />
    <p>We will send the statement to your registered e-mail address.</p>
  </Screen>
);
