export { openScreen } from '../../shell/screens.ts';
export { leaveDetails as backPressed, paintDetails as SavingAccDetails_Shown } from './shared/details.ts';
