import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="UPI">
    <ListRow
      icon="upi"
      title="UPI Home"
      detail="Pay, request money and see your balance"
      run="upicommon.openScreen"
      with={['UPI_Menu']}
    />
    <ListRow icon="payee" title="Payees" run="upicommon.openScreen" with={['UPIViewBeneficiary']} />
    <ListRow
      icon="add"
      title="Link an account"
      detail="With this bank or any other bank"
      run="upicommon.openScreen"
      with={['UPIAR_AddAccount']}
    />
    <ListRow
      icon="blocked"
      title="Block a UPI ID"
      detail="It can no longer send you payment requests"
      run="upicommon.openScreen"
      with={['UPIBlockedVPA']}
    />
  </Screen>
);
