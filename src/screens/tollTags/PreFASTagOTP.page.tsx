/*
 * Lays out the form on which a customer without a login names a FASTag by vehicle number or tag ID
 * and gives a mobile number with its country. Continue runs nextbutton, which reads the fields by
 * their ids, so an id must change in both places together.
 */
import { Button } from '../../kit/button/Button.tsx';
import { DialCode } from '../../kit/field/DialCode.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PreFASTagOTP } from './PreFASTagOTP.ts';

export default (
  <Screen title="FASTag" beforeLogin footer={<Button run={PreFASTagOTP.nextbutton}>Continue</Button>}>
    <p>See and recharge your FASTag without logging in.</p>
    <Field id="reg_num" label="Vehicle number" kind="code" maxlength={15} hint="For example, KA 01 AB 1234" />
    <Field id="reg_tagid" label="Or tag ID" kind="code" maxlength={30} />
    <DialCode id="regnFlag" label="Country" on={{ change: PreFASTagOTP.changeCountry }} />
    <Field
      id="reg_mobno"
      label="Mobile number"
      kind="mobile"
      dialCode="regnFlag"
      hint="The number that your FASTag is registered with"
    />
    <OtpSheet />
  </Screen>
);
