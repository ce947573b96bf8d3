/*
 * Binds the shared details code to the loan variant of the screen and passes the same account on
 * to the loan statement.
 */
import { loanStatement } from '../loans/shared/screens.ts';
import { paintDetails } from './shared/details.ts';
import { accountDetails } from './shared/screens.ts';

export { leaveDetails as backPressed } from './shared/details.ts';

const screen = accountDetails.LN;
/**
 * paintDetails runs once as the module loads; what it returns is the handler for showing the
 * screen.
 */
export const LoanAccountDetails_Shown = paintDetails(screen);
/**
 * The account is read at the moment of the tap, not when the module loads.
 */
export const openStatement = (): void => loanStatement.open(screen.given());
