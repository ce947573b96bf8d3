/*
 * Fills the fixed deposit page through the shared painter, which reads the account each time it
 * runs.
 */
import { paintDetails } from './shared/details.ts';
import { accountDetails } from './shared/screens.ts';

export { leaveDetails as backPressed } from './shared/details.ts';

export const TermDepositAccountDetails_Shown = paintDetails(accountDetails.TD);
