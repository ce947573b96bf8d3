import { Button } from '../../kit/button/Button';
import { Field } from '../../kit/field/Field';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';

export default (
  <Screen title="Raise a query" footer={<Button run="sendQuery">Submit</Button>}>
    <Summary id="paymentRows" />
    <Field id="query" kind="lines" label="What went wrong?" maxlength={250} />
  </Screen>
);
