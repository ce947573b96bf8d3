/*
 * Places the QR code in the frame shared with the PIN screen, which adds the time left.
 */
import { Screen } from '../../kit/page/Screen.tsx';
import { QrCode } from '../../kit/qrCode/QrCode.tsx';
import { ActivationCode } from './ActivationCode.tsx';

export default (
  <Screen title="Activation QR code">
    <ActivationCode>
      <QrCode id="activationQr" label="QR code for your other phone" />
    </ActivationCode>
  </Screen>
);
