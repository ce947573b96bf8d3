import { Button } from '../../kit/button/Button';
import { CodeScanner } from '../../kit/codeScanner/CodeScanner';
import { Screen } from '../../kit/page/Screen';

export default (
  <Screen title="Bharat QR">
    <CodeScanner pick="pickCode">Hold your phone over the shop’s Bharat QR code.</CodeScanner>
    <Button id="latest" look="quiet" icon="history" run="openLatest">
      Latest payment
    </Button>
  </Screen>
);
