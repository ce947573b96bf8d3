import { offerDebitAccounts } from '../../../kit/accounts/chooser';
import { retrieve } from '../../../runtime/store';
import { fetchRelationTypes } from '../../../shell/accounts/relations';
import { watchScreen } from '../../../shell/page';

/** Offers the accounts that can pay the tag issuer. A customer without one is led out, once he knows why. */
export async function offerPayingAccounts(leave: () => void): Promise<boolean> {
  const hasLeft = watchScreen();
  const relations = retrieve('RELATIONTYPEARRAY') || (await fetchRelationTypes());
  if (hasLeft()) return false;
  if (relations) return offerDebitAccounts('payingAccount', relations, { refused: leave });
  leave();
  return false;
}
