import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { QrCode } from '../../kit/qrCode/QrCode.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';

export default (
  <Screen
    title="Code for your request"
    footer={
      <Button icon="download" run="saveRequestCode">
        Download
      </Button>
    }
  >
    <div class="upi-code">
      <p>Whoever scans this code with a UPI app pays you.</p>
      <QrCode id="requestCode" label="Code for your request" />
    </div>
    <Summary id="requestRows" />
  </Screen>
);
