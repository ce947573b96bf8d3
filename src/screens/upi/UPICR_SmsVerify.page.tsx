import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="Set up UPI" home={false}>
    <EmptyState icon="message" title="Your SMS is with the bank">
      <p>
        We have sent it from this phone a short while ago. Let the bank check it to finish setting up UPI.
      </p>
      <Button id="verify" run="upismsverify.onVerifySmsClick">
        Check now
      </Button>
    </EmptyState>
  </Screen>
);
