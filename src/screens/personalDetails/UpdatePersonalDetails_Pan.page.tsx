/*
 * Lays out the form for a PAN, entered twice and verified before it is sent. The document can only
 * be a PAN card, so the proof fields are told that the type is known.
 */
import { Field } from '../../kit/field/Field.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { ContactDeclaration, ProofFields } from '../../kit/serviceRequest/ProofFields.tsx';
import { Consent } from '../../kit/terms/Consent.tsx';
import { UpdtPrsnlDtl_Pan } from './UpdatePersonalDetails_Pan.ts';
import { Verify } from './Verify.tsx';

export default (
  <OrderScreen title="Update PAN" layout="phone" terms={<ContactDeclaration />}>
    <Field id="Enter_pan" kind="code" label="PAN" maxlength={12} />
    <Field id="ReEnter_pan" kind="code" label="Confirm PAN" maxlength={12} />
    <Verify run={UpdtPrsnlDtl_Pan.verifyPan} />
    <ProofFields isTypeKnown />
    <Consent id="Pan_checkbox_1">I request the bank to link this PAN to my accounts.</Consent>
  </OrderScreen>
);
