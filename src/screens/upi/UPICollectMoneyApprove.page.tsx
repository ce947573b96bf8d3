import { Button } from '../../kit/button/Button.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';

export default (
  <Screen title="Pay a request" footer={<Button run="approve">Confirm</Button>}>
    <Summary id="requestRows" />
    <Notice look="warning">
      This money will leave your account. You never need a UPI PIN to receive money.
    </Notice>
  </Screen>
);
