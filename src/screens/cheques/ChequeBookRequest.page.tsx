import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { Notice } from '../../kit/notice/Notice';
import { Screen } from '../../kit/page/Screen';

export default (
  <Screen title="Request cheque book" footer={<Button run="chequeBookRequestCheckin">Submit</Button>}>
    <AccountChooser id="selectAccount" title="Cheques for" />
    <Notice>The cheque book comes by post, to the address that the bank has of you.</Notice>
  </Screen>
);
