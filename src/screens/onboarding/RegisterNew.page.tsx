/*
 * Collects the customer ID, the mobile number with its country, and the nickname that begin a
 * registration. Continue checks them and asks for an OTP, which is typed in the sheet at the end;
 * the sheet has one handler to verify and one to send again. The field ids are also the keys under
 * which `RegisterNew.ts` keeps and refills the form.
 */
import { Button } from '../../kit/button/Button.tsx';
import { DialCode } from '../../kit/field/DialCode.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { RegisterNew, RegnOtpval, TOOtpRegen, viewTermsandConditions } from './RegisterNew.ts';

export default (
  <Screen
    title="Registration"
    home={false}
    footer={<Button run={RegisterNew.callCustomerValidate}>Continue</Button>}
  >
    <Field
      id="regn_custid"
      label="Customer ID"
      kind="code"
      maxlength={20}
      hint="On your passbook, cheque book and statements"
    />
    <DialCode id="regn_dialcode" label="Country" />
    <Field
      id="regn_mobile"
      label="Mobile number"
      kind="mobile"
      dialCode="regn_dialcode"
      hint="The number registered with the bank"
    />
    <Field id="regn_nickname" label="Nickname" maxlength={20} hint="Shown on this phone's login screen" />
    <Button look="quiet" run={viewTermsandConditions}>
      Read the terms and conditions
    </Button>
    <OtpSheet verify={RegnOtpval} resend={TOOtpRegen} />
  </Screen>
);
