/*
 * Lays out the Aadhaar update within the common order screen: a number entered twice, its check,
 * the switch to a VID, the proof and the consent. UpdatePersonalDetails_Aadhaar.ts reads, relabels
 * and locks these controls by their ids, so an id can't change here alone.
 */
import { DisclaimerLanguage } from '../../kit/aadhaarOtp/consent.ts';
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { ContactDeclaration, ProofFields } from '../../kit/serviceRequest/ProofFields.tsx';
import { Consent } from '../../kit/terms/Consent.tsx';
import { UpdtPrsnlDtl_Aadhaar } from './UpdatePersonalDetails_Aadhaar.ts';
import { Verify } from './Verify.tsx';

/**
 * The labels start with the Aadhaar number, like `entry` in the code; AadhaarVID replaces them.
 */
export default (
  <OrderScreen
    title="Update Aadhaar"
    terms={<ContactDeclaration />}
    more={<OtpSheet title="Enter the Aadhaar OTP" />}
  >
    <Field id="Enter_Aadhaar" kind="number" inFours label="Enter Aadhaar Number" />
    <Field id="ReEnter_Aadhaar" kind="number" inFours label="Re- Enter Aadhaar Number" />
    <Verify run={UpdtPrsnlDtl_Aadhaar.verifyAadhaar} />
    <Button id="AadhaarVID_Link" look="quiet" run={UpdtPrsnlDtl_Aadhaar.AadhaarVID}>
      or you can Enter VID
    </Button>
    <ProofFields isTypeKnown />
    <Consent id="Aadhaar_checkbox_1">I agree to the use of my Aadhaar number.</Consent>
    <Button look="quiet" icon="info" run={DisclaimerLanguage}>
      Read what I agree to
    </Button>
  </OrderScreen>
);
