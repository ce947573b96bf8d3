import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Terms } from '../../kit/terms/Terms.tsx';

export default (
  <Screen title="Pelzoa Wallet" footer={<Button run="callRegister">Register</Button>}>
    <h2>A prepaid card for your mobile number</h2>
    <p>
      Load money from your account and see at any time what the card holds and where it went. You can top up
      the cards of others too.
    </p>
    <Terms id="terms" read={{ run: 'viewTermsandConditions' }} />
  </Screen>
);
