import { Button } from '../../kit/button/Button.tsx';
import { DialCode } from '../../kit/field/DialCode.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen
    title="Registration"
    home={false}
    footer={<Button run="RegisterNew.callCustomerValidate">Continue</Button>}
  >
    <Field
      id="regn_custid"
      label="Customer id"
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
      hint="The number that the bank knows"
    />
    <Field
      id="regn_nickname"
      label="Nickname"
      maxlength={20}
      hint="The app greets you with it on this phone"
    />
    <Button look="quiet" run="viewTermsandConditions">
      Read the terms and conditions
    </Button>
    <OtpSheet verify="RegnOtpval" resend="TOOtpRegen" />
  </Screen>
);
