/*
 * Sets up the shared proof for the gold bonds, passing `openBonds` along.
 */
import { openBonds } from './entries.ts';
import { proofScreen } from './proofScreen.ts';

const { proceed, backPressed, shown } = proofScreen('SGB', openBonds);

export { backPressed, proceed, shown as SovereignGoldBondsPIN_Shown };
