/*
 * Lays out the nominee form with its confirmation terms. The choice, the details and the Proceed
 * button all start hidden: Nominee_Updation_Shown reveals the choice for an addition or the filled
 * form for an update, and RadioClick reveals the form once its content is settled.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { NomineeFields } from '../../kit/nominee/NomineeFields.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { Terms } from '../../kit/terms/Terms.tsx';
import { proceed, RadioClick } from './Nominee_Updation.ts';

export default (
  <OrderScreen
    title="Add Nominee"
    footer={
      <Button id="nomineeProceed" hidden run={proceed}>
        Proceed
      </Button>
    }
    terms={<Terms id="terms" />}
  >
    <Choice
      id="update_radio"
      hidden
      label="Who is the nominee?"
      options={[
        { val: 'New', desc: 'New', detail: "Enter the nominee's details" },
        { val: 'Replica', desc: 'Copy', detail: 'Use the nominee of another deposit' },
      ]}
      run={RadioClick}
    />
    <div id="updateDetails" class="dispnone">
      <NomineeFields />
    </div>
  </OrderScreen>
);
