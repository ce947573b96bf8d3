import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';

export default (
  <Screen title="Debit card services" menu>
    <ListRow
      icon="card"
      title="Debit Card Details"
      detail="Name, validity and purpose of each card"
      run="onClickTxnMenu"
    />
  </Screen>
);
