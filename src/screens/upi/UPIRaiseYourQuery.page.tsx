/*
 * Shows the payment in question above a text field for the complaint; sendQuery reads that field
 * by its id "query".
 */
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { sendQuery } from './UPIRaiseYourQuery.ts';

export default (
  <Screen title="Raise a query" footer={<Button run={sendQuery}>Submit</Button>}>
    <Summary id="paymentRows" />
    <Field id="query" kind="lines" label="What went wrong?" />
  </Screen>
);
