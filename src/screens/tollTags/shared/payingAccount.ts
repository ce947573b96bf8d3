import { preparePayers } from '../../../kit/accounts/chooser.ts';

/** Offers the accounts that can pay the tag issuer. A customer without one is told why, and leaves the screen. */
export const offerTagPayers = (leave: () => void): Promise<boolean> =>
  preparePayers('payingAccount', { refused: leave });
