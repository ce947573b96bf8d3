/*
 * Sets up the shared proof for the mutual funds, passing `openFunds` along.
 */
import { openFunds } from './entries.ts';
import { proofScreen } from './proofScreen.ts';

const { proceed, backPressed, shown } = proofScreen('MUTUALFUND', openFunds);

export { backPressed, proceed, shown as MutualFundsTwoFA_Shown };
