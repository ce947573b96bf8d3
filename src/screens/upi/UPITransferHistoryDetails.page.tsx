/*
 * Shows one payment as a summary, with a footer button for raising a query that the script hides
 * by its id when a query exists.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { upitxnhis } from './UPITransferHistoryDetails.ts';

export default (
  <Screen
    title="Payment"
    footer={
      <Button id="queryButton" look="secondary" run={upitxnhis.raiseTxnQuery}>
        Raise a query
      </Button>
    }
  >
    <Summary id="paymentRows" />
  </Screen>
);
