import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { Notice } from '../../kit/notice/Notice';
import { PayeeFields } from '../payees/shared/PayeeFields';
import { quickAccountTypes } from './quickPayee';
import { PayTypeChoice } from './shared/PayTypeChoice';
import { MoneyFields, TransferScreen } from './shared/TransferScreen';

export default (
  <TransferScreen
    title="Quick Transfer"
    terms={<Notice id="networkNote" textId="confirmNote" />}
    keep={
      <Button look="quiet" icon="payee" run="GetStatusConfirmDialog" with={[true]}>
        Add payee
      </Button>
    }
  >
    <AccountChooser id="QuickTxnFromAccListRow" title="Pay from" balance="Within" />
    <PayeeFields types={quickAccountTypes}>
      <PayTypeChoice />
    </PayeeFields>
    <MoneyFields left="getFTcharges" needsRemarks />
  </TransferScreen>
);
