/*
 * Prepares the claim form, checks what was typed and sends it to the bank as a request. The screen
 * is left only when the bank has answered with a text; otherwise the customer stays with the form.
 */
import { claimMoney } from '../../bank/documents.ts';
import { accountCards, offerAccounts } from '../../kit/accounts/chooser.ts';
import { isAmount, isFilled, isPositive, typedAmount } from '../../kit/rules/amountRules.ts';
import { checkField } from '../../kit/rules/rules.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { guiutils } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { reportTap } from '../../shell/analytics.ts';
import { requestOfBank } from './shared/requests.ts';

export function ClaimRequest_Shown(): void {
  const accounts = accountCards({ kinds: ['CA', 'SB'] });
  // The first account is chosen beforehand. Without accounts, the choice is undefined.
  offerAccounts('account', accounts, { chosen: accounts[0]?.AccountNo });
  guiutils.initCalendar('transactionDate', 'transactionDate', { maxDate: bankNow() });
}

export async function checkCallClaimRequest(): Promise<void> {
  reportTap('requests_claim_request_submit');
  // The names on the left follow the order of the ids, so a new field needs the same place in
  // both.
  const [account, date, number, description] = [
    'account',
    'transactionDate',
    'sequenceNumber',
    'description',
  ].map(typedIn);
  const amount = typedAmount('claimAmount');
  const wrongAmount = 'Please enter a valid claim amount.';
  // The checks all run before the result is looked at, so one submit covers each field instead of
  // stopping at the first wrong one.
  const areRight = [
    checkField('account', account, [[isFilled, 'Please select a Account Number.']]),
    checkField('transactionDate', date, [[isFilled, 'Please select date.']]),
    checkField('sequenceNumber', number, [[isFilled, 'Please enter the sequence number.']]),
    checkField('claimAmount', amount, [
      [isAmount, wrongAmount],
      [isPositive, wrongAmount],
    ]),
    checkField('description', description, [[QzrPattern.alphaNumeric, 'Please enter valid description.']]),
  ];
  if (areRight.includes(false)) return;
  // The form has a single amount, which is sent both as the transaction's and as the claim's.
  const claim = {
    AcctNo: account,
    Option: '9',
    Trandate: date,
    SequenceNo: number,
    Tranamt: amount,
    Claimamt: amount,
    Description: description,
  };
  const said = { title: 'Claim request', nothing: 'No information found for this claim.' };
  if (await requestOfBank(claimMoney, claim, said)) leaveTo();
}
