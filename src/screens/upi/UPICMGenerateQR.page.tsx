import { Button } from '../../kit/button/Button';
import { Screen } from '../../kit/page/Screen';
import { QrCode } from '../../kit/qrCode/QrCode';
import { Summary } from '../../kit/summary/Summary';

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
