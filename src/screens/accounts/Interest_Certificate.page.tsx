import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { Select } from '../../kit/field/Select';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';

export default (
  <Screen title="Interest certificate">
    <View name="year" front footer={<Button run="ClickOfSubmit">Show certificate</Button>}>
      <p>What your fixed deposits earned in a financial year, and the tax on it.</p>
      <Select id="Yearval" label="Financial year" placeholder="Please Select" />
    </View>
    <View
      name="certificate"
      footer={
        <Button icon="download" run="download_Interest_Certificate">
          Download
        </Button>
      }
    >
      <AccountChooser id="FromAccRow" title="Deposit" node="AccountList" balance="none" />
      <Summary id="depositInterest" />
    </View>
  </Screen>
);
