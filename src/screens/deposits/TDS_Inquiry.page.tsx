import { Button } from '../../kit/button/Button';
import { Select } from '../../kit/field/Select';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';

export default (
  <Screen title="TDS inquiry">
    <View name="year" front footer={<Button run="TDS_Inquiry.submitTdsInquiry">Show tax</Button>}>
      <p>The tax that the bank has taken off your interest, and paid for you.</p>
      <Select id="Yearval" label="Financial year" placeholder="Please Select" />
    </View>
    <View name="details">
      <Summary id="taxRows" />
    </View>
  </Screen>
);
