/*
 * Lays out the form for a new date of birth: the date, its proof and the customer's consent. The
 * script finds the date and the consent by the IDs given here.
 */
import { Field } from '../../kit/field/Field.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { ContactDeclaration, ProofFields } from '../../kit/serviceRequest/ProofFields.tsx';
import { Consent } from '../../kit/terms/Consent.tsx';

export default (
  <OrderScreen title="Update DOB" terms={<ContactDeclaration />}>
    <Field id="Enter_DOB" kind="date" label="Date of birth" />
    <ProofFields />
    <Consent id="DOB_checkbox_1">
      I request the bank to change my date of birth to the one in the document.
    </Consent>
  </OrderScreen>
);
