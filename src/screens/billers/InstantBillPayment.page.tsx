/*
 * Puts together the views of a bill payment after login: bill, confirmation, result and the naming
 * of a favourite. The result leads on to the receipt or to adding the biller, and offers to keep a
 * favourite only after success.
 */
import { NetworkMark } from '../../kit/billers/NetworkMark.tsx';
import { FavouriteButton, FavouriteName } from '../../kit/favourites/FavouriteName.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { AfterResult } from '../../kit/result/ResultView.tsx';
import { addBiller, fetchAnotherBill } from './InstantBillPayment.ts';
import { BillResult, BillViews } from './shared/BillViews.tsx';

export default (
  <Screen title="Instant Bill Payment">
    <BillViews />
    <ConfirmView>
      <NetworkMark />
    </ConfirmView>
    <BillResult
      showReceipt={fetchAnotherBill}
      addBiller={addBiller}
      keep={
        <AfterResult verdicts={['success']}>
          <FavouriteButton />
        </AfterResult>
      }
    />
    <FavouriteName />
  </Screen>
);
