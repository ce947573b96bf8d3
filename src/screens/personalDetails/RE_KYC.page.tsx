import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { Checkbox } from '../../kit/field/Checkbox';
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';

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
