/*
 * Shows a payment request for confirmation, with a warning that approving it takes money from the
 * customer's account.
 */
import { Notice } from '../../kit/notice/Notice.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="Pay a request">
    <ConfirmView>
      <Notice look="warning">
        This money will leave your account. You never need a UPI PIN to receive money.
      </Notice>
    </ConfirmView>
  </Screen>
);
