export {
  leaveDetails as backPressed,
  paintDetails as TermDepositAccountDetails_Shown,
} from './shared/details.ts';
