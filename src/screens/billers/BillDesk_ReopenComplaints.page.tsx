/*
 * Shows the complaint to be reopened as a summary, below a field for its description. The logic
 * fills in both when the screen is shown.
 */
import { Field } from '../../kit/field/Field.tsx';
import { plainTextHint } from '../../kit/field/hints.ts';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';

export default (
  <OrderScreen title="Reopen complaint">
    <Field
      kind="lines"
      id="Details_Desc"
      label="Description"
      hint={`Tell us what is still wrong. ${plainTextHint}`}
      maxlength={250}
    />
    <Summary id="complaintRows" />
  </OrderScreen>
);
