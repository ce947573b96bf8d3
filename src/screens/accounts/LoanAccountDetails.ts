export { openScreen } from '../../shell/screens.ts';
export { leaveDetails as backPressed, paintDetails as LoanAccountDetails_Shown } from './shared/details.ts';
