/*
 * Lays out the screen where customers pick one piece of pledged gold and decide what to do with
 * it. The cards take their records from the list offered under the id collateral, and the summary
 * is painted under the id collateralRows, so both ids must match the ones used in the screen's
 * code. The footer button and the two rows act on the record that is chosen when they are tapped:
 * they start a new loan, open its loans or release it.
 */
import { Amount } from '../../kit/amount/Amount.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Card } from '../../kit/card/Card.tsx';
import { RecordChooser } from '../../kit/carousel/RecordChooser.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { AvaliableAmount, CollateralLoans, proceed } from './OGL_Collaterals.ts';
import type { Collateral } from './shared/screens.ts';

const collateral = fieldsOf<Collateral>();

export default (
  <OrderScreen title="Gold loans" footer={<Button run={AvaliableAmount}>Take a loan</Button>}>
    <RecordChooser
      id="collateral"
      title="Your pledged gold"
      names={[collateral.collateralId]}
      node="Collaterals"
    >
      <Card look="brand">
        <p>
          Gold <Text field={collateral.collateralId} />
        </p>
        <p>
          <Amount field={collateral.availableAmount} size="lead" />
          <br />
          <small>available for a loan</small>
        </p>
      </Card>
    </RecordChooser>
    <Summary id="collateralRows" />
    <ListRow
      icon="goldLoan"
      title="Loans against this gold"
      detail="View or close them"
      run={CollateralLoans}
    />
    <ListRow
      icon="unlock"
      title="Release this gold"
      detail="Once there is no loan against it"
      run={proceed}
    />
  </OrderScreen>
);
