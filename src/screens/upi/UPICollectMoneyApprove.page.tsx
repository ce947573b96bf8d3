import { Button } from '../../kit/button/Button';
import { Notice } from '../../kit/notice/Notice';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';

export default (
  <Screen title="Pay a request" footer={<Button run="approve">Confirm</Button>}>
    <Summary id="requestRows" />
    <Notice look="warning">You pay this money. Nobody has to enter a UPI PIN to get some.</Notice>
  </Screen>
);
