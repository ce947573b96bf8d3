import { Field } from '../../../kit/field/Field.tsx';
import { OrderScreen } from '../../../kit/order/OrderScreen.tsx';
import { ShopFields } from './ShopFields.tsx';

interface Props {
  beforeLogin?: boolean;
}

/** The page of a payment from a debit card. `shopPayment` is its script. */
export function PaymentPage(props: Props) {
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
      <Field id="message" label="Description (optional)" />
    </OrderScreen>
  );
}
