import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { InstructionFields, InstructionTerms } from './shared/InstructionParts';
import { PayeeBlock } from './shared/PayeeBlock';
import { MoneyFields, TransferScreen } from './shared/TransferScreen';

export default (
  <TransferScreen title="To a payee of this bank" terms={<InstructionTerms />}>
    <AccountChooser id="fromAccount" title="Pay from" balance="Within" />
    <PayeeBlock />
    <MoneyFields />
    <InstructionFields />
  </TransferScreen>
);
