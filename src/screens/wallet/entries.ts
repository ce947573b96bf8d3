/*
 * Opens the wallet from elsewhere in the app, after asking the bank whether the customer has one.
 * The answer leads either to registration or, with its cards kept for the following screens, to
 * the dashboard.
 */
import { findWallet } from '../../bank/wallet.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { walletCards } from './shared/cards.ts';

/** The dashboard's entry. A customer without a wallet registers first. */
export async function openWallet(): Promise<void> {
  reportTap('pelzoa_wallet');
  const reply = await callBank(findWallet, { action: 'validate' });
  if (!reply) return;
  if (reply.code === '1') {
    openScreen('PZWallet_Register');
    return;
  }
  walletCards.keep(reply.response);
  // An empty list only brings a message; the dashboard opens after it all the same.
  if (!reply.response?.length) await tell('PLQ-INFORMATION', 'Beneficiary list not available');
  openScreen('PZWallet_Dashboard');
}

publish(fernlight.app.common, { validatePZWallet: openWallet });
