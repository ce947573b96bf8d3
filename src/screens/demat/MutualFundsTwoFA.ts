/*
 * Binds the shared proof logic to 'MUTUALFUND' and hands it openFunds.
 */
import { openFunds } from './entries';
import { proofScreen } from './proofScreen';

const { proceed, backPressed, shown } = proofScreen('MUTUALFUND', openFunds);

export { backPressed, proceed, shown as MutualFundsTwoFA_Shown };
