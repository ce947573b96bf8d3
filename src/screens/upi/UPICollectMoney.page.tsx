import { Button } from '../../kit/button/Button.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { RequestFields } from './RequestFields.tsx';
import { RequestResult } from './RequestResult.tsx';

export default (
  <Screen title="Request money">
    <View
      name="form"
      front
      footer={
        <>
          <Button look="secondary" run="onGenQR">
            Show QR code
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
