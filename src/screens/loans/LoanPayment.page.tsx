import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { Button } from '../../kit/button/Button';
import { Field } from '../../kit/field/Field';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Notice } from '../../kit/notice/Notice';
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { Terms } from '../../kit/terms/Terms';
import { View } from '../../kit/views/View';

export default (
  <Screen title="Loan Payment">
    <View name="mode" front>
      <p>How would you like to pay?</p>
      <List id="paymentTypelist" node="PaymentType" iface="LoanPaymentType">
        <ListRow icon="loan" title={<Text field="type" />} run="paymentTypeselectList" />
      </List>
      <Notice>A payment lowers what you owe. To close a gold loan, use the Online Gold Loan menu.</Notice>
    </View>
    <View name="form" footer={<Button run="proceed">Proceed</Button>}>
      <AccountChooser id="payingAccount" title="Pay from" node="DepositAccList" />
      <AccountChooser id="loanAccount" title="Loan" node="DebitAccList" />
      <Field id="amt_Pay" kind="amount" label="Amount" />
      <Button id="arrears" look="quiet" run="callFetchArrear">
        Fill in what is overdue
      </Button>
    </View>
    <ConfirmView>
      <Terms id="declrationLP" />
    </ConfirmView>
    <AuthoriseView />
    <OrderResult />
  </Screen>
);
