/*
 * Lays out the form that adds a payee. The warning in the terms starts hidden, and the script
 * shows it for a payee by mobile number whose holder isn't known. PayeeFields gets the whole
 * script module, which therefore has to export each operation those fields name.
 */
import { Notice } from '../../kit/notice/Notice.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import * as script from './CreateBeneficiary.ts';
import { accountTypes } from './shared/accountTypes.ts';
import { PayeeFields } from './shared/PayeeFields.tsx';

/** Cards are paid by their number, which this form doesn't take. */
const offered = accountTypes.filter(({ val }) => val !== 'CTC');

export default (
  <OrderScreen
    title="Add Payee"
    terms={
      <Notice id="unknownHolder" look="warning" hidden>
        Please validate Beneficiary Name
      </Notice>
    }
  >
    <p>It takes a while before you can pay a new payee. To pay at once, use Quick transfer.</p>
    <PayeeFields script={script} isToAdd types={{ w: offered, o: offered }} />
  </OrderScreen>
);
