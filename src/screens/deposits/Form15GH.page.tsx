import { Badge } from '../../kit/badge/Badge.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { ContactDeclaration } from '../../kit/serviceRequest/ProofFields.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { type CoveredDeposit, Form15GH, type FormOutcome, proceed } from './Form15GH.ts';

const deposit = fieldsOf<CoveredDeposit>();
const outcome = fieldsOf<FormOutcome>();

export default (
  <Screen title="Form 15G/H">
    <View
      name="form"
      front
      footer={
        <>
          <Button look="secondary" run={Form15GH.Declaration} with={['No']}>
            No
          </Button>
          <Button run={Form15GH.Declaration} with={['Yes']}>
            Yes, I declare
          </Button>
        </>
      }
    >
      <p>With this form, the bank deducts no TDS from your deposit interest.</p>
      <Select id="drop_financial_modal" label="Financial year" />
      <p id="form15G" class="dispnone">
        Form 15G: I am under 60 and resident in India. My income this year is below the taxable limit, and so
        is my total interest.
      </p>
      <p id="form15H" class="dispnone">
        Form 15H: I am 60 or older, or turn 60 in this financial year, and resident in India. No tax is due on
        my income this year.
      </p>
    </View>
    <View name="details" footer={<Button run={proceed}>Next</Button>}>
      <Summary id="assesseeRows" />
    </View>
    <View name="deposits" footer={<Button run={proceed}>Proceed</Button>}>
      <p>This form applies to all these deposits.</p>
      <List id="deposits" node="AccountDetails" iface="Form15GH_AccountDetails">
        <ListRow
          icon="deposit"
          title={<Text field={deposit.No_of_Accounts} />}
          detail={
            <>
              <Text field={deposit.number} />
              <br />
              <Text kind="moment" field={deposit.Start_date} /> to{' '}
              <Text kind="moment" field={deposit.End_date} />
            </>
          }
          value={<Text field={deposit.principal} />}
        />
      </List>
      <Choice
        id="assessedToTax"
        label="Are you assessed to tax?"
        look="row"
        options={[
          { val: 'Y', desc: 'Yes' },
          { val: 'N', desc: 'No' },
        ]}
      />
    </View>
    <ConfirmView>
      <ContactDeclaration />
    </ConfirmView>
    <OrderResult>
      <List id="outcomes" node="SuccessList" iface="Form15GHSuccess">
        <ListRow
          title={<Text field={outcome.number} />}
          detail={
            <>
              <Text field={outcome.DepoType} />
              <br />
              UIN <Text field={outcome.UIN} />
            </>
          }
          value={
            <>
              <Badge look="good">
                <Text field={outcome.done} />
              </Badge>
              <Badge look="bad">
                <Text field={outcome.failed} />
              </Badge>
            </>
          }
        />
      </List>
    </OrderResult>
  </Screen>
);
