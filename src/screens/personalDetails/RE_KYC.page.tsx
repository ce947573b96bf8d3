/*
 * Lays out the Re-KYC order as confirmation, authorisation and result; the checkbox keeps the id
 * that the confirm step passes to checkTerms.
 */
import { AuthoriseView } from '../../kit/authorise/AuthoriseView.tsx';
import { Checkbox } from '../../kit/field/Checkbox.tsx';
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="Re-KYC">
    <ConfirmView>
      <Checkbox id="reKycDeclaration" error="reKycDeclaration_error">
        I declare that these details are still correct.
      </Checkbox>
    </ConfirmView>
    <AuthoriseView />
    <OrderResult />
  </Screen>
);
