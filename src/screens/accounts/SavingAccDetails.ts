export {
  leaveDetails as backPressed,
  openForAccount,
  paintDetails as SavingAccDetails_Shown,
} from './shared/details.ts';
