/*
 * Lays out the form for paying a payee at this bank: the payee, the amount, the paying account and
 * the fields for a standing instruction, whose terms are handed to the screen separately.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { InstructionFields, InstructionTerms } from './shared/InstructionParts.tsx';
import { PayeeBlock } from './shared/PayeeBlock.tsx';
import { MoneyFields, TransferScreen } from './shared/TransferScreen.tsx';

export default (
  <TransferScreen title="To a payee at this bank" terms={<InstructionTerms />}>
    <PayeeBlock />
    <MoneyFields />
    <AccountChooser id="fromAccount" title="Pay from" balance="Within" />
    <InstructionFields />
  </TransferScreen>
);
