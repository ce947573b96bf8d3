import { Checkbox } from '../../kit/field/Checkbox';
import { DialCode } from '../../kit/field/DialCode';
import { Field } from '../../kit/field/Field';
import { OrderScreen } from '../../kit/order/OrderScreen';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet';
import { ContactDeclaration } from '../../kit/serviceRequest/ProofFields';
import { Summary, SummaryRow } from '../../kit/summary/Summary';
import { Verify } from './Verify';

export default (
  <OrderScreen
    title="Update mobile number"
    proof="mpin"
    terms={<ContactDeclaration />}
    more={<OtpSheet title="Enter the OTP" />}
  >
    <Summary>
      <SummaryRow id="mob_Num" label="Current number" />
    </Summary>
    <DialCode
      id="regnFlag"
      label="Country"
      on={{ change: 'UpdtPrsnlDtl_MobNum.changeCountry' }}
      with={['up_mobno']}
    />
    <Field
      id="up_mobno"
      kind="tel"
      label="New mobile number"
      maxlength={10}
      on={{ input: 'UpdtPrsnlDtl_MobNum.edited' }}
    />
    <DialCode
      id="regnFlag_reenter"
      label="Country again"
      on={{ change: 'UpdtPrsnlDtl_MobNum.changeCountry' }}
      with={['up_reenter']}
    />
    <Field
      id="up_reenter"
      kind="tel"
      label="New mobile number again"
      maxlength={10}
      on={{ input: 'UpdtPrsnlDtl_MobNum.edited' }}
    />
    <Verify run="UpdtPrsnlDtl_MobNum.verify" />
    <Checkbox id="Mobile_checkbox_1" error="Mobile_checkbox_1_error">
      I ask the bank to send OTPs and messages to the new number from now on.
    </Checkbox>
  </OrderScreen>
);
