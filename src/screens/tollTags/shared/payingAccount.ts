import { preparePayers } from '../../../kit/accounts/chooser.ts';
import { retrieve } from '../../../runtime/store.ts';
import { fetchRelationTypes } from '../../../shell/accounts/relations.ts';

/** Offers the accounts that can pay the tag issuer. A customer without one is told why, and leaves the screen. */
export const offerTagPayers = (leave: () => void): Promise<boolean> =>
  preparePayers(
    'payingAccount',
    { refused: leave },
    async () => retrieve('RELATIONTYPEARRAY') || fetchRelationTypes(),
  );
