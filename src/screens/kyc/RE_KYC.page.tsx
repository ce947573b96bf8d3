/*
 * Shows the details to confirm, a declaration and the result; the script supplies the rows and
 * checks the declaration by its id.
 */
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Consent } from '../../kit/terms/Consent.tsx';

export default (
  <Screen title="Re-KYC">
    <ConfirmView>
      <Consent id="reKycDeclaration">I declare that these details are still correct.</Consent>
    </ConfirmView>
    <OrderResult />
  </Screen>
);
