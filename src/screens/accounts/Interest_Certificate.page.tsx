/*
 * Lays out two views of one screen: the choice of a financial year, and the certificate with a
 * deposit chooser and a summary of its interest. The element IDs are the ones the screen's code
 * fills and reads, so they must change together. The chooser decides what the summary shows, while
 * the download covers all deposits whichever one is chosen.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { ClickOfSubmit, download_Interest_Certificate } from './Interest_Certificate.ts';

export default (
  <Screen title="Interest certificate">
    <View name="year" front footer={<Button run={ClickOfSubmit}>Show certificate</Button>}>
      <p>
        What your fixed deposits earned in a financial year, and the tax on it. For the interest on your
        savings, see the statement of that account.
      </p>
      <Select id="Yearval" label="Financial year" placeholder="Please Select" />
    </View>
    <View
      name="certificate"
      footer={
        <Button icon="download" run={download_Interest_Certificate}>
          Download
        </Button>
      }
    >
      <AccountChooser id="FromAccRow" title="Deposit" node="AccountList" balance="none" />
      <Summary id="depositInterest" />
      <p>The download has all your deposits.</p>
    </View>
  </Screen>
);
