import type { JSX } from 'preact';
import { Field } from '../../../kit/field/Field';
import { ListRow } from '../../../kit/listRow/ListRow';
import { OrderScreen } from '../../../kit/order/OrderScreen';

/** Whom the customer pays, and how much. `showShop` fills it. */
export function ShopFields(): JSX.Element {
  return (
    <>
      <ListRow
        icon="shopping"
        title={<span id="payment__merchantName" />}
        detail={
          <>
            <span id="payment__merchantId_val" /> <span id="payment__merchantId" />
          </>
        }
      />
      <Field id="amount" kind="amount" label="Amount" hint={<span id="ftLimit" />} maxlength={18} />
    </>
  );
}

interface Props {
  home?: boolean;
  proof?: 'panel' | 'none';
}

/** The page of a payment from a debit card. `shopPayment` is its script. */
export function PaymentPage(props: Props): JSX.Element {
  return (
    <OrderScreen title="Bharat QR" {...props}>
      <ShopFields />
      <Field
        id="card"
        label="Debit card"
        placeholder="Choose a card"
        readonly
        run="chooseCard"
        hint={<span id="cardAccount" />}
      />
      <Field id="message" label="Description (optional)" maxlength={50} />
    </OrderScreen>
  );
}
