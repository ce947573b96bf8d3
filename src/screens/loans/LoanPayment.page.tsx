/*
 * Lays out a loan payment as a chain of views: the kinds of payment, the form, the confirmation
 * with its terms, and the result. LoanPayment.ts moves between them, and its steps refer to the
 * views by name. It also fills the lists and fields by id, so names and ids have to agree in both
 * files.
 */
import { AccountChooser, product } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Terms } from '../../kit/terms/Terms.tsx';
import { View } from '../../kit/views/View.tsx';
import { callFetchArrear, paymentTypeselectList, proceed, type ShownMode } from './LoanPayment.ts';

/**
 * Ties the texts of a row to the keys of the records that LoanPayment_Shown puts in the list. A
 * key that ShownMode lacks doesn't compile.
 */
const mode = fieldsOf<ShownMode>();

export default (
  <Screen title="Loan Payment">
    <View name="mode" front>
      <p>How would you like to pay?</p>
      <List id="paymentTypelist" node="PaymentType" iface="LoanPaymentType">
        <ListRow
          icon="loan"
          title={<Text field={mode.type} />}
          detail={<Text field={mode.meaning} />}
          run={paymentTypeselectList}
        />
      </List>
      <Notice>A payment reduces what you owe. To close a gold loan, use the Online Gold Loan menu.</Notice>
    </View>
    <View name="form" footer={<Button run={proceed}>Proceed</Button>}>
      <AccountChooser id="loanAccount" title="Loan" node="DebitAccList" details={product} balance="shown" />
      <Field id="amt_Pay" kind="amount" label="Amount" />
      <Button id="arrears" look="quiet" run={callFetchArrear}>
        Enter the overdue amount
      </Button>
      <AccountChooser id="payingAccount" title="Pay from" node="DepositAccList" balance="shown" />
    </View>
    <ConfirmView>
      <Terms id="declrationLP" />
    </ConfirmView>
    <OrderResult />
  </Screen>
);
