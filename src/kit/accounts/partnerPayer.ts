import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import type { DebitAccount } from '../../shell/accounts/debit.ts';
import { returnToStart } from '../../shell/navigation/page.ts';
import { finishPage } from '../../shell/navigation/way.ts';
import { ask } from '../../shell/question.ts';
import { offerPayers } from './chooser.ts';

/* Payments that a partner requests. The partner's page has closed by then, so every way out leads home. */

const chooser = 'FromAccRow';

/** Leaving the payment gives it up, even through a link, so no way back leads to it. */
export const forbidReturn = finishPage;

export async function offerPayingAccounts(): Promise<void> {
  await offerPayers(chooser, { refused: returnToStart });
}

/** A step of an order that reads the selected account. */
export function readPayer(): { account: DebitAccount } | undefined {
  const account = chosenAccount(chooser);
  return account && { account };
}

export async function cancelPayment(): Promise<void> {
  if (await ask('Do you want to cancel the payment?', undefined, 'PLQ-CONF-001')) returnToStart();
}
