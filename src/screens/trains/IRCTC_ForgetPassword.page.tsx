/*
 * Draws one form for two needs, a forgotten password and a forgotten user ID. The first choice
 * swaps the two blocks below it, and the second swaps the e-mail and mobile rows within the
 * password block. Each block has its own e-mail field, which validateDetail merges into one entry.
 */
import { Choice } from '../../kit/field/Choice.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { IRCTC_ForgetPassword } from './IRCTC_ForgetPassword.ts';

/**
 * The starting state must agree with the preset choices, since the handlers run only on a change:
 * 'FP' goes with the password block shown and the other hidden, 'E' with the e-mail row shown and
 * the mobile row hidden.
 */
export default (
  <OrderScreen title="Forgot Password">
    <Choice
      id="forgotten"
      label="What have you forgotten?"
      look="row"
      value="FP"
      options={[
        { val: 'FP', desc: 'Password' },
        { val: 'UI', desc: 'User ID' },
      ]}
      on={{ change: IRCTC_ForgetPassword.UserIDCheck }}
    />
    <div id="Frget_Pass1_main_div">
      <Field id="Enter_UserId" label="IRCTC user ID" maxlength={35} />
      <Choice
        id="otpType"
        label="How should IRCTC contact you?"
        look="row"
        value="E"
        options={[
          { val: 'E', desc: 'E-mail' },
          { val: 'M', desc: 'Mobile' },
        ]}
        on={{ change: IRCTC_ForgetPassword.OTPCheck }}
      />
      <Field
        id="Enter_Email"
        row="EmailID_row_main_div"
        kind="email"
        label="E-mail address"
        hint="The one registered with IRCTC"
        maxlength={70}
      />
      <Field
        id="Enter_PhoneNumber"
        row="MobileNumber_row_main_div"
        hidden
        kind="mobile"
        label="Mobile number"
        hint="The one registered with IRCTC"
      />
    </div>
    <div id="Frget_Pass_main_div" class="dispnone">
      <Field
        id="Enter_Email2"
        kind="email"
        label="E-mail address"
        hint="The one registered with IRCTC"
        maxlength={70}
      />
      <Field id="Enter_DOB" kind="date" label="Date of birth" />
    </div>
  </OrderScreen>
);
