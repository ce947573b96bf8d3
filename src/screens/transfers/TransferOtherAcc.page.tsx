import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { Choice } from '../../kit/field/Choice';
import { Notice } from '../../kit/notice/Notice';
import { payTypes } from './payTypes';
import { PayeeBlock } from './shared/PayeeBlock';
import { MoneyFields, TransferScreen } from './shared/TransferScreen';

export default (
  <TransferScreen title="To a payee of another bank" terms={<Notice textId="confirmNote" />}>
    <AccountChooser id="fromAccount" title="Pay from" />
    <PayeeBlock by="ifsc">
      <Button id="BenefNameHyperLink" look="quiet" run="CheckBenefName">
        Check name
      </Button>
    </PayeeBlock>
    <Choice
      id="payType"
      look="row"
      label="Payment type"
      options={payTypes.map(({ type, name }) => ({ val: type, desc: name }))}
      on={{ change: 'choosePayType' }}
    />
    <Notice id="payTypeNote" textId="payTypeText" hidden />
    <MoneyFields left="getFTchargesOther" />
  </TransferScreen>
);
