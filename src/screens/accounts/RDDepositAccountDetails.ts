export {
  leaveDetails as backPressed,
  paintDetails as RDDepositAccountDetails_Shown,
} from './shared/details.ts';
