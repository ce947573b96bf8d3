import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { PayeeBlock } from './shared/PayeeBlock';
import { MoneyFields, TransferScreen } from './shared/TransferScreen';

export default (
  <TransferScreen title="To a mobile number">
    <AccountChooser id="fromAccount" title="Pay from" balance="Within" />
    <PayeeBlock by="mobile" />
    <MoneyFields left="getFTchargesImps" needsRemarks />
  </TransferScreen>
);
