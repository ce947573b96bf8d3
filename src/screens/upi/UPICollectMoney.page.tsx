/*
 * Lays out a money request to a payer selected earlier: their name and address, the request's
 * fields, then the receiving UPI ID.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { RequestFields, RequestScreen } from './RequestScreen.tsx';
import { onGenQR } from './UPICollectMoney.ts';

export default (
  <RequestScreen showCode={onGenQR}>
    <ListRow icon="payee" title={<span id="payerName" />} detail={<span id="payerAddress" />} />
    <RequestFields />
    <Summary id="receiverRows" />
  </RequestScreen>
);
