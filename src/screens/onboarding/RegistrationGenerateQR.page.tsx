import { Screen } from '../../kit/page/Screen';
import { ActivationCode } from './ActivationCode';

export default (
  <Screen title="Activation QR code" menu>
    <ActivationCode>
      <img id="activationQr" class="activation-qr" alt="QR code for your other phone" />
    </ActivationCode>
  </Screen>
);
