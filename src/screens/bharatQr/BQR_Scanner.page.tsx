/*
 * Lays out the code scanner above a row that opens the latest payment. The script finds that row
 * by its ID, `latest`, and hides it before login.
 */
import { CodeScanner } from '../../kit/codeScanner/CodeScanner.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { openLatest, pickCode } from './BQR_Scanner.ts';

export default (
  <Screen title="Bharat QR">
    <CodeScanner pick={pickCode}>Point your phone at the shop's Bharat QR code.</CodeScanner>
    <ListRow id="latest" icon="history" title="Latest payment" run={openLatest} />
  </Screen>
);
