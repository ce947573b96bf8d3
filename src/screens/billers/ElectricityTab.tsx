/*
 * Shows one form for two tasks, paying a bill of the electricity board and checking an earlier
 * payment. The choice at the top runs showBoardService on each change, and each task has its own
 * button and operation.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { fetchBill, fetchBrokenTxnDtl, showBoardService } from './electricityTab.ts';
import { ConsumerFields, PaymentStatus } from './shared/ElectricityFields.tsx';

/** Pays a bill of the electricity board, or shows the outcome of a payment. `electricityTab.ts` is its behaviour. */
export function ElectricityTab() {
  // Starts in the state that fits the preset value `bill`: the tracking ID and the button for
  // checking are hidden.
  return (
    <>
      <Choice
        id="boardService"
        label="What would you like to do?"
        look="row"
        value="bill"
        options={[
          { val: 'bill', desc: 'Pay a bill' },
          { val: 'status', desc: 'Check a payment' },
        ]}
        on={{ change: showBoardService }}
      />
      <ConsumerFields />
      <Field kind="number" id="BillBrok__trackid" label="Tracking ID" hidden />
      <Button id="billButton" run={fetchBill}>
        Get bill
      </Button>
      <Button id="statusButton" hidden run={fetchBrokenTxnDtl}>
        Check payment
      </Button>
      <PaymentStatus />
    </>
  );
}
