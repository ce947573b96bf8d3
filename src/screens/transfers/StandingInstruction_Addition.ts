/*
 * Takes a new standing instruction from the form through confirmation and the shared order steps
 * to the result. When the page is shown, the accounts that may pay are offered. Proceeding from
 * the form runs readForm, whose returned order becomes the draft that the later steps show and
 * send.
 */
import { offerNeededAccounts } from '../../kit/accounts/chooser.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { forgiveForm, readFields } from '../../kit/rules/rules.ts';
import { leaveTo, type WayOut } from '../../kit/views/wayOut.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { findAccounts, offeredAccount } from '../../shell/accounts/debit.ts';
import { payingRelations } from '../../shell/accounts/relations.ts';
import { isAccountHere } from '../payees/shared/branches.ts';
import {
  type InstructionOrder,
  isPayeeAllowed,
  orderInstruction,
  readTerms,
  termRows,
} from './shared/instructions.ts';
import { newInstruction } from './shared/screens.ts';
import { isAgreed, offerFrequencies } from './shared/standingInstruction.ts';

export { openInstructions as leave } from './shared/instructions.ts';

const hub: WayOut = { screen: 'StandingInstruction_Maintenence' };

const flow = orderFlow<InstructionOrder>({
  steps: ['form', readForm, 'confirm', isAgreed, ...orderInstruction, 'result'],
  rows: ({ terms }) => termRows(terms),
  exit: hub,
  views: { authorise: { back: {} } },
});
export const { proceed, backPressed } = flow;

export async function StandingInstruction_Addition_Shown(): Promise<void> {
  offerFrequencies(newInstruction.given());
  const relations = await fetchFor('FromAccRowFailed', payingRelations.latest);
  // Only accounts with a relation that the bank has named may pay by an instruction.
  const accounts = findAccounts({ kinds: ['SB', 'CA'], debit: true, relations });
  await offerNeededAccounts('FromAccRow', accounts.map(offeredAccount), {
    changed: forgiveForm,
    refused: () => leaveTo(hub),
  });
}

async function readForm(): Promise<InstructionOrder | undefined> {
  const from = chosenAccount('FromAccRow');
  // Without a chosen account every typed number passes this rule, because a string never equals
  // undefined. The test for `from` below stops the order in that case.
  const isOther = (typed: string) => typed !== from?.AccountNo;
  const to = readFields({
    ToAccNo: [
      'To_Accnt',
      [Boolean, 'Please enter account number'],
      [isOther, 'Please enter an account other than the one you pay from'],
    ],
  });
  // The terms are read before anything is judged, so a missing account or payee doesn't keep these
  // fields from being read.
  const typed = await readTerms();
  if (!from || !to || !typed) return undefined;
  // These checks wait until the form is complete, and the second runs only if the first succeeds.
  if (!(await isAccountHere(to.ToAccNo)) || !(await isPayeeAllowed())) return undefined;
  return { action: 'a', terms: { ...typed, fromAccNo: from.AccountNo, ...to } };
}
