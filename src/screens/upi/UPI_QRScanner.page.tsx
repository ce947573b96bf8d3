import { Button } from '../../kit/button/Button.tsx';
import { CodeScanner } from '../../kit/codeScanner/CodeScanner.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="Scan & Pay">
    <CodeScanner pick="pickCode">Hold your phone over the payee's UPI code.</CodeScanner>
    <Button
      id="typeAddress"
      look="secondary"
      icon="upi"
      run="upicommon.openScreen"
      with={['UPI_QuickSend']}
      hidden
    >
      Type a UPI address
    </Button>
  </Screen>
);
