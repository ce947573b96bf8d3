import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { checkraisedTicket } from './RaiseNewGrievance.ts';

export default (
  <OrderScreen
    title="Raise grievance ticket"
    keep={
      <Button look="quiet" icon="search" run={checkraisedTicket}>
        See your grievances
      </Button>
    }
  >
    <p>We are sorry that something went wrong. Tell us about it, and we will look into it.</p>
    <Select id="grievanceType" label="What is it about?" placeholder="Please Select" />
    <Field
      id="grievanceText"
      kind="lines"
      label="What happened?"
      maxlength={500}
      hint="If it is about a payment, add its reference number. Never write a PIN, an OTP or a password here."
    />
  </OrderScreen>
);
