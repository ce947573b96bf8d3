import { Button } from '../../kit/button/Button';
import { Card } from '../../kit/card/Card';
import { RecordChooser } from '../../kit/carousel/RecordChooser';
import { Text } from '../../kit/form/Text';
import { ListRow } from '../../kit/listRow/ListRow';
import { OrderScreen } from '../../kit/order/OrderScreen';
import { Summary } from '../../kit/summary/Summary';

export default (
  <OrderScreen title="Gold loans" footer={<Button run="AvaliableAmount">Take a loan</Button>}>
    <RecordChooser id="collateral" title="Your pledged gold" names={['collateralId']} node="Collaterals">
      <Card look="brand">
        <p>
          Gold <Text field="collateralId" />
        </p>
        <p>
          <strong>
            ₹ <Text field="availableAmount" />
          </strong>
          <br />
          <small>available for a loan</small>
        </p>
      </Card>
    </RecordChooser>
    <Summary id="collateralRows" />
    <ListRow
      icon="goldLoan"
      title="Loans against this gold"
      detail="See them and close them"
      run="CollateralLoans"
    />
    <ListRow icon="delete" title="Release this gold" detail="Once no loan needs it any more" run="proceed" />
  </OrderScreen>
);
