import { Field } from '../../../kit/field/Field.tsx';
import { ListRow } from '../../../kit/listRow/ListRow.tsx';

/** The shop that the customer pays, and the amount. `showShop` fills it. */
export function ShopFields() {
  return (
    <>
      <ListRow
        icon="shopping"
        title={<span id="payment__merchantName" />}
        detail={<span id="payment__merchantId" />}
        valueDetail={<span id="payment__merchantId_val" />}
      />
      <Field id="amount" kind="amount" label="Amount" hint={<span id="ftLimit" />} maxlength={18} />
    </>
  );
}
