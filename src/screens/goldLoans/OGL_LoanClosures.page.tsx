import { Amount } from '../../kit/amount/Amount';
import { Button } from '../../kit/button/Button';
import { Card } from '../../kit/card/Card';
import { RecordChooser } from '../../kit/carousel/RecordChooser';
import { Text } from '../../kit/form/Text';
import { OrderScreen } from '../../kit/order/OrderScreen';
import { Summary } from '../../kit/summary/Summary';

export default (
  <OrderScreen title="Close a gold loan" footer={<Button run="proceed">Close this loan</Button>}>
    <RecordChooser id="loan" title="Your loans" names={['LoanAcctNo']} node="LoanDetails">
      <Card look="brand">
        <p>
          Loan <Text whole field="LoanAcctNo" />
        </p>
        <p>
          <Amount field="LoanOSAmt" size="lead" />
          <br />
          <small>to be paid back</small>
        </p>
      </Card>
    </RecordChooser>
    <Summary id="loanRows" />
  </OrderScreen>
);
