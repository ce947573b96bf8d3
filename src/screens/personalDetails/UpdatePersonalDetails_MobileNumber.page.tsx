/*
 * Lays out the form for a new mobile number, entered twice, each time with its own country list.
 * Every edit of a number or country reaches the script, so that the mark beside the Verify button
 * can follow what is typed. The OTP sheet is part of the screen because verifying takes place
 * before the form is sent.
 */
import { DialCode } from '../../kit/field/DialCode.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { ContactDeclaration } from '../../kit/serviceRequest/ProofFields.tsx';
import { Summary, SummaryRow } from '../../kit/summary/Summary.tsx';
import { Consent } from '../../kit/terms/Consent.tsx';
import { UpdtPrsnlDtl_MobNum } from './UpdatePersonalDetails_MobileNumber.ts';
import { Verify } from './Verify.tsx';

/**
 * Each country list passes the ID of its own number field to changeCountry, and that field names
 * the list in return. A wrong pairing would act on the other number.
 */
export default (
  <OrderScreen
    title="Update mobile number"
    terms={<ContactDeclaration others />}
    more={<OtpSheet title="Enter the OTP" />}
  >
    <Summary>
      <SummaryRow id="mob_Num" label="Current number" />
    </Summary>
    <DialCode
      id="regnFlag"
      label="Country"
      on={{ change: UpdtPrsnlDtl_MobNum.changeCountry }}
      with={['up_mobno']}
    />
    <Field
      id="up_mobno"
      kind="mobile"
      dialCode="regnFlag"
      label="New mobile number"
      on={{ input: UpdtPrsnlDtl_MobNum.edited }}
    />
    <DialCode
      id="regnFlag_reenter"
      label="Confirm country"
      on={{ change: UpdtPrsnlDtl_MobNum.changeCountry }}
      with={['up_reenter']}
    />
    <Field
      id="up_reenter"
      kind="mobile"
      dialCode="regnFlag_reenter"
      label="Confirm new mobile number"
      on={{ input: UpdtPrsnlDtl_MobNum.edited }}
    />
    <Verify run={UpdtPrsnlDtl_MobNum.verify} />
    <Consent id="Mobile_checkbox_1">
      I request the bank to send OTPs and messages to the new number once it is changed. Until then they go to
      the current number, so I keep that SIM.
    </Consent>
  </OrderScreen>
);
