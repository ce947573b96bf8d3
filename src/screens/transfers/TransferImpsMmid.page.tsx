/*
 * Lays out the form for paying a payee by mobile number. Leaving the amount field runs
 * getFTchargesImps, and this form asks for remarks.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { PayeeBlock } from './shared/PayeeBlock.tsx';
import { MoneyFields, TransferScreen } from './shared/TransferScreen.tsx';
import { getFTchargesImps } from './TransferImpsMmid.ts';

export default (
  <TransferScreen title="To a mobile number">
    <PayeeBlock by="mobile" />
    <MoneyFields left={getFTchargesImps} needsRemarks />
    <AccountChooser id="fromAccount" title="Pay from" balance="Within" />
  </TransferScreen>
);
