/*
 * Tells the customer that the SMS has been sent and offers a button to check the verification. The
 * button runs onVerifySmsClick, which continues the binding without sending another SMS.
 */
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { upismsverify } from './UPICR_SmsVerify.ts';

export default (
  <Screen title="Set up UPI" home={false}>
    <EmptyState icon="message" title="Your SMS has been sent">
      <p>To finish setting up UPI, check whether the bank has verified your mobile number.</p>
      <Button id="verify" run={upismsverify.onVerifySmsClick}>
        Check now
      </Button>
    </EmptyState>
  </Screen>
);
