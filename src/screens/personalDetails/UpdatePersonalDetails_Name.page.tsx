/*
 * Lays out the form for a new name in three parts, with the proof below. Only the first name is
 * required. The script fills in the registered name under these IDs.
 */
import { Field } from '../../kit/field/Field.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { ContactDeclaration, ProofFields } from '../../kit/serviceRequest/ProofFields.tsx';

export default (
  <OrderScreen title="Update Name" layout="phone" terms={<ContactDeclaration />}>
    <p>Enter your name as it appears in the document.</p>
    <Field id="First_Name" label="First name" maxlength={40} />
    <Field id="Middle_Name" label="Middle name (optional)" maxlength={40} />
    <Field id="Last_Name" label="Last name (optional)" maxlength={40} />
    <ProofFields />
  </OrderScreen>
);
