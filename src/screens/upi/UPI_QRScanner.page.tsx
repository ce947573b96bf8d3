import { CodeScanner } from '../../kit/codeScanner/CodeScanner';
import { Screen } from '../../kit/page/Screen';

export default (
  <Screen title="Scan & Pay">
    <CodeScanner pick="pickCode">Hold your phone over the payee's UPI code.</CodeScanner>
  </Screen>
);
