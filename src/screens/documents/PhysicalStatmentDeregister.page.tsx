/*
 * Lays out an order in two steps: choosing the account, then the details of statements by e-mail.
 * Both footers run the same proceed handler, which therefore has to serve either view. The
 * disclaimer, the receiver and the frequencies start empty.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { Field } from '../../kit/field/Field';
import { Select } from '../../kit/field/Select';
import { OrderScreen } from '../../kit/order/OrderScreen';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';

export default (
  <OrderScreen
    title="Paper statements"
    footer={<Button run="proceed">Stop paper statements</Button>}
    more={
      <View name="eStatement" footer={<Button run="proceed">Proceed</Button>}>
        <Summary id="receiver" />
        <Field kind="date" id="startDate" label="Start date" />
        <Select id="frequency" label="Frequency" placeholder="Please Select" />
      </View>
    }
  >
    <AccountChooser id="account" title="Account" />
    <p id="disclaimer" />
  </OrderScreen>
);
