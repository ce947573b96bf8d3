import { Button } from '../../kit/button/Button.tsx';
import { CodeScanner } from '../../kit/codeScanner/CodeScanner.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { openScreen } from '../../shell/navigation/screens.ts';
import { pickCode } from './UPI_QRScanner.ts';

export default (
  <Screen title="Scan & Pay">
    <CodeScanner pick={pickCode}>Point your phone at the payee's UPI QR code.</CodeScanner>
    <Button id="typeAddress" look="secondary" icon="upi" run={openScreen} with={['UPI_QuickSend']} hidden>
      Enter a UPI ID
    </Button>
  </Screen>
);
