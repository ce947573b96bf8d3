import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="Set up UPI" home={false}>
    <EmptyState icon="message" title="Your SMS is with the bank">
      <p>It was sent from this phone a short while ago. Ask the bank to check it to finish setting up UPI.</p>
      <Button id="verify" run="upismsverify.onVerifySmsClick">
        Check now
      </Button>
    </EmptyState>
  </Screen>
);
