/*
 * Lays out the form for ending paper statements and, as a further view, the registration for
 * e-mail statements. Both buttons run the same "proceed"; the flow behind the screen knows which
 * step is due. The summary, the disclaimer and the frequencies are empty here and filled by that
 * code.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { proceed } from './PhysicalStatmentDeregister.ts';

export default (
  <OrderScreen
    title="Stop paper statements"
    layout="phone"
    footer={<Button run={proceed}>Stop paper statements</Button>}
    more={
      <View name="eStatement" footer={<Button run={proceed}>Proceed</Button>}>
        <Summary id="receiver" />
        <Field kind="date" id="startDate" label="Start date" />
        <Select id="frequency" label="Frequency" placeholder="Please Select" />
      </View>
    }
  >
    <AccountChooser id="account" title="Account" balance="none" />
    <p id="disclaimer" />
  </OrderScreen>
);
