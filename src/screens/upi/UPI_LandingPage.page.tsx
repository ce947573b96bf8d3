/*
 * Offers the ways into UPI as rows, each naming the screen it leads to: the UPI home, the payees,
 * linking an account and blocking a UPI ID.
 */
import { Screen } from '../../kit/page/Screen.tsx';
import { ScreenRow } from './ScreenRow.tsx';

export default (
  <Screen title="UPI" menu>
    <ScreenRow icon="upi" title="UPI Home" detail="Pay, request money and see your balance" to="UPI_Menu" />
    <ScreenRow icon="payee" title="Payees" to="UPIViewBeneficiary" />
    <ScreenRow
      icon="add"
      title="Link an account"
      detail="From this bank or any other"
      to="UPIAR_AddAccount"
    />
    <ScreenRow
      icon="blocked"
      title="Block a UPI ID"
      detail="It can no longer send you payment requests"
      to="UPIBlockedVPA"
    />
  </Screen>
);
