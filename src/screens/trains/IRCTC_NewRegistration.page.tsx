/*
 * Draws the form for a new IRCTC account. The address fields are drawn twice by the same
 * component, for home and office. Parts that depend on other entries start hidden: the answer
 * until a question is chosen, and the office until its box is ticked. The occupation and question
 * lists have no options here, as IRCTC_NewRegistration_Shown fills them.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Checkbox } from '../../kit/field/Checkbox.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { PinCodeFields } from '../../kit/pinCode/PinCodeFields.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { IRCTC_NewRegistration } from './IRCTC_NewRegistration.ts';
import { genderOptions } from './shared/records.ts';

interface AddressProps {
  /** End of the ids. */
  part: 'Res' | 'Ofc';
  /**
   * The complete id of the post office field. It can't be built from part, because these ids are
   * written differently: Select_res_pincode for 'Res'.
   */
  postOffice: string;
}

/**
 * Builds both ids and handler names from part: 'Res' gives Enter_Pincode_Res and
 * retrieveStateCityforRes. The ids must match those handed to defineAddress, and the handlers must
 * keep these endings. The post office is read-only because it is picked through its run handler,
 * not typed.
 */
function Address({ part, postOffice }: AddressProps) {
  return (
    <>
      <Field id={`Enter_Address_${part}`} label="House and building" />
      <Field id={`Enter_Street_${part}`} label="Street" />
      <PinCodeFields
        id={`Enter_Pincode_${part}`}
        state={`Enter_State_${part}`}
        city={`Enter_City_${part}`}
        run={IRCTC_NewRegistration[`retrieveStateCityfor${part}`]}
      />
      <Field
        id={postOffice}
        label="Post office"
        readonly
        run={IRCTC_NewRegistration[`retrievePostofficefor${part}`]}
      />
    </>
  );
}

/**
 * The hint for the user ID states the same minimum of 3 that userIdField checks, so the two should
 * change together. Each input in that field withdraws an earlier verification. The language is
 * preset to 'en', while marital status has no preset and is refused by readUser if left open.
 */
export default (
  <OrderScreen title="New IRCTC account">
    <Section title="Your account">
      <Field
        id="user_id"
        label="IRCTC user ID"
        hint="At least 3 letters or digits"
        maxlength={35}
        on={{ input: IRCTC_NewRegistration.userIdTyped }}
        end={
          <Button id="user_id_verify" look="quiet" run={IRCTC_NewRegistration.CheckAvailUserID}>
            Verify
          </Button>
        }
      />
      <Field id="Mob" kind="mobile" label="Mobile number" />
      <Field id="Enter_Email" kind="email" wraps label="E-mail address" maxlength={70} />
      <Choice
        id="prefLanguage"
        label="Preferred language"
        look="row"
        value="en"
        options={[
          { val: 'en', desc: 'English' },
          { val: 'hi', desc: 'Hindi' },
        ]}
      />
    </Section>
    <Section title="About you">
      <Field id="firstName" label="First name" maxlength={30} />
      <Field id="lastName" label="Last name" maxlength={30} />
      <div class="field-pair">
        <Field id="Enter_DOB" kind="date" label="Date of birth" />
        <Select id="Select_Gender" label="Gender" placeholder="Please Select" options={genderOptions} />
      </div>
      <Choice
        id="maritalStatus"
        label="Marital status"
        look="row"
        options={[
          { val: 'U', desc: 'Unmarried' },
          { val: 'M', desc: 'Married' },
        ]}
      />
      <Select id="Disposition_type" label="Occupation" placeholder="Please Select" />
    </Section>
    <Section title="If you forget your password">
      <Select
        id="Disposition_type_sec"
        label="Security question"
        placeholder="Please Select"
        on={{ change: IRCTC_NewRegistration.questionChosen }}
      />
      <Field id="Sec_ans" row="Sec_ans_sec_row_div" hidden label="Your answer" maxlength={60} />
    </Section>
    <Section title="Your address">
      <Address part="Res" postOffice="Select_res_pincode" />
      <Checkbox id="hasOffice" on={{ change: IRCTC_NewRegistration.officeTicked }}>
        My office address is different
      </Checkbox>
    </Section>
    <Section id="officeAddress" title="Your office" hidden>
      <Address part="Ofc" postOffice="Select_ofc_pincode" />
    </Section>
  </OrderScreen>
);
