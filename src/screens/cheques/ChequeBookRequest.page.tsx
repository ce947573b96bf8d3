import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="Request cheque book" footer={<Button run="chequeBookRequestCheckin">Submit</Button>}>
    <AccountChooser id="selectAccount" title="Cheques for" />
    <Notice>The cheque book comes by post, to the address that the bank has of you.</Notice>
  </Screen>
);
