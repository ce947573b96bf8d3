import { Amount } from '../../kit/amount/Amount.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Card } from '../../kit/card/Card.tsx';
import { RecordChooser } from '../../kit/carousel/RecordChooser.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';

export default (
  <OrderScreen title="Gold loans" footer={<Button run="AvaliableAmount">Take a loan</Button>}>
    <RecordChooser id="collateral" title="Your pledged gold" names={['collateralId']} node="Collaterals">
      <Card look="brand">
        <p>
          Gold <Text field="collateralId" />
        </p>
        <p>
          <Amount field="availableAmount" size="lead" />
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
      run="CollateralLoans"
    />
    <ListRow
      icon="unlock"
      title="Release this gold"
      detail="Once there is no loan against it"
      run="proceed"
    />
  </OrderScreen>
);
