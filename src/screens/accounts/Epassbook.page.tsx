/*
 * Asks for an account, a period and the direction of the transactions, then shows the statement or
 * mails it. The date fields start hidden, and RadioClick shows them when the customer selects a
 * custom period.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PeriodChoice } from '../../kit/period/PeriodChoice.tsx';
import { PeriodFields } from '../../kit/period/PeriodFields.tsx';
import { launchEmailView, launchEpassView, RadioClick } from './Epassbook.ts';

/**
 * The values of the transactions are read back as the statement's direction. E-mail is refused
 * unless 'Both' is selected, so that value has to stay the same here and in Epassbook.ts.
 */
export default (
  <Screen
    title="Account statement"
    footer={
      <>
        <Button look="secondary" icon="email" run={launchEmailView}>
          <span class="whole">E-mail</span>
        </Button>
        <Button run={launchEpassView}>View</Button>
      </>
    }
  >
    <AccountChooser id="acc_savingss_row" title="Account" balance="none" />
    <PeriodChoice id="Duration_radio" run={RadioClick} />
    <PeriodFields id="calendar_div_row_sec_row_div" hidden />
    <Choice
      id="element_radio_2"
      label="Transactions"
      look="row"
      options={[
        { val: 'Both', desc: 'Both' },
        { val: 'Credit', desc: 'Money in' },
        { val: 'Debit', desc: 'Money out' },
      ]}
      value="Both"
    />
  </Screen>
);
