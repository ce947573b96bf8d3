import { Button } from '../../kit/button/Button';
import { Checkbox } from '../../kit/field/Checkbox';
import { Field } from '../../kit/field/Field';
import { OrderScreen } from '../../kit/order/OrderScreen';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet';
import { ContactDeclaration, ProofFields } from '../../kit/serviceRequest/ProofFields';
import { Verify } from './Verify';

export default (
  <OrderScreen
    title="Update Aadhaar"
    proof="mpin"
    terms={<ContactDeclaration />}
    more={<OtpSheet title="Enter the Aadhaar OTP" />}
  >
    <Field id="Enter_Aadhaar" kind="number" label="Enter Aadhaar Number" maxlength={12} />
    <Field id="ReEnter_Aadhaar" kind="number" label="Re- Enter Aadhaar Number" maxlength={12} />
    <Verify run="UpdtPrsnlDtl_Aadhaar.verifyAadhaar" />
    <Button id="AadhaarVID_Link" look="quiet" run="UpdtPrsnlDtl_Aadhaar.AadhaarVID">
      or you can Enter VID
    </Button>
    <ProofFields isTypeKnown />
    <Checkbox id="Aadhaar_checkbox_1" error="Aadhaar_checkbox_1_error">
      I agree to the use of my Aadhaar number.
    </Checkbox>
    <Button look="quiet" icon="info" run="DisclaimerLanguage">
      Read what I agree to
    </Button>
  </OrderScreen>
);
