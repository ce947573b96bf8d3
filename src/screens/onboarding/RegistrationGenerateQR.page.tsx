import { Screen } from '../../kit/page/Screen';
import { QrCode } from '../../kit/qrCode/QrCode';
import { ActivationCode } from './ActivationCode';

export default (
  <Screen title="Activation QR code" menu>
    <ActivationCode>
      <QrCode id="activationQr" label="QR code for your other phone" />
    </ActivationCode>
  </Screen>
);
