/*
 * Lays out the screen for closing a loan against the chosen gold. The cards show the loans offered
 * under the id loan, each with its account number and outstanding amount, and the details of the
 * loan in view are painted under the id loanRows. The footer button starts the flow that confirms
 * and closes the chosen loan.
 */
import type { GoldLoan } from '../../bank/goldLoans.ts';
import { Amount } from '../../kit/amount/Amount.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Card } from '../../kit/card/Card.tsx';
import { RecordChooser } from '../../kit/carousel/RecordChooser.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { proceed } from './OGL_LoanClosures.ts';

const loan = fieldsOf<GoldLoan>();

export default (
  <OrderScreen title="Close a gold loan" footer={<Button run={proceed}>Close this loan</Button>}>
    <RecordChooser id="loan" title="Your loans" names={[loan.LoanAcctNo]} node="LoanDetails">
      <Card look="brand">
        <p>
          Loan <Text whole field={loan.LoanAcctNo} />
        </p>
        <p>
          <Amount field={loan.LoanOSAmt} size="lead" />
          <br />
          <small>outstanding</small>
        </p>
      </Card>
    </RecordChooser>
    <Summary id="loanRows" />
  </OrderScreen>
);
