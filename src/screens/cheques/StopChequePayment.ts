/*
 * Stops a cheque after the customer has confirmed its account, number and reason. `readForm`
 * builds a value that already has the shape of the bank's request, and both the confirmation and
 * the order are made from it. From there the customer can go on to the status enquiry for the same
 * account.
 */
import { stopCheque } from '../../bank/cheques.ts';
import type { RequestOf } from '../../bank/service.ts';
import { bringAlong, offerDebitAccounts } from '../../kit/accounts/chooser.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { chequeNumber } from './chequeNumber.ts';

/**
 * Follows the service's own request type, so a change there shows up as a type error in
 * `readForm`.
 */
type StoppedCheque = RequestOf<typeof stopCheque>;

export const { proceed, leave, backPressed } = orderFlow<StoppedCheque>({
  steps: [
    'form',
    readForm,
    'confirm',
    order(stopCheque, {
      // Names the fields one by one, so nothing else the value may carry is sent.
      request: ({ accountNumber, chequeNumber, reason }) => ({ accountNumber, chequeNumber, reason }),
      titles: { success: 'Cheque stopped', failure: 'Cheque not stopped' },
      kind: 'change',
      seenIn: ['the status of the cheque', showStatus],
    }),
    'result',
  ],
  rows: ({ accountNumber, chequeNumber, reason }) => [
    ['Account', accountNumber],
    ['Cheque number', chequeNumber],
    ['Reason', reason],
  ],
});

/**
 * Brings along only the account; the customer types the cheque number again.
 */
function showStatus({ accountNumber }: StoppedCheque): void {
  bringAlong(accountNumber);
  returnTo('ChequeStatusEnquiry');
}

export async function StopChequePayment_Shown(): Promise<void> {
  // Without accounts to offer, the customer leaves by the flow's own way out.
  await offerDebitAccounts('account', { refused: leave });
}

function readForm(): StoppedCheque | undefined {
  const account = chosenAccount('account');
  // Runs even without an account, so faults in the number and the reason are still shown.
  // `Boolean` turns down an empty choice.
  const cheque = readFields({ chequeNumber, reason: ['reason', [Boolean, 'Please select a reason.']] });
  return account && cheque && { accountNumber: account.AccountNo, ...cheque };
}
