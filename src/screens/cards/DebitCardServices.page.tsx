/*
 * Lays out the debit card services menu. Each row opens the screen named in its with list, through
 * one shared handler, so another service needs only another row.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { onClickTxnMenu } from './DebitCardServices.ts';

export default (
  <Screen title="Debit card services" menu>
    <ListRow
      icon="card"
      title="Debit Card Details"
      detail="Name, validity and purpose of each card"
      run={onClickTxnMenu}
      with={['DebitCardDetails']}
    />
    <ListRow
      icon="warning"
      title="Debit Card Hotlisting"
      detail="For a card that is lost or stolen"
      run={onClickTxnMenu}
      with={['DebitCardHotlisting']}
    />
  </Screen>
);
