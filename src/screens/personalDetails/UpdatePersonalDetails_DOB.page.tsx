import { Checkbox } from '../../kit/field/Checkbox.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { ContactDeclaration, ProofFields } from '../../kit/serviceRequest/ProofFields.tsx';

export default (
  <OrderScreen title="Update DOB" proof="mpin" terms={<ContactDeclaration />}>
    <Field id="Enter_DOB" kind="date" label="Date of birth" />
    <ProofFields />
    <Checkbox id="DOB_checkbox_1" error="DOB_checkbox_1_error">
      I ask the bank to change my date of birth to the one in the document.
    </Checkbox>
  </OrderScreen>
);
