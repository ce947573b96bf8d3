import { Button } from '../../kit/button/Button';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';

export default (
  <Screen
    title="Payment"
    footer={
      <>
        <Button id="queryButton" look="secondary" run="upitxnhis.raiseTxnQuery">
          Raise a query
        </Button>
        <Button run="upitxnhis.payTxnAgain">Pay again</Button>
      </>
    }
  >
    <Summary id="paymentRows" />
  </Screen>
);
