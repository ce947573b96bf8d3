import { chosenRecord } from '../chosenRecord.ts';
import type { DebitAccount } from './debit.ts';

/** What the card of an account shows. */
export type AccountFace = Pick<DebitAccount, 'AccountNo' | 'BalanceAvail' | 'Label'> &
  Partial<Pick<DebitAccount, 'CurrencyCode'>>;

/** The account that the customer has selected. Name its type if the page offers other records than `DebitAccount`. */
export const chosenAccount = <Account extends AccountFace = DebitAccount>(
  chooserId: ElementId,
): Account | undefined => chosenRecord<Account>(chooserId);
