import type { ComponentChildren } from 'preact';
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen.tsx';
import type { Operation } from '../../kit/page/actions.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { PaymentFields } from './shared/PaymentFields.tsx';

interface Props {
  footerId?: string;
  /** Operation that continues from the form. */
  proceed?: Operation;
  /** Shows the request as a QR code. */
  showCode: Operation;
  children: ComponentChildren;
}

/** The page of a request for money, around its form. */
export function RequestScreen({ footerId, proceed = 'proceed', showCode, children }: Props) {
  return (
    <Screen title="Request money">
      <View
        name="form"
        front
        footerId={footerId}
        footer={
          <>
            <Button look="secondary" run={showCode}>
              Show QR code
            </Button>
            <Button run={proceed}>Proceed</Button>
          </>
        }
      >
        {children}
      </View>
      <ConfirmView />
      <OrderResult next={[{ label: 'New request', run: 'restart', after: ['success'] }]} />
    </Screen>
  );
}

/** Amount, remarks and expiry of a request for money. */
export function RequestFields() {
  return (
    <>
      <PaymentFields />
      <div class="field-pair">
        <Field id="untilDay" kind="date" label="Valid until" />
        <Field id="untilTime" kind="time" label="Time" />
      </div>
    </>
  );
}
