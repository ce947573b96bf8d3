import { openBonds } from './entries';
import { proofScreen } from './proofScreen';

const { proceed, backPressed, shown } = proofScreen('SGB', openBonds);

export { backPressed, proceed, shown as SovereignGoldBondsPIN_Shown };
