import { CodeScanner } from '../../kit/codeScanner/CodeScanner.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { pickCode } from './Registration_QRScanner.ts';

export default (
  <Screen title="Scan the QR code" home={false}>
    <CodeScanner pick={pickCode}>Point this phone at the QR code on your other phone.</CodeScanner>
  </Screen>
);
