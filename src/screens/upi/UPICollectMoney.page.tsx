import { Button } from '../../kit/button/Button';
import { ListRow } from '../../kit/listRow/ListRow';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';
import { RequestFields } from './RequestFields';
import { RequestResult } from './RequestResult';

export default (
  <Screen title="Request money">
    <View
      name="form"
      front
      footer={
        <>
          <Button look="secondary" run="onGenQR">
            Show code
          </Button>
          <Button run="proceed">Proceed</Button>
        </>
      }
    >
      <ListRow icon="payee" title={<span id="payerName" />} detail={<span id="payerAddress" />} />
      <RequestFields />
      <Summary id="receiverRows" />
    </View>
    <ConfirmView />
    <RequestResult />
  </Screen>
);
