/*
 * Lays out the quick transfer form: the payee with a choice of payment type, then the amount with
 * required remarks, then the account to pay from. The whole script module goes to PayeeFields, so
 * its exports belong to a contract that reaches beyond the handlers named here.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { PayeeFields } from '../payees/shared/PayeeFields.tsx';
import * as script from './QuickTransfer.ts';
import { quickAccountTypes } from './quickPayee.ts';
import { PayTypeChoice } from './shared/PayTypeChoice.tsx';
import { MoneyFields, TransferScreen } from './shared/TransferScreen.tsx';

export default (
  <TransferScreen
    title="Quick Transfer"
    terms={<Notice id="networkNote" textId="confirmNote" />}
    keep={
      <Button look="quiet" icon="payee" run={script.GetStatusConfirmDialog} with={[true]}>
        Add payee
      </Button>
    }
  >
    <PayeeFields script={script} types={quickAccountTypes}>
      <PayTypeChoice />
    </PayeeFields>
    <MoneyFields left={script.getFTcharges} needsRemarks />
    <AccountChooser id="QuickTxnFromAccListRow" title="Pay from" balance="Within" />
  </TransferScreen>
);
