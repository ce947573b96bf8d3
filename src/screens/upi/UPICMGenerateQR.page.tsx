/*
 * Shows the QR code of a money request above a summary of its rows, with a download button in the
 * footer. The code and the rows are placeholders that load_UPICMGenerateQR fills by their ids.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { QrCode } from '../../kit/qrCode/QrCode.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { saveRequestCode } from './UPICMGenerateQR.ts';

export default (
  <Screen
    title="QR code for your request"
    footer={
      <Button icon="download" run={saveRequestCode}>
        Download
      </Button>
    }
  >
    <div class="upi-code">
      <p>Anyone with a UPI app can scan this code to pay you. It doesn't expire.</p>
      <QrCode id="requestCode" label="QR code for your request" />
    </div>
    <Summary id="requestRows" />
  </Screen>
);
