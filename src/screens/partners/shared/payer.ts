import { offerPayers } from '../../../kit/accounts/chooser.ts';
import { leaveTo } from '../../../kit/views/wayOut.ts';
import { chosenAccount, type OfferedAccount } from '../../../shell/accounts/chosen.ts';
import { ask } from '../../../shell/question.ts';
import { finishPage } from '../../../shell/way.ts';

/*
 * What a partner wants to be paid. His page has closed by then, so every way out leads home.
 */

const chooser = 'FromAccRow';
const goHome = () => leaveTo({});

/** Whoever leaves the payment, be it by a link, has given it up: no way back leads to it. */
export const forbidReturn = finishPage;

/** Offers the accounts to pay from. */
export async function offerPayingAccounts(): Promise<void> {
  await offerPayers(chooser, { refused: goHome });
}

/** A step of an order: the account in front. */
export function readPayer(): { account: OfferedAccount } | undefined {
  const account = chosenAccount(chooser);
  return account && { account };
}

export async function cancelPayment(): Promise<void> {
  if (await ask('Do you want to cancel the payment?', undefined, 'PLQ-CONF-001')) goHome();
}
