import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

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
