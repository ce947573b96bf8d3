/*
 * Collects a new complaint about a bill payment: its type, disposition, description and
 * transaction id. The type has a single option, while the dispositions are filled in by the logic
 * once they are known. Both the description and the id are limited in length.
 */
import { Field } from '../../kit/field/Field.tsx';
import { plainTextHint } from '../../kit/field/hints.ts';
import { Select } from '../../kit/field/Select.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';

export default (
  <OrderScreen title="New complaint">
    <Select
      id="complaintType"
      label="Complaint type"
      options={[{ val: 'Transaction', desc: 'Transaction' }]}
    />
    <Select id="disposition" label="Disposition" placeholder="Please Select" />
    <Field
      kind="lines"
      id="Desc"
      label="Description"
      hint={`What went wrong? ${plainTextHint}`}
      maxlength={250}
    />
    <Field
      id="bbpsref_Num"
      label="R-Irazavo TXN ID"
      hint="You can find it in the details of a bill that you have paid."
      maxlength={35}
    />
  </OrderScreen>
);
