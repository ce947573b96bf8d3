/*
 * Leads the customer through setting a UPI PIN with Aadhaar in three views: consent, the first six
 * digits, and the account that the bank found. The view names must match those given to
 * defineViews in the script. Each footer button runs the step that leads onwards, and the input
 * handler closes the keyboard once the digits are complete.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { clickofAccept, clickofproceed, confirmAadhaar, digitsTyped } from './UPI_AadhaarVerification.ts';

export default (
  <Screen title="Set UPI PIN">
    <View name="consent" front footer={<Button run={clickofAccept}>Accept</Button>}>
      <p>
        You can set your UPI PIN with your Aadhaar. Your bank matches your mobile number with your Aadhaar
        record, and you get an OTP from Aadhaar.
      </p>
      <p>Do you agree to the use of your Aadhaar number for this?</p>
    </View>
    <View name="digits" footer={<Button run={confirmAadhaar}>Confirm</Button>}>
      <Field
        id="Single_Keypad"
        kind="number"
        label="Please Enter First 6 digit of your Aadhaar Number"
        maxlength={6}
        on={{ input: digitsTyped }}
      />
    </View>
    <View name="otp" footer={<Button run={clickofproceed}>Send OTP</Button>}>
      <Notice look="success">Your bank has found the account.</Notice>
      <Summary id="accountRows" />
    </View>
  </Screen>
);
