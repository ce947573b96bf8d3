import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { Notice } from '../../kit/notice/Notice';
import { PayeeBlock } from './shared/PayeeBlock';
import { PayTypeChoice } from './shared/PayTypeChoice';
import { MoneyFields, TransferScreen } from './shared/TransferScreen';

export default (
  <TransferScreen title="To a payee of another bank" terms={<Notice textId="confirmNote" />}>
    <AccountChooser id="fromAccount" title="Pay from" balance="Other" />
    <PayeeBlock by="ifsc">
      <Button id="BenefNameHyperLink" look="quiet" run="CheckBenefName">
        Check name
      </Button>
    </PayeeBlock>
    <PayTypeChoice />
    <MoneyFields left="getFTchargesOther" />
  </TransferScreen>
);
