/*
 * Invites a customer to register for the wallet. The terms open on their own page, and the
 * register button goes on only once they are accepted.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Terms } from '../../kit/terms/Terms.tsx';
import { callRegister, viewTermsandConditions } from './PZWallet_Register.ts';

export default (
  <Screen title="Pelzoa Wallet" footer={<Button run={callRegister}>Register</Button>}>
    <h2>A prepaid card for your mobile number</h2>
    <p>
      Load money from your account, and check the card's balance and spending at any time. You can top up
      other people's cards too.
    </p>
    <Terms id="terms" read={{ run: viewTermsandConditions }} />
  </Screen>
);
