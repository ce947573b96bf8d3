/*
 * Puts together the views of a bill payment before login. Unlike the screen after login, it offers
 * no favourite, asks the customer to log in to add a biller, and ends with a Done button that
 * leaves.
 */
import { NetworkMark } from '../../kit/billers/NetworkMark.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { addBiller, fetchAnotherBill, leave } from './Pre_InstantBillPayment.ts';
import { BillResult, BillViews } from './shared/BillViews.tsx';

export default (
  <Screen title="Instant Bill Payment" beforeLogin>
    <BillViews beforeLogin />
    <ConfirmView>
      <NetworkMark />
    </ConfirmView>
    {/* Logging in keeps nothing of this payment. */}
    <BillResult
      showReceipt={fetchAnotherBill}
      addBiller={addBiller}
      add="Log in to add a biller"
      end={<Button run={leave}>Done</Button>}
    />
  </Screen>
);
