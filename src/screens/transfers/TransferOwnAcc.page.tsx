/*
 * Lays out the form for moving money between the customer's own accounts: the payer, the receiver,
 * the amount and the fields for a standing instruction, whose terms are handed to the screen
 * separately.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { InstructionFields, InstructionTerms } from './shared/InstructionParts.tsx';
import { MoneyFields, TransferScreen } from './shared/TransferScreen.tsx';

export default (
  <TransferScreen title="Between your accounts" terms={<InstructionTerms />}>
    <AccountChooser id="fromAccount" title="Pay from" balance="Within" />
    <AccountChooser
      id="toAccount"
      title="Pay to"
      question="The account you selected can't receive this money. Please choose another one."
      node="paintToAccounts"
    />
    <MoneyFields />
    <InstructionFields />
  </TransferScreen>
);
