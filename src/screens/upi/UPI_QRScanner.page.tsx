/*
 * Lays out the camera page, where pickCode is the handler for picking a code instead.
 */
import { CodeScanner } from '../../kit/codeScanner/CodeScanner.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { pickCode } from './UPI_QRScanner.ts';

export default (
  <Screen title="Scan & Pay">
    <CodeScanner pick={pickCode}>Point your phone at the payee's UPI QR code.</CodeScanner>
  </Screen>
);
