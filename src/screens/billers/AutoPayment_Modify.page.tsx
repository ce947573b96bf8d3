/*
 * Lays out the change of an autopay biller: a list to choose from, a form with the biller's
 * current details, a confirmation and the result. The list stands in front at first, and the logic
 * moves on from it when a row is tapped or a biller was handed over. After a failure, the customer
 * can return to the form.
 */
import { NetworkMark } from '../../kit/billers/NetworkMark.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen.tsx';
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import {
  chooseRegistration,
  deleteRegistered,
  editAutoBiller,
  proceed,
  verifyFPTStatus,
  viewBills,
} from './AutoPayment_Modify.ts';
import { RegisteredBillers } from './shared/RegisteredBillers.tsx';
import { RegistrationFields } from './shared/RegistrationFields.tsx';

/**
 * The names of the views match the 'list' and 'form' steps of the flow, so they must change
 * together.
 */
export default (
  <Screen title="Modify Billers">
    <View
      name="list"
      front
      footer={
        <Button look="secondary" run={viewBills}>
          Show bills
        </Button>
      }
    >
      <RegisteredBillers
        automatic
        run={chooseRegistration}
        tools={<HeaderButton icon="delete" label="Delete" run={deleteRegistered} />}
      />
    </View>
    <View name="form" footer={<Button run={proceed}>Proceed</Button>}>
      <RegistrationFields switched={verifyFPTStatus} schedule />
    </View>
    <ConfirmView>
      <NetworkMark />
    </ConfirmView>
    <OrderResult next={[{ label: 'Try again', run: editAutoBiller, after: ['failure'] }]}>
      <NetworkMark />
    </OrderResult>
  </Screen>
);
