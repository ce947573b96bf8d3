export {
  leaveDetails as backPressed,
  openForAccount,
  paintDetails as LoanAccountDetails_Shown,
} from './shared/details.ts';
