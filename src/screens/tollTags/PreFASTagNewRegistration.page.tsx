/*
 * Lays out the form with which a visitor opens a FASTag account before login. The selects have no
 * options of their own: PreFASTagNewRegistration_Shown fills them and the mobile number each time
 * it runs. The number and the country are read-only, yet both go into the request, the country
 * straight from its field.
 */
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { PinCodeFields } from '../../kit/pinCode/PinCodeFields.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Terms } from '../../kit/terms/Terms.tsx';
import { getStateCity, viewTermsAndConditions } from './PreFASTagNewRegistration.ts';
import { TagPicture } from './shared/TagPicture.tsx';

/**
 * The ids tie this form to the tables in PreFASTagNewRegistration.ts, and the two pictures must
 * keep the keys of its proofs. The terms are passed apart from the fields because they are checked
 * only at the confirmation.
 */
export default (
  <OrderScreen
    title="FASTag Registration"
    beforeLogin
    terms={
      <Terms id="FASTagNewRegCheckbox" error="FASTag_TERMS_ERROR" read={{ run: viewTermsAndConditions }} />
    }
  >
    <Notice>Your mobile number has no FASTag account yet. Please fill in the form to open one.</Notice>
    <Select id="Enter_Title" label="Title" placeholder="Please Select" />
    <Field id="Enter_Name" label="Name" maxlength={50} />
    <Field id="Enter_DOB" kind="date" label="Date of birth" />
    <Field id="Enter_Mobile_Number" label="Mobile number" readonly />
    <Field id="Enter_Email" kind="email" label="E-mail address" maxlength={50} />
    <Select id="Enter_Occupation_Type" label="Occupation" placeholder="Please Select" />
    <Section title="Address">
      <Field id="Enter_Permanent_Address" kind="lines" label="Permanent address" maxlength={200} />
      <Field id="Enter_Country" label="Country" value="India" readonly />
      <PinCodeFields id="Enter_Pincode" state="Enter_State" city="Enter_City" run={getStateCity} />
    </Section>
    <Section title="Documents">
      <p>Choose each proof first, then add its picture.</p>
      <Select id="Enter_Id_Proof" label="Identity proof" placeholder="Please Select" />
      <TagPicture id="idProof" label="Picture of the identity proof" />
      <Select id="Enter_Address_Proof_Type" label="Address proof" placeholder="Please Select" />
      <TagPicture id="addressProof" label="Picture of the address proof" />
    </Section>
  </OrderScreen>
);
