import { Button } from '../../kit/button/Button';
import { Checkbox } from '../../kit/field/Checkbox';
import { Screen } from '../../kit/page/Screen';

export default (
  <Screen title="Pelzoa Wallet" footer={<Button run="callRegister">Register</Button>}>
    <h2>A prepaid card for your mobile number</h2>
    <p>
      Load money from your account and see at any time what the card holds and where it went. You can top up
      the cards of others too.
    </p>
    <Checkbox id="terms" error="terms_error">
      I accept the terms and conditions
    </Checkbox>
    <Button look="quiet" run="viewTermsandConditions">
      Read the terms and conditions
    </Button>
  </Screen>
);
