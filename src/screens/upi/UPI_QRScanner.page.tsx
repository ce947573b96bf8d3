import { CodeScanner } from '../../kit/codeScanner/CodeScanner.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="Scan & Pay">
    <CodeScanner pick="pickCode">Hold your phone over the payee's UPI code.</CodeScanner>
  </Screen>
);
