/*
 * Fills the account page and hands the account on to the two pages its rows open.
 */
import { paintDetails } from './shared/details.ts';
import { accountDetails, remittanceLimit, unclearedFunds } from './shared/screens.ts';

export { leaveDetails as backPressed } from './shared/details.ts';

/**
 * SB, CA, OD, CC and OT share this one screen object, so the page serves all five kinds.
 */
const screen = accountDetails.SB;
export const SavingAccDetails_Shown = paintDetails(screen);
/**
 * The account is read at the tap, not when the module loads.
 */
export const openLimit = (): void => remittanceLimit.open(screen.given());
export const openUncleared = (): void => unclearedFunds.open(screen.given());
